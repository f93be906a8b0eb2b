using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>Conditions about a king.</summary>
public sealed class HEKingConditionPanel : HEPanel
{
    public SceneObject m_buttonName = null!, m_buttonCity = null!, m_buttonGeneral = null!, m_buttonPrison = null!, m_buttonIsOver = null!,
        m_buttonIsSelect = null!, m_buttonObjectsNum = null!, m_buttonHasObject = null!;
    public Text m_textName = null!, m_textCity = null!, m_textGeneral = null!, m_textPrison = null!, m_textIsOver = null!,
        m_textIsSelect = null!, m_textObjectsNum = null!, m_textHasObject = null!;

    private KingData Data => m_data.KingData!;

    protected override string? Fault => HasName(Data.Name) ? null : "请设置君主的名字!";

    protected override string RowOf(string value) => value switch
    {
        "CityNum" => "City",
        "GeneralNum" => "General",
        "PersionNum" => "Prison",
        "Active" => "IsOver",
        _ => value,
    };
}
