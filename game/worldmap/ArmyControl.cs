namespace Game;

/// <summary>An army's object on the map.</summary>
public partial class ArmyControl : Entity
{
    /// <summary>Shows the flag of the army's king.</summary>
    public void SetArmyFlag() { }
}
