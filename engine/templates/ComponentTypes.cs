using System.Reflection;

namespace Engine;

/// <summary>The component classes that templates and scripts may name. The engine's own are known; the game adds its own.</summary>
public static class ComponentTypes
{
    private static readonly Dictionary<string, Type> _types = [];

    static ComponentTypes() => Add(typeof(Component).Assembly);

    /// <summary>Adds every public component class of a library under its plain name.</summary>
    public static void Add(Assembly library)
    {
        foreach (var type in library.GetTypes())
        {
            if (type.IsSubclassOf(typeof(Component)) && type is { IsVisible: true, IsAbstract: false, IsGenericTypeDefinition: false })
                _types[type.Name] = type;
        }
    }

    public static void Add(Type type) => _types[type.Name] = type;

    public static Type? Find(string name) => _types.GetValueOrDefault(name);
}
