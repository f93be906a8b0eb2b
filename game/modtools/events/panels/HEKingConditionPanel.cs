using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>What must be true of a king.</summary>
public sealed class HEKingConditionPanel : HEPanel
{
    public SceneObject m_buttonName = null!, m_buttonCity = null!, m_buttonGeneral = null!, m_buttonPrison = null!, m_buttonIsOver = null!,
        m_buttonIsSelect = null!, m_buttonObjectsNum = null!, m_buttonHasObject = null!;
    public Text m_textName = null!, m_textCity = null!, m_textGeneral = null!, m_textPrison = null!, m_textIsOver = null!,
        m_textIsSelect = null!, m_textObjectsNum = null!, m_textHasObject = null!;

    private KingData Data => m_data.KingData!;

    protected override Field[] Fields =>
    [
        new(m_buttonName, m_textName, Data.Name, EventChoices.Kings),
        new(m_buttonCity, m_textCity, Data.CityNum),
        new(m_buttonGeneral, m_textGeneral, Data.GeneralNum),
        new(m_buttonPrison, m_textPrison, Data.PersionNum),
        new(m_buttonIsOver, m_textIsOver, Data.Active),
        new(m_buttonIsSelect, m_textIsSelect, Data.IsSelect),
        new(m_buttonObjectsNum, m_textObjectsNum, Data.ObjectsNum),
        new(m_buttonHasObject, m_textHasObject, Data.HasObject, EventChoices.Items),
    ];

    protected override string? Fault => HasName(Data.Name) ? null : "请设置君主的名字!";
}
