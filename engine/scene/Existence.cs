using System.Diagnostics.CodeAnalysis;

namespace Engine;

public static class Existence
{
    /// <summary>False for null and for an object that was destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this SceneObject? what) => what is { IsDestroyed: false };

    /// <summary>False for null, for a removed component and for one whose object was destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this Component? what) => what is { IsDestroyed: false };
}
