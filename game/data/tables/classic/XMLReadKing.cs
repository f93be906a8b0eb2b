using System.Xml.Linq;

namespace Game;

/// <summary>The kings of a scenario.</summary>
public sealed class XMLReadKing(string path = "")
    : ClassicTable<DataKing>(path, record => record.NAME, "君主名字不存在! key: ", named: true)
{
    protected override void Complete(DataKing record, XElement element, int place) =>
        record.Index = place.ToString();
}
