using System.Collections;
using System.Reflection;

namespace Game;

/// <summary>
/// Makes delegates of any kind from script functions. The delegate's target is the function's handle, so two delegates of
/// one function are equal and the function is found again from the delegate.
/// </summary>
internal static class ScriptDelegates
{
    private static readonly Dictionary<Type, MethodInfo> _bodies = [];

    public static Delegate Make(LuaFunction function, Type kind)
    {
        if (!_bodies.TryGetValue(kind, out var body))
            _bodies[kind] = body = Body(kind);
        return Delegate.CreateDelegate(kind, function, body);
    }

    private static MethodInfo Body(Type kind)
    {
        var invoke = kind.GetMethod("Invoke")!;
        var types = invoke.GetParameters().Select(p => p.ParameterType).ToList();
        if (types is [var only] && only == typeof(object[]))
            return Named(nameof(Spread), 2);
        if (types.Count == 0 && invoke.ReturnType == typeof(IEnumerator))
            return Named(nameof(Steps), 1);
        var gives = invoke.ReturnType != typeof(void);
        var body = Named(gives ? nameof(Get) : nameof(Run), types.Count + 1);
        if (gives)
            types.Add(invoke.ReturnType);
        return types.Count > 0 ? body.MakeGenericMethod([.. types]) : body;
    }

    private static MethodInfo Named(string name, int parameters) =>
        typeof(ScriptDelegates).GetMethods(BindingFlags.NonPublic | BindingFlags.Static)
            .FirstOrDefault(m => m.Name == name && m.GetParameters().Length == parameters)
        ?? throw new NotSupportedException("A script function can't take that many values here.");

    private static void Spread(LuaFunction f, object?[] args) => f.Tell(args);

    private static IEnumerator Steps(LuaFunction f) => f.Steps();

    private static void Run(LuaFunction f) => f.Tell();

    private static void Run<T1>(LuaFunction f, T1 a) => f.Tell([a]);

    private static void Run<T1, T2>(LuaFunction f, T1 a, T2 b) => f.Tell([a, b]);

    private static void Run<T1, T2, T3>(LuaFunction f, T1 a, T2 b, T3 c) => f.Tell([a, b, c]);

    private static void Run<T1, T2, T3, T4>(LuaFunction f, T1 a, T2 b, T3 c, T4 d) => f.Tell([a, b, c, d]);

    private static TResult? Get<TResult>(LuaFunction f) => f.CallFor<TResult>();

    private static TResult? Get<T1, TResult>(LuaFunction f, T1 a) => f.CallFor<TResult>([a]);

    private static TResult? Get<T1, T2, TResult>(LuaFunction f, T1 a, T2 b) => f.CallFor<TResult>([a, b]);

    private static TResult? Get<T1, T2, T3, TResult>(LuaFunction f, T1 a, T2 b, T3 c) => f.CallFor<TResult>([a, b, c]);
}
