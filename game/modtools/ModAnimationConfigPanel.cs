using Engine;

namespace Game;

/// <summary>Edits an animation string.</summary>
public sealed partial class ModAnimationConfigPanel : Component
{
    public static void Show(string dir, string animString, bool isKeyFrame, Callback<string> callback) =>
        TextInputPanel.Show("编辑动画", animString, callback, true, InputKind.Standard);
}
