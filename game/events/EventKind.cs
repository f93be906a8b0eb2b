using System.Reflection;
using ConditionData = Game.HistoricalEventsDefine.ConditionData;
using ConditionType = Game.HistoricalEventsDefine.ConditionType;

namespace Game;

/// <summary>One kind of entry: how files and the editor's lists call it, and which field of an entry holds its record.</summary>
internal sealed class EventKind
{
    private static readonly Dictionary<ConditionType, EventKind> _all = new EventKind[]
    {
        new(ConditionType.King, "KingNode", "【条件】"),
        new(ConditionType.City, "CityNode", "【条件】 "),
        new(ConditionType.General, "GeneralNode", "【条件】 "),
        new(ConditionType.HistoryTime, "HistoryTime", "【条件】"),
        new(ConditionType.GameFinish, "GameFinish", "【条件】 "),
        // Files call both ends of a game the same.
        new(ConditionType.GameOver, "GameFinish", "【条件】"),
        new(ConditionType.Random, "Random", "【条件】"),
        new(ConditionType.HappenEvent, "HappenEvent", "【条件】"),
        new(ConditionType.KingUp, "KingUp", "【结果】"),
        new(ConditionType.CityNature, "CityNature", "【结果】"),
        new(ConditionType.CityMorale, "CityMorale", "【结果】"),
        new(ConditionType.GeneralStatus, "GeneralStatus", "【结果】"),
        new(ConditionType.GeneralMarry, "GeneralMarry", "【结果】"),
        new(ConditionType.ThingAward, "ThingAward", "【结果】"),
        new(ConditionType.KingStatus, "KingStatus", "【结果】 "),
        new(ConditionType.Dialogue, "Dialogue", "【对话】"),
        new(ConditionType.Alliance, "Alliance", "【结果】"),
        new(ConditionType.GeneralDead, "GeneralDead", "【结果】"),
        new(ConditionType.Solo, "Solo", "【结果】"),
        new(ConditionType.CityShow, "CityShow", "【结果】"),
        new(ConditionType.GeneralMove, "GeneralMove", "【结果】"),
    }.ToDictionary(kind => kind.Type);

    private readonly FieldInfo _field;

    private EventKind(ConditionType type, string element, string prefix)
    {
        (Type, Element, Prefix) = (type, element, prefix);
        _field = typeof(ConditionData).GetField(type + "Data")!;
    }

    public ConditionType Type { get; }
    public string Element { get; }
    public string Prefix { get; }

    /// <summary>Null for entries whose kind isn't chosen yet, and for kinds that a later version may know.</summary>
    public static EventKind? Of(ConditionType type) => _all.GetValueOrDefault(type);

    public object? Record(ConditionData entry) => _field.GetValue(entry);

    /// <summary>Gives an entry the record of its kind, with nothing filled in.</summary>
    public object CreateRecord(ConditionData entry)
    {
        var record = Activator.CreateInstance(_field.FieldType)!;
        _field.SetValue(entry, record);
        return record;
    }
}
