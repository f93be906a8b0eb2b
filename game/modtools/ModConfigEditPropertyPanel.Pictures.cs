using Engine;

namespace Game;

// Pictures, models and animations.
public sealed partial class ModConfigEditPropertyPanel
{
    /// <summary>
    /// Offers the pictures of a folder of the pack, or those that a table names where the mod has no such folder; the author may
    /// bring in his own.
    /// </summary>
    private void ChoosePicture(string folder, IEnumerable<string> others, Func<string, string> value, bool isShowName)
    {
        var pictures = ModEditorHelper.GetPictureList(folder);
        if (pictures.Count == 0)
            pictures = [.. others.Distinct()];
        PictureSelectPanel.Show(pictures, path => SetValue(value(path)), true, folder, isShowName);
    }

    private static string NameOf(string path) => Path.GetFileNameWithoutExtension(path.Replace('\\', '/'));

    private static IEnumerable<string> PicturesOf(ModTable table, string field) =>
        table.Values.Select(record => record[field]).Where(path => !string.IsNullOrEmpty(path)).Select(path => "SHAPE/" + path);

    private void OnEditGeneralFace(XMLDataConfigPropertyDescription info) =>
        ChoosePicture("SHAPE/FACE", PicturesOf(Table(GeneralConfig, "NAME"), "FACE"), path => "FACE/" + NameOf(path), isShowName: true);

    private void OnEditAssaultCG(XMLDataConfigPropertyDescription info) => ChoosePicture("SHAPE/CG", [], path => "CG/" + NameOf(path), isShowName: false);

    private void OnEditObjectIcon(XMLDataConfigPropertyDescription info) =>
        ChoosePicture("SHAPE/JEWEL", PicturesOf(Table("Config/vl02/Item", "Name"), "Sprite"), path => "JEWEL/" + NameOf(path), isShowName: false);

    /// <summary>All of the map's pictures but the map itself and the points of its roads.</summary>
    private void OnEditCityIcon(XMLDataConfigPropertyDescription info) => PictureSelectPanel.Show(
        ModEditorHelper.GetPictureList("SHAPE/MAP").FindAll(path => NameOf(path) != "POINT" && !NameOf(path).StartsWith("CHINAMAP", StringComparison.Ordinal)),
        path => SetValue(NameOf(path)), true, "SHAPE/MAP", false);

    // ---- things that move, shown by their first picture

    /// <summary>The path of one picture of an animation, or an empty text.</summary>
    public static string GetAnimPath(string anim, string dir, int frame)
    {
        var pictures = anim.Split(',').Select(token => token.Trim()).Where(token => !token.StartsWith('#') && !token.StartsWith('@'));
        return pictures.ElementAtOrDefault(frame) is { Length: > 0 } picture ? "SHAPE\\" + dir + "\\" + picture : "";
    }

    private void SelectAnimSequece(string config)
    {
        var sequences = new OrderedMap<string, string>();
        foreach (var (sequence, thing) in Table(config))
        {
            if (FirstPicture(thing) is { } path)
                sequences[path] = sequence;
        }
        SelectModel(sequences);
    }

    private void SelectModel(OrderedMap<string, string> values) =>
        PictureSelectPanel.Show([.. values.Keys], path => SetValue(values[path] ?? ""), false, "", false);

    private static string? FirstPicture(ModRecord? thing) =>
        thing?["Wait"] is { } wait && thing["Directory"] is { } directory ? GetAnimPath(wait, directory, 0) : null;

    private void OnEditKingFlag(XMLDataConfigPropertyDescription info) => SelectAnimSequece("Config/vl02/Things_Flags");

    private void OnEditGeneralType(XMLDataConfigPropertyDescription info)
    {
        var things = Table("Config/vl02/Things_General");
        var types = new OrderedMap<string, string>();
        foreach (var type in Table("Config/Extend/GeneralType", "Type").Keys.Select(Number))
        {
            var sequence = GlobalConfig.Data.GeneralTypeGreenStart + GlobalConfig.Data.GeneralTypeStep * (type - 1);
            if (FirstPicture(things[sequence.ToString()]) is { } path)
                types[path] = type.ToString();
        }
        if (types.Count == 0)
            MessageBox.Show("没有可选模型!");
        else
            SelectModel(types);
    }

    private void OnEditObjectModelID(XMLDataConfigPropertyDescription info)
    {
        switch (m_data["TYPE"])
        {
            case "JEWEL_WEAPON": SelectAnimSequece("Config/vl02/Things_Weapon"); break;
            case "JEWEL_HORSE": SelectAnimSequece("Config/vl02/Things_Horse"); break;
            default: MessageBox.Show("该物品没有模型!"); break;
        }
    }

    private void OnEditAnination(XMLDataConfigPropertyDescription info) => ModAnimationConfigPanel.Show(
        m_data["Directory"] ?? "", m_data[info.Property] ?? "", info.Param1.Trim().Length > 0, SetValue);
}
