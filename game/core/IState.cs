namespace Game;

/// <summary>A state of a <see cref="StateManager"/>, known there by its name.</summary>
public interface IState
{
    string Name { get; }
    void OnEnter();
    void OnExit();
    void Update();
    bool IfCanChangeToState(IState state);
}
