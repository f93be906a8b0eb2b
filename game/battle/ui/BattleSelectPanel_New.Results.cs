namespace Game;

// What the last fight has brought, who was captured, and how the war ends.
public sealed partial class BattleSelectPanel_New
{
    private const int CapturedText = 215, TakenText = 216, GotAwayText = 217, EscapedText = 218;
    private const int WonText = 221, LostText = 222, OwnAreBackText = 224, TheirsAreBackText = 225;

    private const string Guard = "禁卫军";

    private static DataManager State => GamePublic.Instance.DataManager;

    private static WiseControl Wise => WiseControl.Instance;

    private static bool HasWon => War.WarResult == (int)WarControl.WarResultEnum.Win;

    private void CheckWarResult()
    {
        if (War.m_generalNameLeft.Length == 0 || War.m_generalNameRight.Length == 0
            || State.GetGeneralInfo(War.m_generalNameLeft) is not { } left || State.GetGeneralInfo(War.m_generalNameRight) is not { } right)
            return;
        if (HasWon)
        {
            AddStratagemExperience(right);
            var isCaptured = WarResult(right, left);
            Speak(War.GetMajorName(2), isCaptured ? Utility.GetLanguageText(CapturedText) + " " + Utility.GetLanguageText(left.Name)
                : Utility.GetLanguageText(GotAwayText), CheckWarOver);
            ShowPractice(right);
        }
        else
        {
            var isCaptured = WarResult(left, right);
            Speak(right.Name, Utility.GetLanguageText(isCaptured ? TakenText : EscapedText), CheckWarOver);
            left.AddUseTime(left.Weapon, 1);
            left.AddUseTime(left.Horse, 2);
            left.AddUseTime(left.Thing, 3);
        }
        // Levels, morale and practice may have changed.
        OnItemSelectLeft(m_currentSelectLeft);
        OnItemSelectRight(m_currentSelectRight);
    }

    /// <summary>Experience, morale and loyalty of both, and whether the loser gets away. True when he was captured.</summary>
    public bool WarResult(GeneralInfo winner, GeneralInfo loser)
    {
        winner.DPWin++;
        loser.DPLose++;
        if (GamePublic.Instance.IsTournament)
        {
            (winner.Prisoner, loser.Prisoner) = ("", "");
            return false;
        }
        winner.Morale += Utility.RandomInt(10, 30);
        loser.Morale -= Utility.RandomInt(5, 10);
        loser.Loyal -= Utility.RandomInt(1, 5) * GamePublic.Instance.Difficulty;
        if (winner.DPWin % 5 == 0)
            winner.Loyal += Utility.RandomInt(1, 5);
        AddHalfLevel(winner);
        if (Aide(HasWon ? War.m_aideNameRight : War.m_aideNameLeft) is { } aide)
            AddHalfLevel(aide);

        var chance = EscapeChance(loser);
        var gods = GamePublic.Instance.ListGod;
        if (gods.Contains(winner.King) || gods.Contains(loser.King))
            return false;
        if (Utility.RandomInt(0, 100) <= chance)
        {
            loser.Escape++;
            return false;
        }
        Capture(loser, winner.King);
        if (Aide(HasWon ? War.m_aideNameLeft : War.m_aideNameRight) is { } friend && !friend.Name.Contains(Guard))
            Capture(friend, winner.King);
        return true;
    }

    /// <summary>In percent: a fast horse helps, and each escape makes the next one harder.</summary>
    private static int EscapeChance(GeneralInfo loser)
    {
        if (War.IsSolo || GamePublic.Instance.ListGod.Contains(loser.King) || loser.Name.Contains(Guard))
            return 100;
        if (Wise.IsSurrenderLeft || Wise.IsSurrenderRight)
            return 0;
        if (HasWon ? Wise.IsEasyEscapeLeft : Wise.IsEasyEscapeRight)
            return 100;
        var speed = loser.Horse.Length == 0 ? 0 : Math.Min(5, Utility.GetDataInt(LuaDataManager.Item.GetInfoByName(loser.Horse)?.Speed));
        if (loser.Name == loser.King)
            speed = State.GetKingInfo(loser.King) is { Citys.Count: > 0 } ? 6 : speed + 1;
        return 5 * speed - 20 * loser.Escape + (War.IsEscape ? 70 : 50);
    }

    private static GeneralInfo? Aide(string name) => name.Length == 0 ? null : State.GetGeneralInfo(name);

    private static void Capture(GeneralInfo general, string king)
    {
        general.Prisoner = king;
        general.Escape = 0;
    }

    private static void AddHalfLevel(GeneralInfo general)
    {
        general.Experience += NextLevel(general) / 2;
        general.CheckIsLevelUp();
    }

    private static int NextLevel(GeneralInfo general) =>
        general.GetLevelExperience(general.Level + 1) - general.GetLevelExperience(general.Level);

    private static void AddStratagemExperience(GeneralInfo general)
    {
        if (!Wise.IsAddExpRight)
            return;
        Wise.IsAddExpRight = false;
        general.Experience += Wise.ExpLevelRight switch
        {
            1 => NextLevel(general) / 4,
            2 => NextLevel(general) / 2,
            3 => NextLevel(general),
            _ => 0,
        };
    }

    /// <summary>Every tenth fight with the same thing makes its owner a little better.</summary>
    private static void ShowPractice(GeneralInfo general)
    {
        var name = Utility.GetLanguageText(general.Name);
        var lines = "";
        if (general.AddUseTime(general.Weapon, 1))
            lines += name + "使用武器" + general.Weapon + "的熟练度增加,武力加1\n";
        if (general.AddUseTime(general.Horse, 2))
            lines += name + "使用马匹" + general.Horse + "的熟练度增加,体力技力加1\n";
        if (general.AddUseTime(general.Thing, 3))
            lines += name + "使用物品" + general.Thing + "的熟练度增加,智力加1\n";
        if (lines.Length > 0)
            MessageBox.ShowLua(lines);
    }

    // ---- the end of the war

    private void CheckWarOver()
    {
        var losers = HasWon ? m_listGeneralsLeft : m_listGeneralsRight;
        if (!losers.Any(name => State.GetGeneralInfo(name) is { IsActive: true }))
            OnWarOver();
    }

    private void OnWarOver()
    {
        // The winner frees those of his generals whom the other side held.
        var (winners, captor) = HasWon
            ? (m_listGeneralsRight, State.GetGeneralInfo(War.GetMajorName(1) ?? "")?.King)
            : (m_listGeneralsLeft, GamePublic.Instance.CurrentKing);
        var areFreed = false;
        foreach (var general in winners.ToArray().Select(State.GetGeneralInfo).OfType<GeneralInfo>())
        {
            general.IsActive = true;
            if (general.Prisoner.Length == 0 || general.Prisoner != captor)
                continue;
            general.Prisoner = "";
            areFreed = true;
        }
        foreach (var general in (HasWon ? m_listGeneralsLeft : m_listGeneralsRight).Select(State.GetGeneralInfo).OfType<GeneralInfo>())
            general.IsActive = true;
        Speak(War.GetMajorName(2), Utility.GetLanguageText(HasWon ? WonText : LostText), areFreed ? GeneralCamebackDialog : WarOverResult);
    }

    private void GeneralCamebackDialog() =>
        Speak(War.GetMajorName(2), Utility.GetLanguageText(HasWon ? OwnAreBackText : TheirsAreBackText), WarOverResult);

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
