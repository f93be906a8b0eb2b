using Engine;

namespace Game;

/// <summary>The card of one item: what it looks like, what it does, and a way to buy it where it has a price.</summary>
public sealed class ItemInfoViewControl : Component
{
    private const string m_path = "Prefabs/UI/ItemInfoView";

    private SceneObject m_itemIcon = null!;
    private SceneObject m_textItemName = null!;
    private SceneObject m_descript = null!;
    private SceneObject m_property = null!;
    private SceneObject m_buttonBuy = null!;
    private SceneObject m_buttonCancel = null!;
    private string m_itemName = "";

    public static void Show(string itemName) => Show(itemName, "");

    /// <param name="wearer">the general whose enchantment and practice are shown, or ""</param>
    internal static void Show(string itemName, string wearer)
    {
        if (LuaDataManager.Item.GetInfoByName(itemName) is { } item)
            UIManager.Instance.ShowView(m_path)?.GetComponent<ItemInfoViewControl>()?.ShowItem(item, wearer);
    }

    protected override void OnCreated()
    {
        m_buttonBuy.OnClick(() => ItemBuyNumViewPanel.Show(m_itemName));
        m_buttonCancel.OnClick(Close);
        InputManager.Instance.PushOnEscapeEventCS(Close);
    }

    private void ShowItem(DataItem item, string wearer)
    {
        m_itemName = item.Name;
        Utility.SetImage(m_itemIcon, item.Sprite);
        Utility.SetText(m_textItemName, item.Name);
        Utility.SetText(m_descript, ItemEffects.Tell(item));
        Utility.SetText(m_property, ItemEffects.DescribeAll(item) + DataManager.GetItemUseTimeAndEnchant(wearer, item.Name));
        var isSold = LuaDataManager.ItemPriceNew.ContainsKey(item.Name);
        m_buttonBuy.SetActive(isSold);
        if (!isSold)
            m_buttonCancel.LocalPosition = m_buttonCancel.LocalPosition with { X = 0 };
    }

    private void Close() => UIManager.Instance.DestroyView(Object);
}
