using Engine;

namespace Game;

// Who fights next: the last fighter stays chosen, but he may have fallen, have nothing left to fight with, or the wrong troops.
public sealed partial class BattleSelectPanel_New
{
    /// <summary>The stratagem 邀战.</summary>
    private const int Challenge = 70;

    private const int FewMen = 5;

    private SceneObject? m_buttonNext;

    /// <summary>Offers whom a tap sends to fight at once.</summary>
    private void ShowRelief()
    {
        var relief = GeneralAt(m_listGeneralsRight, FindRelief());
        m_buttonNext?.SetActive(relief is not null);
        if (relief is not null && m_buttonNext?.GetComponentInChildren<Text>() is { } label)
            label.Content = Utility.GetLanguageText(relief.Name) + "　出战";
    }

    private void OnButtonNext(SceneObject go)
    {
        if (IsJustBack || FindRelief() is not (>= 0 and var next))
            return;
        OnItemSelectRight(next);
        OnButtonFight_Key();
    }

    /// <summary>Of those who are fit the one whose men are worth most, in a duel the strongest; in the place of a fallen one anybody who can fight. -1 where there is no need or nobody.</summary>
    private int FindRelief()
    {
        if (Right is not { } chosen)
            return -1;
        if (IsFit(chosen) && IsDuelLikely)
            return Find(general => IsFit(general) && general.Strength > chosen.Strength);
        if (IsFit(chosen))
            return Compare(chosen) < 0 ? Find(general => IsFit(general) && Compare(general) >= 0) : -1;
        var next = Find(IsFit);
        return next < 0 && !chosen.IsActive ? Find(general => general.IsActive) : next;

        int Find(Predicate<GeneralInfo> isWanted) => Enumerable.Range(0, m_listGeneralsRight.Count)
            .Where(index => index != m_currentSelectRight && GeneralAt(m_listGeneralsRight, index) is { } general && isWanted(general))
            .OrderByDescending(index => WorthOf(GeneralAt(m_listGeneralsRight, index)!))
            .ThenByDescending(index => GeneralAt(m_listGeneralsRight, index)!.Strength).FirstOrDefault(-1);
    }

    /// <summary>His men, and half as many more or fewer where they beat the enemy's or are beaten.</summary>
    private int WorthOf(GeneralInfo general) => IsDuelLikely ? 0 : general.SoldierNum * (2 + Compare(general));

    /// <summary>The enemy stands alone, or one of the strategists would have the generals fight alone: men are worth little then.</summary>
    private bool IsDuelLikely => !GamePublic.Instance.IsTournament && (Left is { SoldierNum: < FewMen }
        || new[] { 1, 2 }.Any(side => State.GetGeneralInfo(War.GetWiseName(side) ?? "")?.UseWiseSkill == Challenge));

    /// <summary>1 where his men beat those of the chosen enemy, -1 where they are beaten.</summary>
    private int Compare(GeneralInfo own) => Left is { } enemy && own.SoldierNum > 0 ? DataManager.CompareForces(own.UseForce, enemy.UseForce) : 0;

    private bool IsFit(GeneralInfo general) =>
        general.IsActive && 3 * general.CurHP >= general.BaseHP
        && (GamePublic.Instance.IsTournament || IsDuelLikely || 3 * general.SoldierNum >= general.SoldierNumMax);
}
