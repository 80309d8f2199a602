namespace Korvalo.Game.Online;

/// <summary>Shows adverts.</summary>
public static partial class AdManager
{
    /// <summary>One between two levels is on its way or showing.</summary>
    public static bool IsTryingToShowInterstitialAd { get; private set; }
}
