using Engine;

namespace Game;

/// <summary>The teams of the tournament round by round, and the way into the player's next fight.</summary>
public sealed class TournamentResultControl : Component
{
    private const string m_path = "Prefabs/UI/TournamentResult";

    private SceneObject m_buttonStart = null!;
    private SceneObject m_buttonCancel = null!;

    // The teams that begin, those left after each round, and the champion.
    private SceneObject[] m_listName1 = null!;
    private SceneObject[] m_listName2 = null!;
    private SceneObject[] m_listName3 = null!;
    private SceneObject[] m_listName4 = null!;
    private readonly OrderedMap<SceneObject, ArmyInfo> m_dicArmyInfo = new();

    private static TournamentManager Tournament => TournamentManager.Instance;

    public static void Show() => UIManager.Instance.ShowView(m_path);

    public static void DestroyView() => UIManager.Instance.DestroyView(m_path);

    public void InitView()
    {
        m_dicArmyInfo.Clear();
        ShowTeams(m_listName1, Tournament.ListTournamentArmyInfo);
        if (Tournament.Round > 0)
            ShowTeams(m_listName2, Tournament.GetRound1());
        if (Tournament.Round > 1)
            ShowTeams(m_listName3, Tournament.GetRound2());
        if (Tournament.Round > 2)
            ShowTeams(m_listName4, Tournament.GetRound3());
        InputManager.Instance.AddOnClickEvent(m_buttonStart, OnButtonStart);
        InputManager.Instance.AddOnClickEvent(m_buttonCancel, OnButtonCancel);
    }

    /// <summary>Shows who fights in a team.</summary>
    public void OnButtonArmy(SceneObject go)
    {
        if (m_dicArmyInfo[go] is { } team)
            Hook.Call("SelectGeneralDataControl.Initialize", null, team.Generals);
    }

    public void OnButtonStart(SceneObject go)
    {
        // The last word of a decided tournament is still being said.
        if (Tournament is not { Opponent: { } opponent, MyArmy: { } own })
            return;
        foreach (var name in opponent.Generals.Concat(own.Generals))
            GamePublic.Instance.DataManager.GetGeneralInfo(name)!.Heal();
        WarControl.Instance.SetSides(WarControl.WarTypeEnum.ArmyEncounters, opponent, own, null, null);
        GamePublic.Instance.GameStatesManager?.ChangeState(Screens.BattleSelectState);
    }

    public void OnButtonCancel(SceneObject go)
    {
        if (Tournament.Opponent is not null)
            MessageBox.Show("是否退出战场?", OnButtonCancelOK, null);
    }

    public void OnButtonCancelOK() => Tournament.UnInitialize();

    protected override void OnCreated() => InitView();

    private void ShowTeams(SceneObject[] texts, List<ArmyInfo> teams)
    {
        foreach (var (text, team) in texts.Zip(teams))
        {
            Utility.SetText(text, team.Major + "军");
            m_dicArmyInfo[text] = team;
            InputManager.Instance.AddOnClickEvent(text, OnButtonArmy);
        }
    }
}
