using Korvalo.Forge.Rides;

namespace Korvalo.Game.Tests.Bikes;

public sealed class RideTests
{
    /// <summary>"forge ride" prints what was measured; this only says which trials are no longer as wanted.</summary>
    [Fact]
    public void TheBikePassesAllItsTrials()
    {
        TrialResult[] results = TrialTable.RideAll(BikeTweaks.None);
        Assert.NotEmpty(results);
        Assert.Empty(results.Where(result => !result.Outcome.IsOk).Select(result => $"{result.Name}: {result.Outcome.Measured}, wanted: {result.Trial.Wanted}"));
    }
}
