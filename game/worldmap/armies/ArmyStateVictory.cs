namespace Game;

/// <summary>The army has won and celebrates for a moment.</summary>
public sealed class ArmyStateVictory(ArmyControl owner) : ArmyStateMoment(owner, ArmyControl.State.Victory, false, pictures => pictures.Win);
