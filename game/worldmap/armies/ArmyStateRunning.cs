namespace Game;

/// <summary>The army marches on from where it is, at its normal speed.</summary>
public sealed class ArmyStateRunning(ArmyControl owner) : ArmyStateBase(owner)
{
    public override void OnEnter()
    {
        if (Army.Route.Count == 0)
        {
            Debugging.LogError("Major:" + Army.Major + ",From:" + Army.CityFrom + ",to:" + Army.CityTo);
            ArmyControl.Standby();
            return;
        }
        ArmyControl.Play(pictures => pictures.Walk, true);
        Army.Route.Insert(0, ArmyControl.Place);
        ArmyControl.SetRoute(Army.Route, ArmyControl.m_runSpeed);
        Begin(ArmyControl.State.Running, true);
        ArmyControl.Resume();
    }
}
