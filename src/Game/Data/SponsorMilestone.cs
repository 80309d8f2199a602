namespace Korvalo.Game.Data;

/// <summary>What the player gets from so many sponsors on.</summary>
public sealed class SponsorMilestone
{
    public int SponsorsRequired;
    public SponsorBuff Buff;

    /// <summary>In percentage points, on top of the earlier ones.</summary>
    public int Value;
}
