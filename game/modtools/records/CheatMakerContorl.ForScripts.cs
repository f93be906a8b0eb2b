namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class CheatMakerContorl
{
    public void BackMainState() => m_view.BackMainState();
}
