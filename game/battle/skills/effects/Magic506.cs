namespace Game;

/// <summary>Rows of rolling logs.</summary>
public sealed class Magic506() : RollingMagic(49001, pairs: 5, m_step: 40, m_region: 80, pause: 0.5f)
{
    protected override void OnMoveToArmyCenter()
    {
        base.OnMoveToArmyCenter();
        SoundController.Instance.PlaySound("M004SND01");
    }
}
