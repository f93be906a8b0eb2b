using Engine;

namespace Game;

/// <summary>Lets the author choose one of the pack's pictures.</summary>
public sealed partial class PictureSelectPanel : Component
{
    public static void Show(List<string> listPic, Callback<string> onSelectCallback, bool isAdd, string addDir, bool isShowName) =>
        ScrollViewPanel.Show("选择图片", listPic, onSelectCallback, (Callback?)null);
}
