using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;
using ButtonData = Korvalo.Game.Screens.Menus.Levels.LevelSelectionScrollView.ButtonData;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>A screen on which the player chooses a level and starts it: all levels in leaning rows, and beside them what there is to know of the chosen one.</summary>
public abstract class LevelSelectionList : UIElement, IFitsItself
{
    private const int Columns = 4;
    private const float SlabWidth = 1136f;
    private const float ListLeft = 94f;
    private const float ListTop = 134f;
    private const float InfoRight = 40f;

    /// <summary>At least so much is free between the list and the chosen level.</summary>
    private const float InfoMargin = 24f;

    /// <summary>On a phone held upright the list is as wide as the screen, with so much beside it, and the chosen level stands below.</summary>
    private const float TallMargin = 60f;

    private const float TallListTop = 188f;
    private const float TallInfoBottom = 184f;

    /// <summary>How much higher than wide a page has to be so that both find room above each other.</summary>
    private const float LeastTallShape = 1.35f;

    /// <summary>The menu's bar lies over this much of the list.</summary>
    private const float FootHeight = 170f;

    private const float FadeHeight = 190f;

    private static readonly Vector2 Gap = new(22f, 30f);
    private static readonly float ListWidth = Columns * (LevelSelectionElement.CardSize.X + Gap.X) - Gap.X;
    private static readonly float Lean = MathF.Tan(float.DegreesToRadians(Surfaces.Lean));

    private readonly ScrollList<ButtonData> _list;
    private readonly Label _stars = new("", TextStyles.Title with { Wraps = false });
    private readonly Shape _fade = new(new ShapeStyle { Top = Palette.Ink9.WithAlpha(0f), Bottom = Palette.Ink9, Lean = Surfaces.Lean }) { IsTouchTarget = false };
    private readonly UIElement _page = new("page");
    private readonly UIElement _slab = new("slab") { Place = Place.Fill() };
    private readonly Shape[] _edge = Slab.Make(SlabWidth);
    private readonly SlabShape _tallGround = new(Surfaces.Slab with { Lean = 0f });
    private readonly PageHeading _heading = new();
    private LevelPictures? _pictures;
    private LevelInfoUI? _levelInfo;
    private ButtonData[] _rows = [];

    protected LevelSelectionList(string name)
        : base(name)
    {
        _list = new ScrollList<ButtonData>(() => new LevelSelectionElement(_pictures!))
        {
            CellSize = LevelSelectionElement.CardSize,
            Spacing = Gap,
            Lines = Columns,
            Padding = new Insets(0f, 16f, 0f, FootHeight),
            Ready = SetSelectedOnEnable,
        };

        Place = Place.Fill();
        _slab.Children.Add([.. _edge]);
        _heading.Row.Children.Add([new LevelFiltersUI(OnFilterChanged, OnFilterButton), _stars]);
        _page.Children.Add([_slab, _tallGround, _list, _fade, _heading]);
        Children.Add(_page);
    }

    /// <summary>The chosen level. Without one, the next press on any level chooses it and starts nothing.</summary>
    protected LevelData? SelectedData { get; private set; }

    protected LevelSelectFilter CurrentFilter { get; private set; } = LevelSelectFilter.JumpLevels;

    private bool IsTall => Rect.Size.Y > Rect.Size.X;

    /// <summary>The chosen level stands beside the list, although that doesn't lean.</summary>
    private bool IsBeside => IsTall && Rect.Size.Y < LeastTallShape * Rect.Size.X;

    /// <summary>Makes the list anew.</summary>
    public void Initialize()
    {
        if (_list.IsBuilding)
        {
            D.LogError("OSV was initializing, not creating a new one");
            return;
        }

        _rows = MakeRows();
        ShowProgress();
        if (_rows.Length > 0) SelectedData = FindLastOpened();
        MarkSelected();
        _list.Show(_rows, SelectedData is null ? 0 : FindRow(SelectedData));
    }

    /// <summary>Shows how far the player has come since, and which level is chosen.</summary>
    public void Refresh()
    {
        MarkSelected();
        _list.Refresh();
    }

    /// <summary>Chooses the level that was opened last, and never starts it.</summary>
    public void SetSelectedOnEnable()
    {
        if (_list.IsReady && _rows.Length > 0) Choose(FindLastOpened());
    }

