using Engine;

namespace Game;

// Who fights next: the last fighter stays chosen, but he may have fallen, or have nothing left to fight with.
public sealed partial class BattleSelectPanel_New
{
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

    /// <summary>Of those who are fit the one with the most men, in a duel the strongest; in the place of a fallen one anybody who can fight. -1 where there is no need or nobody.</summary>
    private int FindRelief()
    {
        if (Right is not { } chosen || IsFit(chosen))
            return -1;
        var next = Find(IsFit);
        return next < 0 && !chosen.IsActive ? Find(general => general.IsActive) : next;

        int Find(Predicate<GeneralInfo> isWanted) => Enumerable.Range(0, m_listGeneralsRight.Count)
            .Where(index => index != m_currentSelectRight && GeneralAt(m_listGeneralsRight, index) is { } general && isWanted(general))
            .OrderByDescending(index => GeneralAt(m_listGeneralsRight, index)!.SoldierNum)
            .ThenByDescending(index => GeneralAt(m_listGeneralsRight, index)!.Strength).FirstOrDefault(-1);
    }

    private static bool IsFit(GeneralInfo general) =>
        general.IsActive && 3 * general.CurHP >= general.BaseHP
        && (GamePublic.Instance.IsTournament || 3 * general.SoldierNum >= general.SoldierNumMax);
}
