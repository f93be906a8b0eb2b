namespace Game;

/// <summary>The courtship of a general by the player's king, the marriage and the children.</summary>
public sealed class RelationshipInfo
{
    /// <summary>The general.</summary>
    public string m_name = "";

    /// <summary>The king who began the courtship.</summary>
    public string m_king = "";

    /// <summary>The king who married the general, or "".</summary>
    public string m_marryKing = "";

    /// <summary>Affection, 0 to 100.</summary>
    public int m_relation;

    public int m_childCount;

    /// <summary>The year of birth of each child without a name, the oldest first.</summary>
    public List<int> m_child = [];

    /// <summary>A child is grown up when more years than these have passed since its birth.</summary>
    internal const int m_childGrowUpYear = 5;

    /// <summary>A child is old enough to be named and to serve.</summary>
    public bool HasGrownChild() => m_child.Exists(birth => GamePublic.Instance.CurrentYear - birth > m_childGrowUpYear);
}
