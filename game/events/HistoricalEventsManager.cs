using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>
/// The historical events of the running game. At fixed moments the first one that is due happens: its results are applied, then
/// the player is told of it.
/// </summary>
public sealed partial class HistoricalEventsManager : Singleton<HistoricalEventsManager>
{
    /// <summary>All events of the running game, and those that have happened and wait to be told; the view takes them from here.</summary>
    public List<Data> m_listEvent = [], m_listHappenEvent = [];

    /// <summary>The pictures that the editor offers.</summary>
    public List<string> m_listBG = [];

    /// <summary>Generals that an event is going to place: nobody else finds or hires them.</summary>
    public List<string> m_listGeneralStatus = [];

    /// <summary>The king who fell last, until a condition has asked for him.</summary>
    public string KingOverName = "";

    /// <summary>The player has won; true until a condition has asked for it.</summary>
    public bool IsGameFinish { get; set; }

    /// <summary>The player has lost; true until a condition has asked for it.</summary>
    public bool IsGameOver { get; set; }

    /// <summary>An event asked for a duel, which begins when all is told, or is being fought.</summary>
    public bool IsSoloMode { get; set; }

    /// <summary>Play comes back from such a duel.</summary>
    public bool IsComebackFromSoloMode { get; set; }

    /// <summary>Where play goes back to after a duel, and the duel itself.</summary>
    public string m_lastState = "";
    public SoloData? m_soloData;

    private static DataManager State => GamePublic.Instance.DataManager;

    /// <summary>Lets the first event happen that is due. True when the player is told something now.</summary>
    public bool CheckEvents()
    {
        if (!GamePublic.Instance.IsShowScene)
            return false;
        if (m_listEvent.Find(IsDue) is { } next)
        {
            NoteRepetition(next);
            OnEventHappn(next);
            m_listHappenEvent.Add(next);
        }
        if (m_listHappenEvent.Count == 0)
            return false;
        Tell();
        return true;
    }

    /// <summary>Opens the view on what waits to be told. The map stands still meanwhile.</summary>
    public void Tell()
    {
        HistoricalEventsHappenControl.Show(m_listHappenEvent);
        if (WorldMapControl.IsOnMap && !WorldMapControl.Instance.IsPause)
            WorldMapControl.Instance.IsPause = true;
    }

    /// <summary>Forgets the events of the last game, and what its map and its duels left for them.</summary>
    internal void Clear()
    {
        m_listEvent.Clear();
        m_listHappenEvent.Clear();
        KingOverName = "";
        IsGameFinish = IsGameOver = IsSoloMode = IsComebackFromSoloMode = false;
    }
}
