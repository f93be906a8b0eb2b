using System.Xml.Linq;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>Events as XML, the same in a scenario's table and in a save.</summary>
internal static class EventFormat
{
    private const string Entry = "ListCondition";

    /// <summary>Fills an empty element with an event.</summary>
    public static void Write(Data happening, XElement element)
    {
        element.Add(
            Attribute("IsSystem", happening.IsSystem),
            Attribute("IsRepeat", happening.IsRepeat),
            Attribute("IsHappen", happening.IsHappen),
            Attribute("Name", happening.Name),
            Attribute("Descript", happening.Descript),
            Attribute("Picture", happening.Picture));
        foreach (var entry in happening.ListCondition)
        {
            var written = new XElement(Entry, Attribute("Type", (int)entry.Type));
            if (EventKind.Of(entry.Type) is { } kind && kind.Record(entry) is { } record)
                written.Add(new XElement(kind.Element, Utility.ReflectionFields(record.GetType()).Select(field => WriteValue(field.Key, field.Value.GetValue(record)!))));
            element.Add(written);
        }
    }

    /// <summary>
    /// The event of an element. What it doesn't say keeps its default; what is said but can't be read is a <see cref="FormatException"/>.
    /// </summary>
    public static Data Read(XElement element)
    {
        var happening = new Data
        {
            IsSystem = Truth(element, "IsSystem"),
            IsRepeat = Truth(element, "IsRepeat"),
            IsHappen = Truth(element, "IsHappen"),
            Name = (string?)element.Attribute("Name"),
            Descript = (string?)element.Attribute("Descript"),
            Picture = (string?)element.Attribute("Picture"),
        };
        foreach (var written in element.Elements(Entry))
        {
            var entry = new ConditionData { Type = (ConditionType)Number(written, "Type") };
            happening.ListCondition.Add(entry);
            if (EventKind.Of(entry.Type) is not { } kind)
                continue;
            var record = kind.CreateRecord(entry);
            foreach (var (name, field) in Utility.ReflectionFields(record.GetType()))
            {
                if (written.Element(kind.Element)?.Element(name) is { } value)
                    ReadValue(value, field.GetValue(record)!);
            }
        }
        return happening;
    }

    private static XElement WriteValue(string name, object value) => value switch
    {
        NameData text => new XElement(name, Attribute("Type", (int)text.Type), Attribute("Value", text.Value)),
        NumData number => new XElement(name, Attribute("Type", (int)number.Type), Attribute("Value", number.Value)),
        _ => new XElement(name, Attribute("Type", (int)((BoolData)value).Type)),
    };

    private static void ReadValue(XElement element, object value)
    {
        var type = Number(element, "Type");
        switch (value)
        {
            case NameData text:
                (text.Type, text.Value) = ((DataNameType)type, (string?)element.Attribute("Value") ?? "");
                break;
            case NumData number:
                (number.Type, number.Value) = ((DataNumType)type, Number(element, "Value"));
                break;
            case BoolData truth:
                truth.Type = (DataBoolType)type;
                break;
        }
    }

    private static XAttribute Attribute(string name, object? value) => new(name, RecordForms.Write(value));

    private static int Number(XElement element, string name) => (string?)element.Attribute(name) is { } text ? RecordForms.ReadInt(text) : 0;

    private static bool Truth(XElement element, string name) => (string?)element.Attribute(name) is { } text && bool.Parse(text);
}
