using Engine;

namespace Game;

/// <summary>Carries the task of a stepwise unpacking.</summary>
public sealed class UnPackComponent : Component;
