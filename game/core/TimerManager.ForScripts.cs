namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class TimerManager
{
    /// <summary>How many calls are pending.</summary>
    public int Count => m_listTimer.Count;

    public void UnInitialize() => m_listTimer.Clear();

    public Timer AddTimer(float duration, int loop, bool beScale, Action call) =>
        Add(new TimerCallAction { call = call }, duration, loop, beScale);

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
}
