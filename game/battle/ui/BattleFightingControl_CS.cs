using Engine;

namespace Game;

/// <summary>The older command panel of a fight; only scripts open it.</summary>
public sealed partial class BattleFightingControl_CS : Singleton<BattleFightingControl_CS>
{
    public BattleFightingView_CS? m_view;
    public float m_leftGeneralSword, m_rightGeneralSword;
    public bool m_isShowSkillMenu, m_isCharge, m_isSpeedUp;
    public OrderedMap<SceneObject, int> m_dicSkills = new();
    public SceneObject? m_currentSelectSkill;

    public void Update() { }

    public void ShowMenu(bool isVisible) { }

    public void SetLeftSwordReset() { }

    public void SetRightSwordReset() { }

    public void ReduceGeneralSword(int side) { }

    public float GetLeftGeneralSword() => m_leftGeneralSword;

    public void ShowFloatTips(string message) { }
}
