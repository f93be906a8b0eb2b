namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class WiseControl
{
    public void CheckHouXuanChuZhen()
    {
        IsHouXuanChuZhen = Strategist(WarControl.Side.Left) is { } wise
            && (wise.UseWiseSkill.ToString() == HouXuanChuZhen || Hides(wise, HouXuanChuZhen));
    }

    /// <summary>The left side's strategist lets the enemy choose his general first; for the scripts.</summary>
    public bool IsHouXuanChuZhen { get; set; }

    public void LoadConfig() { }
}
