using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The map: all levels of the main list along one road, their bonus levels above them, and between them the rewards on the way.</summary>
internal sealed partial class LevelSelectionUI : Graphic
{
    private const float DistanceBetweenLevelButtons = 20f;
    private const float StripHeight = 760f;
    private const float StripUp = 50f;

    /// <summary>Phones held upright have the height for larger cards.</summary>
    private const float TallGrowth = 1.45f;

    /// <summary>From the strip's ends to the middle of its first level and its last one.</summary>
    private const float RoomAtEnds = 330f;

    private const float ScrollSeconds = 0.25f;
    private const float GrowSeconds = 0.22f;

    /// <summary>So much room the chosen level takes on both sides, beyond that of the others.</summary>
    private static readonly float Spread = LevelButton.CardSize.X * (LevelButton.ChosenSize - 1f) * 0.5f;

    /// <summary>Names and counters are read before any sky.</summary>
    private const float ShadeHeight = 360f;

    /// <summary>The land lies far behind the road.</summary>
    private static readonly ShapeStyle Haze = new() { Top = Palette.Cream.WithAlpha(0.1f), Bottom = Palette.Cream.WithAlpha(0.42f) };

    private static readonly ShapeStyle Shade = new() { Top = Palette.Ink9.WithAlpha(0.62f), Bottom = Palette.Ink9.WithAlpha(0f) };

    private readonly ScrollView _scroll = new(ScrollAxes.Horizontal, "strip");

    private readonly LevelMapRoad _road = new() { Place = Place.AlongBottom(LevelMapRoad.Height, LevelMapStop.Ground - LevelMapRoad.Height - 14f) };
    private readonly PageHeading _heading = new();
    private readonly List<LevelMapStop> _stops = [];
    private readonly Action<float> _glide;
    private readonly Action<float> _grow;

    private LevelPictures? _pictures;
    private LevelData[] _levels = [];

    /// <summary>Where each level stands on the strip.</summary>
    private float[] _places = [];

    /// <summary>How far the player had come when he last saw the map.</summary>
    private int[] _seenStars = [];

    private int _seenOpen;
    private int _chosenId = -1;
    private int? _glideId;
    private int? _growId;

