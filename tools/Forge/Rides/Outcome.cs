namespace Korvalo.Forge.Rides;

/// <summary>What was measured in a trial.</summary>
public readonly record struct Outcome(bool IsOk, string Measured);
