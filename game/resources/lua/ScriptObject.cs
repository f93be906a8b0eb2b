using Lua;
using RawTable = Lua.LuaTable;

namespace Game;

/// <summary>An object of the game as scripts hold it. One object has one of these, so scripts can compare and index by it.</summary>
internal sealed class ScriptObject(object value, ScriptClass kind) : ILuaUserData
{
    private readonly IPartOfGame? _part = value as IPartOfGame;

    public object Value => _part?.Present ?? value;

    public RawTable? Metatable
    {
        get => kind.Instances;
        set => throw new NotSupportedException("The classes of the game can't be changed.");
    }

    public Span<LuaValue> UserValues => default;
}
