using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Rides;

/// <summary>
/// Rides a level by rule and by notes. He waits for platforms and lets them carry him; where he fails he takes another speed the next time,
/// as players do.
/// </summary>
public sealed class LevelRider(RiddenLevel level, PaceNotes notes)
{
    /// <summary>Seconds without getting ahead after which a rider backs off for another run-up, for how long, and when he gives up.</summary>
    private const float FirstPatience = 2.5f;

    private const float BackingTime = 1.6f;
    private const float Patience = 9f;

    /// <summary>Seconds that he waits for something that moves in time.</summary>
    private const float LongestWait = 12f;

    /// <summary>Seconds after which the ground before a crash is no longer the reason for it.</summary>
    private const float Aftermath = 1f;

    /// <summary>Seconds in the air that can lead to trouble later on.</summary>
    private const float LongLeap = 0.6f;

    /// <summary>Metres beside the way from which on what moves is no platform for riders.</summary>
    private const float WayWidth = 2f;

    /// <summary>Metres before trouble in which a leap is part of it.</summary>
    private const float Nearby = 10f;

    private readonly List<Frame> _frames = [];
    private readonly List<(float Z, float Speed)> _speeds = [];
    private readonly List<MovingPlatform> _platforms =
        level.World.Scenes.GetAll<MovingPlatform>().FindAll(platform => platform.StartTransform is not { } deck || (MathF.Abs(level.Straighten(deck.Position).X) < WayWidth && !Sinks(platform)));
    private readonly List<Rhythm> _rhythms = Rhythm.FindAll(level);
    private BikeController? _bike;
    private RiderRule? _rule;
    private ChallengeRule? _challenge;
    private float _airTime;
    private float _farthest;
    private float _time;
    private float _lastProgress;
    private float _takeOff;
    private float _takeOffTime;
    private float _lastLeap;
    private float _landedAt;
    private bool _isFlying;
    private Vector3 _deckPlace;
    private float _gap;
    private float _nextThought;
    private float _safeSpeed;
    private float _arrival;

    /// <summary>Does nothing but that.</summary>
    public Habit? Habit { get; init; }

    /// <summary>From where the bike is now to the goal, or to the first trouble.</summary>
    /// <param name="end">Metres along z where it is enough.</param>
    public LevelRide Ride(float end = float.PositiveInfinity)
    {
        _frames.Clear();
        _speeds.Clear();
        (_airTime, _time, _lastProgress, _landedAt, _isFlying, _nextThought, _arrival) = (0f, 0f, 0f, -10f, false, 0f, 0f);
        _farthest = _takeOff = _lastLeap = level.BikePlace.Z;
        string trouble = "";
        while (!level.Run.IsGoalReached && level.BikePlace.Z < end)
        {
            Act();
            _challenge?.Act();
            level.Step();
            Watch();
            trouble = !level.Bike.IsAlive ? DescribeDeath() : _time > _lastProgress + Patience ? "gets stuck" : "";
            if (trouble.Length > 0) break;
        }

        return new LevelRide
        {
            IsFinished = trouble.Length == 0, Time = level.Run.GameTime, AirTime = _airTime, EndZ = level.BikePlace.Z, Trouble = trouble,
            Frames = [.. _frames],
        };
    }

    /// <summary>Thinks about the trouble that the last ride ended in. False if nothing is left to try.</summary>
    public bool Learn()
    {
        // Who didn't get on may have rolled back far.
        float end = level.Bike.IsAlive ? _farthest : level.BikePlace.Z;
        float place = _isFlying || _time < _landedAt + Aftermath ? _takeOff : end;

        // The game tells who was too slow for a wall.
        if (level.Run.LatestDeathParameters is { FailReason: FailReason.TooSlowForTiltedRamp } && !level.Bike.IsAlive && notes.Hurry(end)) return true;

        if (!level.Bike.IsAlive && FindChaser() is { } start && notes.Hurry(start, end - start)) return true;

        // Where no speed helps, the leap before went too far, or not far enough.
        return notes.Learn(place, end, _speeds) || (_lastLeap < place - Nearby && notes.Learn(_lastLeap, _lastLeap, _speeds));
    }

    /// <summary>Metres from the start where somebody set off who has just caught the rider from behind.</summary>
    private float? FindChaser()
    {
        const float near = 5f;
        foreach (Trigger_SplineAnimate chase in level.World.Scenes.GetAll<Trigger_SplineAnimate>())
        {
            if (!chase.killsPlayerOnCollision || chase.SplineAnimateObject is not { } chaser) continue;
            if (level.BikePlace.Z - level.Straighten(chaser.Transform.Position).Z is > 0f and < near) return level.Straighten(chase.Transform.Position).Z;
        }

        return null;
    }

