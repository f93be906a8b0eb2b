using Engine;

namespace Game;

/// <summary>Starts the game in a scene that was built around the chooser of data sets.</summary>
public sealed class SelectMain : Component
{
    protected override void OnStart() => Object.AddComponent<Main>();
}
