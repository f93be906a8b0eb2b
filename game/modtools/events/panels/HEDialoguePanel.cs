using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>Somebody speaks.</summary>
public sealed class HEDialoguePanel : HEPanel
{
    public SceneObject m_buttonGeneralName = null!, m_buttonMessage = null!;
    public Text m_textGeneralName = null!, m_textMessage = null!;

    private DialogueData Data => m_data.DialogueData!;

    protected override Field[] Fields =>
    [
        new(m_buttonGeneralName, m_textGeneralName, Data.GeneralName, EventChoices.Generals),
        new(m_buttonMessage, m_textMessage, Data.Message),
    ];

    protected override string? Fault => IsSet(Data.GeneralName, Data.Message) ? null : Missing;
}
