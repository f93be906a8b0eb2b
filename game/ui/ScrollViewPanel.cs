using Engine;

namespace Game;

/// <summary>The choice of one entry of a list.</summary>
public sealed partial class ScrollViewPanel : Component
{
    public static void Show(string title, List<string> names, Callback<string>? onSelect, LuaFunction? onSelectLua) { }

    public static void Show(string title, List<string> names, Callback<string>? onSelect, Callback? onCancel) { }
}
