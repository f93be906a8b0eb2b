namespace Game;

/// <summary>Lists the files of a folder tree.</summary>
public static class FindFiles
{
    /// <summary>Full paths of the files with an extension (with its dot, in any letter case), a folder's own before its subfolders'.</summary>
    public static List<string> GetFiles(string directory, string extension)
    {
        var files = new List<string>();
        Add(new DirectoryInfo(directory));
        return files;

        void Add(DirectoryInfo folder)
        {
            files.AddRange(folder.EnumerateFiles().Where(f => f.Extension.Equals(extension, StringComparison.OrdinalIgnoreCase))
                .Select(f => f.FullName).Order(StringComparer.Ordinal));
            foreach (var inner in folder.EnumerateDirectories().OrderBy(d => d.Name, StringComparer.Ordinal))
                Add(inner);
        }
    }
}
