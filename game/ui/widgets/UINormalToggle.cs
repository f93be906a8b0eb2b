namespace Game;

/// <summary>A check box: a tap turns it off again.</summary>
public class UINormalToggle : UIToggle
{
    public override void OnToggle(bool state) => Report(state);
}
