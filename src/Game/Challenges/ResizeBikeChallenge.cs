/*
 * Scales the bike to 1.5 or 0.65 times its size, as Scale says.
 */
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>A bike for giants, or for their children.</summary>
public sealed class ResizeBikeChallenge : BikeChallenge
{
    /// <summary>
    /// Big unless a level sets it, since Big is zero.
    /// </summary>
    public ScaleMode Scale;

    public override LevelChallengeType Type => LevelChallengeType.ResizeBike;

    private float BikeScale => Scale == ScaleMode.Small ? 0.65f : 1.5f;

    protected override void Change(BikeController bike)
    {
        bike.ScaleBike(BikeScale);
        // Only the big bike gets these adjustments, and only in a run outside test mode.
        if (Scale == ScaleMode.Big && Run is { DEBUG_TESTAUSTILA: false }) bike.Holder.GetInChildren<BikeResizeAdjustments>()?.ApplyAdjustments(Scale);
    }

    /// <summary>What becomes of the bike.</summary>
    public enum ScaleMode
    {
        Big = 0,
        Small = 1,
    }
}
