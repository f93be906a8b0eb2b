namespace Game;

/// <summary>The table of the riderless horses.</summary>
public sealed class XMLReadThingsDeadHorse(string path = "")
    : ClassicTable<DataThingsDeadHorse>(path, record => record.Sequence, "士兵马匹ID不存在! key: ");
