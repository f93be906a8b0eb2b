using System.Xml.Linq;

namespace Game;

/// <summary>The records that events are made of.</summary>
public static partial class HistoricalEventsDefine
{
    public enum DataNameType
    {
        None,
        Particular,
        MyKing,
        Enemy,
        Random,
    }

    public sealed partial class NameData
    {
        public DataNameType Type;
        public string Value = "";
    }

    /// <summary>A duel, and the events that follow a victory and a defeat.</summary>
    public sealed partial class SoloData
    {
        public NameData Name1 = new(), Name2 = new(), Success = new(), Fail = new();
    }

    /// <summary>An event of history: when it happens and what comes of it.</summary>
    public sealed partial class Data
    {
        public string? Name;

        /// <summary>The event as its table or a save tells it.</summary>
        public XElement Content = new("Event");
    }
}
