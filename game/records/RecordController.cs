using Engine;

namespace Game;

/// <summary>The saves of the active data set.</summary>
public partial class RecordController
{
    /// <summary>The data root, ending with "/".</summary>
    public static string Dir => UserFolder.Path + "/";
}
