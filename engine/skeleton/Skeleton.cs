namespace Engine;

/// <summary>Where one part of a figure stands in one frame: its picture's own axes and origin, y up, relative to the feet.</summary>
public struct PartPose
{
    /// <summary>The picture's x axis.</summary>
    public float XX, XY;

    /// <summary>The picture's y axis.</summary>
    public float YX, YY;

    /// <summary>The place of the picture's pivot.</summary>
    public float X, Y;

    /// <summary>Index in the skeleton's pictures, below 0 for a hidden part.</summary>
    public short Picture;

    public byte Alpha;
}

/// <summary>One movement of a figure, worked out for every step of the game: playing it costs a look-up.</summary>
public sealed class SkeletonAnimation
{
    private readonly PartPose[] _poses;
    private readonly int _parts;

    internal SkeletonAnimation(string name, float duration, int parts, PartPose[] poses)
    {
        Name = name;
        Duration = duration;
        _parts = parts;
        _poses = poses;
    }

    public string Name { get; }

    /// <summary>Seconds of one round.</summary>
    public float Duration { get; }

    public int FrameCount => _poses.Length / _parts;

    /// <summary>All parts at a time within the round, the rearmost first.</summary>
    public ReadOnlySpan<PartPose> At(float time)
    {
        var frame = Math.Clamp((int)(time / Clock.StepSeconds + 0.5f), 0, FrameCount - 1);
        return _poses.AsSpan(frame * _parts, _parts);
    }
}

/// <summary>A figure made of jointed pictures, with its named movements. Any number of players share one.</summary>
public sealed class Skeleton
{
    private readonly HashSet<string> _reported = [];

    internal Skeleton(string name, string[] pictures, OrderedMap<string, SkeletonAnimation> animations)
    {
        Name = name;
        Pictures = pictures;
        Animations = animations;
    }

    public string Name { get; }

    /// <summary>Paths of the part pictures; a pose names them by index.</summary>
    public IReadOnlyList<string> Pictures { get; }

    public OrderedMap<string, SkeletonAnimation> Animations { get; }

    /// <summary>An animation by name; a name that the figure lacks is noted once and gives null.</summary>
    public SkeletonAnimation? Find(string name)
    {
        if (Animations[name] is { } found)
            return found;
        if (_reported.Add(name))
            Log.Error($"The skeleton \"{Name}\" has no animation \"{name}\".");
        return null;
    }
}
