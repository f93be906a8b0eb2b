using Engine;

namespace Game;

/// <summary>The tab of one kind of items.</summary>
public sealed class ItemsTitle : Component
{
    public SceneObject m_buttonItem = null!;
    public BlinkEffect m_select = null!;

    public ItemsPanel_New? m_panel;
    public int m_index;

    public void Init(ItemsPanel_New panel, int index)
    {
        (m_panel, m_index) = (panel, index);
        SetBlink(false);
        m_buttonItem.OnClick(OnButtonTitle);
    }

    public void OnButtonTitle(SceneObject go) => m_panel?.ShowList((ItemsPanel_New.ItemTypeEnum)m_index);

    public void OnSelect(bool isSelected) => m_select.Object.SetActive(isSelected);

    public void SetBlink(bool state)
    {
        m_select.Enabled = state;
        if (!state)
            Utility.SetImageColor(m_select.Object, Color.White);
    }
}