    /// <summary>Which level is large; between two while that changes.</summary>
    private float _focus;
    private Texture? _land;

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
        _glide = x =>
        {
            if (!_scroll.IsDragged) _scroll.Content.Rect.AnchoredPosition = new Vector2(x, 0f);
        };
        _scroll.Changed = _ => Arrange();
        _scroll.Content.Children.Add(_road);
        _heading.Row.Children.Add(new GenericButton("", openList) { Icon = "Menu", Size = ButtonSize.SmallSquare });
        Children.Add([_scroll, _heading]);
    }

    private static LevelDataManager Levels => LevelDataManager.Instance!;

    private static LevelProgressUnlocksSO? Unlocks => GameData.Instance?.LevelProgressUnlocks;

    /// <summary>Chooses a level, or starts it if it is chosen already.</summary>
    public void OnLevelButtonClicked(int levelId)
    {
        if (levelId != _chosenId) SelectLevelWithIndex(levelId, useSlowScroll: true);
        else if (_waiting is null) LoadLevelWithCurrentIndex();
    }

    public void SelectLevelWithIndex(int levelId, bool useSlowScroll)
    {
        _chosenId = levelId;
        LevelData level = Levels.GetLevelData(levelId);
        _heading.Title = level.GetTitle();
        _heading.Note = level.NumberOfSecretCollectibles == 0 ? "" : $"<color=#FFFFFF><sprite name=MoneyBox> {level.GetSecretCollectibleString()} Money Boxes";
        _land = _pictures!.Themes.GetThemeSprite(level.Theme);
        foreach (LevelMapStop stop in _stops) stop.HighLight(levelId);
        MainMenuUI.Instance?.SetContinueButtonCallback(level.IsLocked() ? null : LoadLevelWithCurrentIndex);
        World!.Tweens.Cancel(_growId);
        if (useSlowScroll) _growId = World.Tweens.Run(_focus, FindIndex(level), GrowSeconds, _grow).With(Easing.EaseOutCubic).InRealTime().Id;
        else _focus = FindIndex(level);
        ScrollTo(level, useSlowScroll);
    }

    public void LoadLevelWithCurrentIndex()
    {
        if (_waiting is not null || Levels.GetLevelData(_chosenId).IsLocked()) return;
        MainMenuUI.StartLevel(_chosenId);
        AdManager.TryToShowInterstitial(GameType.SinglePlayer, isRestart: false);
    }

    public void ScrollTo(LevelData level, bool isSlow = true)
    {
        if (_places.Length > 0) ScrollToPlace(_places[FindIndex(level)], isSlow);
    }

    protected override void OnEnabled()
    {
        _pictures ??= new LevelPictures(World!);
        SizeChanged += OnResized;
        FitStrip();
        CreateButtons();
        if (_levels.Length == 0)
        {
            MainMenuUI.Instance?.SetContinueButtonCallback(null);
            return;
        }

        _road.Way = FindLastOpen() is var open and >= 0 ? _places[open] : 0f;
        int last = PlayerPrefsHelper.LastLevelOpened;
        if (!Levels.IsMainLevel(last) || Levels.GetLevelData(last).IsMissing) PlayerPrefsHelper.LastLevelOpened = last = _levels[0].ID;
        SelectLevelWithIndex(last, useSlowScroll: false);
        foreach (LevelMapStop stop in _stops) stop.Update(_chosenId);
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

    protected override void Paint(Painter painter)
    {
        if (_land is not { IsPrepared: true } land) return;
        Rectangle screen = Canvas!.Rect.ScreenArea;
        Vector2 low = Rect.ToLocal(new Vector2(screen.X, screen.Y)), high = Rect.ToLocal(new Vector2(screen.Right, screen.Top));
        var area = new Rectangle(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        float wanted = area.Width / area.Height * land.Height / land.Width;
        Rectangle part = wanted < 1f ? new Rectangle((1f - wanted) * 0.5f, 0f, wanted, 1f) : new Rectangle(0f, (1f - 1f / wanted) * 0.5f, 1f, 1f / wanted);
        painter.Picture(land, area, part, Colour.White);
        painter.Shape(area, Haze);
        painter.Shape(area with { Y = area.Top - ShadeHeight, Height = ShadeHeight }, Shade);
    }

    /// <summary>Says where each level stands. What the player sees of them is made as he comes there.</summary>
    private void CreateButtons()
    {
        LevelData[] levels = [.. Levels.NormalLevels.Where(static level => !level.IsMissing)];
        if (levels.AsSpan().SequenceEqual(_levels)) return;
        _levels = levels;
        _places = new float[levels.Length];
        float x = RoomAtEnds;
        for (int i = 0; i < levels.Length; i++)
        {
            _places[i] = x;
            x += LevelButton.CardSize.X + DistanceBetweenLevelButtons + (Unlocks?.GetAdditionalPixelsBetweenLevels(levels[i].OrderNumber) ?? 0);
        }

        _scroll.Content.Rect.SetSize(0, x + RoomAtEnds);
        foreach (LevelMapStop stop in _stops) stop.Forget();
    }

    /// <summary>Lets what the player has achieved since the map was last seen happen before his eyes.</summary>
    private void RevealProgress()
    {
        foreach (LevelMapStop stop in _stops)
        {
            if (stop.Index < 0 || stop.Index >= _seenStars.Length) continue;
            stop.Level.StartStarReveal(_seenStars[stop.Index]);
            if (stop.Index > _seenOpen) stop.Level.RevealLevelSlowly();
        }
    }

    private void RememberProgress()
    {
        _seenStars = Array.ConvertAll(_levels, static level => level.GetStars());
        _seenOpen = FindLastOpen();
    }

    private int FindLastOpen() => Array.FindLastIndex(_levels, static level => !level.IsLocked());

    private void FitStrip()
    {
        Vector2 size = Rect.Size;
        float growth = size.Y > size.X ? TallGrowth : 1f;
        _scroll.Place = Place.Centre(size.X / growth, StripHeight, up: StripUp);
        _scroll.Rect.LocalScale = new Vector3(growth, growth, 1f);
    }

    private void OnResized()
    {
        FitStrip();
        if (_levels.Length > 0) SelectLevelWithIndex(_chosenId, useSlowScroll: false);
    }

    /// <summary>Puts what is seen to its place, and uses what is seen no more for what comes into view.</summary>
    private void Arrange()
    {
        if (_levels.Length == 0 || !IsActive) return;
        float step = LevelButton.CardSize.X + DistanceBetweenLevelButtons;
        while (_stops.Count < Math.Min(_levels.Length, (int)(_scroll.Rect.Size.X / step) + 4)) _stops.Add(new LevelMapStop(this, _pictures!, _scroll.Content));

        int count = Math.Min(_stops.Count, _levels.Length);
        int first = Array.BinarySearch(_places, -_scroll.Content.Rect.AnchoredPosition.X - 1.5f * step);
        first = Math.Clamp(first < 0 ? ~first : first, 0, _levels.Length - count);
        for (int i = first; i < first + count; i++)
        {
            LevelMapStop stop = _stops[i % _stops.Count];
            if (stop.Index != i) Fill(stop, i);
            float end = i + 1 < _places.Length ? _places[i + 1] : _places[i] + step + (Unlocks?.GetAdditionalPixelsBetweenLevels(_levels[i].OrderNumber) ?? 0);
            stop.Stand(
                _places[i] + Spread * Math.Clamp(i - _focus, -1f, 1f),
                MathF.Max(0f, 1f - MathF.Abs(i - _focus)),
                (_places[i] + end) * 0.5f + Spread * Math.Clamp(2f * (i + 0.5f - _focus), -1f, 1f));
        }

    }

    private void Fill(LevelMapStop stop, int index)
    {
        LevelData level = _levels[index];
        LevelData? bonus = Levels.BonusLevels[level.OrderNumber] is { IsMissing: false } found ? found : null;
        stop.Show(index, level, bonus, Unlocks?.GetRewardAtIndex(level.OrderNumber));
        stop.HighLight(_chosenId);
    }

    private int FindIndex(LevelData level) => Math.Max(0, Array.FindIndex(_levels, other => other.OrderNumber == level.OrderNumber));

    private void ScrollToPlace(float place, bool isSlow)
    {
        float view = _scroll.Rect.Size.X;
        float target = -Math.Clamp(place - view * 0.5f, 0f, MathF.Max(0f, _scroll.Content.Rect.Size.X - view));
        World!.Tweens.Cancel(_glideId);
        _scroll.Stop();
        if (isSlow) _glideId = World.Tweens.Run(_scroll.Content.Rect.AnchoredPosition.X, target, ScrollSeconds, _glide).With(Easing.EaseOutCubic).InRealTime().Id;
        else _glide(target);
        Arrange();
    }
}
