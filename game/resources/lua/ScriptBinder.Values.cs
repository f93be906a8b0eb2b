using System.Collections;
using System.Globalization;
using Lua;
using RawFunction = Lua.LuaFunction;
using RawTable = Lua.LuaTable;

namespace Game;

// The way of values over the border between the game and its scripts.
internal sealed partial class ScriptBinder
{
    public LuaValue ToScript(object? value) => value switch
    {
        null => LuaValue.Nil,
        int i => i,
        string s => s,
        bool b => b,
        double d => d,
        float f => f,
        Enum or long or short or byte or uint or ulong or ushort or sbyte or decimal => Convert.ToDouble(value),
        char c => c.ToString(),
        LuaValue raw => raw,
        LuaFunction f => f.Raw,
        LuaTable t => t.Raw,
        Delegate d => Function(d),
        Type t => IsOpen(t) ? StaticsOf(t) : LuaValue.Nil,
        IPartOfGame => new LuaValue(_objects.GetValue(value.GetType(), _ => new ScriptObject(value, ClassOf(value.GetType())))),
        ValueType => new LuaValue(new ScriptObject(value, ClassOf(value.GetType()))),
        _ => new LuaValue(_objects.GetValue(value, o => new ScriptObject(o, ClassOf(o.GetType())))),
    };

    public T? FromScript<T>(LuaValue value) => FromScript(value, typeof(T)) is T result ? result : default;

    /// <summary>How well a value fits a parameter: negative means not at all.</summary>
    public int Fit(LuaValue value, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(object))
            return 2;
        switch (value.Type)
        {
            case LuaValueType.Nil:
                return type.IsValueType ? -1 : 3;
            case LuaValueType.Boolean:
                return type == typeof(bool) ? 9 : -1;
            case LuaValueType.Number:
                var whole = value.Read<double>() is var number && number == Math.Floor(number);
                if (type == typeof(int) || type == typeof(long))
                    return whole ? 9 : 4;
                if (type == typeof(float) || type == typeof(double))
                    return whole ? 7 : 9;
                return type.IsEnum ? 6 : type == typeof(string) ? 1 : type.IsPrimitive && type != typeof(bool) ? 5 : -1;
            case LuaValueType.String:
                return type == typeof(string) ? 9
                    : type == typeof(char) ? value.Read<string>().Length == 1 ? 8 : -1
                    : type.IsPrimitive && type != typeof(bool) && Number(value) is not null ? 1 : -1;
            case LuaValueType.Function:
                return type == typeof(LuaFunction) ? 9 : type.IsSubclassOf(typeof(Delegate)) ? 8 : type == typeof(IEnumerator) ? 7 : -1;
            case LuaValueType.UserData:
                return value.TryRead<ScriptObject>(out var held) && type.IsInstanceOfType(held.Value)
                    ? held.Value.GetType() == type ? 9 : 7
                    : -1;
            case LuaValueType.Table:
                if (type == typeof(Type))
                    return TypeOf(value) is null ? -1 : 9;
                return type == typeof(LuaTable) ? 9 : ScriptCollections.CanFill(type) ? 7 : -1;
            default:
                return -1;
        }
    }

    /// <summary>The value as the given type; a value that doesn't fit gives null.</summary>
    public object? FromScript(LuaValue value, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        switch (value.Type)
        {
            case LuaValueType.Boolean:
                return value.Read<bool>();
            case LuaValueType.Number when type == typeof(string):
                return Text(value);
            case LuaValueType.Number:
                return FromNumber(value.Read<double>(), type);
            case LuaValueType.String when type == typeof(char):
                return value.Read<string>()[0];
            case LuaValueType.String when type.IsPrimitive:
                return Number(value) is { } number ? FromNumber(number, type) : null;
            case LuaValueType.String:
                return value.Read<string>();
            case LuaValueType.UserData:
                return value.TryRead<ScriptObject>(out var held) ? held.Value : null;
            case LuaValueType.Function:
                return FromFunction(value.Read<RawFunction>(), type);
            case LuaValueType.Table:
                var table = value.Read<RawTable>();
                return type == typeof(Type) ? TypeOf(value)
                    : type == typeof(object) || type == typeof(LuaTable) ? Handle(table)
                    : ScriptCollections.Fill(this, table, type);
            default:
                return null;
        }
    }

    private static double? Number(LuaValue value) =>
        double.TryParse(value.Read<string>(), NumberStyles.Float, null, out var number) ? number : null;

    private static object FromNumber(double number, Type type)
    {
        if (type == typeof(int))
            return (int)number;
        if (type == typeof(float))
            return (float)number;
        if (type.IsEnum)
            return Enum.ToObject(type, (int)number);
        if (type == typeof(long))
            return (long)number;
        if (type == typeof(char))
            return (char)(int)number;
        return type.IsPrimitive && type != typeof(double) && type != typeof(bool)
            ? Convert.ChangeType(Math.Truncate(number), type)
            : number;
    }

    private object? FromFunction(RawFunction raw, Type type)
    {
        if (_origins.TryGetValue(raw, out var native) && type.IsInstanceOfType(native))
            return native;
        if (type == typeof(IEnumerator))
            return Handle(raw).Steps();
        return type.IsSubclassOf(typeof(Delegate)) ? ScriptDelegates.Make(Handle(raw), type) : Handle(raw);
    }

    /// <summary>A delegate as a function: the script's own one where it was made from one.</summary>
    private LuaValue Function(Delegate value)
    {
        if (value.Target is LuaFunction own && value.HasSingleTarget)
            return own.Raw;
        if (_delegates.TryGetValue(value, out var known))
            return known;
        var call = new ScriptCall(this, "callback", [value.GetType().GetMethod("Invoke")!]);
        var raw = new RawFunction("callback", (context, _) => new(call.Run(context, value, 0)));
        _delegates.Add(value, raw);
        _origins.Add(raw, value);
        return raw;
    }
}
