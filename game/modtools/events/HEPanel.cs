using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>
/// The panel of one kind of entry. Each value of the entry has a button, which opens the window that changes it, and a text that
/// shows it.
/// </summary>
public abstract class HEPanel : Component
{
    protected const string Missing = "不能为空!", BothMissing = "不能同时为空!";

    public HistoricalEventsConditionsUIControl m_conditionRoot = null!;
    public ConditionData m_data = new();
    public SceneObject m_buttonOK = null!;

    /// <summary>A value of the entry. A name is chosen out of a list; without a list it is a free text.</summary>
    protected sealed record Field(SceneObject Button, Text Label, object Value, Func<List<string>>? Names = null);

    protected abstract Field[] Fields { get; }

    /// <summary>Why the entry can't be accepted; null when it can.</summary>
    protected abstract string? Fault { get; }

    public void SetData(ConditionData condition)
    {
        m_data = condition;
        InitView();
    }

    public void InitView()
    {
        foreach (var field in Fields)
            field.Label.Content = field.Value.ToString()!;
        InitButtonEvent();
    }

    public void InitButtonEvent()
    {
        InputManager.Instance.AddOnClickEvent(m_buttonOK, OnButtonOK);
        foreach (var field in Fields)
            InputManager.Instance.AddOnClickEvent(field.Button, _ => Edit(field));
    }

    public void OnButtonOK(SceneObject go)
    {
        if (Fault is { } fault)
            MessageBox.Show(fault);
        else
            m_conditionRoot.OnButtonOK();
    }

    protected static bool IsSet(params NameData[] names) => Array.TrueForAll(names, name => name.Type != DataNameType.None);

    /// <summary>The one who or which a condition speaks of.</summary>
    protected static bool HasName(NameData name) => IsSet(name) && name.Value.Length > 0;

    private void Edit(Field field)
    {
        switch (field.Value)
        {
            case NameData name when field.Names is { } names:
                m_conditionRoot.SetName(name, field.Label, names());
                break;
            case NameData text:
                m_conditionRoot.SetText(text, field.Label);
                break;
            case NumData number:
                m_conditionRoot.SetNum(number, field.Label);
                break;
            case BoolData truth:
                m_conditionRoot.SetBool(truth, field.Label);
                break;
        }
    }
}
