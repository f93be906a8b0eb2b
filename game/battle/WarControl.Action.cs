using System.Numerics;
using Engine;

namespace Game;

// Where the fight is decided. The camera goes there by itself unless it follows a general: else the player would look at one who waits,
// or at empty land, while men fall elsewhere.
public sealed partial class WarControl
{
    private const float DuelDistance = 200;

    /// <summary>How near enemies are among whom a general fights.</summary>
    private const float Throng = 100;

    /// <summary>How far ahead of its middle a charge is watched.</summary>
    private const float ChargeLead = 120;

    /// <summary>How soon the camera gets there, and its greatest speed.</summary>
    private const float Nearing = 2, NearingSpeed = 600;

    /// <summary>How far from its middle the camera sees men well.</summary>
    private const float InView = 340;

    /// <summary>From here on the camera hurries: on the way it would show empty land.</summary>
    private const float FarAway = 480, HurryingSpeed = 3000;

    /// <summary>How far back the camera stands, and how near where two generals are alone: the nearer they are to each other, the nearer.</summary>
    private const float CameraDepth = -30, RideDepth = 60, DuelDepth = 130;

    /// <summary>Seconds that the player may look where nobody fights.</summary>
    private const float LongestLook = 4;

    /// <summary>Seconds that he still may.</summary>
    private float _look;

    /// <summary>How far the camera leaves a lone rider behind, to show whom he rides against.</summary>
    private const float RideLead = 240;

    /// <summary>Where men bleed, or else strike, or else run, along the field.</summary>
    private readonly List<float> _places = [];

    /// <summary>Seconds for which a wound draws the eye.</summary>
    private const double Fresh = 1.5;

    /// <summary>The last wounds, by place and time: archers strike far from where their arrows land.</summary>
    private readonly Queue<(float X, double Time)> _wounds = [];

    /// <summary>A fight that plays by itself is watched where it is fought: its general may stand alone.</summary>
    private GeneralControl? Followed => m_camearFollow switch { 1 => leftGeneral, 2 when !GamePublic.Instance.IsAutoFight => rightGeneral, _ => null };

    private bool AreAlone => leftSoliders.Count + rightSoliders.Count == 0;

    private bool IsLongRide() => AreAlone && leftGeneral is { isEscape: false } left && rightGeneral is { isEscape: false } right
        && (left.isRunning || right.isRunning) && MathF.Abs(right.Place.X - left.Place.X) > RideLead;

    private float Depth => AreAlone ? Math.Clamp(DuelDepth - (rightGeneral!.Place.X - leftGeneral!.Place.X - Throng) / 2, RideDepth, DuelDepth) : CameraDepth;

    /// <summary>Turns to the fight at once, for whoever has shown something else.</summary>
    internal void LookAtAction()
    {
        if (Followed is not null)
            return;
        _look = 0;
        var place = PlaceOfAction() ?? rightGeneral!.Place.X;
        if (!IsInView(place))
            SetCameraMoveToCS(new Vector3(place, 0, Depth), null);
    }

    internal void NoteWound(HumanEntity man) => _wounds.Enqueue((PlaceOf(man).X, Clock.Time));

    private void FollowAction()
    {
        var place = PlaceOfAction();
        if (_look > 0 && !(place is null ? IsAnybodyInView() : _places.Exists(IsInView)))
            _look -= Clock.Delta;
        if (_look > 0)
            return;
        var goal = new Vector3(place ?? rightGeneral!.Place.X, 0, Depth);
        var way = (goal - m_cameraPosCur) with { Y = 0 };
        var speed = MathF.Abs(way.X) > FarAway ? HurryingSpeed : Math.Min(MathF.Abs(way.X) * Nearing, NearingSpeed);
        PlaceCamera(OnCameraField(m_cameraPosCur + new Vector3(MathF.Sign(way.X) * speed, 0, way.Z * Nearing) * Clock.Delta));
    }

    /// <summary>Null while nobody does anything.</summary>
    private float? PlaceOfAction()
    {
        var (left, right) = (leftGeneral!, rightGeneral!);
        _places.Clear();
        while (_wounds.TryPeek(out var wound) && wound.Time < Clock.Time - Fresh)
            _wounds.Dequeue();
        _places.AddRange(_wounds.Select(wound => wound.X));
        if (_places.Count == 0)
        {
            Note(leftSoliders, IsStriking);
            Note(rightSoliders, IsStriking);
        }
        if (MathF.Abs(right.Place.X - left.Place.X) < (AreAlone ? 2 * RideLead : DuelDistance))
            return (left.Place.X + right.Place.X) / 2;
        GeneralControl[] generals = [right, left];
        var watched = Array.Find(generals, general => general is { isEscape: true, m_isRunBack: false }) ?? Array.Find(generals, IsInThrong);
        return watched?.Place.X ?? PlaceOfMost() ?? FrontOfCharge(m_AssaultSide) ?? FrontOfCharge(m_AssaultSide == 1 ? 2 : 1)
            ?? (left.isRunning && (!right.isRunning || IsInView(left.Place.X)) ? Ahead(left, right) : right.isRunning ? Ahead(right, left) : null);

        static bool IsStriking(SoldierControl soldier) => soldier.GetStateName() == nameof(StatesAttack);
    }

    /// <summary>He cuts down more men than any line, while archers elsewhere strike the oftener; unless he only stands there.</summary>
    private bool IsInThrong(GeneralControl general) => SoldiersOf(general.side == Side.Left ? 2 : 1)
            .Exists(soldier => !soldier.isEscape && MathF.Abs(soldier.Place.X - general.Place.X) < Throng)
        && (_wounds.Count == 0 || _wounds.Any(wound => MathF.Abs(wound.X - general.Place.X) < InView));

    private void Note(List<SoldierControl> soldiers, Predicate<SoldierControl> isMeant)
    {
        foreach (var soldier in soldiers)
        {
            if (isMeant(soldier))
                _places.Add(soldier.Place.X);
        }
    }

    /// <summary>In the middle of them, not of the land between them; the camera stays while there is a good part of them in view.</summary>
    private float? PlaceOfMost()
    {
        if (_places.Count == 0)
            return null;
        _places.Sort();
        var first = _places.FindIndex(IsInView);
        var seen = first < 0 ? 0 : _places.FindLastIndex(IsInView) + 1 - first;
        return 3 * seen >= _places.Count ? _places[first + seen / 2] : _places[_places.Count / 2];
    }

    private float? FrontOfCharge(int side)
    {
        Note(SoldiersOf(side), soldier => !soldier.isEscape && soldier.isRunning);
        return PlaceOfMost() + (side == 1 ? ChargeLead : -ChargeLead);
    }

    /// <summary>Both of them as soon as the picture holds them.</summary>
    private static float Ahead(GeneralControl rider, GeneralControl enemy) =>
        rider.Place.X + Math.Clamp((enemy.Place.X - rider.Place.X) / 2, -RideLead, RideLead);

    private bool IsAnybodyInView() =>
        leftSoliders.Concat<HumanEntity>(rightSoliders).Append(leftGeneral!).Append(rightGeneral!).Any(man => IsInView(man.Place.X));

    private bool IsInView(float x) => MathF.Abs(x - m_cameraPosCur.X) < InView;
}
