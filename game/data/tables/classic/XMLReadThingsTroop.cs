namespace Game;

/// <summary>The table of the figures of armies.</summary>
public sealed class XMLReadThingsTroop(string path = "")
    : ClassicTable<DataThingsTroop>(path, record => record.Sequence, "大地图部队ID不存在! key: ");
