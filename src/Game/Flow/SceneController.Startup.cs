/*
 * Brings the game from its first frame to the menu or into a first level, as a chain of
 * coroutines. StartGame waits for LoadBaseScenes, which loads the data, game and menu scenes in
 * that order, moves LoadinStatus01 along as it goes, and then hands over to EnterGame. EnterGame
 * picks the way in from the saved first-start flag, the stars and a possible deep link. Sign-in,
 * online services and the analytics check are set going from here, but the way to the menu doesn't
 * wait for their results.
 */
using System.Collections;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Online.League;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Flow;

/// <content>From the first frame to the menu, or for new players straight into their first level.</content>
public sealed partial class SceneController
{
    /// <summary>Seconds of real time that the services may take to come up.</summary>
    private const double ServicesPatience = 60d;

    /// <summary>The bar already shows the start of the game, and doesn't begin anew for the level.</summary>
    private bool _isInitialFirstLevelForNewPlayer;

    /// <summary>
    /// Set once all three scenes are in and before EnterGame, so that a later failure there isn't
    /// reported as damaged files.
    /// </summary>
    private bool _hasBaseScenes;

    /// <summary>Without one of its own scenes there is no game: the player is told, and not left behind a bar that never ends.</summary>
    private IEnumerator StartGame()
    {
        yield return StartRoutine(LoadBaseScenes());
        if (_hasBaseScenes) yield break;
        LoadingScreenUI.Instance?.ShowFailure(
            "The game can't start because its files are damaged; installing it anew mends that and keeps your progress.");
    }

    private IEnumerator LoadBaseScenes()
    {
        yield return null;
        D.Log(FirstPictureNote);
        yield return Follow(World.Scenes.LoadAlone(BaseScenes.Data), from: 0f);
        while (!AsyncStartupLoader.IsReady) yield return null;

        LoadinStatus01 = 0.5f;
        yield return Follow(World.Scenes.Load(BaseScenes.Game), from: 0.5f);
        LoadinStatus01 = 0.75f;
        yield return null;

        CameraController.Instance?.SetGameCameraEnabled(false);
        yield return LoadMenu();
        yield return null;

        _hasBaseScenes = true;
        CoroutineRunner.Run(SendHackerCheckWhenFirebaseReady());
        yield return EnterGame();
    }

    /// <summary>
    /// Fills a quarter of the bar: with from at 0.5 and the scene 0.4 loaded, it shows 0.6. The
    /// caller sets the next mark itself, which is why the bar jumps from about 0.25 to 0.5 after
    /// the first scene.
    /// </summary>
    private IEnumerator Follow(SceneLoading loading, float from)
    {
        while (!loading.IsDone)
        {
            LoadinStatus01 = from + 0.25f * loading.Progress;
            yield return null;
        }

        ThrowIfFailed(loading);
    }

    /// <summary>The menu wakes once the player has answered what the loading screen asks.</summary>
    private IEnumerator LoadMenu()
    {
        SceneLoading menu = World.Scenes.Load(BaseScenes.Menu);
        menu.MayActivate = false;
        while (!menu.IsDone)
        {
            // The scene is held back at 0.9, so dividing by that fills the bar while it waits:
            // 0.75 + 0.25 = 1. Once activated, progress 1 gives about 1.03, a little beyond the
            // end.
            LoadinStatus01 = 0.75f + 0.25f * menu.Progress / 0.9f;
            // Asked anew each frame, so closing the dialog releases the menu. With no loading
            // screen the pattern holds as well, and nothing blocks activation.
            menu.MayActivate = menu.Progress >= 0.9f && LoadingScreenUI.Instance is not { IsGdprDialogOpen: true };
            yield return null;
        }

        ThrowIfFailed(menu);
    }

    /// <summary>
    /// The exception ends LoadBaseScenes before _hasBaseScenes is set, and that is what makes
    /// StartGame show the failure.
    /// </summary>
    private static void ThrowIfFailed(SceneLoading loading)
    {
        if (loading.Failure is not null) throw new InvalidDataException($"The game can't do without its scene \"{loading.Scene}\".");
    }

