using Engine;
using State = Game.ButtonTransition.SelectionState;

namespace Game;

/// <summary>Shows other pictures while a button is pressed, and when it starts locked.</summary>
public class ButtonSpriteSwap : Component, IPointerPress
{
    public Image? m_TargetGraphic;

    /// <summary>In the order of the states of <see cref="ButtonTransition"/>.</summary>
    public Sprite?[] m_spriteState = [];

    public virtual void OnPointerDown(PointerEvent e) => Show(State.Pressed);

    public virtual void OnPointerUp(PointerEvent e) => Show(State.Normal);

    protected override void OnCreated()
    {
        m_TargetGraphic ??= GetComponent<Image>();
        if (GetComponent<Button>() is { Interactable: false })
            Show(State.Disabled);
    }

    private void Show(State state)
    {
        if (m_TargetGraphic is { } image)
            image.OverrideSprite = state == State.Normal ? null : m_spriteState.ElementAtOrDefault((int)state);
    }
}
