using Engine;
using static Game.HistoricalEventsDefine;

namespace Game;

/// <summary>What must be true of a general.</summary>
public sealed class HEGeneralConditionPanel : HEPanel
{
    public SceneObject m_buttonName = null!, m_buttonKingName = null!, m_buttonCityName = null!, m_buttonIsStatus = null!,
        m_buttonIsPrision = null!, m_buttonLoyalNum = null!, m_buttonLevelNum = null!, m_buttonStrengthNum = null!,
        m_buttonIntellectNum = null!, m_buttonSoldierNum = null!, m_buttonThingsName = null!, m_buttonIsMarried = null!;
    public Text m_textName = null!, m_textKingName = null!, m_textCityName = null!, m_textIsStatus = null!, m_textIsPrision = null!,
        m_textLoyalNum = null!, m_textLevelNum = null!, m_textStrengthNum = null!, m_textIntellectNum = null!, m_textSoldierNum = null!,
        m_textThingsName = null!, m_textIsMarried = null!;

    private GeneralData Data => m_data.GeneralData!;

    protected override Field[] Fields =>
    [
        new(m_buttonName, m_textName, Data.Name, EventChoices.Generals),
        new(m_buttonKingName, m_textKingName, Data.KingName, EventChoices.Generals),
        new(m_buttonCityName, m_textCityName, Data.CityName, EventChoices.Cities),
        new(m_buttonIsStatus, m_textIsStatus, Data.IsStatus),
        new(m_buttonIsPrision, m_textIsPrision, Data.IsPrision),
        new(m_buttonLoyalNum, m_textLoyalNum, Data.LoyalNum),
        new(m_buttonLevelNum, m_textLevelNum, Data.LevelNum),
        new(m_buttonStrengthNum, m_textStrengthNum, Data.StrengthNum),
        new(m_buttonIntellectNum, m_textIntellectNum, Data.IntellectNum),
        new(m_buttonSoldierNum, m_textSoldierNum, Data.SoldierNum),
        new(m_buttonThingsName, m_textThingsName, Data.ThingsName, EventChoices.Equipment),
        new(m_buttonIsMarried, m_textIsMarried, Data.IsMarried),
    ];

    protected override string? Fault => HasName(Data.Name) ? null : "请设置武将的名字!";
}
