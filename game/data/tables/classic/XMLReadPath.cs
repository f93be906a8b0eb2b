using System.Xml.Linq;

namespace Game;

/// <summary>The roads of a scenario. Loading a save fills an empty table with the saved roads.</summary>
public sealed class XMLReadPath(string path = "")
    : ClassicTable<DataPath>(path, record => record.Sequence, "路径ID不存在! key: ")
{
    protected override void Complete(DataPath record, XElement element, int place)
    {
        record.Sequence = (place + 1).ToString();
        record.Point = record.Point.Trim();
    }
}
