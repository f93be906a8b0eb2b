using Engine;

namespace Game;

// What the buttons of the older panel do. An order leads back to the fight first.
public sealed partial class BattleFightingControl_CS
{
    private const int Own = (int)WarControl.Side.Right;

    /// <summary>Opens the menu of a fight; whoever uses the panel binds it.</summary>
    public void OnButtonMenu(SceneObject go)
    {
        if (War.state == nameof(WarStatesRunning) && !War.m_isCameraMoving)
            War.m_statesManager!.ChangeState(nameof(WarStatesMenu));
    }

    private void InitButtonEvent()
    {
        BindOrder(View.m_btForwardGo, () => War.SetFrontArmyRun(Own));
        BindOrder(View.m_btForwardBack, () => War.SetFrontArmyBack(Own));
        BindOrder(View.m_btScatteredAround, War.SetArmyDisperse);
        BindOrder(View.m_btAllMiddle, War.SetArmyFallIn);
        BindOrder(View.m_btStandby, War.SetArmyIdle);
        BindOrder(View.m_btProtection, War.SetArmyProtectGeneral);
        BindOrder(View.m_btCharge, Charge);
        BindOrder(View.m_btGeneralGo, () => War.SetGeneralAssault(Own));
        BindOrder(View.m_btRetreat, Retreat);
        BindOrder(View.m_buttonReturn, () => { });
        BindOrder(View.m_buttonSkillsReturn, () => { });
        View.m_btGeneralBack.OnClick(() =>
        {
            SendBack(War.rightGeneral!);
            ToFight();
        });
        View.m_btGeneralSkill.OnClick(() => ShowSkillsMenu(true));

        View.m_l_FaceButton.OnClick(() => Follow(1));
        View.m_r_FaceButton.OnClick(() => Follow(2));
        View.m_MinimapButton.OnClick(() =>
        {
            if (War.state == nameof(WarStatesRunning))
                View.OnMinimapButtonClick();
        });
        View.m_buttonSpeedUp.OnClick(() =>
        {
            m_isSpeedUp = !m_isSpeedUp;
            GamePublic.Instance.SetSpeedUp(m_isSpeedUp);
            War.IsPause = false;
            ShowSpeed();
        });

        View.m_buttonAdieFaceRight.OnClick(() => View.m_aideButtonRoot.SetActive(!View.m_aideButtonRoot.ActiveSelf));
        BindAide(View.m_buttonAideRun, aide =>
        {
            (aide.isEscape, aide.m_isRunBack) = (false, false);
            aide.SetRun();
        });
        BindAide(View.m_buttonAideBack, SendBack);
        BindAide(View.m_buttonAideStandby, aide => aide.SetIdle());
        View.m_skillsConfirmBoxOK.OnClick(OnButtonSkillConfirmBoxOK);
        View.m_skillsConfirmBoxCancel.OnClick(OnButtonSkillConfirmBoxCancel);
    }

    private static void BindOrder(SceneObject button, Action order) => button.OnClick(() =>
    {
        if (War.IsDecided)
            return;
        ToFight();
        order();
    });

    private void BindAide(SceneObject button, Action<GeneralControl> order) => button.OnClick(() =>
    {
        if (War.m_aideRight is { } aide && !aide.IsDead())
            order(aide);
        View.m_aideButtonRoot.SetActive(false);
    });

    private static void ToFight() => War.m_statesManager!.ChangeState(nameof(WarStatesRunning));

    private void Charge()
    {
        War.SetArmyAssault(Own);
        SetEnable(View.ArmyButtons, false);
        m_isCharge = true;
    }

    private void Retreat()
    {
        War.SetArmyEscape(Own);
        if (War.m_aideRight is { } aide)
        {
            if (!aide.IsDead())
                SendBack(aide);
            View.HideAide();
        }
        EndOrders();
    }

    private void EndOrders()
    {
        SetEnable([.. View.ArmyButtons, View.m_btGeneralSkill, View.m_btGeneralGo, View.m_btGeneralBack, View.m_btRetreat, .. m_dicSkills.Keys], false);
        m_isCharge = true;
    }

    /// <summary>Calls a general back to his line, which is no flight.</summary>
    private static void SendBack(GeneralControl general)
    {
        general.m_isRunBack = true;
        general.SetEscape();
    }

    private static void Follow(int side)
    {
        if (War.state == nameof(WarStatesRunning) && !War.m_isCameraMoving)
            War.m_camearFollow = side;
    }

    private void ShowSpeed() => Utility.SetText(View.m_buttonSpeedUp, m_isSpeedUp ? "减速" : "加速");
}
