namespace Game;

/// <summary>What the stratagems do for one side of the present fight.</summary>
public sealed class WiseSide
{
    /// <summary>Its strategist's own stratagem works.</summary>
    public bool IsWiseSkillSuccess { get; set; }

    /// <summary>It has seen through all stratagems of the enemy.</summary>
    public bool IsHuajieSuccess { get; set; }

    /// <summary>The enemy's soldiers begin in disorder.</summary>
    public bool IsArmyChaos { get; set; }

    /// <summary>Points that its sword gauge gains less or more in a second, and what a magic leaves of it.</summary>
    public float ReduceSword { get; set; }
    public float AddSword { get; set; }
    public float RetainSword { get; set; }

    /// <summary>More lives of each soldier and quicker blows; and harder ones.</summary>
    public int AddSoldierStrong { get; set; }
    public int AddSoldierStrength { get; set; }

    /// <summary>Its general can't cast magic.</summary>
    public bool IsSealMagic { get; set; }

    /// <summary>A victory teaches its general a quarter, half or all of a level.</summary>
    public bool IsAddExp { get; set; }
    public int ExpLevel { get; set; }

    /// <summary>Its general gets away when he is beaten.</summary>
    public bool IsEasyEscape { get; set; }

    /// <summary>The enemy's general surrenders without a fight.</summary>
    public bool IsSurrender { get; set; }

    /// <summary>Its general rises once when he falls.</summary>
    public bool IsReborn { get; set; }

    public bool IsFeignDefeat { get; set; }

    /// <summary>1 to 3: a share of the enemy's soldiers flees at the beginning.</summary>
    public int HeZhuDiJun { get; set; }

    /// <summary>Its soldiers begin close to the enemy, or around his general.</summary>
    public bool IsBiJinDiJun { get; set; }
    public bool IsBaoWeiDiJun { get; set; }

    /// <summary>They stand in the formation "玄", or in "圆", which wins.</summary>
    public bool IsTaiGongZhen { get; set; }
    public bool IsBaoHuZhuJiang { get; set; }
}
