namespace Korvalo.Game.Challenges;

public sealed partial class ResizeBikeChallenge
{
    /// <summary>What becomes of the bike.</summary>
    public enum ScaleMode
    {
        Big = 0,
        Small = 1,
    }
}
