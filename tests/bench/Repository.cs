namespace Bench;

internal static class Repository
{
    /// <summary>The folder that holds the solution.</summary>
    public static string Root { get; } = Find();

    private static string Find()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Game.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new InvalidOperationException("The folder with Game.slnx was not found above the program.");
        return folder;
    }
}
