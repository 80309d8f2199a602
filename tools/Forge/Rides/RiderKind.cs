using Korvalo.Game.Bikes;

namespace Korvalo.Forge.Rides;

/// <summary>Who rides a level, on what, and how fast he goes where nothing has taught him better.</summary>
public sealed record RiderKind(string Name, BikeStatValues Bike, float Pace, float[] Choices, float StepSpeed)
{
    private static readonly float[] Fast = [80f, 65f, 52f, 42f, 34f, 26f, 18f];

    /// <summary>Gas all the way, but for the places where that fails.</summary>
    public static readonly RiderKind Good = new("good rider", BikeStatValues.Stock, 200f, Fast, StepSpeed: 60f);

    public static readonly RiderKind Upgraded = new("upgraded bike", BikeStatValues.FullyUpgraded, 200f, Fast, StepSpeed: 60f);

    public static readonly RiderKind Beginner = new("beginner", BikeStatValues.Stock, 42f, [55f, 70f, 35f, 90f, 25f, 16f, 200f], StepSpeed: 16f);

    /// <summary>Rides until a ride succeeds, or nothing is left to try. Each begins in a fresh level.</summary>
    /// <param name="open">Loads the level.</param>
    /// <param name="notes">What he knows before, and knows better afterwards.</param>
    /// <param name="onFinished">Called at the goal, while the level is still there.</param>
    public LevelRide Ride(Func<BikeStatValues, RiddenLevel> open, PaceNotes? notes = null, Action<RiddenLevel>? onFinished = null)
    {
        notes ??= CreateNotes();
        var lessons = new List<LevelRide>();
        while (true)
        {
            using RiddenLevel level = open(Bike);
            var rider = new LevelRider(level, notes);
            LevelRide ride = rider.Ride() with { Lessons = lessons };
            if (ride.IsFinished)
            {
                onFinished?.Invoke(level);
                return ride;
            }

            lessons.Add(ride with { Frames = [], Lessons = [] });
            if (!rider.Learn()) return ride;
        }
    }

    public PaceNotes CreateNotes() => new(Pace, Choices) { StepSpeed = StepSpeed };

    /// <summary>What comes of a habit, up to its first crash.</summary>
    public static LevelRide Ride(Func<BikeStatValues, RiddenLevel> open, Habit habit)
    {
        using RiddenLevel level = open(BikeStatValues.Stock);
        return new LevelRider(level, new PaceNotes(0f)) { Habit = habit }.Ride();
    }
}
