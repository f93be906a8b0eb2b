namespace Engine;

/// <summary>Calls the method that a template names for an event, on the nearest class at or above the element that has it.</summary>
internal static class MethodCall
{
    public static void Run(SceneObject from, string? name, object? argument = null)
    {
        if (string.IsNullOrEmpty(name))
            return;
        for (var at = from; at is not null; at = at.Parent)
        {
            foreach (var component in at.Components.ToArray())
            {
                var type = component.GetType();
                if (argument is not null && type.GetMethod(name, [argument.GetType()]) is { } withValue)
                {
                    Guard.Run(() => withValue.Invoke(component, [argument]), component);
                    return;
                }
                if (type.GetMethod(name, []) is { } plain)
                {
                    Guard.Run(() => plain.Invoke(component, []), component);
                    return;
                }
            }
        }
        Log.Error($"\"{from.Path}\": no class at or above it has a public method \"{name}\".");
    }
}
