namespace Tools.Map;

/// <summary>The four pictures of the map. Summer is also the one that small maps show.</summary>
public enum Season { Spring, Summer, Autumn, Winter }
