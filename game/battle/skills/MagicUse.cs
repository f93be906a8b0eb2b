namespace Game;

/// <summary>Whether a magic can do anything just now. Where it can't, it isn't offered, and the computer leaves it.</summary>
internal static class MagicUse
{
    private static WarControl War => WarControl.Instance;

    public static bool IsAny(string magicID, WarControl.Side side)
    {
        if (LuaDataManager.Magic.Data[magicID] is not { } magic || LuaDataManager.MagicGroup.ContainsKey(magicID))
            return true;
        var isLeft = side == WarControl.Side.Left;
        if ((isLeft ? War.leftGeneral : War.rightGeneral)?.m_generalInfo is not { } caster)
            return true;
        return magic.SCRIPT.Split('_')[0] switch
        {
            "101" or "112" => caster.CurHP < caster.BaseHP,
            // Fresh men; a duel has none.
            "509" or "524" => !War.IsSolo && !GamePublic.Instance.IsTournament && caster.SoldierNum < caster.SoldierNumMax,
            // These strike around a general, never himself.
            "512" when magic.SCRIPT == "512_3" => HasEnemies(),
            "556" or "567" or "585" or "600" => HasEnemies(),
            _ => true,
        };

        bool HasEnemies() => (isLeft ? War.rightSoliders : War.leftSoliders).Count > 0;
    }
}
