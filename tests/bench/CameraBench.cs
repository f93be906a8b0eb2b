using Engine;
using Game;
using Tools.Check;

namespace Bench;

/// <summary>
/// Twenty fights as a player orders them, and what the camera misses: how often men fall or generals bleed for more than two seconds
/// and nothing of it is in the picture, and how long it shows nobody at all.
/// </summary>
public static class CameraBench
{
    private const int Fights = 20, LongestSeconds = 400;

    /// <summary>How far from its middle the picture shows men well, and how long nobody misses what happens elsewhere.</summary>
    private const float Sight = 360, Patience = 2, Duel = 100;

    private static WarControl War => WarControl.Instance;

    public static void Run()
    {
        using var data = new BuiltDataSet(Repository.Root);
        BenchFight.Prepare();
        GamePublic.Instance.IsAutoFight = false;
        var names = GamePublic.Instance.DataManager.Generals.Keys.ToArray();
        int stretches = 0, losses = 0, unseenLosses = 0;
        float all = 0, missed = 0, empty = 0;
        for (var fight = 0; fight < Fights; fight++)
        {
            var (left, right) = (GamePublic.Instance.DataManager.GetGeneralInfo(Rng.Pick(names)!)!, GamePublic.Instance.DataManager.GetGeneralInfo(Rng.Pick(names)!)!);
            BenchFight.Refresh(left);
            BenchFight.Refresh(right);
            if (fight % 5 == 4)
                right.SoldierCur = right.KnightCur = left.SoldierCur = left.KnightCur = 0;
            BenchFight.Begin(left, right, Rng.Range(0, 2), Rng.Range(0, 2));
            var life = new Dictionary<HumanEntity, int>();
            float time = 0, unseenSince = -1, unseenLast = 0, nobodySince = -1;
            var seconds = 0f;
            for (; War.state != nameof(WarStatesEnd) && seconds < LongestSeconds; seconds += Clock.StepSeconds)
            {
                Order(fight, time);
                Loop.Step();
                War.Update();
                if (War.IsPause)
                    continue;
                time += Clock.StepSeconds;
                var (seen, unseen) = (0, 0);
                foreach (var man in Men())
                    life.TryAdd(man, LifeOf(man));
                foreach (var (man, before) in life.ToArray())
                {
                    var now = LifeOf(man);
                    if (now < before && IsSeen(man))
                        seen++;
                    else if (now < before)
                        unseen++;
                    if (now > 0)
                        life[man] = now;
                    else
                        life.Remove(man);
                }
                losses += seen + unseen;
                unseenLosses += unseen;
                if (unseen > 0)
                    (unseenSince, unseenLast) = (unseenSince < 0 ? time : unseenSince, time);
                if (seen > 0 || IsDecidedHere)
                    Close(ref unseenSince, unseenLast, ref missed, "men bleed elsewhere");
                if (Men().Any(IsSeen))
                    Close(ref nobodySince, time, ref empty, "nobody in the picture");
                else if (nobodySince < 0)
                    nobodySince = time;
            }
            all += time;
            Close(ref unseenSince, unseenLast, ref missed, "men bleed elsewhere");
            Close(ref nobodySince, time, ref empty, "nobody in the picture");
            BenchFight.End();

            void Close(ref float since, float until, ref float sum, string what)
            {
                if (since >= 0 && until - since > Patience)
                {
                    stretches++;
                    sum += until - since;
                    Console.WriteLine($"  fight {fight}, {left.Name} against {right.Name}: {what} from {since:0.0} to {until:0.0} s");
                }
                since = -1;
            }
        }
        Console.WriteLine($"{Fights} fights, {all:0} s: {stretches} times more than {Patience} s beside the fight, {missed:0} s in all, {empty:0} s without anybody; "
            + $"{unseenLosses} of {losses} wounds out of the picture");
    }

    /// <summary>A falling general decides more than all men, and so do two who fight each other; a magic shows itself.</summary>
    private static bool IsDecidedHere => War.state is nameof(WarStatesDead) or nameof(WarStatesMagic) || IsSeen(War.leftGeneral!) && IsSeen(War.rightGeneral!)
        && MathF.Abs(War.leftGeneral!.EntityObject!.LocalPosition.X - War.rightGeneral!.EntityObject!.LocalPosition.X) < Duel;

    private static bool IsSeen(HumanEntity man) => MathF.Abs((man.EntityObject?.LocalPosition.X ?? 0) - War.m_cameraPosCur.X) < Sight;

    private static IEnumerable<HumanEntity> Men() => War.leftSoliders.Concat<HumanEntity>(War.rightSoliders).Append(War.leftGeneral!).Append(War.rightGeneral!);

    private static int LifeOf(HumanEntity man) => man is GeneralControl general ? general.m_generalInfo.CurHP : ((SoldierControl)man).life;

    /// <summary>All charge, the general alone, or he after his men; and magics as soon as they can be cast.</summary>
    private static void Order(int fight, float time)
    {
        if (War.state != nameof(WarStatesRunning) || War.IsPause)
            return;
        var frame = (int)MathF.Round(time / Clock.StepSeconds);
        if (frame == 30 && fight % 3 != 1)
            War.SetArmyAssault(2);
        if (frame == (fight % 3 == 1 ? 30 : 300))
            War.SetGeneralAssault(2);
        var own = War.rightGeneral!.m_generalInfo;
        if (War.m_rightGeneralSword >= 100 && frame % 30 == 0
            && own.Skill.Select(skill => LuaDataManager.Magic.Data[skill.ToString()]).FirstOrDefault(magic => magic is not null && Utility.GetDataInt(magic.MP) <= own.CurMP) is { } cast)
            MagicControl.Instance.SetMagic(cast.Sequence, 2);
    }
}
