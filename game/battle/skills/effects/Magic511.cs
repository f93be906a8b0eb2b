namespace Game;

/// <summary>Fewer bolts of lightning, each of which hits all around.</summary>
public sealed class Magic511() : LightningMagic([5, 10, 15], [15008, 15009, 15010], spread: 100, edge: 100, cameraDepth: -180);
