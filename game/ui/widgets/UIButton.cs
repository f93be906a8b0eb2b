using Engine;

namespace Game;

/// <summary>Stands beside a view button and reports its clicks by object.</summary>
public partial class UIButton : Component
{
    public Button? m_buttonScript => GetComponent<Button>();

    /// <summary>Called by the button of the template.</summary>
    public void OnClick()
    {
        if (m_buttonScript is not { IsUsable: true })
            return;
        InputManager.Instance.OnClick(Object);
        SoundController.Instance.PlaySound("ACCEPT");
    }

    public void SetText(string value)
    {
        Object.Name = value;
        Utility.SetText(Object, value);
    }

    public void SetEnable(bool value)
    {
        if (m_buttonScript is not { } button || button.Interactable == value)
            return;
        button.Interactable = value;
        GetComponent<ButtonColor>()?.ShowEnabled(value);
    }

    /// <summary>The picture that the button shows while it is pressed.</summary>
    public void SetPressedSprite(Sprite? sprite) => m_buttonScript?.Pressed = sprite;
}
