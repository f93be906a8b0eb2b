using System.Globalization;

namespace Game;

/// <summary>Helpers of the editors.</summary>
public static partial class ModEditorHelper
{
    /// <summary>Keeps one pack of each version before the program replaces it, if the player keeps backups at all.</summary>
    public static void AutoBackup(bool isEditor, int version)
    {
        var backup = ModBackup.BackupDir + "/自动更新备份 V" + version.ToString(CultureInfo.InvariantCulture);
        if (!isEditor && Directory.Exists(ModBackup.BackupDir) && !File.Exists(backup))
            File.Move(Vl02ToModHandler.FullPakPath, backup);
    }
}
