namespace Game;

/// <summary>Copies of a data set's pack that the player keeps.</summary>
public partial class ModBackup
{
    /// <summary>The backups of the active data set.</summary>
    public static string BackupDir => RecordController.Dir + ResourcesManager.ModDir + "/Backup";
}
