using Engine;

namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class ResourcesManager
{
    /// <summary>The first bytes of every asset bundle.</summary>
    public static byte[] AssetBundleHead => AssetBundle.Signature.ToArray();
}
