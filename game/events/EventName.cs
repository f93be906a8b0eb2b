namespace Game;

/// <summary>Whose name a value of an entry holds: the editor offers these, and the check of a data set looks for them.</summary>
internal enum EventName
{
    General,

    /// <summary>A general for whom something may come of an event.</summary>
    Hero,

    /// <summary>A general, or whoever is the player's king then.</summary>
    King,

    City,

    /// <summary>A city of the enemy whom the entry names.</summary>
    EnemyCity,

    Item,

    /// <summary>What a general can carry.</summary>
    Equipment,

    /// <summary>Equipment, but none of the great pieces.</summary>
    Award,

    Flag,
    Event,
    Percentage,
}
