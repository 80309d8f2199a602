/*
 * Brings a level in behind the loading screen and reports when it can be played. LoadLevel turns a
 * level's number into a scene name and a pack address, and LoadScene closes the gate
 * _isLoadingLevel, has the old scene unloaded and then starts LoadOrReturn. That runs
 * LoadSceneRoutine, whose steps depend on their order: pack check, scene, path and meshes,
 * creatables, ghost, music, first drawing. Each way out has to open the gate again, either at the
 * end of LoadSceneRoutine or through Abandon, or no other level could be loaded.
 */
using System.Collections;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Shell.Sound;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Flow;

/// <content>
/// A level's way in: the old one goes, the new one wakes, its parts build themselves, and then the bike may come.
/// </content>
public sealed partial class SceneController
{
    /// <summary>Seconds of game time that an advert may hold a level back.</summary>
    private const float AdvertPatience = 5f;

    /// <summary>Seconds of game time that the parts of a level may take to build themselves.</summary>
    private const float CreationPatience = 3f;

    /// <summary>Seconds of real time that the music may take to be ready.</summary>
    private const float MusicPatience = 3f;

    private Scene? _level;
    private string? _currentlyLoadedSceneName;
    private string? _currentAddressablePath;
    private string? _currentPackKey;
    /// <summary>
    /// True from LoadScene until the level is ready or abandoned. Meanwhile LoadLevel and LoadScene
    /// turn down further requests.
    /// </summary>
    private bool _isLoadingLevel;

    /// <summary>A level is there or on its way in.</summary>
    public bool IsLevelLoaded => !string.IsNullOrEmpty(_currentlyLoadedSceneName);

    /// <inheritdoc/>
    public bool IsHidden => LoadingScreenUI.Instance is { IsOn: true };

    /// <summary>The id of the level that was asked for last, as in the first round; -1 before the first one.</summary>
    public int CurrentIndex { get; private set; } = -1;

    /// <inheritdoc/>
    public bool LoadLevel(int levelIndex, Action? onLevelChecked = null)
    {
        // Asked before anything changes, because the load that is under way still needs
        // CurrentIndex for its messages and analytics.
        if (IsBusy()) return false;
        PictureQuality.SetShadowDistanceQualitySettings(isMenu: false);
        CurrentIndex = GetSceneIndex(levelIndex);
        string packKey = AssetDeliveryHandler.GetPackKey(LevelPackManager.LevelPack.Brasshaven);
        // The pack address is only a first try. Where FindScene knows no scene for it, the level
        // is loaded by its plain number instead.
        LoadScene(CurrentIndex.ToString(), LevelAddress.Make(packKey, CurrentIndex), packKey, onLevelChecked);
        // The controller gets the number with its second-round offset, while CurrentIndex has lost
        // it: offset + 4 plays scene 4 but keeps its own level id.
        LevelController.Instance?.SetLevelID(levelIndex);
        return true;
    }

    /// <inheritdoc/>
    public void LoadScene(string? sceneName, string? addressablePath = null, string? packKey = null, Action? onLevelChecked = null)
    {
        if (IsBusy()) return;
        _isLoadingLevel = true;
        IsReady = false;
        AreCreatablesCreated = false;
        MeshBuildQueue.BeginCollecting();
        ShowLoadingScreen(true);
        SoundController.Instance?.PrepareGameMusic();
        if (IsLevelLoaded) LevelController.Instance?.ResetData();

        // Has to be worked out here, since BeginLoading overwrites the name it compares with.
        // Starting the same scene again asks for no sweep.
        bool isOther = string.IsNullOrEmpty(sceneName) || sceneName != _currentlyLoadedSceneName;
        CoroutineRunner.Run(UnloadScene(BeginLoading, sweep: isOther));

        // Handed to UnloadScene as its callback. Until it runs, the fields still describe the old
        // level.
        void BeginLoading()
        {
            _currentlyLoadedSceneName = sceneName;
            _currentAddressablePath = addressablePath;
            _currentPackKey = packKey;
            StartRoutine(LoadOrReturn(onLevelChecked));
            LocalDataManager.RaiseResetContainers();
        }
    }

    /// <summary>The second round is played in the scenes of the first.</summary>
    private static int GetSceneIndex(int levelIndex) =>
        levelIndex >= LevelDataManager.SecondRoundLevelIndexOffset ? levelIndex - LevelDataManager.SecondRoundLevelIndexOffset : levelIndex;

    private static void ShowLoadingScreen(bool isShown)
    {
        if (LoadingScreenUI.Instance is { } screen) screen.Object.IsActiveItself = isShown;
    }

    private bool IsBusy()
    {
        if (_isLoadingLevel) D.LogWarning("A level is being loaded already, so this one is not.");
        return _isLoadingLevel;
    }

