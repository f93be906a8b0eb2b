using Engine;
using Game;

namespace GameTests;

/// <summary>An evening of wars fought by hand, with the game's own words.</summary>
public class EveningTests : WarPanelTest
{
    private const int Wars = 4, LongestFrames = 30 * 900;

    private readonly List<string> _said = [];
    private DialoguePanel? _speaking;
    private int _taps;

    public EveningTests()
    {
        Resource("Prefabs/UI_New/DialoguePanel", File.ReadAllText(Repository.Folder("content/views/Prefabs/UI_New/DialoguePanel.view")));
        Assets.Reset();
        Assets.AddRoot(Repository.Folder("content/tables"));
        Assets.AddRoot(Home + "/resources");
        LuaDataManager.LanguageUIText = XMLDataLanguageUIText.LoadConfig("Config/Language/LanguageUIText");
        (General("张飞").Strength, General("张飞").Intellect) = (90, 40);
    }

    private static string Screen => GamePublic.Instance.GameStatesManager!.CurrentState!.Name;

    [Fact]
    public void Nobody_repeats_himself_and_a_tap_is_asked_for_only_where_a_fight_or_a_war_ends()
    {
        var (fights, left, right) = (0, War.LeftArmy!, War.RightArmy!);
        for (var war = 0; war < Wars; war++)
        {
            foreach (var general in State.Generals.Values)
                (general.CurHP, general.SoldierCur, general.KnightCur, general.IsActive, general.Prisoner) = (general.BaseHP, 12, 4, true, "");
            (left.Generals, right.Generals) = (["张辽", "徐晃"], ["关羽", "张飞"]);
            War.SetSides(WarControl.WarTypeEnum.ArmyEncounters, left, right, null, null);
            War.m_generalNameLeft = "";
            Open();
            for (var frame = 0; !FadePanel.Instance.IsFading; frame++)
            {
                Assert.True(frame < LongestFrames, $"{Screen} {War.state} {_said.LastOrDefault()}");
                Watch();
                fights += frame % 30 == 0 ? Act() : 0;
            }
            while (FadePanel.Instance.IsFading)
                Loop.Step();
        }
        // What became of the same captives is no remark.
        Assert.Equal("", string.Join("\n", _said.CountBy(words => words).Where(words => words.Value > 1 && !words.Key.EndsWith("暂且收押!"))));
        // Last words on the field, then what the war and its captives came to.
        Assert.Equal(fights + 2 * Wars, _taps);
    }

    [Fact]
    public void Nobody_answers_whoever_spoke_in_the_game_before()
    {
        DialoguePanel.Show("张飞", "甲", null, false);
        Loop.Steps(3);
        RunningGame.Begin();
        State.Generals.Add("关羽", new GeneralInfo { Name = "关羽" });
        Errors.Clear();
        DialoguePanel.Show("关羽", "乙", null, false);
        Assert.DoesNotContain(Errors, error => error.Contains("武将不存在"));
    }

    /// <summary>One frame. Who waits for a tap gets it as soon as he has said all.</summary>
    private void Watch()
    {
        Loop.Step();
        if (Screen == nameof(WarState))
            GamePublic.Instance.GameStatesManager!.CurrentState!.Update();
        if (UIManager.Instance.UIRoot!.GetComponentInChildren<DialoguePanel>() is not { } panel)
            return;
        if (panel != _speaking)
            _said.Add($"{panel.m_textName!.Content}：{panel.m_message}");
        _speaking = panel;
        if (panel.m_isAutoHide || Screen == nameof(BattleSelectState) && panel.m_onfinish is null || panel.m_text.Content.Length < panel.m_message.Length)
            return;
        _taps++;
        panel.OnButtoMask_Key();
    }

    /// <summary>What the player decides; 1 when that is another fight.</summary>
    private static int Act()
    {
        if (War.state == nameof(WarStatesRunning) && Screen == nameof(WarState))
        {
            BattleFightPanel_New.Instance!.OnButtonSoldierAssult_Key();
            BattleFightPanel_New.Instance.OnButtonGeneralAssult_Key();
        }
        if (Screen != nameof(BattleSelectState))
            return 0;
        if (ScreenFinder.Find("m_buttonPrisonOK") is not null)
            Click("m_buttonPrisonOK");
        else if (ScreenFinder.Find("m_buttonNext") is not null)
            Click("m_buttonNext");
        else if (PlayScript.CanClick("m_buttonFight"))
            Click("m_buttonFight");
        return Screen == nameof(WarState) ? 1 : 0;
    }
}
