using Engine;

namespace Game;

// The set-up of each fight's pair, and fights without soldiers.
public sealed partial class WarControl
{
    /// <summary>Whose soldiers are put aside, and how many.</summary>
    private readonly List<(GeneralInfo General, int Soldiers, int Knights)> _aside = [];

    private bool m_isSolo;

    /// <summary>The magic that has cost the player most men at once in this fight.</summary>
    internal (string Name, int Fallen) WorstMagic { get; set; }

    /// <summary>The generals fight alone. Their soldiers are put aside until the end of the fight.</summary>
    public bool IsSolo
    {
        get => m_isSolo;
        set => SetSolo(value);
    }

    /// <summary>The duel of a historical event.</summary>
    public bool IsEventSolo() => HistoricalEventsManager.Instance.IsSoloMode;

    /// <summary>Takes the pair of the next fight, and lets both strategists apply their stratagems to it.</summary>
    public void SetGeneralName(string leftName, string rightName, int leftSpawnPoint, int rightSpawnPoint, string rightAide)
    {
        // The men of an abandoned duel belong to its own generals.
        SetSolo(false);
        WorstMagic = ("", 0);
        m_generalNameLeft = leftName;
        m_generalNameRight = rightName;
        m_spawnPointLeft = leftSpawnPoint;
        m_spawnPointRight = rightSpawnPoint;
        General(leftName).CurHP += 10;
        var own = General(rightName);
        own.CurHP += 10;
        if (!GamePublic.Instance.IsTournament)
        {
            own.Tired += Rng.Range(10, 30);
            if (own.Tired > 90)
                own.Morale -= Rng.Range(5, 10);
            else if (own.Tired > 60)
                own.Morale -= 5;
        }
        m_aideNameLeft = "";
        m_aideNameRight = rightAide;
        WiseControl.Reset();
        WiseControl.Instance.Initialize();
        MagicExtendControl.Reset();
    }

    /// <summary>Changes to the battlefield, which builds the fight.</summary>
    public void EnterWarScene() => GamePublic.Instance.GameStatesManager?.ChangeState(Screens.WarState);

    /// <summary>Lets the strategists speak; then the fight begins.</summary>
    public void PreLoadResource() => WiseControl.Instance.ShowHiddenAttributesWord();

    /// <summary>Starts a duel. The player's own general stands on the right, if only one of them is his.</summary>
    public void SetEventSolo(string general1, string general2)
    {
        var own = GamePublic.Instance.CurrentKing;
        General(general1).Heal();
        General(general2).Heal();
        var (left, right) = General(general1).King == own && General(general2).King != own ? (general2, general1) : (general1, general2);
        SetSides(WarTypeEnum.ArmyEncounters, ArmyOfOne(left), ArmyOfOne(right), null, null);
        SetGeneralName(left, right, General(left).BattlePosition, General(right).BattlePosition, "");
        SetSolo(true);
        ResourcesManager.Instance.UnloadUnusedAssets();
        PreLoadResource();
    }

    public void SetEventSolo(HistoricalEventsDefine.SoloData soloData) => SetEventSolo(soloData.Name1.Value, soloData.Name2.Value);

    private static ArmyInfo ArmyOfOne(string name) => new() { King = General(name).King, Major = name, Wise = name, Generals = [name] };

    private void SetSolo(bool isSolo)
    {
        if (isSolo == m_isSolo)
            return;
        m_isSolo = isSolo;
        foreach (var (general, soldiers, knights) in _aside)
            (general.SoldierCur, general.KnightCur) = (soldiers, knights);
        _aside.Clear();
        if (!isSolo)
            return;
        foreach (var general in new[] { m_generalNameLeft, m_generalNameRight }.Select(Data.GetGeneralInfo).OfType<GeneralInfo>())
        {
            _aside.Add((general, general.SoldierCur, general.KnightCur));
            general.SoldierCur = general.KnightCur = 0;
        }
    }
}
