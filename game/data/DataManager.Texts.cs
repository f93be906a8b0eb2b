
namespace Game;

// What the panels say about generals and items.
public sealed partial class DataManager
{
    public string GetWiseDescription(string sequence) => LuaDataManager.WiseDescription[sequence]?.Description ?? "";

    /// <summary>A general's life, and his hidden and special skills.</summary>
    public static string GetGeneralDescript(string generalName)
    {
        var general = GamePublic.Instance.DataManager.GetGeneralInfo(generalName);
        return (string.IsNullOrEmpty(general?.Description) ? "--" : general.Description)
            + List("\n武将隐藏属性: ", WiseNames(LuaDataManager.GeneralHiddenAttributes[generalName]?.Wise))
            + List("\n必杀技: ", MagicNames(LuaDataManager.GeneralMagicExtend[generalName]?.Magic));
    }

    /// <summary>Who can use an item, and the skills that it brings.</summary>
    public static string GetItemProperty(string itemName) =>
        " 使用等级" + LuaDataManager.Item.GetInfoByName(itemName)?.Level
            + List("\n隐藏属性:", WiseNames(LuaDataManager.ObjectHiddenAttributes[itemName]?.Wise))
            + List("\n必杀技:", MagicNames(LuaDataManager.ObjectMagicExtend[itemName]?.Magic));

    /// <summary>What enchantment and practice add to a general's item.</summary>
    public static string GetItemUseTimeAndEnchant(string generalName, string itemName)
    {
        if (string.IsNullOrEmpty(itemName) || LuaDataManager.Item.GetInfoByName(itemName) is not { } item)
            return "";
        var text = "";
        if (GamePublic.Instance.DicEnchant[generalName]?.TryGetValue(itemName, out var level) == true)
        {
            string[] bonuses = [Enchanted("武力", item.STR), Enchanted("智力", item.INT), Enchanted("体力", item.MaxHP), Enchanted("技力", item.MaxMP)];
            text = Line("强化", level, bonuses);

            string Enchanted(string label, string value) =>
                value.Length == 0 ? "" : Plus(label, Utility.GetDataInt(value) * level * 10 / 100);
        }
        var uses = GamePublic.Instance.DataManager.Generals[generalName]?.GetUseTime(itemName) ?? 0;
        if (uses == 0)
            return text;
        var points = uses / GeneralInfo.m_itemUseTimeFactor;
        string[] labels = points == 0 ? [] : item.TYPE switch
        {
            "JEWEL_WEAPON" => ["武力"],
            "JEWEL_HORSE" => ["体力", "技力"],
            "JEWEL_THING" => ["智力"],
            _ => [],
        };
        return text + Line("熟练度", uses, labels.Select(label => Plus(label, points)));
    }

    private static string Line(string label, int value, IEnumerable<string> bonuses) =>
        "\n" + string.Join(",", bonuses.Where(bonus => bonus.Length > 0).Prepend(Plus(label, value)));

    private static string Plus(string label, int value) => label + "+" + value.ToString();

    private static IEnumerable<string> WiseNames(string[]? skills) =>
        (skills ?? []).Select(skill => LuaDataManager.Wise.Data[skill]?.NAME).OfType<string>();

    private static IEnumerable<string> MagicNames(int[]? magics) =>
        (magics ?? []).Where(magic => magic != 0).Select(magic => LuaDataManager.MagicExtend[magic]?.Name).OfType<string>();

    private static string List(string label, IEnumerable<string> names) => names.Any() ? label + string.Join(",", names) : "";
}
