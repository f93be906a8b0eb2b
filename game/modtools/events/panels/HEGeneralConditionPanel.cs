using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>Conditions about a general.</summary>
public sealed class HEGeneralConditionPanel : HEPanel
{
    public SceneObject m_buttonName = null!, m_buttonKingName = null!, m_buttonCityName = null!, m_buttonIsStatus = null!,
        m_buttonIsPrision = null!, m_buttonLoyalNum = null!, m_buttonLevelNum = null!, m_buttonStrengthNum = null!,
        m_buttonIntellectNum = null!, m_buttonSoldierNum = null!, m_buttonThingsName = null!, m_buttonIsMarried = null!;
    public Text m_textName = null!, m_textKingName = null!, m_textCityName = null!, m_textIsStatus = null!, m_textIsPrision = null!,
        m_textLoyalNum = null!, m_textLevelNum = null!, m_textStrengthNum = null!, m_textIntellectNum = null!, m_textSoldierNum = null!,
        m_textThingsName = null!, m_textIsMarried = null!;

    private GeneralData Data => m_data.GeneralData!;

    protected override string? Fault => HasName(Data.Name) ? null : "请设置武将的名字!";
}
