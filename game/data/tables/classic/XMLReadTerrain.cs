namespace Game;

/// <summary>The table of the battlefields.</summary>
public sealed class XMLReadTerrain(string path = "")
    : ClassicTable<DataTerrain>(path, record => record.Sequence, "地形ID不存在! key: ");
