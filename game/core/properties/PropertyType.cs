namespace Game;

/// <summary>The kinds of observable properties: a single value, a list or a map.</summary>
public enum PropertyType
{
    None,
    SingleValueType,
    ListValueType,
    DictionaryType,
}
