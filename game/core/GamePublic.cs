using Engine;

namespace Game;

/// <summary>
/// The running game: scenario, date and the player's king, the active data set, the player's options, and what belongs to
/// one play-through without having a subsystem of its own.
/// </summary>
public sealed partial class GamePublic : Singleton<GamePublic>
{
    public enum LanguageType
    {
        CN,
        EN,
    }

    private int m_difficulty;

    // ---- the date and place of the running game, saved with a record

    /// <summary>The next entry of the world map is the first of a game.</summary>
    public bool IsFirstEnter { get; set; }

    /// <summary>Number of the running scenario, 1 for the first.</summary>
    public int CurrentTimes { get; set; }

    public int CurrentYear { get; set; }

    /// <summary>0 during the yearly phase, else 1 to 12.</summary>
    public int CurrentMonth { get; set; }

    /// <summary>Name of the player's king.</summary>
    public string CurrentKing { get; set; } = "";

    /// <summary>Identifies the running game among the saves.</summary>
    public string RecordID { get; set; } = "";

    // ---- the program

    /// <summary>The screens; null until the start has made them.</summary>
    public GameStatesManager? GameStatesManager { get; private set; }

    public Camera? SceneCamera { get; private set; }

    /// <summary>What the map and the battle lie under.</summary>
    public SceneObject? SceneRoot { get; private set; }

    /// <summary>What all views lie under.</summary>
    public SceneObject? UIRoot { get; private set; }

    /// <summary>Called once by the start, when the main scene stands.</summary>
    public override void Initialize()
    {
        GameStatesManager = new GameStatesManager();
        GameStatesManager.Initialize();
        UIRoot = Scene.Find("UI Root");
        SceneRoot = Scene.Find("Scene Root");
        SceneCamera = SceneRoot?.Find("SceneCamera")?.GetComponent<Camera>();
        DataManager.Reset();
        m_difficulty = Settings.GetInt("Difficulty");
    }

    /// <summary>Name of the active data set.</summary>
    public string Mod { get; set; } = "";

    /// <summary>The intro movie has been played by this start.</summary>
    public bool IsPlayAnim { get; set; }

    public LanguageType LanguageSelect { get; set; }

    public bool IsRecharge => false;

    public bool IsIOS => false;

    /// <summary>0 easy, 1 normal, 2 hard.</summary>
    public int Difficulty
    {
        get => m_difficulty;
        set
        {
            m_difficulty = value;
            Settings.SetInt("Difficulty", value);
        }
    }

    // ---- gods, tournaments, duels

    public List<string> ListGod { get; } = [];

    public List<string> ListHideCitys { get; } = [];

    /// <summary>God kings that the player defeated.</summary>
    public int DefeatGodNum { get; set; }

    public bool IsTournament { get; set; }

    /// <summary>Year of the last tournament offer.</summary>
    public int TournamentTime { get; set; }

    /// <summary>The running game came from a save and play has not yet gone on.</summary>
    public bool IsLoadRecord { get; set; }

    public bool IsInternalAffairsSolo { get; set; }

    /// <summary>The player's general of the running duel against a god.</summary>
    public string m_selectSoloGeneral = "";

    /// <summary>Year in which the chance of such a duel was last drawn.</summary>
    public int SoloYear { get; set; }

    public bool IsMarrySolo { get; set; }

    /// <summary>For the scripts.</summary>
    public List<int> GeneralType { get; } = [];

    // ---- what belongs to one play-through

    /// <summary>The killer move that a general always has.</summary>
    public OrderedMap<string, int> GeneralMustKillMagic = new();

    /// <summary>Items that batch forging leaves alone.</summary>
    public List<string> ListHeChengException = [];

    /// <summary>General, item, enchant level.</summary>
    public OrderedMap<string, OrderedMap<string, int>> DicEnchant = new();

    public OrderedMap<string, int> DicEnchantMaterials = new();

    /// <summary>Number of the running dungeon, 0 for none.</summary>
    public int FuBenID;

    /// <summary>The save slot in which the game was put aside when the dungeon began.</summary>
    public int FuBenBackupIndex;

    public List<string> FuBenGenerals = [];

    public List<string> FuBenCompleteGenerals = [];
}
