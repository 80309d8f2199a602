using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Cameras;

/// <content>Shows riders where they will land: before long flights it stays behind the bike, and looks down and ahead.</content>
public sealed partial class CameraController
{
    /// <summary>Seconds until it has turned to a landing, and until it is back from there.</summary>
    public float FlightEnterTime = 1.6f;

    public float FlightExitTime = 2f;

    /// <summary>Seconds until it looks up again, from before the landing on. Steep ones otherwise leave the bike at the upper edge, above nothing but rock.</summary>
    public float FlightRiseTime = 0.5f;

    /// <summary>Seconds for which it keeps to a landing that it has lost sight of.</summary>
    private const float Memory = 0.25f;

    /// <summary>Metres from the ground to the middle of a bike.</summary>
    private const float BikeMiddle = 0.785f;

    private const float UsualAspect = 16f / 9f;

    private static readonly PhysicsHAXParameters UsualBike = new();

    private FlightForecast? _forecast;
    private FlightView _flightView;
    private Vector4 _flightViewSpeed;
    private Vector3 _landing;
    private float _sinceLanding = float.PositiveInfinity;
    private float _airTime;

    /// <summary>Metres per second squared.</summary>
    private float Fall => (BikeToFollow?.PhysicsHAX ?? UsualBike).ExtraFall - World.Physics.Gravity.Y;

    /// <summary>The bike that is shown, or nothing if it has arrived.</summary>
    private Flyer? Shown => IsReplay
        ? Run?.ReplayGhost is { IsFinished: false } ghost ? new Flyer(ghost.Position, ghost.Velocity, ghost.YRotation, ghost.PercentageOnPath, ghost.IsAnyWheelOnGround) : null
        : BikeToFollow is { IsGoalReached: false } bike ? new Flyer(bike.Position, bike.Velocity, bike.YRotation, bike.LevelProgress01, bike.IsAnyWheelOnGround) : null;

    /// <summary>For a bike that begins elsewhere.</summary>
    private void ForgetFlight()
    {
        (_flightView, _flightViewSpeed, _airTime, _sinceLanding) = (default, default, 0f, float.PositiveInfinity);
        Body?.Offset = _usualOffset;
    }

    private void UpdateFlightView(float time)
    {
        Flyer? shown = Shown;
        _sinceLanding = shown is { } flyer && FindLanding(flyer, time) ? 0f : _sinceLanding + time;
        FlightView wanted = shown is { } other && _sinceLanding <= Memory ? LookAtLanding(other) : default;
        var durations = new Vector4(wanted == default ? FlightExitTime : FlightEnterTime);
        if (wanted.Dip > _flightView.Dip) durations.W = FlightRiseTime;
        (_flightView, _flightViewSpeed) = _flightView.Glide(wanted, _flightViewSpeed, durations, time);
    }

    private bool FindLanding(in Flyer bike, float time)
    {
        _airTime = bike.IsOnGround ? 0f : _airTime + time;
        float? progress = LevelPath.Instance is { IsInitialized: true, IsCurvedLevel: true } ? bike.Progress : null;
        _forecast ??= new FlightForecast(World.Physics);
        Vector3 wheels = bike.Place - new Vector3(0f, BikeMiddle, 0f);
        return _forecast.Find(wheels, progress, Vector3.UnitZ.TurnAboutUp(bike.Heading), bike.Velocity, Fall, _airTime, ref _landing);
    }

    /// <summary>Looking down takes its time, so it begins with what will be needed a moment later.</summary>
    private FlightView LookAtLanding(in Flyer bike)
    {
        const float lead = 0.45f;
        Vector3 soon = bike.Place + bike.Velocity * lead - new Vector3(0f, Fall * lead * lead / 2f, 0f);
        FlightView view = LookAtLanding(bike.Place, bike.Heading), next = LookAtLanding(soon, bike.Heading);
        return view with { Away = MathF.Max(view.Away, next.Away), Dip = MathF.Min(view.Dip, next.Dip) };
    }

    private FlightView LookAtLanding(Vector3 bike, float heading)
    {
        float half = MathF.Tan(lastLerp * Rotations.ToRadians / 2f);
        return FlightView.Find(_usualOffset, _usualAim, (_landing - bike).TurnAboutUp(-heading), new Vector2(half * UsualAspect, half));
    }

    private readonly record struct Flyer(Vector3 Place, Vector3 Velocity, float Heading, float Progress, bool IsOnGround);
}
