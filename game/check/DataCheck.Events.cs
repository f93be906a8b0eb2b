using static Game.HistoricalEventsDefine;

namespace Game;

// What the events of a scenario name.
public sealed partial class DataCheck
{
    /// <param name="city">the scenario's cities</param>
    /// <param name="general">its generals; kings may rise and fall, so that any of them can be one</param>
    private void CheckEvents(int times, DataReference city, DataReference general)
    {
        var table = EventFormat.TablePath(times);
        var events = EventFormat.ReadTable(times);
        var happening = new DataReference("event", name => events.Exists(other => other.Name == name));
        var king = new DataReference("king", name => name == GlobalConfig.PlayerName || general.Exists(name));
        foreach (var one in events)
        {
            var title = one.Name ?? "";
            if (events.Find(other => other.Name == one.Name) != one)
                Complain(table, title, "Name", "another event has the same name.");
            CheckText(table, title, "Picture", one.Picture ?? "", Picture);
            foreach (var record in one.ListCondition.Select(entry => EventKind.Of(entry.Type)?.Record(entry)).OfType<object>())
            {
                foreach (var (field, info) in Utility.ReflectionFields(record.GetType()))
                {
                    if (info.GetValue(record) is NameData name && Meaning(record, field) is { } reference)
                        CheckText(table, title, record.GetType().Name + "." + field, name.Value, reference);
                }
            }
        }

        DataReference? Meaning(object record, string field) => field switch
        {
            "Message" or "RandomNum" => null,
            "Flag" => Flag,
            "CityName" or "EnemyCity" => city,
            "HasObject" or "ThingsName" => Item,
            "Success" or "Fail" => happening,
            "Name" when record is CityData or CityNatureData or CityMoraleData or CityShowData => city,
            "Name" when record is ThingAwardData => Item,
            "Name" when record is HappenEventData => happening,
            "Name" when record is KingData => king,
            _ => general,
        };
    }
}
