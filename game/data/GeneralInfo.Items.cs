namespace Game;

// What items do to him, worn or used.
public sealed partial class GeneralInfo
{
    private const int MostUses = 100;

    /// <summary>A book's number above this teaches a magic, up to it a stratagem.</summary>
    private const int FirstMagic = 1000;

    /// <summary>Applies an item: its lasting bonuses and what it changes once.</summary>
    public void AddGeneralThingProperty(string itemName)
    {
        if (LuaDataManager.Item.GetInfoByName(itemName) is not { } item)
            return;
        Strength += Bonus(item, item.STR);
        Intellect += Bonus(item, item.INT);
        BaseHP += Bonus(item, item.MaxHP);
        BaseMP += Bonus(item, item.MaxMP);
        CurHP += Utility.GetDataInt(item.HP);
        CurMP += Utility.GetDataInt(item.MP);
        Morale += Utility.GetDataInt(item.Spirit);
        Loyal += Utility.GetDataInt(item.Loyal);
        Tired -= Utility.GetDataInt(item.Tire);
        AddPractice(item.TYPE, GetUseTime(itemName) / m_itemUseTimeFactor);
    }

    /// <summary>Takes the lasting bonuses of an item off again.</summary>
    public void RemoveGeneralThingProperty(string itemName)
    {
        if (LuaDataManager.Item.GetInfoByName(itemName) is not { } item)
            return;
        Strength = Without(Strength, item.STR);
        Intellect = Without(Intellect, item.INT);
        BaseHP = Without(BaseHP, item.MaxHP);
        CurHP = Math.Min(CurHP, BaseHP);
        BaseMP = Without(BaseMP, item.MaxMP);
        CurMP = Math.Min(CurMP, BaseMP);
        AddPractice(item.TYPE, -GetUseTime(itemName) / m_itemUseTimeFactor);

        int Without(int value, string bonus) => bonus.Length == 0 ? value : Math.Max(0, value - Bonus(item, bonus));
    }

    /// <summary>
    /// Counts one use of an item in battle: 1 the weapon, 2 the horse, 3 the accessory. True when practice has just given a point.
    /// </summary>
    public bool AddUseTime(string itemName, int type)
    {
        if (string.IsNullOrEmpty(itemName) || GetUseTime(itemName) >= MostUses || ++UseTime[itemName] % m_itemUseTimeFactor != 0)
            return false;
        AddPractice(type switch { 1 => "JEWEL_WEAPON", 2 => "JEWEL_HORSE", 3 => "JEWEL_THING", _ => "" }, 1);
        return true;
    }

    public int GetUseTime(string itemName) => UseTime[itemName];

    /// <summary>Wears or uses up one piece from his king's store. True when it took effect.</summary>
    public bool UseItem(string itemName)
    {
        if (LuaDataManager.Item.GetInfoByName(itemName) is not { } item || State.GetKingInfo(King) is not { } king)
            return false;
        if (Level < Utility.GetDataInt(item.Level))
        {
            Notice.Tell(Utility.GetLanguageText(73) + " " + item.Level);
            return false;
        }
        switch (item.TYPE)
        {
            case "JEWEL_WEAPON":
                return Wear(Weapon, () => Weapon = itemName);
            case "JEWEL_HORSE":
                return Wear(Horse, () => Horse = itemName);
            case "JEWEL_THING":
                return Wear(Thing, () => Thing = itemName);
            case "JEWEL_MISC":
                if (!Consume(item))
                    return false;
                king.ObjectsRemove(itemName);
                return true;
            default:
                return true;
        }

        bool Wear(string old, Action change)
        {
            if (old == itemName)
                return false;
            RemoveGeneralThingProperty(old);
            change();
            AddGeneralThingProperty(itemName);
            if (old.Length > 0)
                king.ObjectsAdd(old);
            king.ObjectsRemove(itemName);
            return true;
        }
    }

    /// <summary>Learns from a book or takes a medicine.</summary>
    private bool Consume(DataItem item)
    {
        var force = Utility.GetDataInt(item.Force);
        var battle = Utility.GetDataInt(item.Battle);
        var skill = Utility.GetDataInt(item.Skill);
        if (force >= 1)
        {
            var name = DataManager.FindForceName(force);
            return Learn(item, Force, name, (LuaDataManager.Force.Data[name] as DataForce)?.Name, () => Force.Add(name));
        }
        if (battle >= 1)
        {
            var name = DataManager.FindBattleName(battle);
            return Learn(item, BattleArray, name, (LuaDataManager.Battle.Data[name] as DataBattle)?.Name, () => BattleArray.Add(name));
        }
        if (skill < 1)
        {
            AddGeneralThingProperty(item.Name);
            return true;
        }
        return skill < FirstMagic
            ? LearnSkill(WiseSkill, WiseSkillLevel, skill, LuaDataManager.Wise.GetInfoByName(Key(skill))?.NAME)
            : LearnSkill(Skill, SkillLevel, skill - FirstMagic, LuaDataManager.Magic.GetInfoByName(Key(skill - FirstMagic))?.NAME);

        static string Key(int id) => id.ToString();

        // In front and from level 1 on: what was learned can be used at once.
        bool LearnSkill(List<int> skills, List<int> levels, int id, string? title) => Learn(item, skills, id, title, () =>
        {
            skills.Insert(0, id);
            levels.Insert(0, 1);
        });
    }

    /// <param name="title">What the general calls it; null when the data set has no such thing to teach.</param>
    private bool Learn<T>(DataItem book, List<T> known, T subject, string? title, Action learn)
    {
        if (title is null)
        {
            Debugging.LogError("Item: " + book.Name + " teaches nothing that exists: " + subject);
            return false;
        }
        if (known.Contains(subject))
        {
            Notice.Tell("不可重复学习!");
            return false;
        }
        learn();
        Notice.Speak(Name, Utility.GetLanguageText(94) + " " + Utility.GetLanguageText(title));
        return true;
    }

    /// <summary>A lasting bonus of an item, a tenth more for each level of enchantment.</summary>
    private int Bonus(DataItem item, string value) =>
        (100 + 10 * GamePublic.Instance.GetEnchantNum(Name, item.Name)) * Utility.GetDataInt(value) / 100;

    private void AddPractice(string itemType, int points)
    {
        switch (itemType)
        {
            case "JEWEL_WEAPON":
                Strength += points;
                break;
            case "JEWEL_HORSE":
                BaseHP += points;
                BaseMP += points;
                break;
            case "JEWEL_THING":
                Intellect += points;
                break;
        }
    }
}