    private string DescribeDeath() =>
        level.Run.LatestDeathParameters?.FailedChallenges is { Count: > 0 } failed ? $"fails {string.Join(" and ", failed)}" : "crashes";

    private void Act()
    {
        BikeController bike = level.Bike;
        if (Habit is { } habit)
        {
            habit.Act(bike, level.Hands);
            return;
        }

        if (bike != _bike)
            (_bike, _rule, _challenge) = (bike, new RiderRule(bike, level.Hands) { StepSpeed = notes.StepSpeed }, new ChallengeRule(bike, level.Hands));
        if (_rhythms.Exists(HeedRhythm) || _platforms.Any(HeedDrift)) return;
        float waited = _time - _lastProgress;
        if (waited > FirstPatience && (waited - FirstPatience) % (2f * FirstPatience) < BackingTime)
        {
            (level.Hands.Move, level.Hands.Lean) = (-1f, 0f);
            return;
        }

        _rule!.WantedSpeed = notes.GetSpeed(level.BikePlace.Z);
        foreach (MovingPlatform platform in _platforms)
        {
            if (platform is { StartTransform: { } deck, EndTransform: { } end } && deck.Object.Get<BoxCollider>() is { } board && HeedPlatform(deck, end, board)) return;
        }

        if (!WaitOnTrain()) _rule.Act();
    }

    /// <summary>Who rides slowly over the roofs of a train stands still at its end until it has arrived.</summary>
    private bool WaitOnTrain()
    {
        const float slow = 35f, leap = 2f, braking = 8f, margin = 1.8f, still = 0.2f;
        BikeController bike = level.Bike;
        if (_rule!.WantedSpeed > slow || !bike.RearWheel.IsOnMovingPhysicsPlatform) return false;
        (float gap, float width) = FindGap();
        Vector3 ground = bike.RearWheel.MovingPhysicsPlatformSpeed;
        if (width < leap || gap > margin + (bike.Velocity - ground).LengthSquared() / (2f * braking)) return false;
        if (ground.Length() > still) _lastProgress = _time;
        float rolling = Vector3.Dot(bike.Velocity - ground, bike.LevelForward);
        (level.Hands.Move, level.Hands.Lean) = (MathF.Abs(rolling) < still ? 0f : -MathF.Sign(rolling), 0f);
        return true;
    }

    /// <summary>What only gives way takes nobody anywhere.</summary>
    private static bool Sinks(MovingPlatform platform) => platform is { StartTransform: { } deck, EndTransform: { } end }
        && end.Position.Y < deck.Position.Y && Vector3.Distance(end.Position with { Y = deck.Position.Y }, deck.Position) < 0.1f;

    /// <summary>Goes through what moves in time as fast as it lets him, and otherwise to the next safe place, to wait there.</summary>
    private bool HeedRhythm(Rhythm rhythm)
    {
        const float thinking = 0.08f;
        if (!rhythm.IsNear(level.BikePlace.Z)) return false;
        if (_time >= _nextThought) (_nextThought, _safeSpeed) = (_time + thinking, Plan(rhythm));
        if (_safeSpeed <= 0f)
        {
            // Waiting is no failure, unless it never ends.
            if (_time - _arrival < LongestWait) _lastProgress = _time;
            float rolling = Vector3.Dot(level.Bike.Velocity, level.Bike.LevelForward);
            (level.Hands.Move, level.Hands.Lean) = (MathF.Abs(rolling) < 0.2f ? 0f : -MathF.Sign(rolling), 0f);
            return true;
        }

        if (level.Bike.Velocity.Length() > 1f) _arrival = _time;
        _rule!.WantedSpeed = _safeSpeed;
        _rule.Act();
        return true;
    }

    /// <summary>How fast to go now, in km/h.</summary>
    private float Plan(Rhythm rhythm)
    {
        const float fastest = 25f, slowest = 4f, step = 0.75f, braking = 8f, near = 0.3f;
        float z = level.BikePlace.Z, speed = Vector3.Dot(level.Bike.Velocity, level.Bike.LevelForward);
        float wanted = MathF.Min(fastest, notes.GetSpeed(z) / 3.6f), farthest = float.NegativeInfinity, best = wanted;
        for (; wanted > slowest; wanted *= step)
        {
            if (rhythm.FindTrouble(z, speed, wanted, rhythm.To) is not { } trouble) return wanted * 3.6f;
            if (trouble > farthest + near) (farthest, best) = (trouble, wanted);
        }

        float shelter = rhythm.FindShelter(farthest) - z;
        if (shelter < -near && rhythm.FindShelter(z) < z - near) return best * 3.6f;
        return shelter < near ? 0f : MathF.Min(best, MathF.Sqrt(2f * braking * shelter)) * 3.6f;
    }

