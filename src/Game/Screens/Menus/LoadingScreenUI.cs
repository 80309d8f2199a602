using Korvalo.Common.Drives;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Screens.Menus;

/// <summary>
/// Covers the screen while the game starts and levels load. The scene flow shows and hides it by its object's switch.
/// </summary>
public sealed class LoadingScreenUI : Component
{
    /// <summary>Milliseconds of each frame in which shapes and pictures go to the graphics card ahead of time.</summary>
    private const int LOADING_ASYNC_UPLOAD_TIME_SLICE_MS = 12;

    /// <summary>Over all screens, and below popups.</summary>
    private const int SortingOrder = 300;

    /// <summary>Seconds between two steps of the title.</summary>
    private const float TitleStep = 0.5f;

    private const int TitlePhases = 4;

    /// <summary>Seconds that a level's name can be read at least.</summary>
    private const double ReadingTime = 0.7;

    /// <summary>How far pictures of lands go on beyond the right edge: their riders are left of the middle.</summary>
    private const float LandOverhang = 690f;

    /// <summary>Asks for the player's consent, if it is there. Until it is closed the menu has to wait.</summary>
    public SceneObject? GdprDialog;

    /// <summary>The layers that the game's camera shows while this screen covers them.</summary>
    public int loadingMask;

    /// <summary>The layers that it shows otherwise.</summary>
    public int normalMask = ~0;

    /// <summary>Names the land of a level and shows it beside the text. That of no theme is for the start of the game.</summary>
    public LevelThemeSO LevelThemeSO = new();

    private readonly Image _land = new("land") { AspectFit = AspectFit.AroundParent, Aspect = 16f / 9f };
    private readonly LoadingView _view = new();
    private Texture? _comingLand;

    /// <summary>The picture of a land, and a small copy out of focus, with which the next load in that land begins.</summary>
    private (Texture Sharp, Texture Soft)? _keptLand;
    private int _loadingTextPhase;
    private int _shownLevel = -1;
    private float _timeCounter;
    private double _shownSince;
    private float _uploadTimeSliceBeforeLoading;

    public static LoadingScreenUI? Instance { get; private set; }

    public bool IsOn => Object.IsActive;

    /// <summary>Nobody has had the time to read what it says. Who starts a level anew knows that.</summary>
    public bool IsTooShort => IsOn && LevelController.Instance is not { IsRestart: true } && World.Clock.UnscaledTime - _shownSince < ReadingTime;

    public bool IsGdprDialogOpen => GdprDialog is { IsActive: true };

    /// <summary>Lets the game's camera show nothing of the world, or all of it.</summary>
    public void ToggleCameraRenderUiOnly(bool onlyUI) => CameraController.Instance?.Camera.LayerMask = onlyUI ? loadingMask : normalMask;

    /// <summary>Says why it doesn't go on.</summary>
    public void ShowFailure(string sentence) => _view.ShowFailure(sentence);

    protected override void OnWake()
    {
        if (Instance.IsAlive()) return;
        Instance = this;
        World.Scenes.Keep(Object);
        _comingLand = LevelThemeSO.GetThemeSprite(Theme.None);
        Object.Children.Add(new Canvas("loading")
        {
            SortingOrder = SortingOrder,
            Children =
            {
                // What lies below is still there for a moment, and must not be pressed any more.
                new UIElement("cover") { Place = Place.Fill(), IsTouchTarget = true },
                CutBehindSlab(_land),
                new LayoutBox { Children = { new PageRoom { Children = { _view } } } },
            },
        });
    }

    protected override void OnEnabled()
    {
        ToggleCameraRenderUiOnly(onlyUI: true);
        _shownSince = World.Clock.UnscaledTime;
        _shownLevel = -1;
        _uploadTimeSliceBeforeLoading = World.Picture.UploadTime;
        World.Picture.IsCovered = true;
        _view.Begin();
    }

    protected override void OnDisabled()
    {
        ToggleCameraRenderUiOnly(onlyUI: false);
        World.Picture.UploadTime = _uploadTimeSliceBeforeLoading;
        World.Picture.IsCovered = false;
        if (_keptLand is not { Soft.IsPrepared: true } kept || _land.Texture != kept.Sharp) return;
        _land.Texture = kept.Soft;
        World.Picture.Renderer?.SetAside(kept.Sharp);
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    protected override void OnFrame()
    {
        // While parts of a level are built, they take all the time that a frame can spare.
        World.Picture.UploadTime = MeshBuildQueue.IsBuilding ? 0f : LOADING_ASYNC_UPLOAD_TIME_SLICE_MS;
        ShowLevel(ILevels.Current?.CurrentIndex ?? -1);
        ShowLand();
        _view.Advance(Numbers.Clamp01(ILevels.Current?.LoadinStatus01 ?? 0f), World.Clock.UnscaledFrameTime);
        _timeCounter += World.Clock.FrameTime;
        if (_timeCounter < TitleStep) return;

        _timeCounter -= TitleStep;
        _view.SetTitle("LOADING" + new string('.', _loadingTextPhase));
        _loadingTextPhase = (_loadingTextPhase + 1) % TitlePhases;
    }

    /// <summary>
    /// The picture stands so far to the right that its rider is seen beside the text. What lies behind that is not painted at all, which keeps
    /// frames short on machines without a graphics card.
    /// </summary>
    private static UIElement CutBehindSlab(Image picture) => new("cut")
    {
        Place = Place.Fill(left: LoadingView.SlabWidth * 0.9f),
        ClipsChildren = true,
        Children = { new UIElement("land") { Place = Place.Fill(right: -LandOverhang), Children = { picture } } },
    };

    /// <summary>Such a picture takes as much room as all else that is painted: that of one land is enough, and none while nobody sees it.</summary>
    private void ShowLand()
    {
        if (_comingLand == _land.Texture)
        {
            // Who asks has it made meanwhile.
            _ = _keptLand?.Soft.IsPrepared;
            return;
        }

        if (_comingLand is not { IsPrepared: true }) return;
        if (_land.Texture is { } former && former != _keptLand?.Soft) World.Picture.Renderer?.SetAside(former);
        if (_keptLand?.Sharp != _comingLand) _keptLand = (_comingLand, _comingLand.MakeSoft());
        _land.Texture = _comingLand;
    }

    private void ShowLevel(int id)
    {
        if (id == _shownLevel || LevelDataManager.Instance is not { } levels || !levels.DoesLevelExist(id)) return;
        _shownLevel = id;
        LevelData level = levels.GetLevelData(id);
        TrackData? race = LevelController.Instance?.VersusOpponentData;
        float best = level.GetPersonalBest();
        float? own = best > 0f && PlayerPrefsHelper.UseGhosts ? best : null;
        _view.ShowLevel(level, LevelThemeSO.GetThemeName(level.Theme), race is null ? null : race.Profile?.Name ?? "the ghost", race?.Time ?? own);
        _comingLand = LevelThemeSO.GetThemeSprite(level.Theme);
    }
}
