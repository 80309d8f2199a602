using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;

namespace Korvalo.Game.Levels.Behaviours;

/// <summary>
/// Lets what follows a spline run beside the player's bike, in bounds, and wait where the bike does. Whoever comes back at a checkpoint on its way
/// finds it there again. What hunts the bike never waits: it stays close behind the fast and catches the slow.
/// </summary>
public sealed class KeepPace : Component
{
    /// <summary>Metres per second squared, also of those who hunt: they have to be seen before the chase is over.</summary>
    private const float Acceleration = 30f, HuntersAcceleration = 90f;

    /// <summary>Metres per second that it is faster than the bike for each metre that it is behind.</summary>
    private const float Eagerness = 2.5f;

    /// <summary>Metres per second from which on its bounds are as high as they get.</summary>
    private const float FullBounds = 4f;

    /// <summary>In m/s.</summary>
    public float FastestSpeed = 25f;

    /// <summary>In m/s. Above 0 it hunts: nobody slower gets away, and it begins anew behind who comes back.</summary>
    public float SlowestSpeed;

    /// <summary>Metres ahead of the bike where it likes to be.</summary>
    public float Lead = 2.5f;

    /// <summary>What is seen of it, below its object.</summary>
    public Transform? Runner;

    /// <summary>Metres that it leaps with each bound.</summary>
    public float Leap = 0.35f;

    /// <summary>What rolls along below its object; nothing for those who run.</summary>
    public Transform? Wheel;

    /// <summary>Metres.</summary>
    public float WheelRadius = 1f;

    /// <summary>Metres of a bound.</summary>
    public float Stride = 3.2f;

    /// <summary>
    /// Metres over which it grows from nothing, and shrinks again at its end, as a wake does: nobody sees it wait. 0 for all who are there before the bike.
    /// </summary>
    public float Growth;

    private SplineFollower? _follower;
    private float _way;
    private bool _isPlayerBack;

    private bool IsHunting => SlowestSpeed > 0f;

    protected override void OnStart()
    {
        _follower = Object.Get<SplineFollower>();
        if (LevelController.Instance is { } run) run.OnCheckpointActivated += OnCheckpoint;
    }

    protected override void OnDestroyed()
    {
        if (LevelController.Instance is { } run) run.OnCheckpointActivated -= OnCheckpoint;
    }

    protected override void OnFrame()
    {
        if (_follower is not { } follower) return;
        if (_isPlayerBack) JoinAgain(follower);
        float time = World.Clock.FrameTime;
        if (!IsHunting) SetSpeed(follower, time);
        _way = follower.IsPlaying ? _way + follower.Speed * time : 0f;
        if (Wheel is not null) Wheel.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, _way / WheelRadius);
        if (Runner is null) return;
        float height = Leap * MathF.Min(1f, follower.Speed / FullBounds) * MathF.Abs(MathF.Sin(MathF.PI * _way / Stride));
        Runner.LocalPosition = Runner.LocalPosition with { Y = height };
        if (Growth > 0f && follower.Container is { } line) Runner.LocalScale = new Vector3(Math.Clamp(MathF.Min(_way, line.WorldLength - _way) / Growth, 0.001f, 1f));
    }

    /// <summary>Who is caught must not depend on how many pictures a device draws.</summary>
    protected override void OnPhysicsStep()
    {
        if (IsHunting && _follower is { } follower) SetSpeed(follower, PhysicsWorld.StepTime);
    }

    private void OnCheckpoint() => _isPlayerBack = !IsHunting;

    private void SetSpeed(SplineFollower follower, float time) =>
        follower.Speed = follower.IsPlaying && LevelController.Instance?.PlayerBike.OrNull() is { } bike
            ? Numbers.MoveTowards(follower.Speed, Math.Clamp(GetWantedSpeed(bike), SlowestSpeed, FastestSpeed), (IsHunting ? HuntersAcceleration : Acceleration) * time)
            : 0f;

    /// <summary>It has gone back to its start by then, and would wait there for a bike that has long passed.</summary>
    private void JoinAgain(SplineFollower follower)
    {
        const float step = 1f;
        _isPlayerBack = false;
        if (follower.IsPlaying || follower.Container is not { } line || LevelController.Instance?.PlayerBike.OrNull() is not { } bike) return;
        (float length, float nearest, float place) = (line.WorldLength, float.PositiveInfinity, 0f);
        for (float way = 0f; way <= length; way += step)
        {
            float distance = Vector3.DistanceSquared(line.WorldPosition(way / length), bike.Position);
            if (distance < nearest) (nearest, place) = (distance, way);
        }

        if (place < step || place > length - step) return;
        follower.Play();
        _way = follower.Speed = MathF.Max(0f, place + Lead);
        follower.Advance(1f);
        follower.Speed = 0f;
    }

    private float GetWantedSpeed(BikeController bike)
    {
        Vector3 ahead = Transform.Forward;
        float behind = Vector3.Dot(bike.Position - Transform.Position, ahead) + Lead;
        return Vector3.Dot(bike.Velocity, ahead) + Eagerness * behind;
    }
}
