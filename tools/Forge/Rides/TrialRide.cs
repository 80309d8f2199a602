using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Forge.Rides;

/// <summary>One bike on one track, in a world of its own that is stepped by hand.</summary>
public sealed class TrialRide : IDisposable
{
    private const float SpawnHeight = 0.8f;
    private const int SettlingSteps = 100;

    private readonly TrialBike _trialBike;
    private readonly List<Frame> _frames = [];

    private TrialRide(TrialBike bike, OpenRoad level, TrialYard yard, Vector3 start, bool isInAir)
    {
        _trialBike = bike;
        Yard = yard;
        Level = level;
        Level.ShouldHoldAbsolutelyStillDuringCountdown = isInAir;

        SceneObject thing = bike.Create();
        thing.Transform.Position = start + new Vector3(0f, SpawnHeight, 0f);
        Bike = thing.GetInChildren<BikeController>(includeInactive: true)!;
        Bike.Level = level;
        Bike.Controls = Hands;
        yard.Scene.Add(thing);
        Bike.ApplyStats(bike.Stats);

        for (int i = 0; i < SettlingSteps; i++) Simulate();
        Level.GameState = GameState.Running;
        Simulate();
    }

    public TrialYard Yard { get; }

    public OpenRoad Level { get; }

    public BikeHands Hands { get; } = new();

    public BikeController Bike { get; }

    /// <summary>Seconds since the start.</summary>
    public float Time { get; private set; }

    public float SpeedKMH => Bike.Velocity.Length() * 3.6f;

    /// <summary>Degrees that the nose points above level.</summary>
    public float NoseUp => MathF.Asin(Math.Clamp(Bike.Forward.Y, -1f, 1f)) * Rotations.ToDegrees;

    public IReadOnlyList<Frame> Frames => _frames;

    /// <summary>The ground as it appears in film strips.</summary>
    public IReadOnlyList<TrackProfile> Scenery => Yard.Tracks;

    /// <summary>Puts a bike on a straight track and lets it settle.</summary>
    public static TrialRide Start(TrialBike bike, TrackProfile track, float startZ = 5f, float startHeight = 0f)
    {
        TrialYard yard = bike.CreateYard();
        yard.Build(track);
        return new TrialRide(bike, StraightOn(), yard, new Vector3(0f, startHeight, startZ), isInAir: false);
    }

    public static TrialRide Start(TrialBike bike, TrialYard yard) => Start(bike, StraightOn(), yard, new Vector3(0f, 0f, 5f));

    public static TrialRide Start(TrialBike bike, OpenRoad level, TrialYard yard, Vector3 start) =>
        new(bike, level, yard, start, isInAir: false);

    /// <summary>Lets go of a bike in the air, level and without speed.</summary>
    public static TrialRide StartInAir(TrialBike bike, TrackProfile track, float height)
    {
        TrialYard yard = bike.CreateYard();
        yard.Build(track);
        return new TrialRide(bike, StraightOn(), yard, new Vector3(0f, height, 0f), isInAir: true);
    }

    public void Press(float move, float lean = 0f)
    {
        Hands.Move = move;
        Hands.Lean = lean;
    }

    public void Step()
    {
        Simulate();
        Time += Clock.StepTime;
        _frames.Add(new Frame(Time, Bike.Position, Bike.Body.Rotation, Bike.FrontWheel.Position, Bike.RearWheel.Position));
    }

    public void StepFor(float seconds)
    {
        int steps = (int)MathF.Round(seconds / Clock.StepTime);
        for (int i = 0; i < steps; i++) Step();
    }

    /// <summary>Steps until the condition holds; answers whether it did in time.</summary>
    public bool StepUntil(Func<bool> condition, float atMostSeconds)
    {
        float end = Time + atMostSeconds;
        while (Time < end)
        {
            if (condition()) return true;
            Step();
        }

        return condition();
    }

    /// <summary>Gives the bike a speed at once.</summary>
    public void SetSpeed(float kilometresPerHour) => Bike.Body.Velocity = Bike.Forward * (kilometresPerHour / 3.6f);

    public void Dispose()
    {
        _trialBike.OnRideEnded?.Invoke(this);
        Yard.Dispose();
    }

    private static OpenRoad StraightOn() => new(Vector3.Zero, new Vector3(0f, 0f, 100f));

    private void Simulate()
    {
        if (Level.GameState == GameState.Running) Level.GameTime += Clock.StepTime;
        Yard.World.RunFrame(Clock.StepTime);

        // Trials measure where things are, not where they are drawn.
        Yard.World.Physics.ShowExactly();
    }
}
