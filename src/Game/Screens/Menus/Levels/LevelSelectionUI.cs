/*
 * Shows the main levels as stops along a scrolling road and lets the player choose and start one.
 * OnEnabled reads the levels and the progress, CreateButtons lays the road out for the shape of
 * the screen, and SelectLevelWithIndex fills the heading and moves the view. Scrolling, resizing
 * and both tweens lead to Arrange, which places a pool of LevelMapStop objects where the view is.
 * They share _layout, _focus and Start, so _layout has to be current before anything scrolls.
 * OnDisabled notes the stars reached, and RevealProgress hands them to the stops at the next
 * opening.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Friends;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The map: all levels of the main list along one road, with their bonus levels and the rewards on the way.</summary>
internal sealed partial class LevelSelectionUI : UIElement
{
    /// <summary>
    /// Counts only where the road runs sideways; when it is upright, CreateButtons lets the strip
    /// fill the whole element.
    /// </summary>
    private const float StripHeight = 760f;
    private const float StripUp = 50f;

    /// <summary>On a phone held upright.</summary>
    private const float HeadHeight = 240f;

    private const float ScrollSeconds = 0.25f;
    private const float GrowSeconds = 0.22f;

    private static readonly Vector2 FaceSize = new(112f, 108f);
    private static readonly ShapeStyle FaceFrame = Surfaces.Plain(Palette.Cream, 24f) with
    {
        Lean = Surfaces.Lean, Shadow = Palette.Shadow.WithAlpha(0.45f), ShadowOffset = new Vector2(0f, -8f),
    };

    /// <summary>On a phone held upright the levels pass below the heading.</summary>
    private readonly UIElement _shade = new("shade")
    {
        Place = Place.Fill(-LayoutBox.Reach, 0f, -LayoutBox.Reach),
        Children =
        {
            new Shape(new ShapeStyle { Fill = Palette.Ink9.WithAlpha(0.94f) }) { Place = Place.AlongTop(HeadHeight + LayoutBox.Reach, -LayoutBox.Reach), IsTouchTarget = false },
            new Shape(new ShapeStyle { Top = Palette.Ink9.WithAlpha(0.94f), Bottom = Palette.Ink9.WithAlpha(0f) }) { Place = Place.AlongTop(150f, HeadHeight), IsTouchTarget = false },
        },
    };

    private readonly LandGround _land = new() { IsSoft = true };
    private readonly ScrollView _scroll = new(ScrollAxes.Horizontal, "strip");
    private readonly LevelMapRoad _road = new();
    private readonly UIElement _roadside = new("roadside") { Place = Place.Fill() };
    private readonly RiderFace _face = new() { Place = Place.Fill(7f, 7f, 7f, 7f) };
    private readonly Shape _player;
    private readonly PageHeading _heading = new();
    private readonly UIElement _ways = new("ways") { Layout = new RowLayout(30f) };
    /// <summary>
    /// A pool used as a ring: level i is shown by the stop at i % Count. Arrange only adds to it,
    /// so after a resize there may be more stops than the view needs.
    /// </summary>
    private readonly List<LevelMapStop> _stops = [];
    private readonly Action<float> _glide;
    private readonly Action<float> _grow;

    private LevelPictures? _pictures;
    private LevelData[] _levels = [];
    private LevelMapLayout _layout = new([], static _ => false, null);
    /// <summary>
    /// Bears only on the steps of SelectNextLevelWithFilter; the road is laid out from _levels
    /// whatever is set here.
    /// </summary>
    private LevelSelectFilter _filter = LevelSelectFilter.JumpLevels;

    /// <summary>How far the player had come when he last saw the map.</summary>
    private int[] _seenStars = [];

    /// <summary>
    /// A place in _levels, not an ID, noted when the map closes; _lastOpen is the same figure taken
    /// when it opens. Either becomes -1 if all levels are locked.
    /// </summary>
    private int _seenOpen;
    private int _lastOpen;
    private int _chosenId = -1;

    /// <summary>The level that the player had opened last when he chose this one.</summary>
    private int _openedBefore = -1;

    private int? _glideId;
    private int? _growId;

    /// <summary>Which level is large; between two while that changes.</summary>
    private float _focus;

    /// <param name="openList">Leads to the same levels as a list.</param>
    public LevelSelectionUI(Action openList)
        : base("map")
    {
        Place = Place.Fill();
        _grow = focus =>
        {
            _focus = focus;
            Arrange();
        };
        _glide = start =>
        {
            // While the player drags, the tween runs on but its values are dropped, so that it
            // doesn't pull against the finger.
            if (!_scroll.IsDragged) Start = start;
        };
        _scroll.Changed = _ => Arrange();
        _player = new Shape(FaceFrame) { IsTouchTarget = false, Children = { _face } };
        _scroll.Content.Children.Add([_road, _roadside, _player]);
        _ways.Children.Add(
        [
            new LevelFiltersUI(filter => _filter = filter, SelectNextLevelWithFilter) { ChoiceRight = -50f },
            new GenericButton("", openList) { Icon = "Menu", Size = ButtonSize.SmallSquare },
        ]);
        Children.Add([_land, _scroll, _shade, _heading, _ways]);
    }

    private static LevelDataManager Levels => LevelDataManager.Instance!;

    private static LevelProgressUnlocksSO? Unlocks => GameData.Instance?.LevelProgressUnlocks;

    /// <summary>How much of the road is seen.</summary>
    private float View => _layout.IsUpright ? _scroll.Rect.Size.Y : _scroll.Rect.Size.X;

    /// <summary>How far along the road the view begins.</summary>
    private float Start
    {
        // An upright road begins at the bottom, so its count runs against the content's position:
        // with a length of 5000 and a view of 1600, position 0 shows the end of the road (Start
        // 3400) and position 3400 its beginning (Start 0). Sideways, Start is just the position
        // negated.
        get => _layout.IsUpright ? _layout.Length - View - _scroll.Content.Rect.AnchoredPosition.Y : -_scroll.Content.Rect.AnchoredPosition.X;
        set => _scroll.Content.Rect.AnchoredPosition = _layout.IsUpright ? new Vector2(0f, _layout.Length - View - value) : new Vector2(-value, 0f);
    }

    /// <summary>Chooses a level, or starts it if it is chosen already.</summary>
    public void OnLevelButtonClicked(int levelId)
    {
        if (levelId != _chosenId) SelectLevelWithIndex(levelId, useSlowScroll: true);
        else LoadLevelWithCurrentIndex();
    }

    /// <summary>
    /// Needs _pictures, which OnEnabled makes, and a _layout that fits the present size.
    /// </summary>
    public void SelectLevelWithIndex(int levelId, bool useSlowScroll)
    {
        (_chosenId, _openedBefore) = (levelId, PlayerPrefsHelper.LastLevelOpened);
        LevelData level = Levels.GetLevelData(levelId);
        _heading.Title = level.GetTitle();
        _heading.Note = Levels.IsSecondRoundLevel(levelId) ? $"<color=#FFFFFF>Second round of level {level.AnalyticsLevelCode}"
            : level.NumberOfSecretCollectibles == 0 ? ""
            : $"<color=#FFFFFF><sprite name=MoneyBox> {level.GetSecretCollectibleString()} Money Boxes";
        _land.Show(_pictures!.Themes, level.Theme);
        foreach (LevelMapStop stop in _stops) stop.HighLight(levelId);
        MainMenuUI.Instance?.SetContinueButtonCallback(LevelScreens.IsLocked(level) ? null : LoadLevelWithCurrentIndex);
        // The former growth is stopped first, or two tweens would write _focus in turn. The new
        // one sets out from the present _focus: stopped at 3.4 on the way to 4 and sent to 7, it
        // runs from 3.4 to 7 without a jump.
        World!.Tweens.Cancel(_growId);
        if (useSlowScroll) _growId = World.Tweens.Run(_focus, FindIndex(level), GrowSeconds, _grow).With(Easing.EaseOutCubic).InRealTime().Id;
        else _focus = FindIndex(level);
        // Has to follow the change of _focus: without a tween, the Arrange at the end of this
        // scroll is what shows the new size.
        ScrollTo(level, useSlowScroll);
    }

    /// <summary>Goes to the next level that the filter lets through, or to the previous one. The last one stays, and comes into view.</summary>
    public void SelectNextLevelWithFilter(bool isNext)
    {
        if (_levels.Length == 0 || Levels.FindNeighbour(_chosenId, isNext, _filter) is not { } level) return;
        // A bonus level isn't stored, because FindChosen puts the first level in place of a stored
        // ID that is no main level. It is remembered through _chosenId and _openedBefore instead.
        if (!level.IsBonusLevel) PlayerPrefsHelper.LastLevelOpened = level.ID;
        SelectLevelWithIndex(level.ID, useSlowScroll: true);
    }

    public void LoadLevelWithCurrentIndex()
    {
        // Checked here as well as at the continue button, since a second click on a chosen level
        // comes here even if that level is locked.
        if (IsGiving || LevelScreens.IsLocked(Levels.GetLevelData(_chosenId))) return;
        MainMenuUI.StartLevel(_chosenId);
        AdManager.TryToShowInterstitial(GameType.SinglePlayer, isRestart: false);
    }

    public void ScrollTo(LevelData level, bool isSlow = true)
    {
        if (_levels.Length > 0) ScrollToPlace(_layout.GetMiddle(FindIndex(level)), isSlow);
    }

    protected override void OnEnabled()
    {
        // Made before _levels is filled: Arrange takes a filled _levels as leave to build stops,
        // and those need the pictures.
        _pictures ??= new LevelPictures(World!);
        SizeChanged += OnResized;
        _levels = [.. Levels.GetLevelDataAccordingToFilter()];
        // Has to precede CreateButtons, which shows or hides the player's face by it.
        _lastOpen = FindLastOpen();
        _face.Show(LocalProfileProvider.GetExtended().Items);
        CreateButtons();
        if (_levels.Length == 0)
        {
            MainMenuUI.Instance?.SetContinueButtonCallback(null);
            return;
        }

        SelectLevelWithIndex(FindChosen(), useSlowScroll: false);
        // Only the selection above gives the stops their levels, by way of Arrange. At the first
        // opening _seenStars is empty and nothing is revealed.
        RevealProgress();
        Later(LookSeconds, LookForUnlock);
    }

    protected override void OnDisabled()
    {
        SizeChanged -= OnResized;
        World!.Tweens.Cancel(_glideId);
        World.Tweens.Cancel(_growId);
        World.Tweens.Cancel(_laterId);
        _waiting = null;
        RememberProgress();
        _pictures?.FreeAll();
    }

    /// <summary>Says where each level stands. What the player sees of them is made as he comes there.</summary>
    private void CreateButtons()
    {
        Vector2 size = Rect.Size;
        bool isUpright = size.Y > size.X;
        // A square screen counts as sideways, and the layout then gets a width of 0.
        _layout = new LevelMapLayout(_levels, static order => FindBonus(order) is not null, Unlocks, isUpright ? size.X : 0f);
        _scroll.Stop();
        _scroll.Place = isUpright ? Place.Fill() : Place.Centre(size.X, StripHeight, up: StripUp);
        _scroll.SetAxes(isUpright ? ScrollAxes.Vertical : ScrollAxes.Horizontal);
        _scroll.Content.Rect.SetSize(isUpright ? 1 : 0, _layout.Length);
        _road.IsUpright = _shade.IsActiveItself = isUpright;
        _player.IsActiveItself = _lastOpen >= 0;
        _ways.Place = Place.TopRight(isUpright ? 60f : 40f, isUpright ? 186f : 126f);
        foreach (LevelMapStop stop in _stops) stop.Forget();
    }

    /// <summary>The level that was opened last, or the bonus level that the player has chosen since.</summary>
    private int FindChosen()
    {
        int last = PlayerPrefsHelper.LastLevelOpened;
        // Relies on _levels not being empty, which OnEnabled checks before it calls this.
        if (!Levels.IsMainLevel(last) || Levels.GetLevelData(last).IsMissing) PlayerPrefsHelper.LastLevelOpened = last = _levels[0].ID;
        if (LevelScreens.IsForFriend && LevelScreens.IsLocked(Levels.GetLevelData(last)) && LevelScreens.FindLastForFriend() is { } level) return level.ID;
        // If LastLevelOpened is still what it was at the last choice, that choice stands. With
        // main level 12 opened last and a bonus level chosen after it, the bonus level comes back;
        // once another level is stored, that one wins. Before any choice _openedBefore is -1, so
        // the _chosenId of -1 isn't normally looked up.
        return last == _openedBefore && !Levels.GetLevelData(_chosenId).IsLocked() ? _chosenId : last;
    }

    /// <summary>Lets what the player has achieved since the map was last seen happen before his eyes.</summary>
    private void RevealProgress()
    {
        foreach (LevelMapStop stop in _stops)
        {
            // Stars are matched by place in _levels. Places beyond the noted array are passed
            // over.
            if (stop.Index >= 0 && stop.Index < _seenStars.Length) stop.Reveal(_seenStars[stop.Index], _seenOpen);
        }
    }

    private void RememberProgress()
    {
        _seenStars = Array.ConvertAll(_levels, static level => level.GetStars());
        _seenOpen = FindLastOpen();
    }

    private int FindLastOpen() => Array.FindLastIndex(_levels, static level => !level.IsLocked());

    private void OnResized()
    {
        if (_levels.Length == 0) return;
        CreateButtons();
        SelectLevelWithIndex(_chosenId, useSlowScroll: false);
    }

    /// <summary>Puts what is seen to its place, and uses what is seen no more for what comes into view.</summary>
    private void Arrange()
    {
        // Scrolling can call this before there are levels or while the map is off.
        if (_levels.Length == 0 || !IsActive) return;
        int count = Math.Min(_levels.Length, _layout.CountSeen(View));
        while (_stops.Count < count) _stops.Add(new LevelMapStop(this, _pictures!, _roadside));
        count = Math.Min(_stops.Count, _levels.Length);
        // The count was cut to the number of levels, so the upper bound can't fall below 0, where
        // Clamp would throw. With 40 levels and 9 stops, first is 31 at most.
        int first = Math.Clamp(_layout.FindFirstSeen(Start), 0, _levels.Length - count);
        for (int i = first; i < first + count; i++)
        {
            // Going one level on changes a single stop: with 9 stops, moving from 3..11 to 4..12
            // gives level 12 the stop that level 3 had (12 % 9 = 3), and the others keep their
            // content.
            LevelMapStop stop = _stops[i % _stops.Count];
            if (stop.Index != i)
            {
                stop.Show(i, _levels[i], FindBonus(_levels[i].OrderNumber), Unlocks?.GetRewardAtIndex(_levels[i].OrderNumber));
                stop.HighLight(_chosenId);
            }

            stop.Stand(_layout, _focus);
        }

        // With no open level, place 0 only keeps the lookup valid: the face is hidden and the
        // travelled way is 0.
        Vector2 player = _layout.GetRoadPlace(Math.Max(0, _lastOpen), _focus);
        _road.Way = _lastOpen < 0 ? 0f : _layout.IsUpright ? player.Y : player.X;
        _player.Place = new Place { Pivot = Spot.Centre, Position = player, SizeDelta = FaceSize };
    }

    private static LevelData? FindBonus(int order) => Levels.BonusLevels[order] is { IsMissing: false } bonus ? bonus : null;

    /// <summary>
    /// Compares order numbers, not IDs, so a bonus level finds the stop of the main level with the
    /// same number. Without a match it falls back to the first place.
    /// </summary>
    private int FindIndex(LevelData level) => Math.Max(0, Array.FindIndex(_levels, other => other.OrderNumber == level.OrderNumber));

    private void ScrollToPlace(float place, bool isSlow)
    {
        // Puts the place in the middle of the view, but not past either end: with a view of 1600,
        // place 1000 gives 200 and place 500 gives 0. The inner Max keeps the bounds in order when
        // the road is shorter than the view.
        float target = Math.Clamp(place - View * 0.5f, 0f, MathF.Max(0f, _layout.Length - View));
        World!.Tweens.Cancel(_glideId);
        _scroll.Stop();
        if (isSlow) _glideId = World.Tweens.Run(Start, target, ScrollSeconds, _glide).With(Easing.EaseOutCubic).InRealTime().Id;
        else _glide(target);
        // Called outright, so that a new _layout or _focus is shown even if Start keeps its value.
        Arrange();
    }
}
