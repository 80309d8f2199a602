namespace Korvalo.Forge.Rides;

/// <summary>What came of a ride over a level.</summary>
public sealed record LevelRide
{
    public bool IsFinished { get; init; }

    /// <summary>Seconds on the level's own clock.</summary>
    public float Time { get; init; }

    /// <summary>The rides that failed before this one.</summary>
    public IReadOnlyList<LevelRide> Lessons { get; init; } = [];

    /// <summary>Seconds without a wheel on the ground.</summary>
    public float AirTime { get; init; }

    /// <summary>Where it ended: the goal, or the place of the trouble.</summary>
    public float EndZ { get; init; }

    /// <summary>What went wrong there; nothing where the rider finished.</summary>
    public string Trouble { get; init; } = "";

    public IReadOnlyList<Frame> Frames { get; init; } = [];

    public override string ToString() => IsFinished ? $"{Time:F1} s" : $"{Trouble} at {EndZ:F0} m";
}
