namespace Korvalo.Game.Levels.Platforms;

/// <summary>What has happened to a <see cref="PlatformMotion"/> in a moment.</summary>
internal enum Arrival
{
    None,
    AtStart,
    AtEnd,

    /// <summary>It has leapt from the end to the start and goes on from there.</summary>
    Restarted,
}
