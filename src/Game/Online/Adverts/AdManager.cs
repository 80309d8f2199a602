using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Adverts;

/// <summary>
/// The game's one way to adverts. It keeps one of each kind loaded, decides when one may come between two runs, and rewards players once
/// who watch one.
/// </summary>
public static partial class AdManager
{
    /// <summary>So many levels a player has completed before adverts come between two runs.</summary>
    public const int INTERSTITIAL_LOAD_LEVEL = 3;

    public const int REWARDED_LOAD_LEVEL = 0;

    private static bool isInitializing;
    private static AdAgeTreatment? lastTreatment;
    private static Advert? interstitialAd;
    private static Advert? rewardedAd;

    static AdManager() => GameWorld.Entered += static () => Client = null;

    /// <summary>An advert that rewards is ready. Screens that offer one listen while they are shown.</summary>
    public static event Action? AdLoaded;

    /// <summary>Who brings adverts. A new one begins with the next <see cref="Init()"/>.</summary>
    public static IAdvertClient? Client
    {
        get;
        set
        {
            if (field is not null) Leave(field);
            field = value;
            Forget();
        }
    }

    /// <summary>There will be adverts.</summary>
    public static bool IsInitialized { get; private set; }

    /// <inheritdoc cref="IAdvertClient.IsQuiet"/>
    public static bool IsQuiet => Client is { IsQuiet: true };

    /// <summary>How often one that rewards was asked for; for developers.</summary>
    public static int Debug_RewardedLoaded { get; private set; }

    /// <summary>How often one between two runs was asked for; for developers.</summary>
    public static int Debug_InterstitialLoaded { get; private set; }

    /// <summary>A developer can see the game without adverts that reward.</summary>
    public static bool CHEAT_AdsAvailable { get; set; } = true;

    /// <summary>Begins as it was last told to, or as for a player of whom nothing is known.</summary>
    public static void Init() => Init(lastTreatment ?? AdAgeTreatment.Fallback());

    /// <summary>Begins, unless that is done or under way. After a failure each call tries again.</summary>
    public static void Init(AdAgeTreatment treatment)
    {
        lastTreatment = treatment;
        if (IsInitialized || isInitializing || Client is not { } client) return;
        isInitializing = true;
        client.Start(treatment.IsUnder13, isStarted => OnInitFinished(client, isStarted));
    }

    /// <summary>Sees that both kinds are loaded, first the one that players wait for.</summary>
    public static void LoadBothAds()
    {
        if (!IsInitialized) return;
        if (rewardedAd!.IsReady) LoadInterstitial();
        else LoadRewarded(OnLoadStarted, LoadInterstitial);
    }

    public static void LoadInterstitial()
    {
        if (!IsInitialized || CompletedLevels < INTERSTITIAL_LOAD_LEVEL || interstitialAd!.IsReady) return;
        Debug_InterstitialLoaded++;
        interstitialAd.Load();
    }

    /// <param name="onAdLoadStarted">Called before it is asked for.</param>
    /// <param name="onLoadCanceled">Called if there can't be any. Neither is called if there is one.</param>
    public static void LoadRewarded(Action? onAdLoadStarted, Action? onLoadCanceled)
    {
        if (!IsInitialized || CompletedLevels < REWARDED_LOAD_LEVEL)
        {
            onLoadCanceled?.Invoke();
        }
        else if (!rewardedAd!.IsReady)
        {
            onAdLoadStarted?.Invoke();
            Debug_RewardedLoaded++;
            rewardedAd.Load();
        }
    }

    /// <summary>Shows what is loaded, and books nothing; for developers.</summary>
    public static void CHEAT_ForceInterstitial() => interstitialAd?.Show("");

    /// <inheritdoc cref="CHEAT_ForceInterstitial"/>
    public static void CHEAT_ForceRewarded() => rewardedAd?.Show("");

    private static int CompletedLevels => LevelDataManager.Instance?.GetAmountOfLevelsCompleted() ?? 0;

    private static void OnInitFinished(IAdvertClient client, bool isStarted)
    {
        if (client != Client || !isInitializing) return;
        isInitializing = false;
        if (!isStarted) return;
        interstitialAd = client.Interstitial;
        rewardedAd = client.Rewarded;
        interstitialAd.Closed += InterstitialFinished;
        interstitialAd.DisplayFailed += InterstitialFinished;
        interstitialAd.Paid += FirebaseAnalytics.SetAdImpression;
        rewardedAd.Loaded += ReportLoaded;
        rewardedAd.Paid += FirebaseAnalytics.SetAdImpression;
        IsInitialized = true;
        LoadBothAds();
    }

    private static void Leave(IAdvertClient client)
    {
        EndShowing();
        if (!IsInitialized) return;
        StopWaitingForRewarded();
        client.Interstitial.Closed -= InterstitialFinished;
        client.Interstitial.DisplayFailed -= InterstitialFinished;
        client.Interstitial.Paid -= FirebaseAnalytics.SetAdImpression;
        client.Rewarded.Loaded -= ReportLoaded;
        client.Rewarded.Paid -= FirebaseAnalytics.SetAdImpression;
    }

    private static void Forget()
    {
        (IsInitialized, isInitializing, IsTryingToShowInterstitialAd, CHEAT_AdsAvailable) = (false, false, false, true);
        (lastTreatment, interstitialAd, rewardedAd) = (null, null, null);
        (numberOfInterstitialsShown, numberOfRewardedAdsShown, lastTimeInterstitialWasShown) = (0, 0, 0d);
        (Debug_RewardedLoaded, Debug_InterstitialLoaded) = (0, 0);
    }

    /// <summary>The other kind follows when this one is done with, however that went.</summary>
    private static void OnLoadStarted()
    {
        StopWaitingForRewarded();
        rewardedAd!.Loaded += OnRewardedDone;
        rewardedAd.LoadFailed += OnRewardedDone;
    }

    private static void OnRewardedDone()
    {
        StopWaitingForRewarded();
        LoadInterstitial();
    }

    private static void StopWaitingForRewarded()
    {
        rewardedAd!.Loaded -= OnRewardedDone;
        rewardedAd.LoadFailed -= OnRewardedDone;
    }

    private static void ReportLoaded() => Callbacks.Raise(AdLoaded);

    /// <summary>What an advert is watched for. Its names name the places of adverts.</summary>
    public enum AdType
    {
        skip_level = 1,
        testdrive = 2,
        item_reward = 3,
        tournament_ticket = 4,
        bike_upgrade_reward = 5,
        level_end_reward = 6,
        event_continue = 7,
        league_keep_rank = 8,
        league_double_reward = 9,
        event_double_reward = 10,
        bike_part_upgrade_initial = 11,
        end_level_double_reward = 12,
        bike_part_upgrade_no_resources = 13,
        challenge_double_reward = 14,
    }
}
