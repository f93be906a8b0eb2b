namespace Game;

/// <summary>The table of the figures of soldiers.</summary>
public sealed class XMLReadThingsSoldier(string path = "")
    : ClassicTable<DataThingsSoldier>(path, record => record.Sequence, "士兵模型ID不存在! key: ");
