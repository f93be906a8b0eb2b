using Engine;
using Game;
using Tools.Check;

namespace Bench;

/// <summary>Many fights of any two generals that the computer plays for both sides: how long they last, and which never end.</summary>
public static class FightsBench
{
    private const int Fights = 100, LongestSeconds = 600;

    private static WarControl War => WarControl.Instance;

    public static void Run()
    {
        using var data = new BuiltDataSet(Repository.Root);
        var game = GamePublic.Instance;
        game.InitConfigs();
        new SceneObject("SceneCamera", new SceneObject("Scene Root")).AddComponent<Camera>();
        new SceneObject("UI Root").AddComponent<ViewCanvas>();
        game.Initialize();
        game.LoadTimesInfo(1);
        (game.IsAutoFight, game.IsSeckill) = (true, true);
        Rng.Seed(1);
        var names = game.DataManager.Generals.Keys.ToArray();
        var lengths = new List<float>();
        var casts = new Dictionary<string, int>();
        var fallen = 0;
        for (var fight = 0; fight < Fights; fight++)
        {
            Begin(Rng.Pick(names)!, Rng.Pick(names)!);
            var seconds = 0f;
            string? playing = null;
            for (; War.state != nameof(WarStatesEnd) && seconds < LongestSeconds; seconds += Clock.StepSeconds)
            {
                Loop.Step();
                War.Update();
                var isKiller = War.leftGeneral!.state == nameof(StatesMagicExtend) || War.rightGeneral!.state == nameof(StatesMagicExtend);
                var magic = MagicControl.Instance.m_magicInfo?.NAME ?? (isKiller ? "必杀技" : null);
                if (magic != playing && magic is not null)
                    casts[magic] = casts.GetValueOrDefault(magic) + 1;
                playing = magic;
            }
            lengths.Add(seconds);
            if (!War.IsEscape)
                fallen++;
            if (seconds >= LongestSeconds)
                Console.WriteLine($"{War.m_generalNameLeft} ({War.leftGeneral!.state}, {War.leftGeneral.m_generalInfo.CurHP}) against "
                    + $"{War.m_generalNameRight} ({War.rightGeneral!.state}, {War.rightGeneral.m_generalInfo.CurHP}) never ended: {War.state}, "
                    + $"{War.leftSoliders.Count} and {War.rightSoliders.Count} men, {playing}");
            MagicControl.Instance.UnInitialize();
            TimerManager.Instance.UnInitialize();
            BattleFightPanel_New.DestroyView();
            War.UnInitialize();
        }
        lengths.Sort();
        Console.WriteLine($"{Fights} fights: {lengths[Fights / 10]:0} to {lengths[Fights * 9 / 10]:0} s, half of them within {lengths[Fights / 2]:0} s; {fallen} ended by a fall");
        Console.WriteLine("magics: " + string.Join(" ", casts.OrderByDescending(cast => cast.Value).Select(cast => cast.Key + " " + cast.Value)));
    }

    private static void Begin(string left, string right)
    {
        War.WarType = (int)WarControl.WarTypeEnum.ArmyEncounters;
        (War.LeftArmy, War.RightArmy) = (ArmyOf(left), ArmyOf(right));
        War.SetGeneralName(left, right, Rng.Range(0, 2), Rng.Range(0, 2), "");
        War.Initialize();
        BattleFightPanel_New.Show();
        Loop.Step();
        War.m_statesManager!.ChangeState(nameof(WarStatesRunning));
    }

    private static ArmyInfo ArmyOf(string name)
    {
        var general = GamePublic.Instance.DataManager.GetGeneralInfo(name)!;
        general.IsActive = true;
        (general.CurHP, general.CurMP, general.Morale) = (general.BaseHP, general.BaseMP, 80);
        (general.SoldierCur, general.KnightCur) = (general.SoldierMax, general.KnightMax);
        return new ArmyInfo { King = general.King, Major = name, Wise = name, Generals = [name] };
    }
}