    private IEnumerator EnterGame()
    {
        // A missing LevelDataManager counts as having no stars, so the first-start flag decides
        // alone then.
        WasInitialFirstLaunch = PlayerPrefsHelper.IsFirstStart && LevelDataManager.Instance is not { HasAnyStars: true };
        _isInitialFirstLevelForNewPlayer = WasInitialFirstLaunch;
        // A deep link sends even a new player through the menu branch below. WasInitialFirstLaunch
        // stays true all the same; only the first-level flag is dropped.
        if (DeepLinkHandler.DoesDeepLinkAffectFirstGameLaunch(sendEvent: false))
        {
            if (WasInitialFirstLaunch) PlayfabLoginManager.CheckIfAccountExist(isEmailLogin: false);
            PlayerPrefsHelper.IsFirstStart = false;
            _isInitialFirstLevelForNewPlayer = false;
        }

        int firstLevel = LevelDataManager.FirstLevelID;
        // A negative id means that there is no first level to enter, and the menu opens instead.
        if (_isInitialFirstLevelForNewPlayer && firstLevel >= 0)
        {
            EnterFirstLevel(firstLevel);
            yield break;
        }

        _isInitialFirstLevelForNewPlayer = false;
        SoundController.Instance?.PlayMenuMusic();
        yield return null;

        // Runs now if the database is already up, otherwise when it reports so; the menu opens
        // either way.
        if (FirebaseDb.isInitialized) StartOnlineServices();
        else FirebaseDb.OnInitialized += StartOnlineServices;
        yield return null;

        ShowLoadingScreen(false);
        CoroutineRunner.WaitFrames(AdConsentHandler.AskConsentIfShould, 5);
        SignIn();
        CoroutineRunner.WaitOneFrame(static () => D.Log(MenuReadyNote));
    }

    private void EnterFirstLevel(int id)
    {
        LocalDataManager.Instance?.UsePlayfabData = true;
        PlayerPrefsHelper.IsFirstStart = false;
        LoadLevel(id);
        MainMenuUI.Instance?.SetMainMenuState(MainMenuState.Null);
        PlayfabLoginManager.CheckIfAccountExist(isEmailLogin: false);
        InGameUIController.Instance?.OnStartLevel();
        SignIn();
    }

    private static void StartOnlineServices()
    {
        if (!PlayfabLoginManager.IsLoggingIn) PlayfabLoginManager.Login(forceLogin: false);
        TournamentManager.Instance?.Initialize();
        LeagueManager.Instance?.Initialize();
        FriendListManager.AddProfile();
        FriendListManager.InitializeFriendList(forceInitialize: false);
    }

    /// <summary>
    /// The rest happens only after a successful sign-in. Achievements are checked against the data
    /// at hand before the pull of the save is asked for.
    /// </summary>
    private static void SignIn() => GamesService.Authenticate(static status =>
    {
        if (status != SignInStatus.Success) return;
        AchievementReview.CheckForAchievementCompletionFromData();
        GameStatsManager.OnAuthenticated();
        SaveSync.Instance?.Pull();
    });

    /// <summary>What was achieved elsewhere is no news.</summary>
    private static void TakeOverAchievements() => GamesService.Authenticate(static _ => AchievementReview.CheckForAchievementCompletionFromData());

    private static IEnumerator SendHackerCheckWhenFirebaseReady()
    {
        Clock clock = GameWorld.Current.Clock;
        // Real time, so a paused or slowed game clock doesn't stretch the wait: begun at 12
        // seconds, it ends at 72 at the latest. The code below then runs whether or not Firebase
        // has come up.
        double deadline = clock.RealTime + ServicesPatience;
        while (!FirebaseCommon.IsInitialized && clock.RealTime < deadline) yield return null;

        if (LocalDataManager.Instance is { } save) FirebaseAnalytics.SetHackerCheck(save.Gems);
        else Engine.Diagnostics.Log.Error("SceneController: LocalDataManager is null, hacker check skipped");
    }
}
