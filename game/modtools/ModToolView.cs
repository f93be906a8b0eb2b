using Engine;

namespace Game;

/// <summary>A view of the mod tool: it knows its buttons, and what Back does in it.</summary>
public abstract class ModToolView : Component
{
    /// <summary>Asked of who only meant to go back, before he loses what he wrote.</summary>
    protected const string Unconfirmed = "修改尚未确定，要放弃吗？";

    /// <summary>Leaves the view, as its own button for that does.</summary>
    protected abstract void OnBack();

    protected override void OnCreated() => InputManager.Instance.PushOnEscapeEventCS(Back);

    /// <summary>A view that is hidden behind another one stays, and so does all while there is a question or the pack is written.</summary>
    private void Back()
    {
        if (Object.ActiveInHierarchy && !Vl02ToModHandler.m_isSaving && Scene.Find(nameof(MessageBox)) is null)
            OnBack();
    }
}
