using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// An actor of the battlefield or the map: a scene object with a state machine, a frame animation and a path follower.
/// Its owner updates it every frame.
/// </summary>
public class Entity
{
    protected bool m_isShow = true;

    public FSMBase StateManager { get; set; } = null!;
    public AnimationComponent? AnimationComponent { get; set; }
    public MovmentComponent? MovmentComponent { get; set; }
    public SpriteRenderer? Sprite { get; set; }
    public SceneObject? EntityObject { get; set; }

    public virtual void Initialize()
    {
        CreateEntityObject();
        InitStatesManager();
        AddRoleComponents();
    }

    public virtual void UnInitialize()
    {
        AnimationComponent = null;
        MovmentComponent = null;
        Sprite = null;
    }

    public virtual void Destroy()
    {
        if (EntityObject.Exists())
        {
            UnInitialize();
            EntityObject.Destroy();
        }
        EntityObject = null;
    }

    public virtual void Show(bool isVisible)
    {
        m_isShow = isVisible;
        EntityObject?.SetActive(isVisible);
    }

    public virtual void Update()
    {
        if (!m_isShow)
            return;
        StateManager.Update();
        // The state may just have ended this actor.
        MovmentComponent?.Move();
    }

    public virtual void ChangeState(string stateName)
    {
        if (StateManager.ContainsState(stateName))
            StateManager.ChangeState(stateName);
        else
            Debugging.LogError("ChangeState: stateName:" + stateName);
    }

    public virtual void ChangeState(IState state) => ChangeState(state.Name);

    public virtual void SetPosition(Vector3 pos) => MovmentComponent?.SetPosition(pos);

    protected virtual void InitStatesManager()
    {
        StateManager = new FSMBase();
        StateManager.Initialize(this);
    }

    protected virtual void CreateEntityObject() { }

    protected virtual void AddRoleComponents()
    {
        AnimationComponent = EntityObject!.AddComponent<AnimationComponent>();
        MovmentComponent = EntityObject.AddComponent<MovmentComponent>();
        Sprite = EntityObject.AddComponent<SpriteRenderer>();
    }
}
