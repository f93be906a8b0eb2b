using Engine;

namespace Game;

/// <summary>An older search that scripts may still call: it never finds a way.</summary>
public static class PathFinding
{
    public static List<int>? GetPath(int start, int end, OrderedMap<int, List<int>>? pathInfo) => null;
}
