using Engine;

namespace Game;

/// <summary>The saves of the active data set.</summary>
public partial class RecordController
{
    /// <summary>The data root, ending with "/".</summary>
    public static string Dir => UserFolder.Path + "/";

    /// <summary>Saves the running game in a slot.</summary>
    public static void SaveRecord(int index) { }
}
