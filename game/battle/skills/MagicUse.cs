using System.Numerics;

namespace Game;

/// <summary>Whether a magic can do anything just now. Where it can't, it isn't offered, and the computer leaves it.</summary>
internal static class MagicUse
{
    /// <summary>Fewer men than this are no help worth a magic.</summary>
    private const int FewestMen = 5;

    /// <summary>How far bombs, stones and flames get from their caster, and how far he reaches himself.</summary>
    private const float Around = 150, Flames = 90, Reach = 96;

    private static WarControl War => WarControl.Instance;

    public static bool IsAny(string magicID, WarControl.Side side) => WhyNot(magicID, side) is null;

    /// <summary>What keeps it from doing anything; null when it would.</summary>
    public static string? WhyNot(string magicID, WarControl.Side side)
    {
        const string NoMen = "敌阵无兵，徒耗技力", Far = "敌尚远，够不着";
        if (LuaDataManager.Magic.Data[magicID] is not { } magic || LuaDataManager.MagicGroup.ContainsKey(magicID))
            return null;
        var isLeft = side == WarControl.Side.Left;
        var (own, other) = isLeft ? (War.leftGeneral, War.rightGeneral) : (War.rightGeneral, War.leftGeneral);
        if (own is null || other is null)
            return null;
        var (caster, enemies) = (own.m_generalInfo, isLeft ? War.rightSoliders : War.leftSoliders);
        var (isUseful, obstacle) = magic.SCRIPT.Split('_')[0] switch
        {
            "101" or "112" => (caster.CurHP < caster.BaseHP, "体力无损"),
            // Fresh men; a duel has none.
            "509" or "524" => (!War.IsSolo && !GamePublic.Instance.IsTournament && caster.SoldierNumMax - caster.SoldierNum >= FewestMen, "无兵可增"),
            // These strike around a general, never himself.
            "512" when magic.SCRIPT == "512_3" => (enemies.Count > 0, NoMen),
            "567" or "585" or "600" => (enemies.Count > 0, NoMen),
            // One flame or whirl in the midst of an army; a man alone mostly gets away.
            "507" or "554" when magic.SCRIPT.Length == 3 => (enemies.Count > 0, NoMen),
            // One blow into the middle of an army, where perhaps nobody stands.
            "102" => (IsAnybodyAt(War.GetArmyCentrePoint(isLeft ? 2 : 1), magic.SCRIPT switch { "102" => 50, "102_1" => 75, _ => 100 }), "敌阵已散，中间无人"),
            // And these around the caster.
            "508" or "549" => (IsNear(other, Around) || enemies.Exists(man => IsNear(man, Around)), Far),
            "556" => (enemies.Exists(man => IsNear(man, Flames)), Far),
            "605" => (IsNear(other, Reach), "敌将尚远，够不着"),
            _ => (true, ""),
        };
        return isUseful ? null : obstacle;

        bool IsAnybodyAt(Vector3 place, float distance) =>
            enemies.Exists(man => Vector3.Distance(man.Place, place) < distance) || Vector3.Distance(other.Place, place) < distance;

        bool IsNear(HumanEntity man, float distance) => Vector3.Distance(man.Place, own.Place) < distance;
    }
}
