using System.Globalization;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Coins for money, where the store of the platform sells them. Each button bears the number of its product as its name.</summary>
public sealed class RechargeShopUIControl : Component
{
    public const string m_path = "Prefabs/UI/RechargeShop";
    private const float SecondsToClose = 0.3f;

    private SceneObject m_buttonClose = null!;
    private SceneObject[] m_items = [];
    private SceneObject m_money = null!;
    private SceneObject m_rmbNum = null!;
    private SceneObject m_title = null!;
    private SceneObject m_frame = null!;
    private SceneObject m_info = null!;
    private SceneObject m_freeFrame = null!;
    private SceneObject m_buttonFree = null!;

    private readonly Vector3 m_posTitleIn = new(0, 130, 0), m_posTitleOut = new(0, 350, 0);
    private readonly Vector3 m_posFrameIn = new(0, -30, 0), m_posFrameOut = new(0, -450, 0);
    private readonly Vector3 m_posInfoIn = new(0, -200, 0), m_posInfoOut = new(600, -200, 0);
    private readonly DialogExit _exit;

    public RechargeShopUIControl() => _exit = new DialogExit(() => UIManager.Instance.DestroyView(m_path));

    /// <summary>A purchase may end after the list has been closed.</summary>
    public void InitView()
    {
        if (!this.Exists())
            return;
        Utility.SetText(m_money, UserInfoControl.Instance.Money.ToString(CultureInfo.InvariantCulture) + "金币");
        Utility.SetText(m_rmbNum, UserInfoControl.Instance.Rmb.ToString(CultureInfo.InvariantCulture) + "元");
        m_freeFrame.SetActive(false);
    }

    public void OnButtonItem(SceneObject go)
    {
        if (XMLDataRechargeShop.GetShopData(Utility.GetDataInt(go.Name)) is { } product)
            PlatformManager.Instance.Recharge(product, InitView);
    }

    public void OnButtonClose(SceneObject go) => MoveOut();

    public void OnButtonFree(SceneObject go) { }

    public void MoveOut()
    {
        if (_exit.HasBegun)
            return;
        Utility.DoTweenMoveCS(m_title, m_posTitleIn, m_posTitleOut, null);
        Utility.DoTweenMoveCS(m_frame, m_posFrameIn, m_posFrameOut, null);
        Utility.DoTweenMoveCS(m_info, m_posInfoIn, m_posInfoOut, null);
        _exit.Begin(SecondsToClose);
    }

    protected override void OnCreated()
    {
        InputManager.Instance.AddOnClickEvent(m_buttonClose, OnButtonClose);
        InputManager.Instance.AddOnClickEvent(m_buttonFree, OnButtonFree);
        foreach (var item in m_items)
            InputManager.Instance.AddOnClickEvent(item, OnButtonItem);
        InputManager.Instance.PushOnEscapeEventCS(MoveOut);
        InitView();
        Utility.DoTweenMoveCS(m_title, m_posTitleOut, m_posTitleIn, null);
        Utility.DoTweenMoveCS(m_frame, m_posFrameOut, m_posFrameIn, null);
        Utility.DoTweenMoveCS(m_info, m_posInfoOut, m_posInfoIn, null);
    }

    protected override void OnDestroyed() => InputManager.Instance.PopOnEscapeEventCS(MoveOut);
}
