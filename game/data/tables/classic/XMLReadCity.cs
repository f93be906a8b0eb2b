namespace Game;

/// <summary>The cities of a scenario.</summary>
public sealed class XMLReadCity(string path = "")
    : ClassicTable<DataCity>(path, record => record.NAME, "城市名称不存在! key: ", named: true);
