namespace Game;

/// <summary>Many thin bolts of lightning.</summary>
public sealed class Magic510() : LightningMagic([10, 20, 30], [15001, 15002, 15003], spread: 150, edge: 24, cameraDepth: -50);
