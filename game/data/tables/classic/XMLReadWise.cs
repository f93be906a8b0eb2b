namespace Game;

/// <summary>The table of the stratagems.</summary>
public sealed class XMLReadWise(string path = "")
    : ClassicTable<DataWise>(path, record => record.Sequence, "军师技ID不存在! key: ");