    /// <summary>Whatever is wrong with a level, the player doesn't stay behind the loading screen.</summary>
    private IEnumerator LoadOrReturn(Action? onLevelChecked)
    {
        yield return StartRoutine(LoadSceneRoutine(onLevelChecked));
        // Repeated here because a failure between holding and releasing physics in
        // LoadSceneRoutine would leave it held.
        World.Physics.IsHeld = false;
        // LoadSceneRoutine sets IsReady when it succeeds, and Abandon sets it when a download is
        // offered. If it is still false, the routine broke off with an exception, and the rest of
        // this method clears up.
        if (IsReady) yield break;

        LevelController.Instance?.Mode?.OnLevelMissing();
        LevelDataManager? levels = LevelDataManager.Instance;
        string name = levels?.DoesLevelExist(CurrentIndex) == true ? $"\"{levels.GetLevelName(CurrentIndex)}\"" : "This level";
        PlayerNotices.Add($"{name} can't be played because its file is missing or damaged; your progress is safe.");

        // What wanted to be built withdraws as it goes.
        UnloadCurrentLevel();
        // Leaves a frame between unloading and Abandon, which stops the collecting of meshes.
        yield return null;
        Abandon();
        InGameUIController.Instance?.GoToMenu(goToLevels: true);
    }

    private IEnumerator LoadSceneRoutine(Action? onLevelChecked)
    {
        // Null for a level that is in no pack; it then skips the check for installation. An
        // address ending in "K/12.json" gives the scene "K/12", if there is one.
        string? packScene = LevelAddress.FindScene(_currentAddressablePath, World.Scenes);
        if (packScene is not null)
        {
            // Null means that no answer has come yet, so the loop can tell waiting from a "no".
            bool? isInstalled = null;
            AssetDeliveryHandler.CheckIsAssetUpToDate(_currentPackKey!, answer => isInstalled = answer);
            while (isInstalled is null) yield return null;

            // A "no" from the service stops the level only if the preferences don't know the pack
            // either; otherwise loading is tried.
            if (isInstalled == false && !PlayerPrefsHelper.IsLevelPackDownloaded(_currentPackKey!))
            {
                OfferDownload(_currentPackKey!);
                // Abandon sets IsReady, so LoadOrReturn ends quietly and doesn't report a missing
                // file on top of the offer. onLevelChecked isn't called in this case.
                Abandon();
                yield break;
            }
        }

        onLevelChecked?.Invoke();

        // Loose things would fall before there is any ground below them.
        World.Physics.IsHeld = true;
        yield return LoadScene(packScene ?? _currentlyLoadedSceneName!, isPack: packScene is not null);
        yield return Build();
        World.Physics.IsHeld = false;
        yield return WaitForCreatables();

        // Ghost data is also loaded when there is no LevelController, as the pattern rules out
        // only a versus level.
        if (LevelController.Instance is not { IsVersusLevel: true })
        {
            TrackDataManager.Instance?.LoadGhostData();
            yield return null;
        }

        // Also reached when WaitForCreatables has given up, so it doesn't prove that each part has
        // been created.
        AreCreatablesCreated = true;
        yield return WaitForMusic();
        yield return null;

        // The camera already works behind the loading screen, which opens when every kind of thing has been drawn once.
        LoadingScreenUI.Instance?.ToggleCameraRenderUiOnly(onlyUI: false);
        CameraController.Instance?.SetGameCameraEnabled(true);
        yield return null;
        yield return null;
        while (World.Picture.IsRehearsing) yield return null;

        // What loading has left behind is not carried through the ride. Where frames are stepped, nobody counts memory.
        if (!World.Clock.IsStepped) yield return GiveMemoryBack();
        yield return null;
        while (World.Picture.IsRehearsing || LoadingScreenUI.Instance is { IsTooShort: true }) yield return null;

        _isInitialFirstLevelForNewPlayer = false;
        _isLoadingLevel = false;
        IsReady = true;
        ShowLoadingScreen(false);
        NoteStart();
        CoroutineRunner.WaitOneFrame(static () => D.Log(LevelReadyNote));
    }

    private IEnumerator LoadScene(string name, bool isPack)
    {
        SceneLoading loading = World.Scenes.Load(name);
        // A pack's scene may wake at once. Others wait in the loop until they are nearly loaded
        // and no advert is in the way.
        loading.MayActivate = isPack;
        float waited = 0f;
        while (!loading.IsDone)
        {
            waited += World.Clock.FrameTime;
            // Once granted, the permission stays. The patience runs from the start of loading, not
            // from 0.9: a scene that gets there after 4 seconds is held back by an advert for
            // about 1 more.
            loading.MayActivate |= loading.Progress >= 0.9f && (!AdManager.IsTryingToShowInterstitialAd || waited > AdvertPatience);
            if (!_isInitialFirstLevelForNewPlayer) LoadinStatus01 = loading.Progress;
            yield return null;
        }

        // Throwing ends LoadSceneRoutine before IsReady is set, which is how LoadOrReturn learns
        // of the failure.
        if (loading.Failure is not null)
            throw new InvalidDataException($"The level \"{(isPack ? _currentAddressablePath : name)}\" could not be loaded.");
        _level = loading.Scene;
        if (isPack) PlayerPrefsHelper.OnLevelPackChecked(_currentPackKey!);
    }

