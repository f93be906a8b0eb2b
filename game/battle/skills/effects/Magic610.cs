namespace Game;

/// <summary>Heaven, earth and men at one: three magics in a row.</summary>
public sealed class Magic610() : ChainMagic((0.3f, "96"), (0.5f, "102"), (2, "78"));
