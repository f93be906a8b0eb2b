using Engine;

namespace Game;

// The tables of the open mod as plain files, from which another mod can be made.
public static partial class ModEditorHelper
{
    public static string ExportFolder => ModFolder + ModFolders.Exported + "/";

    /// <summary>
    /// Writes all tables, and tells how many. One that can't be read is left out, and the log says why. The mod's scripts go along:
    /// troop types and formations are among them, and magics that tables name.
    /// </summary>
    internal static int ExportTables()
    {
        var scripts = ModFolder + "Scripts";
        foreach (var script in Directory.Exists(scripts) ? Directory.GetFiles(scripts, "*.lua", SearchOption.AllDirectories) : [])
        {
            var copy = ExportFolder + Path.GetRelativePath(ModFolder, script);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            SafeFile.Copy(script, copy);
        }
        return Vl02ToModHandler.DicPackInfo.Values
            .Where(pack => pack.PackName.StartsWith("CONFIG", StringComparison.Ordinal)).SelectMany(pack => pack.HeadInfo.Keys)
            .Count(entry => Export(entry, ExportFolder + entry + ".xml"));
    }

    private static bool Export(string entry, string file)
    {
        try
        {
            if (Vl02ToModHandler.GetResourcesBuffer(entry) is not { Length: > 0 } bytes)
                return false;
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            // An empty text is a single 0 and no block.
            SafeFile.WriteAllBytes(file, bytes is [0] ? [] : Encryption.Decrypt(bytes));
            return true;
        }
        catch (Exception e)
        {
            Debugging.LogError(entry + ": " + e.Message);
            return false;
        }
    }
}