    private IEnumerator Build()
    {
        LevelPath path = LevelPath.Instance ?? throw new InvalidDataException($"The level {_level} has no {nameof(LevelPath)}.");
        path.InitializePath();
        // Only a path with an implementation has to be initialized by now; one without passes.
        if (path is { HasImplementation: true, IsInitialized: false })
            throw new InvalidDataException($"The level {_level} has no start or no goal.");

        bool isBuilt = false;
        MeshBuildQueue.StartMeshBuilding(() => isBuilt = true);
        while (!isBuilt)
        {
            // Meshes fill the last tenth of the bar: half of them built gives 0.95.
            LoadinStatus01 = 0.9f + 0.1f * MeshBuildQueue.Progress01;
            yield return null;
        }

        InstantiateOnEnable.PrewarmPools();
        yield return null;
    }

    private IEnumerator WaitForCreatables()
    {
        // Unlike a missing LevelPath, this doesn't stop the level; it goes on without waiting for
        // its parts.
        if (World.Scenes.Get<LevelMetaData>() is not { } level)
        {
            D.LogError("No LevelMetaData found?!?!");
            yield break;
        }

        List<ICreatable> creatables = level.Object.GetAllInChildren<ICreatable>();
        float waited = 0f;
        // A component that isn't running is not waited for, as it could use up the whole patience.
        // Creatables that aren't components always count.
        while (creatables.Exists(static part => part is { IsCreated: false } and not Component { IsRunning: false }))
        {
            waited += World.Clock.FrameTime;
            // Running out of patience is logged, and the level starts all the same.
            if (waited > CreationPatience)
            {
                D.LogError("Slow creation!");
                yield break;
            }

            yield return null;
        }
    }

    private IEnumerator WaitForMusic()
    {
        float waited = 0f;
        // Ends at once without a SoundController. Real time is counted, so slowed or stopped game
        // time can't stretch the wait.
        while (SoundController.Instance is { IsGameMusicReady: false } && waited < MusicPatience)
        {
            waited += World.Clock.UnscaledFrameTime;
            yield return null;
        }
    }

    /// <summary>There is no level now, and none on its way.</summary>
    private void Abandon()
    {
        _currentlyLoadedSceneName = null;
        MeshBuildQueue.StopCollecting();
        ShowLoadingScreen(false);
        _isInitialFirstLevelForNewPlayer = false;
        _isLoadingLevel = false;
        // Ready here means only that loading is over. Whether there is a level is told by
        // IsLevelLoaded, which the cleared name has made false.
        IsReady = true;
    }

    private static void OfferDownload(string packKey)
    {
        // Only one download runs at a time, so a second request shows the one under way. When a
        // download ends, the level doesn't start by itself: onLoaded is null, and the player has
        // to choose it again.
        if (AssetDeliveryHandler.IsLoadingAsset)
        {
            AssetDeliveryHandler.OpenDownloadPopup();
            return;
        }

        new Confirmable.Builder().SetTitleAndDescr("Download Content", "This content needs to be downloaded to play.")
            .SetRightButton(new Confirmable.ButtonArgs("Download")).SetLeftButton(new Confirmable.ButtonArgs("Cancel"))
            .SetRightCallback(() => AssetDeliveryHandler.DownloadAssets(packKey, usePopUps: true, onLoaded: null, automatic: false))
            .BuildAndOpen();
    }

    private void NoteStart()
    {
        if (LevelController.Instance is not { } run || LevelDataManager.Instance is not { } levels) return;
        // Made from the number without the offset, so both rounds share a code and the flag sent
        // with it tells them apart.
        string code = levels.GetAnalyticsLevelCode(CurrentIndex);
        // Asked first, so a challenge is noted only as a challenge. Versus and test levels are not
        // noted at all unless a challenge is active.
        if (run.IsChallengeActive)
        {
            FirebaseAnalytics.SetChallengeStarted(code, LevelChallengeController.SelectedChallengeIndex);
        }
        else if (!run.IsVersusLevel && !run.DEBUG_TESTAUSTILA && !run.CHEAT_IS_TEST_LEVEL)
        {
            FirebaseAnalytics.SetLevelStarted(code, run.IsSecondRoundLevel);
            if (!levels.IsLevelCompleted(run.LevelID)) FirebaseAnalytics.SetLevelStartedFirstTime(code, run.IsSecondRoundLevel);
        }
    }
}
