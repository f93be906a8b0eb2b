namespace Game;

/// <summary>The table of the terrain colours.</summary>
public sealed class XMLReadTerrainColor(string path = "")
    : ClassicTable<DataTerrainColor>(path, record => record.Sequence, "地形颜色ID不存在! key: ");
