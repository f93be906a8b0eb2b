namespace Game;

/// <summary>The army stands. Before the gates of the own city that it was sent to it goes in as soon as there is room for all.</summary>
public sealed class ArmyStateStandby(ArmyControl owner) : ArmyStateBase(owner)
{
    public override void OnEnter()
    {
        Begin(ArmyControl.State.Standby, false);
        ArmyControl.Play(pictures => pictures.Wait, false);
        ArmyControl.AnimationComponent?.SetAnimationIndex(0);
        ArmyControl.Pause();
    }

    public override void Update()
    {
        if (GamePublic.Instance.DataManager.Citys[Army.CityTo] is { } city && city.King == Army.King
            && MyPathfinding.Instance.GetCityName(Army.Position, ArmyControl.CityReach) == city.Name
            && Army.Generals.Count <= city.Room)
            ArmyControl.EnterCity(Army.CityTo);
    }
}
