using Engine;

namespace Game;

// Choosing the best items for a general, or for all.
public sealed partial class ItemsPanel_New
{
    /// <summary>The lasting gains of an item in this general's hands, with enchantment and practice. An unknown item has none.</summary>
    public void GetItemValue(string itemName, string generalName, out int strength, out int intellect, out int maxHP, out int maxMP)
    {
        (strength, intellect, maxHP, maxMP) = (0, 0, 0, 0);
        if (itemName.Length == 0 || LuaDataManager.Item.GetInfoByName(itemName) is not { } item)
            return;
        var enchanted = Game.GetEnchantNum(generalName, itemName) * 10;
        strength = With(item.STR);
        intellect = With(item.INT);
        maxHP = With(item.MaxHP);
        maxMP = With(item.MaxMP);
        var practice = (Game.DataManager.GetGeneralInfo(generalName)?.GetUseTime(itemName) ?? 0) / GeneralInfo.m_itemUseTimeFactor;
        switch (item.TYPE)
        {
            case "JEWEL_WEAPON":
                strength += practice;
                break;
            case "JEWEL_HORSE":
                maxHP += practice;
                maxMP += practice;
                break;
            case "JEWEL_THING":
                intellect += practice;
                break;
        }

        int With(string text)
        {
            var value = Utility.GetDataInt(text);
            return value + value * enchanted / 100;
        }
    }

    /// <summary>Gives a general the best of the store where it betters what he wears.</summary>
    /// <returns>What he has put on.</returns>
    public List<string> DoUseAuto(string generalName)
    {
        var used = new List<string>();
        if (Game.DataManager.GetGeneralInfo(generalName) is not { } general)
            return used;
        var best = BestItems(general);
        for (var slot = ItemTypeEnum.Weapon; slot <= ItemTypeEnum.Thing; slot++)
        {
            if (best[(int)slot] is not { } item)
                continue;
            var isBetter = Worn(general, Types[(int)slot]) is not { } worn || Score(worn.Name, generalName) < Score(item, generalName);
            if (isBetter && general.UseItem(item))
                used.Add(item);
        }
        return used;
    }

    public void OnButtonUseAuto(SceneObject? go)
    {
        if (m_generalName.Length == 0)
        {
            OnButtonChooseGeneral(go);
            return;
        }
        if (DoUseAuto(m_generalName) is { Count: > 0 } used)
            Report("一键装备成功! 使用了物品 " + string.Join(",", used));
    }

    /// <summary>The strongest choose first; others may take what they put back.</summary>
    public void OnButtonUseAutoAll(SceneObject? go)
    {
        var generals = new List<string>(King.Generals);
        Utility.SortGenerals(generals, "strength");
        var lines = new List<string>();
        foreach (var general in generals)
        {
            if (DoUseAuto(general) is { Count: > 0 } used)
                lines.Add(general + "使用了" + string.Join(",", used));
        }
        if (lines.Count > 0)
            Report("全部武将一键装备成功! " + string.Join(";", lines));
    }

    /// <summary>The best that he can use for each place, the first of equals; null where nothing is of worth.</summary>
    private string?[] BestItems(GeneralInfo general)
    {
        var best = new string?[Types.Length - 1];
        var scores = new int[best.Length];
        foreach (var name in King.ObjectsDic.Keys)
        {
            if (LuaDataManager.Item.GetInfoByName(name) is not { } item || Utility.GetDataInt(item.Level) > general.Level)
                continue;
            var slot = Array.IndexOf(Types, item.TYPE);
            if (slot < 0 || slot >= best.Length || Score(name, general.Name) is var score && score <= scores[slot])
                continue;
            (best[slot], scores[slot]) = (name, score);
        }
        return best;
    }

    private int Score(string itemName, string generalName)
    {
        GetItemValue(itemName, generalName, out var strength, out var intellect, out var maxHP, out var maxMP);
        return 20 * strength + 10 * intellect + 2 * maxHP + maxMP;
    }

    private void Report(string message)
    {
        ShowList((ItemTypeEnum)m_currentTitle);
        DialoguePanel.Show(Game.CurrentKing, message, null, false);
    }
}
