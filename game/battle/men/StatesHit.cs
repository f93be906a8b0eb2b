namespace Game;

/// <summary>A general in pain.</summary>
public sealed class StatesHit(HumanEntity man) : ManState(man)
{
    private const float Seconds = 0.5f;

    public override void OnEnter()
    {
        manEntity.PlayAnimationPain();
        War.After(Seconds, OnFinish);
    }

    /// <summary>He may have fallen or been struck again meanwhile.</summary>
    public void OnFinish() => manEntity.OnPainFinish();
}
