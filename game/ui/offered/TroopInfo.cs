using Engine;

namespace Game;

/// <summary>Marks an object of the scene; it does nothing of its own.</summary>
public sealed class TroopInfo : Component;
