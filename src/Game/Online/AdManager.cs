using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Online;

/// <summary>Shows adverts.</summary>
public static partial class AdManager
{
    /// <summary>An advert is ready. Screens that offer one listen while they are shown.</summary>
    public static event Action? AdLoaded;

    /// <summary>One between two levels is on its way or showing.</summary>
    public static bool IsTryingToShowInterstitialAd { get; private set; }

    /// <summary>There is somebody who provides adverts.</summary>
    public static bool IsInitialized { get; private set; }

    /// <summary>Screens ask this before they offer one.</summary>
    public static bool IsAdAvailable(AdType type) => false;

    /// <summary>Shows one between two runs, if it isn't too soon after the last.</summary>
    public static void TryToShowInterstitial(GameType gameType, bool isRestart)
    {
    }

    /// <summary>Shows one that the player has asked for. There is none yet, so it closes without a reward, never within the call.</summary>
    public static void TryToShowRewarded(AdType type, Action? onComplete, Action? onClosed)
    {
        if (onClosed is not null) CoroutineRunner.WaitOneFrame(onClosed);
    }

    internal static void ReportLoaded() => Callbacks.Raise(AdLoaded);
}
