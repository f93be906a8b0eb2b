using Engine;

namespace Game;

// Taps that come before their time: the buttons remember them and say so.
public sealed partial class BattleFightPanel_New
{
    /// <summary>Switches that were tapped while the generals still greeted each other.</summary>
    private readonly List<SceneObject> _earlySwitches = [];

    /// <summary>The magic that is cast as soon as the gauge is full; -1 for none.</summary>
    private int _nextMagic = -1;

    private void HearEarlyTaps()
    {
        foreach (var button in (SceneObject[])[m_buttonSpeedUp, m_buttonAuto])
            button.AddComponent<EarlyTap>().Tapped = () => TapEarly(button);
        for (var i = 0; i < m_buttonSkills.Length; i++)
        {
            var index = i;
            m_buttonSkills[i].AddComponent<EarlyTap>().Tapped = () => ChooseNextMagic(index);
        }
    }

    private void TapEarly(SceneObject button)
    {
        if (IsRunningOrMagic || War.IsDecided || _earlySwitches.Contains(button))
            return;
        _earlySwitches.Add(button);
        Utility.SetText(button.Children[0], Waits);
    }

    private void FollowEarlyTaps()
    {
        foreach (var button in _earlySwitches)
        {
            if (button == m_buttonSpeedUp)
                OnButtonSpeedUp(button);
            else
                OnButtonAutoFight(button);
        }
        _earlySwitches.Clear();
    }

    /// <summary>He casts it when his gauge is full; a second tap takes it back. What can't be cast says why.</summary>
    private void ChooseNextMagic(int index)
    {
        if (!IsRunningOrMagic || Wise.IsSealMagicRight || m_isRetreat || index >= SkillCount)
            return;
        var isFull = War.m_rightGeneralSword >= SwordGauge.Full;
        var obstacle = Right.CurMP < CostOf(index) ? "技力不足" : isFull ? MagicUse.WhyNot(IdOf(index), WarControl.Side.Right) : null;
        if (obstacle is not null)
            ShowSkillInfo(index, obstacle);
        else if (!isFull)
        {
            var former = _nextMagic;
            ForgetNextMagic();
            if (index == former)
                return;
            _nextMagic = index;
            m_nameSkills?[index].Content = Waits;
        }
    }

    private void CastNextMagic()
    {
        var index = _nextMagic;
        ForgetNextMagic();
        if (index >= 0 && !IsCastable(index))
            ChooseNextMagic(index);
        else
            CastWithKey(index);
    }

    private void ForgetNextMagic()
    {
        if (_nextMagic >= 0 && m_nameSkills is not null)
            Utility.SetLanguageText(m_nameSkills[_nextMagic], LuaDataManager.Magic.GetInfoByName(IdOf(_nextMagic))!.NAME);
        _nextMagic = -1;
    }
}
