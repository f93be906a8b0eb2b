using Engine;

namespace Game;

/// <summary>Music and sound effects by name.</summary>
public sealed partial class SoundController
{
    private static SoundController? m_instance;

    public static SoundController Instance => m_instance ??= new SoundController();

    public SceneObject? PlaySound(string soundName) => null;
}
