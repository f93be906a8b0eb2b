using System.Numerics;
using Engine;

namespace Game;

/// <summary>What is known of a city.</summary>
public sealed partial class CityInfoPanel_New : Component
{
    public static void Show(string cityName, bool isOwner) => WorldMapControl.Instance.IsPause = false;
}
