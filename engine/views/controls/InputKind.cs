namespace Engine;

/// <summary>What an input field takes.</summary>
public enum InputKind
{
    Standard,
    Integer,
    Decimal,
    Password,
}
