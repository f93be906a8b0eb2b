namespace Game;

/// <summary>Perhaps the enemy's general surrenders.</summary>
[Stratagem(32)]
public sealed class Wise032 : WiseItemBase
{
    public Wise032(WarControl.Side side, int level) : base(side, level)
    {
        if (OwnSide.IsSurrender)
            return;
        IsSuccess = IsSurrenderSuccess(Enemy);
        if (IsSuccess)
            OwnSide.IsSurrender = true;
    }

    /// <summary>Not in a duel or tournament, no king and nobody bound to one; else the constant and the loyal refuse.</summary>
    public bool IsSurrenderSuccess(GeneralInfo enemyInfo)
    {
        var game = GamePublic.Instance;
        if (WarControl.Instance.IsEventSolo() || WarControl.Instance.IsSolo || game.IsTournament
            || enemyInfo.King == enemyInfo.Name || DataManager.IsGod(enemyInfo.King)
            || enemyInfo.LoyalKing.Length > 0 || enemyInfo.Blood.Length > 0)
            return false;
        return Roll() >= 10 * enemyInfo.Constancy && Roll() < (100 - enemyInfo.Loyal) / 2 + 10;
    }
}
