namespace Game;

// The one script environment of the running game.
public sealed partial class GamePublic
{
    /// <summary>Null until the start has made it.</summary>
    public LuaEnvironment? LuaManager => LuaEnvironment.Current;

    /// <summary>Replaces the environment with a new, empty one; functions of the old one do nothing from now on.</summary>
    public void InitLuaManager()
    {
        LuaManager?.Dispose();
        LuaEnvironment.Current = new LuaEnvironment();
    }

    /// <summary>A new environment with all scripts run in it.</summary>
    public void InitLua()
    {
        InitLuaManager();
        LuaScriptsLoader.Load();
        LuaScriptsLoader.LoadExtendConfig();
    }
}
