using Engine;

namespace Game;

/// <summary>An item of the king's store: what it is, what it gives and how many there are.</summary>
public sealed class ItemsItem : Component
{
    private const int Most = 185;
    private const int Teaches = 94;

    /// <summary>A book's number above this teaches a magic, up to it a stratagem.</summary>
    private const int FirstMagic = 1000;

    public SceneObject m_buttonBG = null!;
    public SceneObject m_select = null!;
    public SceneObject m_icon = null!;
    public Text m_textNum = null!, m_textItemName = null!, m_textLevel = null!, m_textDescription = null!;

    public ItemsPanel_New? m_panel;
    public string m_itemName = "";
    public int m_index;

    public void InitView(ItemsPanel_New panel, string itemName, int num, int index, bool isSelect, string generalName)
    {
        (m_panel, m_itemName, m_index) = (panel, itemName, index);
        OnSelect(isSelect);
        UpdateNum(num);
        Utility.SetLanguageText(m_textItemName, itemName);
        if (LuaDataManager.Item.GetInfoByName(itemName) is not { } item)
            return;
        Utility.SetImage(m_icon, item.Sprite);
        m_textLevel.Content = item.Level;
        m_textDescription.Content = string.Join(",", Effects(item)) + DataManager.GetItemProperty(itemName)
            + (generalName.Length > 0 ? DataManager.GetItemUseTimeAndEnchant(generalName, itemName) : "");
    }

    public void UpdateNum(int num) => m_textNum.Content = $"x{num}";

    public void OnSelect(bool isSelected) => m_select.SetActive(isSelected);

    public void OnButtonBG(SceneObject go) => m_panel?.OnSelected(m_index);

    protected override void OnStart() => InputManager.Instance.AddOnClickEvent(m_buttonBG, OnButtonBG);

    /// <summary>What it does, in words; what it doesn't do is left out.</summary>
    private static IEnumerable<string> Effects(DataItem item)
    {
        (string Value, string Label)[] gains =
        [
            (item.STR, Word(43) + "+"), (item.INT, Word(44) + "+"), (item.HP, Word(57) + "+"), (item.MP, Word(58) + "+"),
            (item.MaxHP, Word(Most) + Word(57) + "+"), (item.MaxMP, Word(Most) + Word(58) + "+"),
            (item.Loyal, Word(63) + "+"), (item.Tire, Word(59) + "-"), (item.Spirit, Word(64) + "+"), (item.Speed, Word(184) + "+"),
        ];
        foreach (var (value, label) in gains)
        {
            if (Utility.GetDataInt(value) is var gain and > 0)
                yield return label + gain;
        }
        if (Utility.GetDataInt(item.Force) is var force and > 0)
            yield return Lesson((LuaDataManager.Force.GetInfoByName(DataManager.FindForceName(force)) as DataForce)?.Name);
        if (Utility.GetDataInt(item.Battle) is var battle and > 0)
            yield return Lesson((LuaDataManager.Battle.GetInfoByName(DataManager.FindBattleName(battle)) as DataBattle)?.Name);
        if (Utility.GetDataInt(item.Skill) is var skill and > 0)
        {
            yield return Lesson(skill < FirstMagic
                ? LuaDataManager.Wise.GetInfoByName($"{skill}")?.NAME
                : LuaDataManager.Magic.GetInfoByName($"{skill - FirstMagic}")?.NAME);
        }
    }

    private static string Lesson(string? subject) => Word(Teaches) + " " + Utility.GetLanguageText(subject ?? "--");

    private static string Word(int id) => Utility.GetLanguageText(id);
}
