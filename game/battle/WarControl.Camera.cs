using System.Numerics;
using Engine;

namespace Game;

// The camera looks at the field from a point that moves along it and across it; the backdrop travels with it.
public sealed partial class WarControl
{
    private const float CameraSpeed = 1300;
    private const float LongestMove = 0.3f;

    /// <summary>How the camera goes along with a charge: how far ahead of its middle, how soon it gets there, and its greatest speed.</summary>
    private const float ChargeLead = 120, ChargeNearing = 2, ChargeSpeed = 600;

    private const float DuelDistance = 200;

    /// <summary>Seconds that a fight which plays by itself lets the player look elsewhere.</summary>
    private const float LongestLook = 4;

    /// <summary>Seconds that the player may still look elsewhere.</summary>
    private float _look;

    /// <summary>The side whose charge the camera goes along with until the player looks elsewhere; 0 for none.</summary>
    private int m_watchedCharge;

    /// <summary>Puts the camera somewhere at once; it no longer follows a general, unless the game plays by itself.</summary>
    public void SetCameraPosition(Vector3 pos)
    {
        if (!GamePublic.Instance.IsAutoFight)
            m_camearFollow = 0;
        // Magics move the camera too, but only for as long as they play.
        if (state == nameof(WarStatesRunning))
            (m_watchedCharge, _look) = (0, LongestLook);
        PlaceCamera(OnCameraField(pos) with { Y = 0 });
    }

    public void SetCameraMoveTo(Vector3 pos) => SetCameraMoveToCS(pos, null);

    public void SetCameraMoveToCS(Vector3 pos, Callback? onFinish) =>
        SetCameraMoveToCS(pos, Math.Min(SecondsTo(pos), LongestMove), onFinish);

    public void SetCameraMoveToCS(Vector3 pos, float time, Callback? onFinish) => MoveCamera(pos, time, onFinish);

    /// <summary>The ground trembles for a moment.</summary>
    public void ShakeCamera()
    {
        const float Seconds = 0.5f, Width = 14, Swings = 6;
        if (m_warScene is not { } scene)
            return;
        var place = m_cameraPosCur;
        Tweens.Run(scene.Object, Seconds, share =>
            PlaceCamera(place + new Vector3(Width * (1 - share) * MathF.Sin(share * Swings * MathF.Tau), 0, 0)), realTime: true);
    }

    private static Vector3 OnCameraField(Vector3 pos) => pos with
    {
        X = Math.Clamp(pos.X, -CAMERA_POS_MAX_X, CAMERA_POS_MAX_X),
        Z = Math.Clamp(pos.Z, -CAMERA_POS_MAX_Z, CAMERA_POS_MAX_Z),
    };

    private static float SecondsTo(Vector3 pos) =>
        Vector3.Distance(GamePublic.Instance.SceneCamera!.Object.LocalPosition, OnCameraField(pos)) / CameraSpeed;

    /// <summary>Without it the player would look at a lone general while the armies meet elsewhere.</summary>
    private void FollowAction()
    {
        var way = PlaceOfAction() - m_cameraPosCur.X;
        var step = Math.Clamp(way * ChargeNearing, -ChargeSpeed, ChargeSpeed) * Clock.Delta;
        PlaceCamera(OnCameraField(m_cameraPosCur with { X = m_cameraPosCur.X + step }));
    }

    /// <summary>Where two generals meet, the fight is decided; else the charging soldiers count, and at last the player's general.</summary>
    private float PlaceOfAction()
    {
        var (left, right) = (PlaceOf(leftGeneral!).X, PlaceOf(rightGeneral!).X);
        if (MathF.Abs(right - left) < DuelDistance)
            return (left + right) / 2;
        var (sum, men) = (0f, 0);
        var side = m_watchedCharge != 0 ? m_watchedCharge : rightGeneral!.armyAssaultFlag ? 2 : 1;
        if (!GeneralOf(side)!.armyAssaultFlag)
            return right;
        foreach (var soldier in SoldiersOf(side))
        {
            if (soldier.isEscape)
                continue;
            sum += soldier.Place.X;
            men++;
        }
        return men == 0 ? right : sum / men + (side == 1 ? ChargeLead : -ChargeLead);
    }

    private void PlaceCamera(Vector3 place)
    {
        m_cameraPosCur = place;
        GamePublic.Instance.SceneCamera!.Object.LocalPosition = place;
        if (m_warScene is { } scene)
            scene.m_cameraFloor.LocalPosition = place;
    }

    /// <summary>Moves in real time, also in a pause: generals speak while the game stands still.</summary>
    private void MoveCamera(Vector3 pos, float time, Callback? onFinish)
    {
        m_isCameraMoving = true;
        var target = OnCameraField(pos);
        if (m_warScene is { } scene)
            Tweens.Move(scene.m_cameraFloor, target, time, realTime: true);
        Tweens.Move(GamePublic.Instance.SceneCamera!.Object, target, time, realTime: true, done: () =>
        {
            m_cameraPosCur = target;
            m_isCameraMoving = false;
            onFinish?.Invoke();
        });
    }
}
