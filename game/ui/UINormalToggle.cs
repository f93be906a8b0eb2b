namespace Game;

/// <summary>A check box: the same without the rule of radio buttons.</summary>
public class UINormalToggle : UIToggle
{
    public override void OnToggle(bool state)
    {
    }
}
