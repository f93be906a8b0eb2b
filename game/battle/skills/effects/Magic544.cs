namespace Game;

/// <summary>Heaven's punishment: three magics in a row.</summary>
public sealed class Magic544() : ChainMagic((0.3f, "25"), (2, "108"), (1, "43"));
