namespace Tools.World;

/// <summary>The way points of a road: a soft curve through its places, in whole map units, without the two cities.</summary>
public static class RoadWalk
{
    private const double Step = 24, CityRoom = 10;

    public static List<MapPoint> Points(Road road)
    {
        var result = new List<MapPoint>();
        for (var i = 0; i < road.Points.Count - 1; i++)
        {
            MapPoint a = At(road, i - 1), b = At(road, i), c = At(road, i + 1), d = At(road, i + 2);
            var steps = Math.Max(1, (int)Math.Round(b.DistanceTo(c) / Step));
            for (var s = i == 0 ? 1 : 0; s < steps; s++)
                result.Add(Curve(a, b, c, d, (double)s / steps));
        }
        result.RemoveAll(p => p.DistanceTo(road.Points[0]) < CityRoom || p.DistanceTo(road.Points[^1]) < CityRoom);
        if (result.Count == 0)
            result.Add(Whole((road.Points[0].X + road.Points[^1].X) / 2, (road.Points[0].Y + road.Points[^1].Y) / 2));
        return result;
    }

    private static MapPoint At(Road road, int i) => road.Points[Math.Clamp(i, 0, road.Points.Count - 1)];

    /// <summary>Catmull-Rom between b and c.</summary>
    private static MapPoint Curve(MapPoint a, MapPoint b, MapPoint c, MapPoint d, double t)
    {
        double Along(double p, double q, double r, double s) =>
            0.5 * (2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - s) * t * t + (3 * q - p - 3 * r + s) * t * t * t);
        return Whole(Along(a.X, b.X, c.X, d.X), Along(a.Y, b.Y, c.Y, d.Y));
    }

    private static MapPoint Whole(double x, double y) => new(Math.Round(x), Math.Round(y));
}
