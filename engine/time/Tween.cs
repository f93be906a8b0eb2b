using System.Numerics;

namespace Engine;

/// <summary>A value that moves over time. Ends exactly once, in the order in which tweens were started.</summary>
public sealed class Tween(SceneObject? owner, float duration, Action<float> apply, Ease ease, bool realTime, Action? done, bool endless)
{
    private float _elapsed;

    public bool IsOver { get; private set; }

    public SceneObject? Owner => owner;

    /// <summary>Ends the tween where it stands, without its completion.</summary>
    public void Kill() => IsOver = true;

    internal void Step()
    {
        if (owner is { IsDestroyed: true })
        {
            IsOver = true;
            return;
        }
        _elapsed += realTime ? Clock.RealDelta : Clock.Delta;
        if (endless)
        {
            // There and back: odd rounds run backwards.
            var rounds = _elapsed / Math.Max(duration, Clock.StepSeconds);
            var part = rounds % 2;
            apply(ease.At(part <= 1 ? part : 2 - part));
            return;
        }
        var over = _elapsed >= duration - 1e-4f;
        apply(over ? 1 : ease.At(_elapsed / duration));
        if (!over)
            return;
        IsOver = true;
        done?.Invoke();
    }
}

/// <summary>Starts tweens and steps them all.</summary>
public static class Tweens
{
    private static readonly List<Tween> _running = [];

    public static int Count => _running.Count;

    /// <summary>
    /// Calls <paramref name="apply"/> each frame with the share of the way, at last with exactly 1, then <paramref name="done"/>
    /// once. A destroyed owner ends the tween without its completion. Even a duration of 0 completes on the next pass, not here.
    /// </summary>
    public static Tween Run(SceneObject? owner, float duration, Action<float> apply, Ease ease = Ease.Linear,
        bool realTime = false, Action? done = null)
    {
        var tween = new Tween(owner, duration, apply, ease, realTime, done, endless: false);
        _running.Add(tween);
        return tween;
    }

    /// <summary>Goes there and back for ever, each way in the given time.</summary>
    public static Tween PingPong(SceneObject owner, float duration, Action<float> apply)
    {
        var tween = new Tween(owner, duration, apply, Ease.Linear, realTime: false, null, endless: true);
        _running.Add(tween);
        return tween;
    }

    public static Tween Move(SceneObject what, Vector3 target, float duration, Ease ease = Ease.Linear, bool realTime = false, Action? done = null)
    {
        var from = what.LocalPosition;
        return Run(what, duration, t => what.LocalPosition = t == 1 ? target : Vector3.Lerp(from, target, t), ease, realTime, done);
    }

    public static Tween Scale(SceneObject what, Vector3 target, float duration, Ease ease = Ease.Linear, bool realTime = false, Action? done = null)
    {
        var from = what.LocalScale;
        return Run(what, duration, t => what.LocalScale = t == 1 ? target : Vector3.Lerp(from, target, t), ease, realTime, done);
    }

    /// <summary>Turns to an angle in degrees by the shortest way.</summary>
    public static Tween Rotate(SceneObject what, Vector3 target, float duration, Ease ease = Ease.Linear, bool realTime = false, Action? done = null)
    {
        var from = what.LocalRotation;
        var way = new Vector3(Short(target.X - from.X), Short(target.Y - from.Y), Short(target.Z - from.Z));
        return Run(what, duration, t => what.LocalRotation = t == 1 ? target : from + way * t, ease, realTime, done);

        static float Short(float angle) => MathF.IEEERemainder(angle, 360);
    }

    internal static void Step()
    {
        for (int i = 0, count = _running.Count; i < count; i++)
        {
            var tween = _running[i];
            if (tween.IsOver)
                continue;
            try
            {
                tween.Step();
            }
            catch (Exception e)
            {
                tween.Kill();
                Log.Exception(e, $"tween of \"{tween.Owner?.Name}\"");
            }
        }
        _running.RemoveAll(static t => t.IsOver);
    }

    internal static void Reset() => _running.Clear();
}