    /// <summary>Before gaps between floes that drift he waits until they close.</summary>
    private bool HeedDrift(MovingPlatform drift)
    {
        const float notice = 16f, narrow = 0.5f, braking = 12f, margin = 1.8f, half = 1.1f, slow = 24f;
        if (!drift.IsLooping || drift.StartTransformArray.Length == 0 || drift.TimePeriodArray.Length > 0) return false;
        BikeController bike = level.Bike;
        float z = level.BikePlace.Z;
        if (z < drift.StartTransformArray.Min(GetPlace) - notice || z > drift.StartTransformArray.Max(GetPlace)) return false;

        (float distance, float width) = FindGap();
        float speed = bike.Velocity.Length();
        bool isClosing = width <= _gap;
        _gap = width;
        if (distance < half || (width < narrow && isClosing)) return Drive(slow);
        if (distance > margin + speed * speed / (2f * braking)) return Drive(distance < notice ? slow : 200f);
        Hold(0f);
        return true;

        float GetPlace(Transform? deck) => level.Straighten(deck!.Position).Z;

        bool Drive(float wanted)
        {
            _rule!.WantedSpeed = wanted;
            _rule.Act();
            return true;
        }
    }

    /// <summary>Metres to where the ground ends, and from there to where it goes on.</summary>
    private (float Distance, float Width) FindGap()
    {
        const float reach = 12f, stride = 0.1f, depth = 1.8f, wheels = 1f;
        float gap = float.PositiveInfinity;
        for (float ahead = -wheels; ahead < reach; ahead += stride)
        {
            bool isGround = level.World.Physics.RayCast(level.Lay(level.BikePlace + new Vector3(0f, 0f, ahead)), -Vector3.UnitY, depth, out _, Layers.WheelMask);
            if (!isGround) gap = MathF.Min(gap, ahead);
            else if (float.IsFinite(gap)) return (gap, ahead - gap);
        }

        return (gap, float.PositiveInfinity);
    }

    /// <summary>Drives slowly onto a platform that is here, waits for one that isn't, and stands still on it until it has arrived.</summary>
    private bool HeedPlatform(Transform deck, Transform end, BoxCollider board)
    {
        const float middle = 0.5f, braking = 20f, margin = 2f;
        BikeController bike = level.Bike;
        float half = board.Size.Z / 2f;
        float ahead = level.Straighten(deck.Position).Z - level.BikePlace.Z;
        bool isAboard = MathF.Abs(ahead) < half && MathF.Abs(bike.Position.Y - deck.Position.Y) < 1.5f;
        if (isAboard)
        {
            (float gap, float width) = FindGap();
            bool isOpenAhead = width > 1f && gap < ahead + half + 0.5f;
            if (Vector3.Distance(deck.Position, end.Position) < 0.1f && !isOpenAhead) return false;
            if (deck.Position != _deckPlace) _lastProgress = _time;
            _deckPlace = deck.Position;
            Hold(ahead > middle ? 6f : 0f);
            return true;
        }

        float edge = ahead - half, near = margin + bike.Velocity.LengthSquared() / (2f * braking);
        if (edge < 0f || edge > near || level.Straighten(end.Position).Z < level.BikePlace.Z) return false;
        bool isHere = MathF.Abs(deck.Position.Y - (bike.Position.Y - 0.8f)) < 0.5f;
        _rule!.WantedSpeed = isHere ? 14f : 0f;
        _rule.Act();
        if (!isHere && edge < 4f) Hold(0f);
        return true;
    }

    /// <summary>Keeps a low speed over the ground below, in km/h.</summary>
    private void Hold(float speed)
    {
        BikeController bike = level.Bike;
        Vector3 ground = bike.RearWheel.IsOnMovingPhysicsPlatform ? bike.RearWheel.MovingPhysicsPlatformSpeed : Vector3.Zero;
        float own = Vector3.Dot(bike.Forward, bike.Velocity - ground) * 3.6f;
        level.Hands.Lean = 0f;
        level.Hands.Move = own > speed + 4f ? -1f : own < speed - 2f ? 1f : 0f;
    }

    private void Watch()
    {
        BikeController bike = level.Bike;
        _time += Clock.StepTime;
        _frames.Add(level.Capture(_time));
        float z = _frames[^1].Position.Z;
        _speeds.Add((z, bike.Velocity.Length() * 3.6f));
        if (z > _farthest + 0.5f) (_farthest, _lastProgress) = (MathF.Max(z, _farthest), _time);

        if (bike.IsAnyWheelOnGround)
        {
            if (_isFlying && _time > _takeOffTime + LongLeap) _lastLeap = _takeOff;
            if (_isFlying) _landedAt = _time;
            _isFlying = false;
            return;
        }

        _airTime += Clock.StepTime;
        if (!_isFlying && _time > _landedAt + 0.3f) (_takeOff, _takeOffTime) = (z, _time);
        _isFlying = true;
    }
}
