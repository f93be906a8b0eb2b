namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class ModConfigEditPropertyPanel
{
    /// <summary>The path of one picture of an animation, or an empty text.</summary>
    public static string GetAnimPath(string anim, string dir, int frame) =>
        AnimationString.Of(anim).Frames.ElementAtOrDefault(frame) is { Length: > 0 } picture ? "SHAPE\\" + dir + "\\" + picture : "";
}
