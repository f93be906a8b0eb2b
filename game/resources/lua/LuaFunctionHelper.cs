namespace Game;

/// <summary>Calls script functions by dotted path and reads script tables.</summary>
public static class LuaFunctionHelper
{
    public static object?[]? CallFunction(string functionName, params object?[] args) => null;

    public static object?[]? CallLuaFunction(string path, params object?[] args) => null;
}
