namespace Game;

/// <summary>A function of the scripts, held by the game. Two handles of the same script function are equal.</summary>
public abstract class LuaFunction
{
    /// <summary>Calls the function; an error in it comes back as an exception with the script's message and stack.</summary>
    public abstract object?[] Call(params object?[] args);
}
