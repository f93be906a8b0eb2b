namespace Game;

// What only scripts and templates call, ours or those of data sets.
public abstract partial class StateManager
{
    public virtual void RemoveState(string name) => m_listState.Remove(name);

    public IState? GetState(string stateName) => ContainsState(stateName) ? m_listState[stateName] : null;
}
