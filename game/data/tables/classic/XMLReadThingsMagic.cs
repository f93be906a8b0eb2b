namespace Game;

/// <summary>The table of the parts of magic effects.</summary>
public sealed class XMLReadThingsMagic(string path = "")
    : ClassicTable<DataThingsMagic>(path, record => record.Sequence, "魔法模型不存在! key: ");
