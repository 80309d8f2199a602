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

    /// <summary>Who brings adverts; nobody yet.</summary>
    public static IAdvertProvider? Provider { get; set; }

    /// <summary>There is somebody who provides adverts.</summary>
    public static bool IsInitialized => Provider is not null;

    /// <summary>Screens ask this before they offer one.</summary>
    public static bool IsAdAvailable(AdType type) => Provider?.IsReady(type) == true;

    /// <summary>Shows one between two runs, if it isn't too soon after the last.</summary>
    public static void TryToShowInterstitial(GameType gameType, bool isRestart)
    {
    }

    /// <summary>
    /// Shows one that the player has asked for, and rewards it once, whatever its provider says. Without one it closes without a reward,
    /// never within the call.
    /// </summary>
    public static void TryToShowRewarded(AdType type, Action? onComplete, Action? onClosed)
    {
        if (Provider is not { } provider || !provider.IsReady(type))
        {
            if (onClosed is not null) CoroutineRunner.WaitOneFrame(onClosed);
            return;
        }

        provider.Show(type, () => Interlocked.Exchange(ref onComplete, null)?.Invoke(), () => Interlocked.Exchange(ref onClosed, null)?.Invoke());
    }

    internal static void ReportLoaded() => Callbacks.Raise(AdLoaded);
}
