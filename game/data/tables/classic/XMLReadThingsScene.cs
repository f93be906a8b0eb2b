namespace Game;

/// <summary>The table of the scenery.</summary>
public sealed class XMLReadThingsScene(string path = "")
    : ClassicTable<DataThingsScene>(path, record => record.Sequence, "场景ID不存在! key: ");
