using Engine;

namespace Game;

// One general as the model of another.
public sealed partial class GeneralInfo
{
    /// <summary>
    /// Takes over another general's abilities, but not what his levels have added to his HP and MP. Name, place, family and
    /// practice stay his own.
    /// </summary>
    public void Clone(string srcGeneralName)
    {
        if (State.GetGeneralInfo(srcGeneralName) is not { } source)
            return;
        Face = source.Face;
        SetPrisoner("");
        Loyal = source.Loyal;
        Spirit = source.Spirit;
        Pos = [.. source.Pos];
        SkillLevel = [.. source.SkillLevel];
        Skill = [.. source.Skill];
        WiseSkillLevel = [.. source.WiseSkillLevel];
        WiseSkill = [.. source.WiseSkill];
        UseWiseSkill = source.UseWiseSkill;
        Title = "";
        Strength = source.Strength;
        Intellect = source.Intellect;
        Experience = source.Experience;
        Level = source.Level;
        BaseHP = source.BaseHP - source.LevelUpHP / 10 + LevelUpHP / 10;
        CurHP = BaseHP;
        BaseMP = source.BaseMP - source.LevelUpMP / 10 + LevelUpMP / 10;
        CurMP = BaseMP;
        SoldierMax = source.SoldierMax;
        SoldierCur = SoldierMax;
        KnightMax = source.KnightMax;
        KnightCur = KnightMax;
        Weapon = source.Weapon;
        Horse = source.Horse;
        Thing = source.Thing;
        UseForce = source.UseForce;
        Force = [.. source.Force];
        UseBattleArray = source.UseBattleArray;
        BattleArray = [.. source.BattleArray];
        Blood = "";
        LoyalKing = "";
        Constancy = source.Constancy;
        Escape = source.Escape;
        DPWin = 0;
        DPLose = 0;
        Morale = source.Morale;
        Tired = source.Tired;
        IsActive = true;
    }
    /// <summary>A second record with the same values. It stands in no list of a king or city, and is nobody's captive.</summary>
    public GeneralInfo Copy()
    {
        var copy = (GeneralInfo)MemberwiseClone();
        copy.m_prisoner = "";
        copy.Pos = [.. Pos];
        copy.SkillLevel = [.. SkillLevel];
        copy.Skill = [.. Skill];
        copy.UseSkill = UseSkill is null ? null : [.. UseSkill];
        copy.WiseSkillLevel = [.. WiseSkillLevel];
        copy.WiseSkill = [.. WiseSkill];
        copy.Force = [.. Force];
        copy.BattleArray = [.. BattleArray];
        copy.UseTime = new OrderedMap<string, int>();
        foreach (var (item, count) in UseTime)
            copy.UseTime[item] = count;
        return copy;
    }
}
