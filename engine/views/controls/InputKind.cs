namespace Engine;

/// <summary>The kind of text that an input field takes.</summary>
public enum InputKind
{
    Standard,
    Integer,
    Decimal,
    Password,
}
