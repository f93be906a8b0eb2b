using System.Numerics;
using Engine;

namespace Game;

/// <summary>Falls; the fall of a fighting general ends the fight.</summary>
public sealed class StatesDie(HumanEntity man) : ManState(man)
{
    /// <summary>A piece of a fall: up or down to a height within some seconds.</summary>
    private readonly record struct Leap(float Height, float Seconds, bool IsUp);

    private static readonly Leap[] _soldierFall =
        [new(30, 0.4f, true), new(0, 0.7f, false), new(10, 0.1f, true), new(0, 0.1f, false), new(5, 0.1f, true), new(0, 0.1f, false)];

    private static readonly Leap[] _generalFall =
        [new(20, 0.5f, true), new(0, 1, false), new(10, 0.1f, true), new(0, 0.2f, false), new(5, 0.1f, true), new(0, 0.1f, false)];

    public override void OnEnter()
    {
        manEntity.PlayAnimationDeath();
        if (general is not null)
            GeneralDeath();
        else
            SoldierDeath();
    }

    public void SoldierDeath()
    {
        War.After(1, SoldierDisappear);
        // A horse is too heavy to fly.
        if (!soldier!.m_forceData.IsHorse)
            Fall(_soldierFall, 80, null);
    }

    public void GeneralDeath()
    {
        manEntity.Place = manEntity.Place with { Y = 50 };
        Fall(_generalFall, 100, () => War.WhenRunning(WaitForGeneralDisappear));
    }

    public void SoldierDisappear()
    {
        const float Seconds = 1.1f;
        if (manEntity.EntityObject is not { IsDestroyed: false } body)
            return;
        body.Destroy(Seconds);
        if (body.GetComponentInChildren<SkeletonRenderer>() is not { } figure)
            return;
        // Who stood before a general is half gone already.
        var color = figure.Color;
        Tweens.Run(body, Seconds, share => figure.Color = color.WithAlpha(color.A * (1 - share)), Ease.InCubic);
    }

    public void WaitForGeneralDisappear()
    {
        if (general == War.leftGeneral || general == War.rightGeneral)
            War.OnWarResult(general!.side, false);
        else if (general == War.m_aideLeft)
            War.m_aideLeft = null;
        else if (general == War.m_aideRight)
            War.m_aideRight = null;
    }

    /// <summary>Throws him back, away from where he looks, in a bouncing arc.</summary>
    private void Fall(Leap[] leaps, float way, Action? done)
    {
        var body = manEntity.EntityObject!;
        var start = body.LocalPosition;
        var back = manEntity.IsFacingRight ? -way : way;
        var seconds = leaps.Sum(static leap => leap.Seconds);
        Tweens.Run(body, seconds, share =>
        {
            var height = HeightAt(leaps, start.Y, share * seconds);
            body.LocalPosition = new Vector3(start.X + back * Ease.InQuad.At(share), height, start.Z);
        }, done: done);
    }

    private static float HeightAt(Leap[] leaps, float from, float time)
    {
        foreach (var leap in leaps)
        {
            if (time < leap.Seconds)
                return from + (leap.Height - from) * (leap.IsUp ? Ease.OutQuad : Ease.InQuad).At(time / leap.Seconds);
            time -= leap.Seconds;
            from = leap.Height;
        }
        return from;
    }
}
