using Engine;

namespace Game;

// Who fights next: the last fighter stays chosen, but he may have fallen, or have nothing left to fight with.
public sealed partial class BattleSelectPanel_New
{
    private SceneObject? m_buttonNext;

    private void OnButtonNext(SceneObject go)
    {
        if (FindRelief() is >= 0 and var next)
            OnItemSelectRight(next);
    }

    /// <summary>The next one in the list who is fit; in the place of a fallen one anybody who can fight. -1 where there is no need or nobody.</summary>
    private int FindRelief()
    {
        if (Right is not { } chosen || IsFit(chosen))
            return -1;
        var next = Find(IsFit);
        return next < 0 && !chosen.IsActive ? Find(general => general.IsActive) : next;

        int Find(Predicate<GeneralInfo> isWanted)
        {
            for (var i = 1; i < m_listGeneralsRight.Count; i++)
            {
                var index = (m_currentSelectRight + i) % m_listGeneralsRight.Count;
                if (GeneralAt(m_listGeneralsRight, index) is { } general && isWanted(general))
                    return index;
            }
            return -1;
        }
    }

    private static bool IsFit(GeneralInfo general) =>
        general.IsActive && 4 * general.CurHP >= general.BaseHP
        && (GamePublic.Instance.IsTournament || 10 * general.SoldierNum >= general.SoldierNumMax);
}
