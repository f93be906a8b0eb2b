namespace Game;

/// <summary>The enemy's general loses spirit, and with too little of it heart as well.</summary>
[Stratagem(4, 25, 51)]
public sealed class Wise004 : WiseItemBase
{
    private const int EnoughSpirit = 60;

    public Wise004(WarControl.Side side, int level) : base(side, level)
    {
        if (ByLevel(15, 25, 40) is not (> 0 and var loss))
            return;
        Enemy.Spirit = Math.Max(0, Enemy.Spirit - loss);
        if (Enemy.Spirit < EnoughSpirit)
            Enemy.Morale += Enemy.Spirit - EnoughSpirit;
    }
}
