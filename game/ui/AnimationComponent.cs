using Engine;

namespace Game;

/// <summary>Plays a sequence of pictures described by an animation string.</summary>
public partial class AnimationComponent : Component;
