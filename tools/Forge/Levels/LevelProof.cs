using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Forge.Rides;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels;

/// <summary>
/// Finds out whether players can finish a level, with each kind of bike, from each checkpoint and from wherever they may come to a halt, and win its
/// challenges.
/// </summary>
public sealed class LevelProof
{
    /// <summary>Metres between two places that are tried from rest.</summary>
    private const float Stride = 8f;

    /// <summary>Metres that show that a rider can go on.</summary>
    private const float EnoughWay = 9f;

    /// <summary>
    /// Seconds by which the same ride may differ. Most don't at all; but slow motion begins between two other steps, and a bike that leaves a kicker may
    /// see the edge a hundredth of a millimetre elsewhere.
    /// </summary>
    private const float SameTime = 0.25f;

    private const float SpawnHeight = 0.8f;
    private const int SettlingSteps = 40;

    private readonly AssetStore _assets;
    private readonly string _level;
    private readonly List<string> _mistakes = [];
    private PaceNotes _notes = RiderKind.Good.CreateNotes();

    public LevelProof(AssetStore assets, string level)
    {
        _assets = assets;
        _level = level;
        Stock = Ride(RiderKind.Good);
        Upgraded = Ride(RiderKind.Upgraded);
        if (!Stock.IsFinished) return;
        TryHabit(Habit.NoseUp);
        TryChallenges();

        using RiddenLevel ridden = Open(BikeStatValues.Stock);
        var first = new LevelSnapshot(ridden);
        TryCheckpoints(ridden);
        TryPlaces(ridden);
        TryOnceMore(ridden, first);
    }

    /// <summary>What the level says of itself.</summary>
    public LevelMetaData Data { get; private set; } = new();

    public LevelRide Stock { get; }

    public LevelRide Upgraded { get; }

    /// <summary>Each names a place in metres from the start.</summary>
    public IReadOnlyList<string> Mistakes => _mistakes;

    private RiddenLevel Open(BikeStatValues bike)
    {
        var level = new RiddenLevel(_assets, _level, bike);
        Data = level.Run.MetaData!;
        return level;
    }

    private LevelRide Ride(RiderKind rider)
    {
        PaceNotes notes = rider.CreateNotes();
        LevelRide ride = rider.Ride(Open, notes);
        if (rider == RiderKind.Good) _notes = notes;
        if (!ride.IsFinished) _mistakes.Add($"the {rider.Name} can't finish: {ride}, whatever the speed");
        return ride;
    }

    /// <summary>Easy levels may be won by holding on to one thing, all others ask for more.</summary>
    private void TryHabit(Habit habit)
    {
        LevelRide ride = RiderKind.Ride(Open, habit);
        bool isRewarded = ride.IsFinished && ride.Time <= Data.TargetTimeFor3Stars;
        if (isRewarded && Data.Difficulty != Difficulty.Easy) _mistakes.Add($"{habit.Name} earns three stars: {ride}");
    }

    private void TryChallenges()
    {
        var challenges = new ChallengeProof(_assets, _level);
        for (int i = 0; i < challenges.Count; i++)
        {
            foreach (RiderKind rider in (ReadOnlySpan<RiderKind>)[RiderKind.Good, RiderKind.Upgraded])
            {
                LevelRide ride = challenges.Ride(i, rider);
                if (!ride.IsFinished) _mistakes.Add($"the {rider.Name} can't win challenge {i + 1}, {challenges.Describe(i)}: {ride}");
            }
        }
    }

    private void TryCheckpoints(RiddenLevel level)
    {
        List<CheckPoint> checkpoints = [.. level.World.Scenes.GetAll<CheckPoint>().OrderBy(each => level.Straighten(each.Transform.Position).Z)];
        for (int i = 0; i < checkpoints.Count; i++)
        {
            float place = level.Straighten(checkpoints[i].Transform.Position).Z;
            float next = i + 1 < checkpoints.Count ? level.Straighten(checkpoints[i + 1].Transform.Position).Z : level.GoalZ - 1f;
            level.ComeBackAt(checkpoints[i]);
            Settle(level);
            if (!level.Bike.IsAlive || MathF.Abs(level.BikePlace.Z - place) > 1.5f)
            {
                _mistakes.Add($"who comes back at the checkpoint at {place:F0} m {(level.Bike.IsAlive ? "rolls away" : "dies there")}");
                continue;
            }

            var rider = new LevelRider(level, RiderKind.Good.CreateNotes());
            LevelRide ride;
            while (!(ride = rider.Ride(next)).IsFinished && rider.Learn()) level.ComeBack();
            if (!ride.IsFinished) _mistakes.Add($"from rest at the checkpoint at {place:F0} m there is no way on: {ride}");
        }
    }

    /// <summary>Wherever the way led, and on the ground below it: riders go on, or die and come back.</summary>
    private void TryPlaces(RiddenLevel level)
    {
        float next = Stride;
        foreach (Frame frame in Stock.Frames)
        {
            if (frame.Position.Z < next || frame.Position.Z > level.GoalZ - EnoughWay) continue;
            next = frame.Position.Z + Stride;
            if (!level.World.Physics.RayCast(level.Lay(frame.Position), -Vector3.UnitY, 50f, out RayHit ground, Layers.WheelMask)) continue;
            level.PutBike(ground.Point + new Vector3(0f, SpawnHeight, 0f));
            Settle(level);
            if (!level.Bike.IsAlive) continue;
            LevelRide ride = new LevelRider(level, RiderKind.Good.CreateNotes()).Ride(frame.Position.Z + EnoughWay);
            if (!ride.IsFinished && level.Bike.IsAlive) _mistakes.Add($"who stops at {frame.Position.Z:F0} m is stuck there");
        }
    }

    /// <summary>Whatever has happened in it: who begins anew finds the level as it was, and so gets as far as in a level that was just loaded.</summary>
    private void TryOnceMore(RiddenLevel level, LevelSnapshot first)
    {
        level.BeginAnew();
        if (first.FindDifference(new LevelSnapshot(level)) is { } difference) _mistakes.Add($"who begins anew doesn't find {difference} as it was");
        LevelRide ride = new LevelRider(level, _notes).Ride();
        if (!ride.IsFinished || MathF.Abs(ride.Time - Stock.Time) > SameTime) _mistakes.Add($"who begins anew comes out differently: {ride} instead of {Stock}");
    }

    private static void Settle(RiddenLevel level)
    {
        (level.Hands.Move, level.Hands.Lean) = (0f, 0f);
        for (int i = 0; i < SettlingSteps; i++) level.Step();
    }
}
