namespace Engine;

/// <summary>Hides what of its children leaves the rectangle; taps don't reach that part either.</summary>
public sealed class Mask : Component;
