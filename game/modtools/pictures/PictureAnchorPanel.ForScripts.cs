namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class PictureAnchorPanel
{
    public void SetShapeName(string shp) => m_shpName = shp;
}
