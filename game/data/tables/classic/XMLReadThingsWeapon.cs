namespace Game;

/// <summary>The table of the weapons in their hands.</summary>
public sealed class XMLReadThingsWeapon(string path = "")
    : ClassicTable<DataThingsWeapon>(path, record => record.Sequence, "武器模型ID不存在! key: ");
