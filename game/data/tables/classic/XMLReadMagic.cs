namespace Game;

/// <summary>The table of the magics.</summary>
public sealed class XMLReadMagic(string path = "")
    : ClassicTable<DataMagic>(path, record => record.Sequence, "武将技ID不存在! key: ");
