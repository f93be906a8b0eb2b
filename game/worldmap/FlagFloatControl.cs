using Engine;

namespace Game;

/// <summary>Makes a flag of the map wave.</summary>
public sealed partial class FlagFloatControl : Component;
