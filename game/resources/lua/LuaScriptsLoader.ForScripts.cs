using Engine;

namespace Game;

// What only scripts and templates call, ours or those of data sets.
public static partial class LuaScriptsLoader
{
    /// <summary>Runs a single script that lies in the data directory.</summary>
    public static void LoadMOD()
    {
        if (File.Exists(UserFolder.Dir + MODScriptName) && LoadFile(UserFolder.Dir + MODScriptName) is { } code)
            Scripts.RunFile(MODScriptName, code);
    }
}
