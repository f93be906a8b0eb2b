using Engine;

namespace Game;

/// <summary>The scene of a fight.</summary>
public sealed class WarSceneView : Component
{
    /// <summary>Travels with the camera and carries the four layers of the backdrop.</summary>
    public SceneObject m_cameraFloor = null!;

    /// <summary>The sky; then what moves past slower the farther it is.</summary>
    public SceneObject m_cameraBackgroud = null!, m_foreground = null!, m_midground = null!, m_background = null!;

    /// <summary>What lies closest to the eye; the display shows it below its buttons.</summary>
    public Sprite? m_near;

    /// <summary>The wall behind those who defend a city on the right.</summary>
    public SceneObject? m_city;

    /// <summary>What all fighters and their effects lie under.</summary>
    public SceneObject m_manRoot = null!;

    /// <summary>Missiles that have arrived, or lie ready.</summary>
    internal readonly List<RangedWeapon> RestingMissiles = [];

    /// <summary>The city lies behind the men of this side.</summary>
    internal void ShowCity(WarControl.Side side)
    {
        if (m_city is not { } city)
            return;
        city.SetActive(true);
        if (side == WarControl.Side.Left)
            (city.LocalPosition, city.LocalScale) = (city.LocalPosition with { X = -city.LocalPosition.X }, WarControl.SCALE_LEFT);
    }

    /// <summary>
    /// Ends the scene. The generals are known until the next fight, and with them all that lay around them; its pictures leave
    /// the graphics card at once.
    /// </summary>
    public void Leave()
    {
        foreach (var picture in Object.GetComponentsInChildren<SpriteRenderer>())
            picture.Sprite?.Texture.Retire();
        m_near?.Texture.Retire();
        Object.Destroy();
    }
}
