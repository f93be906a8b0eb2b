using System.Numerics;

namespace Game;

/// <summary>Effects among the fighters.</summary>
public static partial class Utility
{
    private const float MagicScale = 0.4f;

    /// <summary>
    /// An effect of the battle animation table, at a place among the fighters. One that the table lacks shows nothing and is
    /// over with the next frame.
    /// </summary>
    public static AnimationComponent AddMagicAnimationObject(string sequeue, Vector3 position, bool isLoop)
    {
        var effect = LuaDataManager.ThingsMagic.GetInfoByName(sequeue);
        var animation = AddMagicAnimationObject(WarControl.Instance.m_warScene!.m_manRoot, effect?.Directory ?? "", effect?.Wait ?? "", isLoop);
        animation.Object.LocalPosition = position;
        animation.Object.LocalScale = new Vector3(MagicScale);
        return animation;
    }
}
