namespace Game;

/// <summary>A text of the scripts.</summary>
public sealed class DataLanguage_CS
{
    public string Name = "", Content = "";
}
