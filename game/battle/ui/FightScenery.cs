using Engine;

namespace Game;

/// <summary>Moves the backdrop of a fight with the camera, the nearer layers faster.</summary>
internal static class FightScenery
{
    public static void MoveSky()
    {
        if (WarControl.Instance.m_warScene is { } scene && GamePublic.Instance.SceneCamera is { } camera)
            scene.m_cameraBackgroud.LocalPosition = scene.m_cameraBackgroud.LocalPosition with { Y = camera.Object.LocalPosition.Z / 180 * 50 - 150 };
    }

    public static void MoveLayers()
    {
        if (WarControl.Instance.m_warScene is not { } scene || GamePublic.Instance.SceneCamera is not { } camera)
            return;
        var share = camera.Object.LocalPosition.X / -1000;
        Shift(scene.m_foreground, share * 300);
        Shift(scene.m_midground, share * 200);
        Shift(scene.m_background, share * 100);
    }

    private static void Shift(SceneObject layer, float x) => layer.LocalPosition = layer.LocalPosition with { X = x };
}
