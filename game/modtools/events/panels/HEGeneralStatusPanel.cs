using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>A general joins a king; without a name, the player's.</summary>
public sealed class HEGeneralStatusPanel : HEPanel
{
    public SceneObject m_buttonKing = null!, m_buttonName = null!;
    public Text m_textKing = null!, m_textName = null!;

    private GeneralStatusData Data => m_data.GeneralStatusData!;

    protected override string? Fault => IsSet(Data.Name) ? null : BothMissing;

    protected override string RowOf(string value) => value == "KingName" ? "King" : value;
}
