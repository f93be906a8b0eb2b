using Engine;

namespace Game;

/// <summary>A portrait in the list of generals.</summary>
public sealed class GeneralItem : Component
{
    public SceneObject m_select = null!;
    public SceneObject m_face = null!;

    public GeneralPanel_New? m_panel;
    public int m_index;

    public void InitView(GeneralPanel_New panel, string generalName, int index)
    {
        (m_panel, m_index) = (panel, index);
        Utility.SetGeneralFace(m_face, generalName);
    }

    public void SetSelected(bool isSelected) => m_select.SetActive(isSelected);

    public void OnButtonItem(SceneObject go) => m_panel?.OnSelected(m_index);

    protected override void OnStart() => m_face.OnClick(OnButtonItem);
}
