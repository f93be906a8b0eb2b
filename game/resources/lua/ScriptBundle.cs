using System.Text;
using Engine;

namespace Game;

/// <summary>
/// The game's scripts in one enciphered file: a text asset for each script, under its name without folders, and the text
/// "OutFiles" that names them in the order in which they run.
/// </summary>
public static class ScriptBundle
{
    private const string ListName = LuaScriptsLoader.OutFileName;

    /// <summary>Makes the file out of script files; their names may have folders.</summary>
    public static byte[] Make(IReadOnlyList<(string Name, byte[] Code)> scripts, string key)
    {
        if (scripts.GroupBy(s => BaseName(s.Name), StringComparer.OrdinalIgnoreCase).FirstOrDefault(g => g.Count() > 1) is { } twice)
            throw new ArgumentException($"Two scripts are called \"{twice.Key}\".");
        var list = Encoding.UTF8.GetBytes(string.Join('\n', scripts.Select(s => s.Name)));
        var files = scripts.Select(s => (BaseName(s.Name) + ".lua", s.Code)).Prepend((ListName + ".txt", list));
        return AES.AESEncrypt(AssetBundle.Write(files), key);
    }

    /// <summary>The scripts of a deciphered bundle in the order of its list.</summary>
    public static IEnumerable<(string Name, byte[] Code)> Read(byte[] bytes)
    {
        var bundle = AssetBundle.Open(bytes, LuaScriptsLoader.LuaOutName)
            ?? throw new InvalidDataException("The script bundle is damaged.");
        var list = bundle.Load<string>(ListName) ?? throw new InvalidDataException("The script bundle has no list.");
        foreach (var name in list.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            yield return (name, bundle.Load<byte[]>(BaseName(name)) ?? throw new InvalidDataException($"The script bundle lacks \"{name}\"."));
        bundle.Unload();
    }

    private static string BaseName(string name) => Path.GetFileNameWithoutExtension(name.Replace('\\', '/'));
}
