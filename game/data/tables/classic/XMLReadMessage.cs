using System.Xml.Linq;

namespace Game;

/// <summary>The texts of the dialogues; each element's tag is its key.</summary>
public sealed class XMLReadMessage(string path = "")
    : ClassicTable<DataMessage>(path, record => record.Name, "对话信息编号不存在! key: ")
{
    public override DataMessage? GetInfoByName(string? key) => base.GetInfoByName(key?.Trim());

    protected override void Complete(DataMessage record, XElement element, int place)
    {
        record.Name = element.Name.LocalName;
        record.Value = element.Value;
    }
}
