using System.Numerics;
using Engine;

namespace Game;

/// <summary>A man on the battlefield: his army, his cell of the field, and how he changes between his states.</summary>
public class HumanEntity : Entity
{
    public WarControl.Side side;
    public WarControl.ManType manType;

    /// <summary>He flees.</summary>
    public bool isEscape;

    /// <summary>He is on the move; after a blow, a parry or a wound he goes on running.</summary>
    public bool isRunning;

    /// <summary>Column and row of his cell.</summary>
    public int locationX, locationY;

    private SceneObject? m_fireObject;

    public string GetStateName() => StateManager.CurrentState?.Name ?? "";

    public string GetCurrentAnimationName() => "";

    public virtual void CheckLocationState()
    {
        if (EntityObject is not { } figure)
            return;
        var place = figure.LocalPosition;
        locationX = WarControl.Instance.GetLocationPositionX(place.X);
        locationY = WarControl.Instance.GetLocationPositionY(place.Z);
    }

    public virtual void SetIdle() => ChangeState(nameof(StatesIdle));

    public virtual void SetRun() => ChangeState(nameof(StatesRun));

    public virtual void SetEscape() => ChangeState(nameof(StatesEscape));

    public virtual bool CheckCanFight() => true;

    public virtual void SetFight() { }

    public virtual void PlayAnimationWait() { }

    public virtual void PlayAnimationWalk() { }

    public virtual void PlayAnimationAttack() { }

    public virtual void PlayAnimationSpell1() { }

    public virtual void PlayAnimationSpell2() { }

    public virtual void PlayAnimationDefense() { }

    public virtual void PlayAnimationPain() { }

    public virtual void PlayAnimationDeath() { }

    public virtual void PlayAnimationWin() { }

    public void SetOnFire() => _ = m_fireObject;

    public void OnDefenseFinish() { }

    public void OnPainFinish() { }

    public void OnAttackFinish() { }

    protected override void InitStatesManager()
    {
        StateManager = new HumanFSM();
        StateManager.Initialize(this);
    }

    protected override void CreateEntityObject() => EntityObject = null;
}
