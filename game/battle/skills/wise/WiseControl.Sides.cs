namespace Game;

// The names under which the battle and the scripts know what each side's stratagems do.
public sealed partial class WiseControl
{
    public bool IsWiseSkillSuccessLeft { get => _left.IsWiseSkillSuccess; set => _left.IsWiseSkillSuccess = value; }
    public bool IsWiseSkillSuccessRight { get => _right.IsWiseSkillSuccess; set => _right.IsWiseSkillSuccess = value; }
    public bool IsHuajieSuccessLeft { get => _left.IsHuajieSuccess; set => _left.IsHuajieSuccess = value; }
    public bool IsHuajieSuccessRight { get => _right.IsHuajieSuccess; set => _right.IsHuajieSuccess = value; }
    public bool IsArmyChaosLeft { get => _left.IsArmyChaos; set => _left.IsArmyChaos = value; }
    public bool IsArmyChaosRight { get => _right.IsArmyChaos; set => _right.IsArmyChaos = value; }
    public float ReduceSwordLeft { get => _left.ReduceSword; set => _left.ReduceSword = value; }
    public float ReduceSwordRight { get => _right.ReduceSword; set => _right.ReduceSword = value; }
    public float RetainSwordLeft { get => _left.RetainSword; set => _left.RetainSword = value; }
    public float RetainSwordRight { get => _right.RetainSword; set => _right.RetainSword = value; }
    public float AddSwordLeft { get => _left.AddSword; set => _left.AddSword = value; }
    public float AddSwordRight { get => _right.AddSword; set => _right.AddSword = value; }
    public int AddSoldierStrongLeft { get => _left.AddSoldierStrong; set => _left.AddSoldierStrong = value; }
    public int AddSoldierStrongRight { get => _right.AddSoldierStrong; set => _right.AddSoldierStrong = value; }
    public int AddSoldierStrengthLeft { get => _left.AddSoldierStrength; set => _left.AddSoldierStrength = value; }
    public int AddSoldierStrengthRight { get => _right.AddSoldierStrength; set => _right.AddSoldierStrength = value; }
    public bool IsSealMagicLeft { get => _left.IsSealMagic; set => _left.IsSealMagic = value; }
    public bool IsSealMagicRight { get => _right.IsSealMagic; set => _right.IsSealMagic = value; }
    public bool IsAddExpLeft { get => _left.IsAddExp; set => _left.IsAddExp = value; }
    public bool IsAddExpRight { get => _right.IsAddExp; set => _right.IsAddExp = value; }
    public int ExpLevelLeft { get => _left.ExpLevel; set => _left.ExpLevel = value; }
    public int ExpLevelRight { get => _right.ExpLevel; set => _right.ExpLevel = value; }
    public bool IsEasyEscapeLeft { get => _left.IsEasyEscape; set => _left.IsEasyEscape = value; }
    public bool IsEasyEscapeRight { get => _right.IsEasyEscape; set => _right.IsEasyEscape = value; }
    public bool IsSurrenderLeft { get => _left.IsSurrender; set => _left.IsSurrender = value; }
    public bool IsSurrenderRight { get => _right.IsSurrender; set => _right.IsSurrender = value; }
    public bool IsRebornLeft { get => _left.IsReborn; set => _left.IsReborn = value; }
    public bool IsRebornRight { get => _right.IsReborn; set => _right.IsReborn = value; }
    public bool IsFeignDefeatLeft { get => _left.IsFeignDefeat; set => _left.IsFeignDefeat = value; }
    public bool IsFeignDefeatRight { get => _right.IsFeignDefeat; set => _right.IsFeignDefeat = value; }
    public int HeZhuDiJunLeft { get => _left.HeZhuDiJun; set => _left.HeZhuDiJun = value; }
    public int HeZhuDiJunRight { get => _right.HeZhuDiJun; set => _right.HeZhuDiJun = value; }
    public bool IsBiJinDiJunLeft { get => _left.IsBiJinDiJun; set => _left.IsBiJinDiJun = value; }
    public bool IsBiJinDiJunRight { get => _right.IsBiJinDiJun; set => _right.IsBiJinDiJun = value; }
    public bool IsBaoWeiDiJunLeft { get => _left.IsBaoWeiDiJun; set => _left.IsBaoWeiDiJun = value; }
    public bool IsBaoWeiDiJunRight { get => _right.IsBaoWeiDiJun; set => _right.IsBaoWeiDiJun = value; }
    public bool IsTaiGongZhenLeft { get => _left.IsTaiGongZhen; set => _left.IsTaiGongZhen = value; }
    public bool IsTaiGongZhenRight { get => _right.IsTaiGongZhen; set => _right.IsTaiGongZhen = value; }
    public bool IsBaoHuZhuJiangLeft { get => _left.IsBaoHuZhuJiang; set => _left.IsBaoHuZhuJiang = value; }
    public bool IsBaoHuZhuJiangRight { get => _right.IsBaoHuZhuJiang; set => _right.IsBaoHuZhuJiang = value; }
}
