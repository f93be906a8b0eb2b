using System.Collections;

namespace Game;

// The question before a dungeon, which only the player's armies are asked, and the way in. The attack itself has failed by then.
public partial class ArmyControl
{
    private const string Namesake = "01";
    private const int DungeonFlag = 27;

    public void OnFubenTipsOK() { }

    public void OnFubenEnterCancel() { }

    /// <summary>Uses up the key and puts the game aside; without a whole backup nobody goes in.</summary>
    public void OnFubenEnterOK()
    {
        var commander = Data.Generals[ArmyInfo.Major]!;
        var key = commander.Thing;
        commander.PutOn(ItemSlot.Thing, "");
        // Nothing is on the screen while the backup is written.
        Map.IsPause = true;
        TimerManager.Instance.StartTask(PutGameAside(commander, key));
    }

    private IEnumerator PutGameAside(GeneralInfo commander, string key)
    {
        // Beside the game: all saves are looked through for it.
        var place = Task.Run(RecordController.Instance.GetFubenBackIndex);
        while (!place.IsCompleted)
            yield return null;
        GamePublic.Instance.FuBenBackupIndex = place.Result;
        RecordController.Instance.SaveRecord(GamePublic.Instance.FuBenBackupIndex, OnEnterFuben, () =>
        {
            commander.PutOn(ItemSlot.Thing, key);
            Map.IsPause = false;
        });
    }

    /// <summary>The scenario of the dungeon begins, with the army's generals as the realm of its commander.</summary>
    public void OnEnterFuben()
    {
        var game = GamePublic.Instance;
        var dungeon = LuaDataManager.Fuben[m_attackCity]!;
        var party = ArmyInfo.Generals.Select(name => Data.Generals[name]).OfType<GeneralInfo>().ToArray();
        var commander = Data.Generals[ArmyInfo.Major]!;
        var backup = game.FuBenBackupIndex;
        var (coins, record) = (UserInfoControl.Instance.Money, game.RecordID);

        game.LoadTimesInfo(dungeon.Index);
        // It is the same game: its automatic save needs no place of its own.
        game.RecordID = record;
        UserInfoControl.Instance.Money = coins;
        (game.FuBenID, game.FuBenBackupIndex, game.FuBenGenerals) = (dungeon.Index, backup, [.. ArmyInfo.Generals]);
        if (Data.GetCityInfo(dungeon.ToCity) is not { } city)
        {
            // A fault of the data set.
            Map.OnQuitFuben();
            return;
        }
        foreach (var general in party)
        {
            if (Data.Generals.ContainsKey(general.Name))
                general.Name += Namesake;
            Data.Generals[general.Name] = general;
        }
        Data.Kings[commander.Name] = new() { Active = true, Name = commander.Name, FlagNum = DungeonFlag };
        city.King = city.Major = city.Wise = commander.Name;
        foreach (var general in party)
        {
            general.SetKing(commander.Name);
            general.SetCity(dungeon.ToCity);
        }
        game.CurrentKing = commander.Name;
        game.IsFirstEnter = true;
        game.GameStatesManager!.ChangeState(Screens.InternalAffairsState);
    }

    /// <summary>A general of the party as he is in the dungeon, where a namesake may have been before him.</summary>
    internal static GeneralInfo? FindInDungeon(string name) => Data.Generals[name + Namesake] ?? Data.Generals[name];

    private void AskForDungeon(string cityName, XMLDataFuben dungeon)
    {
        if (Data.Generals[ArmyInfo.Major]?.Thing == dungeon.Thing)
        {
            m_attackCity = cityName;
            MessageBox.Show(Fill("是否消耗一个{0}进入{1}副本？"), OnFubenEnterOK, OnFubenEnterCancel);
        }
        else
        {
            MessageBox.Show(Fill("主将需要携带{0}才可以进入{1}副本！"), OnFubenTipsOK);
        }

        string Fill(string text) => string.Format(text, dungeon.Thing, dungeon.City);
    }
}
