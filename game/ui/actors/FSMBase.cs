namespace Game;

/// <summary>The state machine of one actor.</summary>
public class FSMBase : StateManager
{
    public Entity? Entity { get; set; }

    public override void Initialize(object? owner)
    {
        m_owner = owner;
        Entity = (Entity?)owner;
    }
}
