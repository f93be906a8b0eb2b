namespace Game;

/// <summary>The table of the missiles.</summary>
public sealed class XMLReadThingsThrownWeapon(string path = "")
    : ClassicTable<DataThingsThrownWeapon>(path, record => record.Sequence, "远程武器模型不存在! key: ");