    /// <summary>Chooses a level, or starts it if it is chosen already.</summary>
    public void OnButtonClicked(int index, LevelData data)
    {
        if (data == SelectedData)
        {
            LoadSelectedLevel();
            return;
        }

        SelectedData = data;
        MarkSelected();
        _levelInfo?.SetTextFields(data);
        _heading.Title = GetHeading(data, _pictures!.Themes);
        MainMenuUI.Instance?.SetContinueButtonCallback(CanStart(data) ? LoadSelectedLevel : null);
        LevelSelectionEvents.RaiseAnyButtonClicked(data);

        // What is seen whole stays where the pointer is, for a second press.
        if (!IsSeenWhole(index)) _list.ScrollTo(index);
        StoreLastOpened(data.ID);
        SoundController.Instance?.PlayTrackSelectedSound();
    }

    public abstract void LoadSelectedLevel();

    public void OnFilterChanged(LevelSelectFilter filter) => CurrentFilter = filter;

    /// <summary>Goes to the next level, or the previous one, that the filter lets through.</summary>
    public void OnFilterButton(bool isNext)
    {
        if (SelectedData is { } from && FindNeighbour(from.ID, isNext) is { } level) Choose(level);
    }

    /// <summary>Puts something beside the name of the list.</summary>
    protected void AddToHeading(UIElement element) => _heading.Row.Children.Add(element);

    private protected abstract ButtonData[] MakeRows();

    protected abstract LevelData FindLastOpened();

    protected abstract void StoreLastOpened(int id);

    protected abstract LevelData? FindNeighbour(int id, bool isNext);

    /// <summary>Where the player is with a level of the list.</summary>
    private protected virtual string GetHeading(LevelData level, LevelThemeSO themes) => themes.GetThemeName(level.Theme);

    protected virtual bool CanStart(LevelData level) => !LevelScreens.IsLocked(level);

    /// <summary>Whether the player has the bike that the picked challenge of a level is ridden on. Who hasn't may get it, and then rides at once.</summary>
    protected bool HasNeededBike(LevelData level)
    {
        Bike needed = LevelDataManager.Instance!.LevelChallengeData.GetSpecificBikeIfActiveChallenge(level.ID);
        if (needed == Bike.Null || BikeDataManager.Instance is not { } bikes || bikes.IsBikeOpen(needed) || needed == bikes.GetCurrentTestDriveBike()) return true;
        ChallengeSpecificBikeNeededUI.Open(needed, LoadSelectedLevel);
        return false;
    }

    /// <summary>Picks one of the chosen level's challenges, as a press on it does.</summary>
    protected void PickChallenge(int index) => _levelInfo?.InvokeChallengeClick(index);

    protected override void OnEnabled()
    {
        if (_pictures is null)
        {
            _pictures = new LevelPictures(World!);
            _page.Children.Add(_levelInfo = new LevelInfoUI(_pictures));
            _levelInfo.SizeChanged += FitList;
            Initialize();
        }

        // An empty list starts nothing, least of all what the screen before it did.
        MainMenuUI.Instance?.SetContinueButtonCallback(_rows.Length > 0 ? LoadSelectedLevel : null);
        _levelInfo!.IsActiveItself = _rows.Length > 0;
        Arrange();
        SizeChanged += Arrange;
        ShowProgress();

        // Cards that are still switched off don't hear of the choice.
        SetSelectedOnEnable();
        Refresh();
    }

    protected override void OnDisabled()
    {
        SizeChanged -= Arrange;
        _pictures?.FreeAll();
        MainMenuUI.Instance?.ToggleContinueButtonParticles(false);

        // A ride takes the picked challenge along. Whoever goes elsewhere in the menu rides something else next.
        if (MainMenuUI.Instance?.GetCurrentState() != MainMenuState.Null) LevelChallengeController.ClearSelectedChallenge();
    }

    private void ShowProgress()
    {
        int won = 0, all = 0;
        foreach (ButtonData row in _rows)
        {
            if (row.MainLevel == LevelData.None) continue;
            row.Update();
            won += row.MainLevel.GetStars() + (row.BonusLevel?.GetStars() ?? 0);
            all += row.BonusLevel is null ? 3 : 6;
        }

        _stars.Text = $"<color=#FFC933><sprite name=Star> {won}</color><size=32><color=#A9C3C8>/{all}</color></size>";
    }

