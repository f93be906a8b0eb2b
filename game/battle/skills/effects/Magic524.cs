namespace Game;

/// <summary>Men who lay in ambush come out behind the enemy.</summary>
public sealed class Magic524() : SummonMagic(isBehindEnemy: true);
