namespace Game;

/// <summary>One entry of the service's list of mods: four lines.</summary>
public class PakInfo
{
    /// <summary>The mod's name, which is also its folder.</summary>
    public string? Name;

    /// <summary>Version of the pack on offer.</summary>
    public int Version;

    /// <summary>Address of the archive.</summary>
    public string? Url;

    /// <summary>Size in megabytes.</summary>
    public int Size;

    public PakInfo() { }

    public PakInfo(string text)
    {
        var lines = new TextLines(text);
        Name = lines.Text(0);
        if (!Downloads.IsPlainName(Name))
            throw new FormatException($"\"{Name}\" can't be the name of a mod.");
        Version = lines.Number(1);
        Url = lines.Text(2);
        Size = lines.Number(3);
    }
}
