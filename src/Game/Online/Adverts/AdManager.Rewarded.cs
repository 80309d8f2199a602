using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Adverts;

/// <content>Adverts that players choose to watch for a reward.</content>
public static partial class AdManager
{
    /// <summary>Whoever has watched so many seconds is rewarded when it closes, even if its provider forgets to say so.</summary>
    private const double EnoughSeconds = 20d;

    /// <summary>The last one. A reward that comes after its end is still given, until the next begins.</summary>
    private static Showing? showing;

    /// <summary>Screens ask this before they offer one.</summary>
    public static bool IsAdAvailable(AdType type) => CHEAT_AdsAvailable && IsInitialized && rewardedAd!.IsReady && !IsAdCapped(type);

    /// <summary>It was watched for this purpose as often as may be for now.</summary>
    public static bool IsAdCapped(AdType type) => !IsInitialized || rewardedAd!.IsCapped(type.ToString());

    /// <summary>Shows one that the player has asked for. Without one nothing happens: screens ask before, and tell the player themselves.</summary>
    /// <param name="onComplete">Called once, when the reward is earned.</param>
    /// <param name="onClosed">Called once, when it is over.</param>
    public static void TryToShowRewarded(AdType type, Action? onComplete, Action? onClosed)
    {
        if (!IsInitialized)
        {
            Init();
        }
        else if (!rewardedAd!.IsReady)
        {
            LoadRewarded(null, null);
        }
        else if (!IsAdCapped(type))
        {
            EndShowing();
            showing = new Showing(onComplete, onClosed);
            numberOfRewardedAdsShown++;
            AdjustNextInterstitial();
            rewardedAd.Show(type.ToString());
        }
    }

    private static void EndShowing()
    {
        showing?.Leave();
        showing = null;
    }

    /// <summary>One advert from its first picture on.</summary>
    private sealed class Showing
    {
        private readonly Advert _advert = rewardedAd!;
        private readonly Action? _onComplete;
        private readonly Action? _onClosed;
        private readonly double _timeStarted = GameWorld.Current.Clock.RealTime;
        private bool _rewardGranted;

        public Showing(Action? onComplete, Action? onClosed)
        {
            _onComplete = onComplete;
            _onClosed = onClosed;
            _advert.Rewarded += OnAdRewarded;
            _advert.Closed += AdClosed;
            _advert.DisplayFailed += AdClosed;
        }

        public void Leave()
        {
            _advert.Rewarded -= OnAdRewarded;
            LeaveEnd();
        }

        private void OnAdRewarded()
        {
            _advert.Rewarded -= OnAdRewarded;
            Grant();
        }

        private void AdClosed()
        {
            LoadRewarded(null, null);
            LeaveEnd();
            Callbacks.Raise(_onClosed);
            if (GameWorld.Current.Clock.RealTime - _timeStarted > EnoughSeconds) Grant();
            Helpers.RestoreTargetFrameRate();
        }

        private void Grant()
        {
            if (_rewardGranted) return;
            _rewardGranted = true;
            _onComplete?.Invoke();
        }

        private void LeaveEnd()
        {
            _advert.Closed -= AdClosed;
            _advert.DisplayFailed -= AdClosed;
        }
    }
}
