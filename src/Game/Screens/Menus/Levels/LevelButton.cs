/*
 * Draws one level on the map and answers presses on it. SetButton binds a level, and UpdateButton
 * turns the player's progress into the fields that Paint reads: _stars, _fallen, _lockedness and
 * _isPerfected. StartStarReveal and RevealLevelSlowly set _fallen or _lockedness back and let a
 * tween run it forward again. They have to come after UpdateButton, which cancels those tweens and
 * jumps to the final state. A press shakes a locked level and hands the ID of an open one to the
 * map.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>A level on the map: a card on the road, or the plate of a bonus level above one. The nearer it is to the chosen place, the larger.</summary>
internal sealed class LevelButton : Control
{
    public static readonly Vector2 CardSize = new(302f, 292f);

    private const float PictureHeight = 180f;
    private const float StemLength = 66f;
    private const float ShakeSeconds = 0.4f;
    private const float ShakeDegrees = 3.5f;
    private const float RevealAfter = 0.3f;
    private const float StarSeconds = 0.25f;
    private const float OpenSeconds = 0.3f;

    private static readonly Vector2 PlateSize = new(216f, 118f);
    private static readonly TextStyle Numbers = TextStyles.Head with { Size = 46f, Weight = 900, Wraps = false, ShadowDrop = 4f, Shadow = Palette.Ink9.WithAlpha(0.6f), OutlineWidth = 4f, Outline = Palette.Ink9.WithAlpha(0.6f) };
    private static readonly TextStyle Names = new() { Size = 28f, LeastSize = 19f, Weight = 800, LineHeight = 1.2f, Spacing = -0.02f, MostLines = 1, Alignment = TextAlignment.Centre };
    private static readonly TextStyle Badges = TextStyles.Note with { Weight = 800, Wraps = false, HasEvenFigures = true };
    private static readonly ShapeStyle Plate = new()
    {
        Top = Colour.FromHex("#7A3BDB"),
        Bottom = Colour.FromHex("#4C1E96"),
        Corners = new Vector4(20f),
        Lean = Surfaces.Lean,
        Shadow = Palette.Shadow.WithAlpha(0.45f),
        ShadowOffset = new Vector2(0f, -8f),
    };

    private static readonly ShapeStyle LockedPlate = Plate with { Top = Palette.Ink6, Bottom = Palette.Ink8 };
    private static readonly ShapeStyle ChosenPlate = Plate with { Top = Palette.Cream, Bottom = Palette.Cream2 };
    private static readonly ShapeStyle Ring = Surfaces.Plain(Palette.Cream, 28f) with { Lean = Surfaces.Lean };

    private readonly LevelSelectionUI _map;
    private readonly LevelPicture _picture;
    private readonly Label _levelNumber;
    private readonly Label _name;
    private readonly Label _rest = new("", Badges);
    private readonly Shape _badge = new(Surfaces.Plain(Palette.Ink9.WithAlpha(0.9f), 14f))
    {
        IsTouchTarget = false,
        Place = Place.TopRight(22f, 14f),
        Layout = new RowLayout(0f) { Padding = new Insets(12f, 4f, 12f, 6f) },
    };

    private readonly Action<float> _shake;
    private readonly Action<float> _fall;
    private readonly Action<float> _open;
    /// <summary>
    /// The IDs of the running shake, star and lock tweens, kept so that each can be cancelled
    /// before something else sets the same value.
    /// </summary>
    private int? _tweenId;
    private int? _fallId;
    private int? _openId;

    /// <summary>Shows new players what bonus levels are.</summary>
    private HighlightPointer? _pointer;

    /// <summary>How many stars have fallen into their places.</summary>
    private float _fallen;

    /// <summary>
    /// Only drives the painting. IsLocked decides what a press does, and is already false while
    /// this still runs from 1 down to 0.
    /// </summary>
    private float _lockedness;
    private int _stars;
    private bool _isChosen;
    private bool _isPerfected;

    public LevelButton(LevelSelectionUI map, LevelPictures pictures, bool isBonus)
        : base(isBonus ? "bonus level" : "level")
    {
        (_map, IsBonus, _picture) = (map, isBonus, new LevelPicture(pictures));
        _levelNumber = new Label("", isBonus ? Numbers with { Size = 36f } : Numbers) { Place = isBonus ? Place.TopLeft(34f, 14f) : Place.TopLeft(44f, 10f) };
        _name = new Label("", Names) { Place = isBonus ? Place.AlongBottom(34f, 20f, 14f, 14f) : Place.AlongBottom(36f, 36f, 10f, 24f) };
        _badge.Children.Add(_rest);
        // Three full swings that die away as place goes from 0 to 1. At 1/12 the sine is 1 and the
        // angle 3.5 * 11/12, about 3.2 degrees; at 1 it is 0, so the button ends upright.
        _shake = place => Rect.LocalRotation = Rotations.FromEuler(new Vector3(0f, 0f, ShakeDegrees * (1f - place) * MathF.Sin(place * 3f * MathF.Tau)));
        _fall = fallen => _fallen = fallen;
        _open = lockedness => _lockedness = lockedness;
        FocusCorners = new Vector4(LevelCard.Corner);
        FocusLean = Surfaces.Lean;
        Children.Add([_levelNumber, _name]);
        if (!isBonus) Children.Add(_badge);
    }

    public LevelData? Level { get; private set; }

    public bool IsBonus { get; }

    public bool IsLocked { get; private set; } = true;

    public void SetButton(LevelData level)
    {
        // The pointer belongs to the level shown before, so it goes when the button is given
        // another one. Setting the same level again keeps it.
        if (Level != level) _pointer?.Destroy();
        Level = level;
        _picture.Show(level);
        _levelNumber.Text = level.LevelCode;
        UpdateButton();
    }

    /// <summary>Looks up what the player has achieved there.</summary>
    public void UpdateButton()
    {
        if (Level is not { } level) return;

        IsLocked = LevelScreens.IsLocked(level);
        // A reveal still running would overwrite the values set below. Without a world there is no
        // tween to cancel.
        World?.Tweens.Cancel(_fallId);
        World?.Tweens.Cancel(_openId);
        // All stars count as fallen, so they are painted in place unless StartStarReveal sets
        // _fallen back.
        _fallen = _stars = level.GetStars();
        _lockedness = IsLocked ? 1f : 0f;
        _isPerfected = !IsLocked && level.IsLevelPerfected();
        ShowRest(level);
        // Name and colours depend on the level and on IsLocked, so they are set again with the
        // choice unchanged.
        HighLightButton(_isChosen);
    }

    /// <summary>Lets the stars fall into their places that the player has won since.</summary>
    public void StartStarReveal(int before)
    {
        // Compares with _stars, so UpdateButton must have read the new count first.
        if (_stars <= before || !IsActive) return;
        // Set at once, so that the new stars are missing during the wait too. From 1 star to 3,
        // _fallen stays 1 for 0.3 s and then climbs to 3 in 0.5 s.
        _fallen = before;
        _fallId = World!.Tweens.Run(before, _stars, StarSeconds * (_stars - before), _fall).After(RevealAfter).InRealTime().Id;
    }

    /// <summary>Lets its lock open, as soon as the stars are there.</summary>
    public void RevealLevelSlowly()
    {
        if (IsLocked || !IsActive) return;
        _lockedness = 1f;
        // Waits 0.3 + 3 * 0.25 = 1.05 s, just as long as a reveal of three stars takes from its
        // start.
        _openId = World!.Tweens.Run(1f, 0f, OpenSeconds, _open).After(RevealAfter + 3f * StarSeconds).InRealTime().Id;
        // Only the first bonus level gets the pointer, and no second one while the first is alive.
        if (!IsBonus || !LevelDataManager.Instance!.IsFirstBonusLevel(Level!.ID) || _pointer.IsAlive()) return;
        _pointer = new HighlightPointer();
        Children.Add(_pointer);
    }

    public void HighLightButton(bool isChosen)
    {
        _isChosen = isChosen;
        // A bonus level keeps its own name back until it is chosen.
        _name.Text = IsBonus && !isChosen ? "Bonus Level" : Level?.LevelName ?? "";
        // Only a chosen plate needs a dark number, as it turns cream. On a card the number lies
        // over the picture and stays white.
        _levelNumber.Colour = IsBonus && isChosen ? Palette.Ink8 : Colour.White.WithAlpha(IsLocked ? 0.55f : 1f);
        _name.Colour = IsLocked ? LevelCard.LockedText : isChosen ? Palette.Ink8 : Colour.White;
    }

    public void Stand((Vector2 Foot, float Size) place)
    {
        (Vector2 foot, float size) = place;
        // Position is not scaled but the painted stem is, so the lift is scaled here to make the
        // stem end at the foot. At size 0.5 the plate rises by 33.
        if (IsBonus) foot.Y += StemLength * size;
        Place = new Place { Pivot = Spot.Bottom, Position = foot, SizeDelta = IsBonus ? PlateSize : CardSize };
        Rect.LocalScale = new Vector3(size, size, 1f);
    }

    protected override void OnClicked()
    {
        if (Level is not { } level) return;
        // The level may have opened since the last update, so look again before refusing. If it
        // has, this same press goes on to open it.
        if (IsLocked) UpdateButton();
        if (IsLocked)
        {
            World!.Tweens.Cancel(_tweenId);
            _tweenId = World.Tweens.Run(0f, 1f, ShakeSeconds, _shake).InRealTime().Id;
            return;
        }

        SoundController.Instance?.PlayTrackSelectedSound();
        if (_pointer.IsAlive()) _pointer.OnHighlightPointerCliked();
        // Bonus levels are not remembered as the last one opened.
        if (!IsBonus) PlayerPrefsHelper.LastLevelOpened = level.ID;
        _map.OnLevelButtonClicked(level.ID);
    }

    protected override void OnSelectionChanged(bool isSelected)
    {
        base.OnSelectionChanged(isSelected);
        // The map follows the selection only while the focus is shown; otherwise it stays where it
        // is.
        if (isSelected && Level is { } level && World!.UI.Focus.IsShown) _map.ScrollTo(level);
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        // The button's own ring gives way while the focus is shown, so the two do not appear
        // together.
        bool hasRing = _isChosen && !World!.UI.Focus.IsShown;
        if (IsBonus)
        {
            PaintPlate(painter, area, hasRing);
        }
        else
        {
            new LevelCard(_picture, PictureHeight)
            {
                IsChosen = _isChosen,
                HasRing = hasRing,
                IsHovered = IsHovered,
                IsPressed = IsPressed,
                IsPerfected = _isPerfected,
                Lockedness = _lockedness,
            }.Paint(painter, area);
            // While opening, the lock grows from 56 to 112 downwards from a fixed top edge and
            // fades. Lock and stars are both painted during that time.
            if (_lockedness > 0f) LevelCard.PaintLock(painter, new Vector2(area.Centre.X, area.Top - 64f), 56f * (2f - _lockedness), _lockedness);
            if (_lockedness < 1f) LevelCard.PaintStars(painter, new Vector2(area.Centre.X, area.Top - 190f), _stars, 0.86f, _fallen);
        }

        base.Paint(painter);
    }

    private void PaintPlate(Painter painter, in Rectangle area, bool hasRing)
    {
        ShapeStyle style = _isChosen ? ChosenPlate : Plate;
        // Blends from the locked colours to those of the open plate, so at 1 a chosen plate looks
        // like any other locked one.
        if (_lockedness > 0f) style = style with { Top = Colour.Lerp(style.Top, LockedPlate.Top, _lockedness), Bottom = Colour.Lerp(style.Bottom, LockedPlate.Bottom, _lockedness) };
        // The stem hangs below the control's own area, and goes first so that ring and plate cover
        // its upper end.
        painter.Shape(new Rectangle(area.Centre.X - 18f, area.Y - StemLength, 12f, StemLength), new ShapeStyle { Fill = style.Bottom, Lean = Surfaces.Lean });
        if (hasRing) painter.Shape(area.Grow(8f), Ring);
        painter.Shape(area, style);
        // Unlike on a card, stars wait until the lock is wholly gone, are left out if there are
        // none, and do not fall.
        if (_lockedness > 0f) LevelCard.PaintLock(painter, new Vector2(area.Right - 44f, area.Top - 16f), 36f * (2f - _lockedness), _lockedness);
        else if (_stars > 0) LevelCard.PaintStars(painter, new Vector2(area.Right - 62f, area.Top - 44f), _stars, 0.5f);
    }

    /// <summary>What can still be found there.</summary>
    private void ShowRest(LevelData level)
    {
        // Reads IsLocked, so that must be up to date. A locked level gives neither gems nor boxes,
        // which leaves the text empty and hides the badge.
        int gems = IsLocked ? 0 : level.GetGemReward();
        string boxes = level.NumberOfSecretCollectibles > 0 && !IsLocked ? $"<sprite name=MoneyBox> {level.GetSecretCollectibleString()}" : "";
        // Without boxes the text would begin with the space between the two parts, hence the trim.
        _rest.Text = gems > 0 ? $"{boxes} <sprite name=Gem> {gems}".TrimStart() : boxes;
        _badge.IsActiveItself = _rest.Text.Length > 0;
    }
}
