using Engine;
namespace Game;

// The kinds of things that tables name.
public sealed partial class DataCheck
{
    private static readonly DataReference Resource = new("resource", Exists);
    private static readonly DataReference Picture = new("picture", name => Exists("Shape/" + name));
    private static readonly DataReference Sound = new("sound", SoundExists);
    private static readonly DataReference TextNumber = new("text", id => LuaDataManager.LanguageUIText.ContainsKey(Utility.GetDataInt(id)));

    private static readonly DataReference Item = new("item", name => LuaDataManager.Item.Data.ContainsKey(name));

    private static readonly DataReference Magic = new("magic", id => LuaDataManager.Magic.Data.ContainsKey(id));
    private static readonly DataReference Wise = new("stratagem", id => LuaDataManager.Wise.Data.ContainsKey(id));
    private static readonly DataReference SpecialMagic =
        new("special magic", id => LuaDataManager.MagicExtend.ContainsKey(Utility.GetDataInt(id)));
    private static readonly DataReference MagicPhase =
        new("animation of the special magics", id => LuaDataManager.MagicExtendAnimConfig.ContainsKey(Utility.GetDataInt(id)));

    private static readonly DataReference Formation = new("formation", name => LuaDataManager.Battle.Data.ContainsKey(name));
    private static readonly DataReference SoldierType = new("soldier type", name => LuaDataManager.Force.Data.ContainsKey(name));
    private static readonly DataReference GeneralType =
        new("type of general", id => LuaDataManager.GeneralType.ContainsKey(Utility.GetDataInt(id)));
    private static readonly DataReference Flag = new("flag", id => LuaDataManager.ThingsFlags.Data.ContainsKey(id));

    private static bool Exists(string path) => ResourcesManager.Instance.IsResourcesExist(path);

    private static bool SoundExists(string name)
    {
        var own = UserFolder.Dir + ResourcesManager.ModDir + "Sound/" + name;
        return File.Exists(own + ".wav") || File.Exists(own + ".mp3") || Exists("Sound/" + name);
    }

    private static DataReference ItemOf(ItemSlot slot) =>
        new(slot.Name.ToLowerInvariant(), name => LuaDataManager.Item.Data[name]?.TYPE == slot.Type);

    /// <summary>The pictures that an animation string shows, one after the other.</summary>
    private static IEnumerable<string> Frames(string animation) => animation.Split(',', StringSplitOptions.TrimEntries)
        .Where(token => token.Length > 0 && !"#@$!".Contains(token[0]) && token != "SCROVER" && !token.EndsWith("OM_ATTACK", StringComparison.Ordinal));

    private static bool FrameExists(string directory, string frame) =>
        Exists(GlobalConfig.Data.PathShape + "/" + directory.Replace('\\', '/').Trim('/') + "/" + frame);
}
