namespace Game;

// The one script environment of the running game.
public sealed partial class GamePublic
{
    private LuaEnvironment? m_luaMgr;

    /// <summary>Null until the start has made it.</summary>
    public LuaEnvironment? LuaManager => m_luaMgr;

    /// <summary>Replaces the environment with a new, empty one; functions of the old one do nothing from now on.</summary>
    public void InitLuaManager()
    {
        m_luaMgr?.Dispose();
        m_luaMgr = null;
        try
        {
            m_luaMgr = new LuaEnvironment();
        }
        catch (Exception e)
        {
            Debugging.LogError(e.Message);
            throw;
        }
    }

    /// <summary>A new environment with all scripts run in it.</summary>
    public void InitLua()
    {
        InitLuaManager();
        LuaScriptsLoader.Load();
        LuaScriptsLoader.LoadExtendConfig();
    }
}