    private void MarkSelected()
    {
        foreach (ButtonData row in _rows) row.SelectedData = SelectedData;
    }

    private void Choose(LevelData level)
    {
        SelectedData = null;
        OnButtonClicked(FindRow(level), level);
    }

    private int FindRow(LevelData level) => Math.Max(0, Array.FindIndex(_rows, row => row.MainLevel.OrderNumber == level.OrderNumber));

    private bool IsSeenWhole(int index)
    {
        if (_list.GetRow(index) is not { } row) return false;
        Rectangle level = row.Rect.ScreenArea;
        Rectangle view = _list.Rect.ScreenArea;
        return level.Top <= view.Top && level.Y >= view.Y + (IsTall ? 0f : FootHeight * Rect.Scale.Y);
    }

    private void Arrange()
    {
        bool isTall = IsTall;
        float growth = isTall ? Rect.Size.X / (ListWidth + 2f * TallMargin + (IsBeside ? InfoMargin + LevelInfoUI.Width : 0f)) : FindLeaningGrowth();

        // The menu's top bar is as high as ever, however small the page is.
        float drop = IsBeside ? PageHeading.TallTop * (Rect.Size.X / (ListWidth + 2f * TallMargin) - growth) : 0f;
        _page.Place = Place.Centre(Rect.Size.X / growth, Rect.Size.Y / growth, up: -drop);
        _tallGround.Place = Place.Fill(-LayoutBox.Reach, -drop / growth, -LayoutBox.Reach);
        _page.Rect.LocalScale = new Vector3(growth, growth, 1f);
        _slab.IsActiveItself = !isTall;
        _tallGround.IsActiveItself = isTall;

        float reach = Rect.Size.Y / growth * 0.5f * Lean;
        _list.IsLeaning = !isTall;
        if (isTall)
        {
            _fade.Place = Place.AlongBottom(0f);
            _levelInfo!.Place = IsBeside ? Place.TopRight(TallMargin, TallListTop, LevelInfoUI.Width) : Place.Bottom(TallInfoBottom, ListWidth);
            FitList();
        }
        else
        {
            float aside = Slab.FindOverhang(Rect.Size.Y / growth), slab = SlabWidth + aside + FindRise() / growth * Lean;
            Slab.SetWidth(_edge, slab);
            _list.Place = Place.AlongLeft(ListWidth, ListLeft + aside, ListTop);
            _fade.Place = Place.BottomLeft(-slab, 0f, 2f * slab - reach + FadeHeight * 0.5f * Lean, FadeHeight);
            _levelInfo!.Place = Place.TopRight(InfoRight, 122f, LevelInfoUI.Width);
        }
    }

    /// <summary>How far the middle of the page, about which its slab leans, lies above that of the screen, which is the one for rows.</summary>
    private float FindRise() => Canvas is { } screen && Rect.Scale.Y > 0f ? (Rect.ScreenArea.Centre.Y - screen.Rect.ScreenArea.Centre.Y) / Rect.Scale.Y : 0f;

    /// <summary>In a window that is nearly square all of it is a little smaller, so that the first row still ends beside the chosen level.</summary>
    private float FindLeaningGrowth()
    {
        float width = ListLeft + ListWidth + InfoMargin + LevelInfoUI.Width + InfoRight - Lean * (Slab.UsualHeight * 0.5f + ListTop);
        return MathF.Min(1f, (Rect.Size.X - Lean * (Rect.Size.Y + FindRise())) / width);
    }

    /// <summary>On a phone held upright it has the room that the chosen level leaves.</summary>
    private void FitList()
    {
        // That has no height for a moment when the page opens again. A list that took its room would show its start, and no longer the chosen card.
        float taken = _levelInfo!.Rect.Size.Y;
        if (IsBeside) _list.Place = Place.Fill(TallMargin, TallListTop, TallMargin + LevelInfoUI.Width + InfoMargin, FootHeight * 2f);
        else if (IsTall && (taken > 0f || !_list.IsReady)) _list.Place = Place.Fill(TallMargin, TallListTop, TallMargin, TallInfoBottom + taken);
    }
}
