using System.Numerics;
using Engine;

namespace Game;

// Where the fight is decided. The camera goes there by itself unless it follows a general: else the player would look at one who waits,
// or at empty land, while men fall elsewhere.
public sealed partial class WarControl
{
    private const float DuelDistance = 200;

    /// <summary>How far ahead of its middle a charge is watched.</summary>
    private const float ChargeLead = 120;

    /// <summary>How soon the camera gets there, and its greatest speed.</summary>
    private const float Nearing = 2, NearingSpeed = 600;

    /// <summary>How far from its middle the camera sees men well.</summary>
    private const float InView = 340;

    private const float CameraDepth = -30;

    /// <summary>Seconds that the player may look where nobody fights.</summary>
    private const float LongestLook = 4;

    /// <summary>Seconds that he still may.</summary>
    private float _look;

    /// <summary>Where men strike just now, along the field.</summary>
    private readonly List<float> _strikes = [];

    /// <summary>A fight that plays by itself is watched where it is fought: its general may stand alone.</summary>
    private GeneralControl? Followed => m_camearFollow switch { 1 => leftGeneral, 2 when !GamePublic.Instance.IsAutoFight => rightGeneral, _ => null };

    /// <summary>Turns to the fight at once, for whoever has shown something else.</summary>
    internal void LookAtAction()
    {
        if (Followed is not null)
            return;
        _look = 0;
        var place = PlaceOfAction() ?? rightGeneral!.Place.X;
        if (!IsInView(place))
            SetCameraMoveToCS(new Vector3(place, 0, CameraDepth), null);
    }

    private void FollowAction()
    {
        var place = PlaceOfAction();
        if (_look > 0 && !(place is null ? IsAnybodyInView() : _strikes.Exists(IsInView)))
            _look -= Clock.Delta;
        if (_look > 0)
            return;
        var way = new Vector3((place ?? rightGeneral!.Place.X) - m_cameraPosCur.X, 0, CameraDepth - m_cameraPosCur.Z) * Nearing;
        PlaceCamera(OnCameraField(m_cameraPosCur + way with { X = Math.Clamp(way.X, -NearingSpeed, NearingSpeed) } * Clock.Delta));
    }

    /// <summary>Null while nobody does anything.</summary>
    private float? PlaceOfAction()
    {
        var (left, right) = (leftGeneral!, rightGeneral!);
        _strikes.Clear();
        NoteStrikes(leftSoliders);
        NoteStrikes(rightSoliders);
        if (MathF.Abs(right.Place.X - left.Place.X) < DuelDistance)
            return (left.Place.X + right.Place.X) / 2;
        foreach (var general in new[] { right, left })
        {
            if (general is { isEscape: true, m_isRunBack: false })
                return general.Place.X;
        }
        if (_strikes.Count > 0)
            return PlaceOfStrikes();
        return FrontOfCharge(m_AssaultSide) ?? FrontOfCharge(m_AssaultSide == 1 ? 2 : 1)
            ?? (right.isRunning ? right.Place.X : left.isRunning ? left.Place.X : null);
    }

    private void NoteStrikes(List<SoldierControl> soldiers)
    {
        foreach (var soldier in soldiers)
        {
            if (soldier.GetStateName() == nameof(StatesAttack))
                _strikes.Add(soldier.Place.X);
        }
    }

    /// <summary>In the middle of them, not of the land between them; the camera stays while there is a good part of them in view.</summary>
    private float PlaceOfStrikes()
    {
        _strikes.Sort();
        var first = _strikes.FindIndex(IsInView);
        var seen = first < 0 ? 0 : _strikes.FindLastIndex(IsInView) + 1 - first;
        return 3 * seen >= _strikes.Count ? _strikes[first + seen / 2] : _strikes[_strikes.Count / 2];
    }

    private float? FrontOfCharge(int side)
    {
        var (sum, men) = (0f, 0);
        foreach (var soldier in SoldiersOf(side))
        {
            if (soldier.isEscape || !soldier.isRunning)
                continue;
            sum += soldier.Place.X;
            men++;
        }
        return men == 0 ? null : sum / men + (side == 1 ? ChargeLead : -ChargeLead);
    }

    private bool IsAnybodyInView() =>
        leftSoliders.Concat<HumanEntity>(rightSoliders).Append(leftGeneral!).Append(rightGeneral!).Any(man => IsInView(man.Place.X));

    private bool IsInView(float x) => MathF.Abs(x - m_cameraPosCur.X) < InView;
}
