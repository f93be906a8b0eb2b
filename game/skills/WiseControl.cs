namespace Game;

/// <summary>What the stratagems of both sides do to the present fight. Each fight has a new one.</summary>
public sealed partial class WiseControl : Singleton<WiseControl>
{
    public bool IsWiseSkillSuccessLeft { get; set; }
    public bool IsWiseSkillSuccessRight { get; set; }
    public bool IsHuajieSuccessLeft { get; set; }
    public bool IsHuajieSuccessRight { get; set; }

    /// <summary>The enemy's soldiers stand in disorder.</summary>
    public bool IsArmyChaosLeft { get; set; }
    public bool IsArmyChaosRight { get; set; }

    /// <summary>Points that the sword gauge gains more or less in a second, and what a magic leaves of it.</summary>
    public float ReduceSwordLeft { get; set; }
    public float ReduceSwordRight { get; set; }
    public float RetainSwordLeft { get; set; }
    public float RetainSwordRight { get; set; }
    public float AddSwordLeft { get; set; }
    public float AddSwordRight { get; set; }

    /// <summary>More lives of each soldier, and harder blows.</summary>
    public int AddSoldierStrongLeft { get; set; }
    public int AddSoldierStrongRight { get; set; }
    public int AddSoldierStrengthLeft { get; set; }
    public int AddSoldierStrengthRight { get; set; }

    /// <summary>The side's general can't cast magic.</summary>
    public bool IsSealMagicLeft { get; set; }
    public bool IsSealMagicRight { get; set; }

    public bool IsAddExpLeft { get; set; }
    public bool IsAddExpRight { get; set; }
    public int ExpLevelLeft { get; set; }
    public int ExpLevelRight { get; set; }

    public bool IsEasyEscapeLeft { get; set; }
    public bool IsEasyEscapeRight { get; set; }

    /// <summary>The other side's general surrenders without a fight.</summary>
    public bool IsSurrenderLeft { get; set; }
    public bool IsSurrenderRight { get; set; }

    /// <summary>The side's general rises once when he falls.</summary>
    public bool IsRebornLeft { get; set; }
    public bool IsRebornRight { get; set; }

    public bool IsFeignDefeatLeft { get; set; }
    public bool IsFeignDefeatRight { get; set; }
    public bool IsHouXuanChuZhen { get; set; }

    /// <summary>1 to 3: a share of the enemy's soldiers flees at the beginning.</summary>
    public int HeZhuDiJunLeft { get; set; }
    public int HeZhuDiJunRight { get; set; }

    /// <summary>The side's soldiers begin close to the enemy.</summary>
    public bool IsBiJinDiJunLeft { get; set; }
    public bool IsBiJinDiJunRight { get; set; }

    /// <summary>They begin around the enemy's general.</summary>
    public bool IsBaoWeiDiJunLeft { get; set; }
    public bool IsBaoWeiDiJunRight { get; set; }

    /// <summary>They stand in the formation "玄", or in "圆", which wins.</summary>
    public bool IsTaiGongZhenLeft { get; set; }
    public bool IsTaiGongZhenRight { get; set; }
    public bool IsBaoHuZhuJiangLeft { get; set; }
    public bool IsBaoHuZhuJiangRight { get; set; }

    /// <summary>The stratagems of each side with their numbers.</summary>
    public List<WiseItemBase> m_wiseItemLeft = [], m_wiseItemRight = [];
    public List<string> m_wiseIDLeft = [], m_wiseIDRight = [];

    public void LoadConfig() { }

    public void Update() { }

    public int GetWiseSkill(WarControl.Side side) =>
        GamePublic.Instance.DataManager.GetGeneralInfo(WarControl.Instance.GetWiseName((int)side) ?? "")?.UseWiseSkill ?? 0;

    public void CheckHouXuanChuZhen() { }

    /// <summary>Lets the generals tell of their hidden skills one after the other, and then begins the fight.</summary>
    public void ShowHiddenAttributesWord() => WarControl.Instance.EnterWarScene();
}
