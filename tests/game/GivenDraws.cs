using Engine;

namespace GameTests;

/// <summary>Random draws that a test chooses: shares of the range for whole numbers, values from 0 to 1 else. The last one repeats.</summary>
public sealed class GivenDraws(params double[] shares) : IRandomSource
{
    private int _next;

    public int Next(int low, int high) => low + (int)Math.Min(Draw() * (high - low), high - low - 1);

    public float NextUnit() => (float)Draw();

    private double Draw() => shares[Math.Min(_next++, shares.Length - 1)];
}
