namespace GameTests;

/// <summary>Finds the repository's own files from wherever the tests run.</summary>
public static class Repository
{
    public static string Folder(string path)
    {
        var root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Game.slnx")))
            root = Path.GetDirectoryName(root) ?? throw new DirectoryNotFoundException("The repository was not found.");
        return Path.Combine(root, path);
    }
}
