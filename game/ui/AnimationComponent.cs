using Engine;

namespace Game;

/// <summary>Plays a sequence of pictures described by an animation string.</summary>
public partial class AnimationComponent : Component
{
    /// <summary>On a sprite renderer, else on the object's view image.</summary>
    public AnimationComponent? Play(string directory, string animString, bool isLoop, bool isSpriteRenderer = true) =>
        animString.Length == 0 ? null : this;
}
