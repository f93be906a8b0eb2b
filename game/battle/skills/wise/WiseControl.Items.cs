namespace Game;

// Which class carries out which stratagem.
public sealed partial class WiseControl
{
    /// <summary>Makes a stratagem, which takes effect at once. One that the data set lacks does nothing and isn't shown.</summary>
    private WiseItemBase GetWiseItem(WarControl.Side side, int wiseSkillID)
    {
        var key = wiseSkillID.ToString();
        if (!LuaDataManager.Wise.Data.TryGetValue(key, out var data))
            return new WiseItemBase(side, 1);
        var item = Make(side, wiseSkillID, Utility.GetDataInt(data.WiseLevel));
        var (items, ids) = side == WarControl.Side.Left ? (m_wiseItemLeft, m_wiseIDLeft) : (m_wiseItemRight, m_wiseIDRight);
        ids.Add(key);
        items.Add(item);
        return item;
    }

    private static WiseItemBase Make(WarControl.Side side, int id, int level) => id switch
    {
        1 or 18 or 38 => new Wise001(side, level),
        2 or 19 or 39 => new Wise002(side, level),
        4 or 25 or 51 => new Wise004(side, level),
        5 or 27 or 50 => new Wise005(side, level),
        6 or 34 or 55 => new Wise006(side, level),
        7 or 35 or 53 => new Wise007(side, level),
        8 or 36 or 56 => new Wise008(side, level),
        9 or 37 or 52 => new Wise009(side, level),
        10 => new Wise010(side, level),
        11 or 40 or 57 => new Wise011(side, level),
        12 or 41 or 58 => new Wise012(side, level),
        13 or 42 or 60 => new Wise013(side, level),
        14 or 43 or 61 => new Wise014(side, level),
        15 or 28 or 44 or 62 => new Wise015(side, level),
        16 or 45 or 63 => new Wise016(side, level),
        17 or 46 or 64 => new Wise017(side, level),
        20 or 48 or 66 => new Wise020(side, level),
        21 or 47 or 65 => new Wise021(side, level),
        22 or 49 or 67 => new Wise022(side, level),
        23 => new Wise023(side, level),
        24 => new Wise024(side, level),
        26 or 54 => new Wise026(side, level),
        29 => new Wise029(side, level),
        30 => new Wise030(side, level),
        31 => new Wise031(side, level),
        32 => new Wise032(side, level),
        33 => new Wise033(side, level),
        59 => new Wise059(side, level),
        68 => new Wise068(side, level),
        69 => new Wise069(side, level),
        70 => new Wise070(side, level),
        71 => new Wise071(side, level),
        72 => new Wise072(side, level),
        73 => new Wise073(side, level),
        74 => new Wise074(side, level),
        75 => new Wise075(side, level),
        76 => new Wise076(side, level),
        77 => new Wise077(side, level),
        78 => new Wise078(side, level),
        79 => new Wise079(side, level),
        80 => new Wise080(side, level),
        81 => new Wise081(side, level),
        _ => new WiseItemBase(side, 1),
    };
}
