using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Game;

/// <summary>Takes a picture of the whole running game, as the documents of a save.</summary>
internal static class RecordWriter
{
    /// <summary>Generals who guard a king for one war only.</summary>
    public const string Guards = "禁卫军";

    private static readonly XmlWriterSettings _form = new()
    {
        Indent = true,
        IndentChars = "  ",
        NewLineChars = "\n",
        OmitXmlDeclaration = true,
        Encoding = new UTF8Encoding(false),
    };

    private static bool _isPrepared;

    /// <summary>Takes the first picture at a moment when nobody minds: the code is compiled by it, which would stall the game.</summary>
    public static void Prepare()
    {
        if (_isPrepared)
            return;
        _isPrepared = true;
        ToBytes(new XElement("Head"), TakePicture().Body);
    }

    /// <summary>The header of the save and its body. Quick; the text is made of them later, by whoever has the time.</summary>
    public static (XElement Head, XElement Body) TakePicture() =>
        (new XElement("GameRecord", RecordTables.Head.Write("HeadInfo", RecordHeadInfo.OfRunningGame())), Body());

    /// <summary>The plain bytes of a save: three lines of header, then the body.</summary>
    public static byte[] ToBytes(XElement head, XElement body)
    {
        var bytes = new MemoryStream();
        Write(head, bytes);
        bytes.WriteByte((byte)'\n');
        Write(body, bytes);
        return bytes.ToArray();
    }

    private static void Write(XElement document, Stream stream)
    {
        using var writer = XmlWriter.Create(stream, _form);
        document.Save(writer);
    }

    private static XElement Body()
    {
        var game = GamePublic.Instance;
        var state = game.DataManager;
        var body = new XElement("GameRecord", RecordTables.Misc.Write("Misc", game));
        body.Add(state.Kings.Values.Select(king => RecordTables.Kings.Write("KingsInfo", king)));
        body.Add(state.Citys.Values.Select(city => RecordTables.Citys.Write("CitiesInfo", city)));
        body.Add(LuaDataManager.Path.Data.Values.Select(path => RecordTables.Paths.Write("Path", path)));
        body.Add(state.Generals.Values.Where(general => !general.Name.StartsWith(Guards, StringComparison.Ordinal))
            .Select(general => RecordTables.Generals.Write("GeneralsInfo", general)));
        body.Add(state.Armys.Where(army => army.Generals.Count > 0).Select(army => RecordTables.Armys.Write("ArmiesInfo", army)));
        body.Add(HistoricalEventsManager.Instance.m_listEvent.Select(happening =>
        {
            var element = new XElement("HistoryEvents");
            HistoricalEventsManager.Instance.SaveEvents(happening, element);
            return element;
        }));
        body.Add(game.ListRelation.Values.Select(relation => RecordTables.Relations.Write("Relation", relation)));
        if (game.GeneralMustKillMagic.Count > 0)
            body.Add(Single("GeneralMustKillMagic", RecordForms.WritePairs(game.GeneralMustKillMagic)));
        body.Add(game.DicEnchant.Select(entry => new XElement("Enchant", new XAttribute("Name", entry.Key),
            new XAttribute("Enchant", RecordForms.WriteMap(Texts(entry.Value))))));
        if (game.DicEnchantMaterials.Count > 0)
            body.Add(Single("EnchantMaterials", RecordForms.WriteMap(Texts(game.DicEnchantMaterials))));
        body.Add(RecordTables.Fuben.Write("Fuben", game));
        return body;
    }

    private static XElement Single(string name, string value) => new(name, new XAttribute(name, value));

    private static IEnumerable<KeyValuePair<string, string>> Texts(IEnumerable<KeyValuePair<string, int>> counts) =>
        counts.Select(entry => KeyValuePair.Create(entry.Key, RecordForms.Write(entry.Value)));
}
