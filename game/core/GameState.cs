namespace Game;

/// <summary>One screen of the game, known to the state machine by its class name.</summary>
public abstract class GameState : IState
{
    public string Name => GetType().Name;

    public virtual void OnEnter() { }

    public virtual void OnExit() { }

    public virtual void Update() { }

    public virtual bool IfCanChangeToState(IState state) => true;
}
