using System.Collections;
using Engine;

namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class TimerManager
{
    public sealed class TimerCall<T> : Timer
    {
        public Callback<T>? call;
        public T param = default!;
        public override void Call() => call?.Invoke(param);
    }

    public sealed class TimerCallWithParam : Timer
    {
        public CallbackWithParam? call;
        public object?[] args = [];
        public override void Call() => call?.Invoke(args);
    }

    public sealed class TimerCallLuaFunction : Timer
    {
        public LuaFunction? call;
        public object?[]? args;

        /// <summary>Where the script asked for the timer, for the error report.</summary>
        public string stackTrace = LuaFunctionHelper.CallLuaFunction("debug.traceback") is [string trace, ..] ? trace : "";

        public override void Call() => call?.Call(args ?? []);
    }

    public sealed class TimerCallAction : Timer
    {
        public Action? call;
        public override void Call() => call?.Invoke();
    }

    /// <summary>How many calls are pending.</summary>
    public int Count => m_listTimer.Count;

    public Timer AddTimer(float duration, int loop, bool beScale, Action call) =>
        Add(new TimerCallAction { call = call }, duration, loop, beScale);

    public Timer AddTimer<T>(float duration, int loop, bool beScale, Callback<T> call, T param) =>
        Add(new TimerCall<T> { call = call, param = param }, duration, loop, beScale);

    public Timer AddTimer(float duration, int loop, bool beScale, CallbackWithParam call, object?[] args) =>
        Add(new TimerCallWithParam { call = call, args = args }, duration, loop, beScale);

    public Timer AddTimerLua(float duration, int loop, bool beScale, LuaFunction call, object?[]? args) =>
        Add(new TimerCallLuaFunction { call = call, args = args }, duration, loop, beScale);

    public Timer WaitForSeconds<T>(float seconds, Callback<T> callback, T arg) => AddTimer(seconds, 0, false, callback, arg);

    public Timer WaitForSeconds(float seconds, CallbackWithParam callback, object?[] args) => AddTimer(seconds, 0, false, callback, args);

    public Timer WaitForSecondsLua(float seconds, LuaFunction callback, object?[]? args) => AddTimerLua(seconds, 0, false, callback, args);

    public void Pause(Timer? timer)
    {
        if (timer is not null && m_listTimer.Contains(timer))
            timer.Pause();
    }

    public void Resume(Timer? timer)
    {
        if (timer is not null && m_listTimer.Contains(timer))
            timer.Resume();
    }

    public void WaitForEndOfFrame(Callback callback) => AtEndOfFrame(() => callback());

    public void WaitEndOfFrame(Action action) => AtEndOfFrame(action);

    public void WaitForEndOfFrame<T>(Callback<T> callback, T arg) => AtEndOfFrame(() => callback(arg));

    public void WaitForEndOfFrame(CallbackWithParam callback, object?[] args) => AtEndOfFrame(() => callback(args));

    public void WaitForEndOfFrameLua(LuaFunction callback, object?[]? args) => WaitForEndOfFrame(callback.With(args));

    /// <summary>Calls after a number of frames; at once when that is below 1.</summary>
    public void Yield(int frame, Action action)
    {
        if (frame < 1)
            action();
        else
            StartTask(After(frame, action));
    }

    private void AtEndOfFrame(Action action) => StartTask(EndOfFrame(action));

    private static IEnumerator EndOfFrame(Action action)
    {
        yield return Wait.EndOfFrame;
        action();
    }

    private static IEnumerator After(int frames, Action action)
    {
        for (; frames >= 1; frames--)
            yield return null;
        action();
    }
}
