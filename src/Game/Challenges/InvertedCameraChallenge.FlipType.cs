namespace Korvalo.Game.Challenges;

public sealed partial class InvertedCameraChallenge
{
    /// <summary>How the picture is mirrored.</summary>
    public enum FlipType
    {
        /// <summary>It stands on its head.</summary>
        Horizontal,

        /// <summary>Left is right.</summary>
        Vertical,

        Both,
    }
}
