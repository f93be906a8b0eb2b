namespace Game;

/// <summary>Parries, which takes no time.</summary>
public sealed class StatesDefense(HumanEntity man) : ManState(man)
{
    public override void OnEnter()
    {
        manEntity.PlayAnimationDefense();
        manEntity.OnDefenseFinish();
    }
}
