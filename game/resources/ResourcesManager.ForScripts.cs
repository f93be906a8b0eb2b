using Engine;

namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class ResourcesManager
{
    /// <summary>What every asset bundle begins with.</summary>
    public static byte[] AssetBundleHead => AssetBundle.Signature.ToArray();
}
