namespace Game;

/// <summary>What a text of an entry names. A text without this is free.</summary>
[AttributeUsage(AttributeTargets.Field)]
internal sealed class NamesAttribute(EventName what) : Attribute
{
    public EventName What => what;
}
