using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>A king makes room for another one.</summary>
public sealed class HEKingUpPanel : HEPanel
{
    public SceneObject m_buttonOldKingName = null!, m_buttonNewKingName = null!;
    public Text m_textOldKingName = null!, m_textNewKingName = null!;

    private KingUpData Data => m_data.KingUpData!;

    protected override Field[] Fields =>
    [
        new(m_buttonOldKingName, m_textOldKingName, Data.OldKingName, EventChoices.Heroes),
        new(m_buttonNewKingName, m_textNewKingName, Data.NewKingName, EventChoices.Heroes),
    ];

    protected override string? Fault => IsSet(Data.OldKingName, Data.NewKingName) ? null : BothMissing;
}
