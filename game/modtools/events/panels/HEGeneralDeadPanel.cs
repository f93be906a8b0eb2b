using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>A general dies.</summary>
public sealed class HEGeneralDeadPanel : HEPanel
{
    public SceneObject m_buttonName = null!;
    public Text m_textName = null!;

    private GeneralDeadData Data => m_data.GeneralDeadData!;

    protected override Field[] Fields => [new(m_buttonName, m_textName, Data.Name, EventChoices.Heroes)];

    protected override string? Fault => IsSet(Data.Name) ? null : Missing;
}
