using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>Conditions about a city.</summary>
public sealed class HECityConditionPanel : HEPanel
{
    public SceneObject m_buttonName = null!, m_buttonKingName = null!, m_buttonGeneral = null!, m_buttonSoldierNum = null!,
        m_buttonMajorName = null!, m_buttonWiseName = null!, m_buttonPopulartionNum = null!, m_buttonDefenseNum = null!,
        m_buttonMoneyNum = null!, m_buttonPersionNum = null!;
    public Text m_textName = null!, m_textKingName = null!, m_textGeneral = null!, m_textSoldierNum = null!, m_textMajorName = null!,
        m_textWiseName = null!, m_textPopulartionNum = null!, m_textDefenseNum = null!, m_textMoneyNum = null!, m_textPersionNum = null!;

    private CityData Data => m_data.CityData!;

    protected override string? Fault => HasName(Data.Name) ? null : "请设置城市的名字!";

    protected override string RowOf(string value) => value == "GeneralNum" ? "General" : value;
}
