using System.Globalization;
using Engine;

namespace Game;

/// <summary>Bars with their numbers, as the panels of the battle show them.</summary>
internal static class FightGauges
{
    public static void Show(Slider bar, Text text, int current, int most)
    {
        bar.Value = most > 0 ? (float)current / most : 0;
        text.Content = string.Create(CultureInfo.InvariantCulture, $"{current}/{most}");
    }
}
