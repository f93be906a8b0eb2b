namespace Game;

/// <summary>A state of one actor, registered under its class name.</summary>
public class StateBase(Entity entity) : IState
{
    public Entity Entity { get; set; } = entity;

    public virtual string Name => GetType().Name;

    public virtual void OnEnter() { }

    public virtual void OnExit() { }

    public virtual void Update() { }

    public virtual bool IfCanChangeToState(IState state) => true;
}
