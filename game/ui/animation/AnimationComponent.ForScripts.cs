namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class AnimationComponent
{
    public int animIndex
    {
        get => m_animIndex;
        set => SetAnimationIndex(value);
    }

    /// <summary>The sequence that takes over at "SCROVER" and then plays for ever.</summary>
    public AnimationComponent SetScroverAnim(string animString)
    {
        m_scroverAnimString = animString;
        return this;
    }

    public AnimationComponent SetOnFinishLua(LuaFunction? callback, object?[]? args = null)
    {
        m_onFinishLua = callback?.With(args);
        return this;
    }

    public AnimationComponent SetOnEventLua(LuaFunction? callback, object?[]? args = null)
    {
        m_onEventLua = callback?.With(args);
        return this;
    }

    public AnimationComponent SetOnIndexChangeLua(LuaFunction? callback)
    {
        m_onIndexChangeLua = callback?.As<Callback<int>>();
        return this;
    }
}
