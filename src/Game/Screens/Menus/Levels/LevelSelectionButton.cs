/*
 * Draws one level's card and handles clicks on it. SetData fills the card and can be called again
 * with another level; it reads the lock, stars and best time once into fields, which Paint then
 * uses. A click goes to the callback in the data unless the level is locked. While enabled, the
 * card also listens to LevelSelectionEvents, so that choosing one card takes the highlight from
 * the others.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The card of a level: its picture, number and name, what the player has achieved there, or that it is locked.</summary>
internal sealed class LevelSelectionButton : Control
{
    private const float PictureHeight = 146f;
    private const float SmallPictureHeight = 50f;
    private const float ShakeSeconds = 0.4f;
    private const float ShakeDegrees = 3.5f;
    private const float ClickSeconds = 0.16f;
    private const float ClickedSize = 0.95f;

    private static readonly Colour GoldOnCream = Colour.FromHex("#8A5A17");

    private static readonly TextStyle Numbers = new()
    {
        Size = 46f,
        Weight = 900,
        LineHeight = 1f,
        Spacing = -0.04f,
        Wraps = false,
        ShadowDrop = 4f,
        Shadow = Palette.Ink9.WithAlpha(0.6f),
        OutlineWidth = 4f,
        Outline = Palette.Ink9.WithAlpha(0.6f),
    };

    private static readonly TextStyle Names = new() { Size = 26f, LeastSize = 19f, Weight = 800, LineHeight = 1.2f, Spacing = -0.02f, MostLines = 1, Alignment = TextAlignment.Centre };
    private static readonly TextStyle Times = Names with { Weight = 700, Spacing = -0.01f, HasEvenFigures = true };

    private readonly bool _isSmall;
    private readonly LevelPicture _picture;
    private readonly Label _levelNumber;
    private readonly Label _name = new("", Names) { Place = Place.AlongBottom(31f, 40f, 4f, 18f) };
    private readonly Label _time = new("", Times) { Place = Place.AlongBottom(31f, 9f, 0f, 24f) };
    private readonly Action<float> _shake;
    private readonly Action<float> _rise;
    private readonly Action<LevelData> _highlight;
    private LevelSelectionButtonData _buttonData;
    /// <summary>
    /// Shared by the shake and the rise, so starting one cancels the other.
    /// </summary>
    private int? _tweenId;
    private int _stars;
    private bool _isLocked;
    private bool _isPerfected;
    private bool _isChosen;

    public LevelSelectionButton(LevelPictures pictures, bool isSmall)
        : base("card")
    {
        _isSmall = isSmall;
        _picture = new LevelPicture(pictures);
        _levelNumber = new Label("", isSmall ? Numbers with { Size = 32f, ShadowDrop = 3f } : Numbers)
        {
            Place = isSmall ? Place.TopLeft(18f, 9f) : Place.TopLeft(22f, 12f),
        };
        // Three full swings that die away: a twelfth of the way in, the angle is 3.5 * 11/12,
        // about 3.2 degrees, and at the end it is 0, so the card stands straight again.
        _shake = place => Rect.LocalRotation = Rotations.FromEuler(new Vector3(0f, 0f, ShakeDegrees * (1f - place) * MathF.Sin(place * 3f * MathF.Tau)));
        _rise = size => Rect.LocalScale = new Vector3(size, size, 1f);
        _highlight = SetHighlight;
        FocusCorners = new Vector4(LevelCard.Corner);
        FocusLean = Surfaces.Lean;
        Children.Add(_levelNumber);
        // A small card still has its name and time written, but never shows them.
        if (!isSmall) Children.Add([_name, _time]);
    }

    /// <summary>The focus has come here.</summary>
    public Action? Focused { get; init; }

    public void SetData(LevelSelectionButtonData data)
    {
        _buttonData = data;
        IsActiveItself = data.IsButtonActive;
        // An empty place is hidden and keeps its old texts; the data is stored first, so the card
        // no longer answers for its former level.
        if (data.LevelData is not { } level) return;
        _picture.Show(level);
        _levelNumber.Text = level.LevelCode;
        _name.Text = level.LevelName;
        // Must come before SetColours, which reads the lock found here.
        SetFields();
        // Set directly and not through SetHighlight, so a card that is merely filled does not
        // spring.
        _isChosen = data.SelectedLevelData?.ID == level.ID;
        SetColours();
    }

    /// <summary>Shines if it is the chosen level.</summary>
    public void SetHighlight(LevelData selected)
    {
        // Compares IDs, so another object for the same level counts as well. An empty place has no
        // ID and is never chosen.
        bool isChosen = _buttonData.LevelData?.ID == selected.ID;
        // Only a card that was not chosen before springs, from 0.95 back to full size.
        if (isChosen && !_isChosen) Animate(_rise, ClickedSize, 1f, ClickSeconds, Easing.EaseOutBack);
        _isChosen = isChosen;
        SetColours();
    }

    protected override void OnClicked()
    {
        // A locked card answers with a shake and keeps the click to itself.
        if (_isLocked) Animate(_shake, 0f, 1f, ShakeSeconds, Easing.Linear);
        else _buttonData.Clicked();
    }

    protected override void OnSelectionChanged(bool isSelected)
    {
        base.OnSelectionChanged(isSelected);
        if (isSelected) Focused?.Invoke();
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        new LevelCard(_picture, _isSmall ? SmallPictureHeight : PictureHeight)
        {
            IsChosen = _isChosen,
            HasRing = _isChosen && !World!.UI.Focus.IsShown,
            IsHovered = IsHovered,
            IsPressed = IsPressed,
            IsPerfected = _isPerfected,
            Lockedness = _isLocked ? 1f : 0f,
        }.Paint(painter, area);

        // The lock takes the place of the stars, so a locked level shows none even if some were
        // won.
        if (_isLocked) LevelCard.PaintLock(painter, new Vector2(area.Centre.X, area.Top - (_isSmall ? 42f : 46f)), _isSmall ? 34f : 56f);
        else LevelCard.PaintStars(painter, new Vector2(area.Centre.X, area.Top - (_isSmall ? 76f : 156f)), _stars, _isSmall ? 0.62f : 1f);
        base.Paint(painter);
    }

    /// <summary>
    /// Must be paired with the removal below; otherwise the event would keep calling a card that is
    /// no longer shown.
    /// </summary>
    protected override void OnEnabled() => LevelSelectionEvents.AnyButtonClicked += _highlight;

    protected override void OnDisabled() => LevelSelectionEvents.AnyButtonClicked -= _highlight;

    private void SetFields()
    {
        if (_buttonData.LevelData is not { } level) return;
        // The lock comes first, because the perfected mark and WriteTime depend on it.
        _isLocked = _buttonData.GetIsLocked();
        _isPerfected = !_isLocked && _buttonData.IsPerfected;
        _stars = level.GetStars();
        WriteTime(level.GetPersonalBest());
    }

    private void WriteTime(float seconds)
    {
        if (_isLocked) _time.Write("");
        else if (seconds < 0f) _time.Write("New");
        else
        {
            Span<char> text = stackalloc char[16];
            // Rounded to whole milliseconds beforehand, since the format merely cuts off: 65.4321
            // becomes "1:05.432", and 59.9996 becomes "1:00.000". The longest text this format
            // gives has 9 characters, so 16 are enough.
            TimeSpan.FromMilliseconds(Math.Round(seconds * 1000d)).TryFormat(text, out int length, @"m\:ss\.fff");
            _time.Write(text[..length]);
        }
    }

    private void SetColours()
    {
        // Without a level the comparison with null is false, so an empty place is not new.
        bool isNew = !_isLocked && _buttonData.LevelData?.GetPersonalBest() < 0f;
        _levelNumber.Colour = Colour.White.WithAlpha(_isLocked ? 0.55f : 1f);
        // Locked outranks chosen here, while for the time below chosen outranks new, as the yellow
        // is meant for the dark card.
        _name.Colour = _isLocked ? LevelCard.LockedText : _isChosen ? Palette.Ink8 : Colour.White;
        _time.Colour = _isChosen ? GoldOnCream : isNew ? Palette.Sun : Palette.Mist;
    }

    private void Animate(Action<float> set, float from, float to, float seconds, Easing easing)
    {
        // An inactive card starts no tween and keeps its present angle and size.
        if (!IsActive) return;
        World!.Tweens.Cancel(_tweenId);
        _tweenId = World.Tweens.Run(from, to, seconds, set).With(easing).InRealTime().Id;
    }

    /// <param name="LevelData">None for an empty place.</param>
    /// <param name="Index">The place in the list.</param>
    /// <param name="IsLockedOverride">Asked in place of the level itself.</param>
    public readonly record struct LevelSelectionButtonData(
        LevelData? LevelData,
        LevelData? SelectedLevelData,
        Action<int, LevelData>? OnClick,
        int Index,
        Func<LevelData, bool>? IsLockedOverride,
        bool IsPerfected)
    {
        public bool IsButtonActive => LevelData is not null;

        /// <summary>
        /// Where an override is given it decides alone, and the level itself is not asked. An empty
        /// place is not locked.
        /// </summary>
        public bool GetIsLocked() => LevelData is not null && (IsLockedOverride?.Invoke(LevelData) ?? LevelData.IsLocked());

        public void Clicked()
        {
            // Checks only for a level, not for the lock; the card has to do that before it calls.
            if (LevelData is not null) OnClick?.Invoke(Index, LevelData);
        }
    }
}
