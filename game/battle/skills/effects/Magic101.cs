namespace Game;

/// <summary>Heals the caster.</summary>
public sealed class Magic101 : MagicItemBase
{
    public override bool PlaysSound => true;

    public override void OnMoveToGeneralFinish()
    {
        PlayOwnPictures(GeneralControl.SeenPlace, OnAnimationFinish);
        Utility.AddGeneralHP(GeneralControl.m_generalInfo, MagicAttack);
        SoundController.Instance.PlaySound(MagicInfo.Sound);
    }

    public void OnAnimationFinish() => UnInitialize();
}
