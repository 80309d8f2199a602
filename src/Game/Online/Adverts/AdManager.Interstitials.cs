using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Adverts;

/// <content>Adverts that come by themselves between two runs, never too soon after the last.</content>
public static partial class AdManager
{
    private const string INTERSTITIAL_DEFAULT = "Default_ShouldBeEmpty";
    private const string GAMESTART_MAINLEVELS = "GameStart_MainLevels";
    private const string GAMESTART_FRIENDLYCHALLENGE = "GameStart_FriendlyChallenge";
    private const string GAMEEND_LEAGUE = "GameEnd_League";
    private const string GAMESTART_EVENT = "GameStart_Event";
    private const string GAMERESTART_MAINLEVELS = "GameRestart_MainLevels";
    private const string GAMERESTART_CHALLENGE = "GameRestart_Challenge";
    private const string GAMEEND_TOURNAMENT = "GameEnd_Tournament";

    /// <summary>So many at most until the game is closed.</summary>
    private const int numberOfInterstitialsPerSession = 10;

    /// <summary>Seconds between two of them at least.</summary>
    private const int interstitialFrequency = 150;

    /// <summary>Seconds that each advert that the player has chosen to watch puts the next of these off.</summary>
    private const int extraTimeAfterRewarded = 90;

    private static int numberOfInterstitialsShown;
    private static int numberOfRewardedAdsShown;

    /// <summary>By the game's clock, and later than that after adverts that were chosen.</summary>
    private static double lastTimeInterstitialWasShown;

    /// <summary>One between two runs is on its way or showing.</summary>
    public static bool IsTryingToShowInterstitialAd { get; private set; }

    /// <summary>Shows one between two runs, if it isn't too soon after the last.</summary>
    /// <param name="gameType">The kind of the run that begins or has ended.</param>
    /// <param name="isRestart">The same level begins again.</param>
    public static void TryToShowInterstitial(GameType gameType, bool isRestart)
    {
        if (!IsInitialized) Init();
        else if (ShouldShowInterstitialAd() && !IsRunInProgress()) ShowInterstitial(isRestart ? GetPlacementNameRestart(gameType) : GetPlacementName(gameType));
    }

    /// <summary>Shows one if there is any, however soon and whatever goes on; for developers.</summary>
    public static void ForceShowInterstitial()
    {
        if (!IsInitialized) Init();
        else ShowInterstitial(INTERSTITIAL_DEFAULT);
    }

    /// <summary>The last one is long enough ago, and there weren't too many.</summary>
    public static bool ShouldShowInterstitialAd()
    {
        if (!IsInitialized || numberOfInterstitialsShown >= numberOfInterstitialsPerSession) return false;
        return (numberOfInterstitialsShown == 0 && numberOfRewardedAdsShown == 0) || Now - lastTimeInterstitialWasShown > interstitialFrequency;
    }

    /// <summary>Somebody rides, or is about to.</summary>
    public static bool IsRunInProgress() =>
        LevelController.Instance is { } run && (run.GameState is GameState.NotStarted or GameState.Running || run.GameTime > 0f);

    private static double Now => GameWorld.Current.Clock.Time;

    private static void ShowInterstitial(string placement)
    {
        if (!interstitialAd!.IsReady)
        {
            LoadInterstitial();
            return;
        }

        IsTryingToShowInterstitialAd = true;
        lastTimeInterstitialWasShown = Now;
        numberOfInterstitialsShown++;
        interstitialAd.Show(placement);
    }

    private static string GetPlacementName(GameType gameType) => gameType switch
    {
        GameType.SinglePlayer => GAMESTART_MAINLEVELS,
        GameType.Tournament => GAMEEND_TOURNAMENT,
        GameType.FriendlyChallenge => GAMESTART_FRIENDLYCHALLENGE,
        GameType.Event => GAMESTART_EVENT,
        GameType.League => GAMEEND_LEAGUE,
        _ => INTERSTITIAL_DEFAULT,
    };

    private static string GetPlacementNameRestart(GameType gameType) => gameType switch
    {
        GameType.SinglePlayer => GAMERESTART_MAINLEVELS,
        GameType.Challenges => GAMERESTART_CHALLENGE,
        _ => INTERSTITIAL_DEFAULT,
    };

    private static void InterstitialFinished()
    {
        LoadInterstitial();
        IsTryingToShowInterstitialAd = false;
        Helpers.RestoreTargetFrameRate();
    }

    /// <summary>Whoever has just watched one need not see another soon.</summary>
    private static void AdjustNextInterstitial()
    {
        lastTimeInterstitialWasShown = Math.Max(lastTimeInterstitialWasShown + extraTimeAfterRewarded, Now - (interstitialFrequency - extraTimeAfterRewarded));
    }
}
