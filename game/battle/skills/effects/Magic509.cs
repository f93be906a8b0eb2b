namespace Game;

/// <summary>Men come to help from the rear.</summary>
public sealed class Magic509() : SummonMagic(isBehindEnemy: false)
{
    protected override void CreateSoldiers()
    {
        SoundController.Instance.PlaySound("M016SND01");
        base.CreateSoldiers();
    }
}
