namespace Game;

public enum PropertyChangeType
{
    UPDATE,
    ADD,
    REMOVE,
    MOVE,
}

/// <summary>One change of an observable property; the index is -1 for single values and maps.</summary>
public sealed class PropertyChangeEventArgs(PropertyChangeType changeType, object? oldValue, object? newValue, int index) : EventArgs
{
    public PropertyChangeType m_changeType = changeType;
    public object? m_oldValue = oldValue;
    public object? m_newValue = newValue;
    public int m_index = index;
}
