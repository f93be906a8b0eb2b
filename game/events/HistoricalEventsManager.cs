using System.Xml.Linq;

namespace Game;

/// <summary>The historical events of the running scenario.</summary>
public sealed partial class HistoricalEventsManager : Singleton<HistoricalEventsManager>
{
    /// <summary>Generals that an event is going to place: nobody else finds or hires them.</summary>
    public List<string> m_listGeneralStatus = [];

    /// <summary>The king who fell last.</summary>
    public string KingOverName = "";

    /// <summary>One king holds everything.</summary>
    public bool IsGameFinish { get; set; }

    /// <summary>The player's king has fallen.</summary>
    public bool IsGameOver { get; set; }

    /// <summary>A duel that an event asked for is being fought.</summary>
    public bool IsSoloMode { get; set; }

    /// <summary>Play comes back from such a duel.</summary>
    public bool IsComebackFromSoloMode { get; set; }

    /// <summary>All events of the running game, and those that have happened and wait to be told.</summary>
    public List<HistoricalEventsDefine.Data> m_listEvent = [], m_listHappenEvent = [];

    /// <summary>Where play goes back to after a duel, and the duel itself.</summary>
    public string m_lastState = "";
    public HistoricalEventsDefine.SoloData? m_soloData;

    /// <summary>Applies what an event brings.</summary>
    public bool OnEventHappn(HistoricalEventsDefine.Data eventData) => true;

    /// <summary>Writes an event into its element of a save.</summary>
    public void SaveEvents(XElement element, HistoricalEventsDefine.Data happening)
    {
        element.Add(happening.Content.Attributes());
        element.Add(happening.Content.Elements());
    }

    /// <summary>Adds the event of an element.</summary>
    public void LoadEvents(XElement element) => m_listEvent.Add(new HistoricalEventsDefine.Data { Content = new XElement(element) });

    /// <summary>Reads the events of a scenario.</summary>
    public void LoadTimesEvents(int index) { }

    /// <summary>Lists the pictures that events may show.</summary>
    public void LoadConfig()
    {
    }

    /// <summary>Lets happen what is due.</summary>
    public void CheckEvents()
    {
    }
}
