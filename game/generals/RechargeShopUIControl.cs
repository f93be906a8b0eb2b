using Engine;

namespace Game;

/// <summary>Coins for money, where the store of the platform sells them. Each button bears the number of its product as its name.</summary>
public sealed class RechargeShopUIControl() : ShopFrame(titleHeight: 130, infoHeight: -200)
{
    public const string m_path = "Prefabs/UI/RechargeShop";

    private SceneObject[] m_items = [];
    private SceneObject m_money = null!;
    private SceneObject m_rmbNum = null!;
    private SceneObject m_freeFrame = null!;
    private SceneObject m_buttonFree = null!;

    /// <summary>A purchase may end after the list has been closed.</summary>
    public void InitView()
    {
        if (!this.Exists())
            return;
        Utility.SetText(m_money, UserInfoControl.Instance.Money.ToString() + "金币");
        Utility.SetText(m_rmbNum, UserInfoControl.Instance.Rmb.ToString() + "元");
        m_freeFrame.SetActive(false);
    }

    public void OnButtonItem(SceneObject go)
    {
        if (XMLDataRechargeShop.GetShopData(Utility.GetDataInt(go.Name)) is { } product)
            PlatformManager.Instance.Recharge(product, InitView);
    }

    public void OnButtonFree(SceneObject go) { }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_buttonFree.OnClick(OnButtonFree);
        foreach (var item in m_items)
            item.OnClick(OnButtonItem);
        InitView();
    }
}
