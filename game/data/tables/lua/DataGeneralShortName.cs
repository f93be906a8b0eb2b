namespace Game;

/// <summary>The short form of a general's name, as the mod tool edits it.</summary>
public sealed class DataGeneralShortName
{
    public string Name = "", ShortName = "";
}
