namespace Game;

// Wars of the player.
public sealed partial class WorldMapControl
{
    /// <summary>The player's war for a city. It is settled by formula as long as there is no battlefield.</summary>
    public void SetWarDialogue(string cityName, ArmyInfo army)
    {
        Engine.Log.Info(army.Major + " attacks " + cityName + ": settled by formula.");
        army.ArmyCtrl?.Attack(cityName, true);
        ShowAwardString();
    }

    /// <summary>The player's war against an army.</summary>
    public void SetWarDialogue(ArmyInfo army1, ArmyInfo army2)
    {
        Engine.Log.Info(army1.Major + " attacks " + army2.Major + ": settled by formula.");
        if (army2.ArmyCtrl is { } enemy)
            army1.ArmyCtrl?.Attack(enemy, true);
        ShowAwardString();
    }
}
