namespace Game;

// What only scripts and templates call, ours or those of data sets.
public partial class ArmyControl
{
    public void ChangeToCity(string cityName) => MoveToCity(cityName);
}
