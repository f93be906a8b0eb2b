using System.Numerics;
using Engine;

namespace Game;

/// <summary>The orders that the player can give a city of his.</summary>
public sealed partial class CityCommandPanel_New : Component
{
    public static void Show(string cityName, Vector3 point) => WorldMapControl.Instance.IsPause = false;
}
