namespace Game;

/// <summary>The complaint of an operation that doesn't fit what a property holds.</summary>
internal static class PropertyErrors
{
    public static bool Check(PropertyType actual, PropertyType wanted, string function)
    {
        if (actual == wanted)
            return true;
        Debugging.LogError($"Function:{function}, PropertyType Error! Current type is{actual}");
        return false;
    }
}
