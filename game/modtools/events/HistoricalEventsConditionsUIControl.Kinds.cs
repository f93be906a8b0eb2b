using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

// The kinds of entries: the button that chooses one, and the panel that shows its values.
public sealed partial class HistoricalEventsConditionsUIControl
{
    private sealed record Kind(ConditionType Type, SceneObject Button, SceneObject? Panel);

    /// <summary>The buttons of the conditions, and those of the results and spoken lines.</summary>
    public SceneObject m_listRoot = null!, m_listAwardRoot = null!;

    public SceneObject m_buttonKing = null!, m_buttonCity = null!, m_buttonGeneral = null!, m_buttonTime = null!,
        m_buttonGameFinish = null!, m_buttonGameOver = null!, m_buttonRandom = null!, m_buttonHappenEvent = null!, m_buttonKingUp = null!,
        m_buttonCityNature = null!, m_buttonCityMorale = null!, m_buttonGeneralStatus = null!, m_buttonGeneralMarry = null!,
        m_buttonThingAward = null!, m_buttonKingStatus = null!, m_buttonDialogue = null!, m_buttonAlliance = null!,
        m_buttonGeneralDead = null!, m_buttonSolo = null!, m_buttonCityShow = null!, m_buttonGeneralMove = null!;

    public SceneObject m_kingPanel = null!, m_cityPanel = null!, m_generalPanel = null!, m_historyTimePanel = null!, m_randomPanel = null!,
        m_happenEventPanel = null!, m_kingUpPanel = null!, m_cityNaturePanel = null!, m_cityMoralePanel = null!,
        m_generalStatusPanel = null!, m_generalMarryPanel = null!, m_thingAwardPanel = null!, m_kingStatusPanel = null!,
        m_dialoguePanel = null!, m_alliancePanel = null!, m_generalDeadPanel = null!, m_soloPanel = null!, m_cityShowPanel = null!,
        m_generalMovePanel = null!;

    /// <summary>The windows that change one value.</summary>
    public SceneObject m_nameEditor = null!, m_numEditor = null!, m_boolEditor = null!, m_textEditor = null!;

    private Kind[]? _kinds;

    private Kind[] Kinds => _kinds ??=
    [
        new(ConditionType.King, m_buttonKing, m_kingPanel),
        new(ConditionType.City, m_buttonCity, m_cityPanel),
        new(ConditionType.General, m_buttonGeneral, m_generalPanel),
        new(ConditionType.HistoryTime, m_buttonTime, m_historyTimePanel),
        new(ConditionType.GameFinish, m_buttonGameFinish, null),
        new(ConditionType.GameOver, m_buttonGameOver, null),
        new(ConditionType.Random, m_buttonRandom, m_randomPanel),
        new(ConditionType.HappenEvent, m_buttonHappenEvent, m_happenEventPanel),
        new(ConditionType.KingUp, m_buttonKingUp, m_kingUpPanel),
        new(ConditionType.CityNature, m_buttonCityNature, m_cityNaturePanel),
        new(ConditionType.CityMorale, m_buttonCityMorale, m_cityMoralePanel),
        new(ConditionType.GeneralStatus, m_buttonGeneralStatus, m_generalStatusPanel),
        new(ConditionType.GeneralMarry, m_buttonGeneralMarry, m_generalMarryPanel),
        new(ConditionType.ThingAward, m_buttonThingAward, m_thingAwardPanel),
        new(ConditionType.KingStatus, m_buttonKingStatus, m_kingStatusPanel),
        new(ConditionType.Dialogue, m_buttonDialogue, m_dialoguePanel),
        new(ConditionType.Alliance, m_buttonAlliance, m_alliancePanel),
        new(ConditionType.GeneralDead, m_buttonGeneralDead, m_generalDeadPanel),
        new(ConditionType.Solo, m_buttonSolo, m_soloPanel),
        new(ConditionType.CityShow, m_buttonCityShow, m_cityShowPanel),
        new(ConditionType.GeneralMove, m_buttonGeneralMove, m_generalMovePanel),
    ];

    private Kind? KindOf(ConditionType type) => Array.Find(Kinds, kind => kind.Type == type);
}
