namespace Game;

/// <summary>What an observable property holds.</summary>
public enum PropertyType
{
    None,
    SingleValueType,
    ListValueType,
    DictionaryType,
}
