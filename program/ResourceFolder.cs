namespace Jiuzhou;

/// <summary>The built-in resources: beside the program, or in the build folder of the source tree it runs from.</summary>
internal static class ResourceFolder
{
    public static string Find()
    {
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            foreach (var name in new[] { "resources", "build/resources" })
            {
                var found = Path.Combine(folder, name);
                if (File.Exists(Path.Combine(found, "Version.txt")))
                    return found;
            }
        }
        return Path.Combine(AppContext.BaseDirectory, "resources");
    }
}
