namespace Game;

// What only scripts and templates call, ours or those of data sets.
public partial class HumanEntity
{
    /// <summary>The frame animation that plays on him, if there is one.</summary>
    public string GetCurrentAnimationName() =>
        EntityObject?.GetComponentInChildren<AnimationComponent>() is { isPlaying: true } player ? player.currentAnimation : "";

    public virtual void SetFight() { }

    public virtual void PlayAnimationSpell1() { }

    public virtual void PlayAnimationSpell2() { }

    public virtual void PlayAnimationWin() { }
}
