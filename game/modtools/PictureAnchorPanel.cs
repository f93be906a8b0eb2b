using Engine;

namespace Game;

/// <summary>Edits the anchor of a picture of the pack.</summary>
public sealed partial class PictureAnchorPanel : Component
{
    public static void Show(string shp) => ModEditorPanel.Show();
}
