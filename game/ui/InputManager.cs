using Engine;

namespace Game;

/// <summary>The one router of taps: who listens to which object, and what Back does.</summary>
public partial class InputManager : Singleton<InputManager>
{
    public delegate void OnClickDelegate(SceneObject go);

    public delegate void OnToggleDelegate(SceneObject go, bool value);

    private OrderedMap<SceneObject, OnClickDelegate>? m_dicOnClickDelegate;
    private OrderedMap<SceneObject, LuaFunction>? m_dicOnClickDelegateLua;
    private OrderedMap<SceneObject, OnToggleDelegate>? m_dicOnToggleDelegate;
    private OrderedMap<SceneObject, LuaFunction>? m_dicOnToggleDelegateLua;
    private List<object> m_listOnEscapeCallback = [];
    private Camera? m_cameraScene;

    public override void Initialize()
    {
        m_dicOnClickDelegate = new();
        m_dicOnClickDelegateLua = new();
        m_dicOnToggleDelegate = new();
        m_dicOnToggleDelegateLua = new();
        m_listOnEscapeCallback = [];
    }

    public void SetSceneCamera(Camera? camera) => m_cameraScene = camera;

    public void AddOnClickEvent(SceneObject? go, OnClickDelegate onClickFunc)
    {
        if (go is null)
            Debugging.LogError("Function:AddOnClickEvent, go == null");
        else
            m_dicOnClickDelegate![go] = onClickFunc;
    }

    public void AddOnClickEvent(SceneObject? go, LuaFunction onClickFunc)
    {
        if (go is null)
            Debugging.LogError("Function:AddOnClickEvent, go == null");
        else
            m_dicOnClickDelegateLua![go] = onClickFunc;
    }

    public void RemoveClickEvent(SceneObject? go)
    {
        if (go is null)
            return;
        m_dicOnClickDelegate?.Remove(go);
        m_dicOnClickDelegateLua?.Remove(go);
    }

    public void AddOnToggleEvent(SceneObject go, OnToggleDelegate onToggle) => m_dicOnToggleDelegate![go] = onToggle;

    public void AddOnToggleEvent(SceneObject go, LuaFunction onToggle) => m_dicOnToggleDelegateLua![go] = onToggle;

    public void RemoveOnToggleEvent(SceneObject? go)
    {
        if (go is null)
            return;
        m_dicOnToggleDelegate?.Remove(go);
        m_dicOnToggleDelegateLua?.Remove(go);
    }

    public void OnClick(SceneObject go)
    {
        m_dicOnClickDelegate?[go]?.Invoke(go);
        m_dicOnClickDelegateLua?[go]?.Call(go);
    }

    public void OnToggle(SceneObject go, bool state)
    {
        m_dicOnToggleDelegate?[go]?.Invoke(go, state);
        m_dicOnToggleDelegateLua?[go]?.Call(go, state);
    }

    public void PushOnEscapeEventCS(Callback callback)
    {
        if (!m_listOnEscapeCallback.Contains(callback))
            m_listOnEscapeCallback.Add(callback);
    }

    public void PopOnEscapeEventCS(Callback callback) => m_listOnEscapeCallback.Remove(callback);

    /// <summary>Back goes to the last one who asked for it.</summary>
    public void Update()
    {
        if (m_listOnEscapeCallback is [.., Callback back] && (Input.WentDown(Key.Escape) || Input.WentDown(MouseButton.Secondary)))
            back();
    }
}
