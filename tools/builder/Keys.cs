using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Tools.Build;

/// <summary>Keys that change whenever the inputs of a step or the code of its recipe change.</summary>
public sealed class Keys(string root)
{
    /// <summary>All files of a folder but the hidden ones, which file managers and editors lay there (".DS_Store", ".Hats.cs.swp").</summary>
    public static readonly EnumerationOptions OwnFiles = new() { RecurseSubdirectories = true };

    private readonly ConcurrentDictionary<string, string> _folders = new();

    /// <summary>The key of a recipe whose code lies in these folders or files of the repository.</summary>
    public string OfCode(params string[] paths) => Of(paths.Select(p => _folders.GetOrAdd(p, OfPath)).ToArray());

    public string OfFile(string path) => Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(Path.Combine(root, path))));

    public static string Of(params string[] parts) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(string.Join('\n', parts))));

    private string OfPath(string path)
    {
        var full = Path.Combine(root, path);
        if (File.Exists(full))
            return OfFile(path);
        if (!Directory.Exists(full))
            return "";
        var files = Directory.EnumerateFiles(full, "*", OwnFiles).Order(StringComparer.Ordinal);
        return Of(files.Select(f => Path.GetRelativePath(root, f) + OfFile(f)).ToArray());
    }
}
