namespace Tools.Map;

/// <summary>What the map shows of the year. Summer is the map itself; the others are layers that lie over it.</summary>
public enum Season { Spring, Summer, Autumn, Winter }
