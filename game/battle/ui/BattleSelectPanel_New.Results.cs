namespace Game;

// What the last fight has brought, who was captured, and how the war ends.
public sealed partial class BattleSelectPanel_New
{
    private const int CapturedText = 215, TakenText = 216, GotAwayText = 217, EscapedText = 218;
    private const int WonText = 221, LostText = 222, OwnAreBackText = 224, TheirsAreBackText = 225;

    private static DataManager State => GamePublic.Instance.DataManager;

    private void CheckWarResult()
    {
        if (War.m_generalNameLeft.Length == 0 || War.m_generalNameRight.Length == 0
            || State.GetGeneralInfo(War.m_generalNameLeft) is not { } left || State.GetGeneralInfo(War.m_generalNameRight) is not { } right)
            return;
        if (War.HasWon)
        {
            FightOutcome.AddStratagemExperience(right);
            var isCaptured = WarResult(right, left);
            Speak(War.GetMajorName(2), isCaptured ? Utility.GetLanguageText(CapturedText) + " " + Utility.GetLanguageText(left.Name)
                : Utility.GetLanguageText(GotAwayText), CheckWarOver);
            if (FightOutcome.Practise(right) is { Length: > 0 } lines)
                MessageBox.ShowLua(lines);
        }
        else
        {
            var isCaptured = WarResult(left, right);
            Speak(right.Name, Utility.GetLanguageText(isCaptured ? TakenText : EscapedText), CheckWarOver);
            FightOutcome.Practise(left);
        }
        // Levels, morale and practice may have changed.
        OnItemSelectLeft(m_currentSelectLeft);
        OnItemSelectRight(m_currentSelectRight);
    }

    /// <summary>Settles a fight. True when the loser was captured.</summary>
    public bool WarResult(GeneralInfo winner, GeneralInfo loser) => FightOutcome.Settle(winner, loser);

    // ---- the end of the war

    private void CheckWarOver()
    {
        if (!FightOutcome.IsWarOver())
            return;
        var areFreed = FightOutcome.EndWar();
        Speak(War.GetMajorName(2), Utility.GetLanguageText(War.HasWon ? WonText : LostText), areFreed ? GeneralCamebackDialog : WarOverResult);
    }

    private void GeneralCamebackDialog() =>
        Speak(War.GetMajorName(2), Utility.GetLanguageText(War.HasWon ? OwnAreBackText : TheirsAreBackText), WarOverResult);

    /// <summary>The player judges whom he has captured; then the war is over.</summary>
    private void WarOverResult()
    {
        var hasPrisoners = m_listGeneralsLeft.Any(name => State.GetGeneralInfo(name)?.Prisoner == GamePublic.Instance.CurrentKing);
        if (War.WarResult != (int)WarControl.WarResultEnum.Lose && hasPrisoners)
            BattleSelectPrisonPanel_New.Show();
        else
            War.WarOverResult();
    }

    private static void Speak(string? general, string words, Callback next) => DialoguePanel.Show(general ?? "", words, next, false);
}
