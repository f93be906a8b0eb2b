/// <summary>The source tree, wherever the tests run. Part of each project below tests/.</summary>
internal static class Repository
{
    public static string Root { get; } = Find();

    public static string Folder(string path) => Path.Combine(Root, path);

    private static string Find()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Game.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The folder with Game.slnx was not found above the program.");
        return folder;
    }
}
