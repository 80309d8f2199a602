using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Forge.Levels;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;

namespace Korvalo.Forge.Sheets;

/// <summary>Notes when a rider is where, and finds out where he has nothing to do or only stands, and where players lose sight of him.</summary>
internal sealed class RideDiary(RiddenLevel level, Camera camera, IReadOnlyList<Stretch> stretches)
{
    /// <summary>Seconds without ground from which on riders feel that they fly.</summary>
    private const float ShortestLeap = 0.25f;

    /// <summary>The share of the picture at each side where half of the bike is cut off.</summary>
    private const float Edge = 0.03f;

    /// <summary>Metres per second over the ground, or over what carries him, below which a rider only waits.</summary>
    private const float Walk = 2.2f;

    private readonly Stretch[] _busy = [.. stretches.Where(static stretch => !stretch.IsPlain)];
    private readonly List<Moment> _moments = [];
    private float _airTime;

    /// <summary>Call after each step.</summary>
    public void Note(float stepTime)
    {
        _airTime = level.Bike.IsAnyWheelOnGround ? 0f : _airTime + stepTime;
        float z = level.BikePlace.Z;
        bool isBusy = _airTime > ShortestLeap || _busy.Any(stretch => stretch.From < z && z < stretch.To);
        Vector3 seen = camera.ToPicture(level.Bike.Position);
        bool isRolling = _airTime > 0f || GetSpeed(level.Bike) > Walk;
        _moments.Add(new Moment(level.Run.GameTime, z, isBusy, isRolling, seen is { X: > Edge and < 1f - Edge, Y: > Edge and < 1f - Edge }));
    }

    /// <summary>Seconds that a stretch takes.</summary>
    public float GetTime(float from, float to) => _moments.FindLast(moment => moment.Z <= to).Time - _moments.FindLast(moment => moment.Z <= from).Time;

    /// <summary>Where the way only leads on for longer than so many seconds.</summary>
    public IEnumerable<Doubt> FindIdle(float seconds) => Find(static moment => moment.IsBusy, seconds, "nothing to do");

    /// <summary>Where the rider waits for longer than so many seconds, also on something that carries him.</summary>
    public IEnumerable<Doubt> FindWaits(float seconds) => Find(static moment => moment.IsRolling, seconds, "the bike stands");

    /// <summary>Where the bike is out of the picture for longer than so many seconds, or half of it.</summary>
    public IEnumerable<Doubt> FindLost(float seconds) => Find(static moment => moment.IsSeen, seconds, "the bike is out of the picture");

    /// <summary>The stretches without any moment of a kind.</summary>
    private IEnumerable<Doubt> Find(Predicate<Moment> isWanted, float seconds, string reason)
    {
        Moment last = default;
        foreach (Moment moment in _moments.FindAll(isWanted))
        {
            float time = moment.Time - last.Time;
            if (time > seconds) yield return new Doubt(last.Z, moment.Z, $"{reason} for {time:F1} s");
            last = moment;
        }
    }

    private static float GetSpeed(BikeController bike)
    {
        Vector3 ground = bike.RearWheel.IsOnMovingPhysicsPlatform ? bike.RearWheel.MovingPhysicsPlatformSpeed : Vector3.Zero;
        return MathF.Abs(Vector3.Dot(bike.Velocity - ground, bike.Forward));
    }

    private readonly record struct Moment(float Time, float Z, bool IsBusy, bool IsRolling, bool IsSeen);
}
