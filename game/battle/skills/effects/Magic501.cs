namespace Game;

/// <summary>
/// A magic that a script plays. The script's table carries the magic's SCRIPT as its name; it ends the magic by calling
/// MagicControl's OnMagicOver.
/// </summary>
public sealed class Magic501 : MagicItemBase
{
    private string m_script = "";

    public override void Init(string magicID, int side)
    {
        base.Init(magicID, side);
        m_script = MagicInfo.SCRIPT;
        Hook.Call(m_script + ".Initialize", side, magicID);
    }

    protected override void OnFrame()
    {
        // Nobody else would end it.
        if (Hook.Call(m_script + ".Update") is null)
            UnInitialize();
    }
}
