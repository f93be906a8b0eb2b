using Engine;

namespace Game;

/// <summary>
/// Turns a resource path into a picture, a texture, a text or a view: first out of the open pack of the data set, then out of
/// the built-in resources, so that a mod replaces anything by an entry of the same name.
/// </summary>
public sealed partial class ResourcesManager : Singleton<ResourcesManager>
{
    /// <summary>The data set's folder below the data root, ending with "/"; empty for the base game.</summary>
    public static string ModDir => string.IsNullOrEmpty(GamePublic.Instance.Mod) ? "" : "MOD/" + GamePublic.Instance.Mod + "/";

    public static string AssetBundleExtension => ".assetbundle";

    /// <summary>Where loose pictures and bundles lie.</summary>
    public static string AssetBundleDir => RecordController.Dir;
}
