namespace Game;

/// <summary>The table of the flags.</summary>
public sealed class XMLReadThingsFlags(string path = "")
    : ClassicTable<DataThingsFlags>(path, record => record.Sequence, "旗帜ID不存在! key: ");
