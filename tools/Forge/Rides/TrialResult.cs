/*
 * Keeps a ride's outcome beside its trial and the full name RideAll matched.
 */
namespace Korvalo.Forge.Rides;

public sealed record TrialResult(string Name, Trial Trial, Outcome Outcome);
