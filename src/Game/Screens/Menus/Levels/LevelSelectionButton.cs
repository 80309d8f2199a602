using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The card of a level: its picture, number and name, what the player has achieved there, or that it is locked.</summary>
internal sealed partial class LevelSelectionButton : Control
{
    private const float PictureHeight = 146f;
    private const float SmallPictureHeight = 50f;
    private const float ShakeSeconds = 0.4f;
    private const float ShakeDegrees = 3.5f;
    private const float ClickSeconds = 0.16f;
    private const float ClickedSize = 0.95f;
    private const float LockedLight = 0.42f;
    private const float LockedGreyness = 0.7f;
    private const float PressedLight = 0.9f;

    private static readonly Colour GoldOnCream = Colour.FromHex("#8A5A17");
    private static readonly Colour LockedText = Colour.FromHex("#86A4AB");
    private static readonly ShapeStyle Card = new()
    {
        Top = Palette.Ink6,
        Bottom = Colour.FromHex("#1C414C"),
        Corners = new Vector4(22f),
        Lean = Surfaces.Lean,
        Shadow = Palette.Shadow.WithAlpha(0.45f),
        ShadowOffset = new Vector2(0f, -8f),
    };

    private static readonly ShapeStyle ChosenCard = Card with { Top = Palette.Cream, Bottom = Palette.Cream2 };
    private static readonly ShapeStyle PictureShape = new() { Corners = new Vector4(22f, 22f, 0f, 0f), Lean = Surfaces.Lean };
    private static readonly ShapeStyle Glimmer = Surfaces.Plain(Colour.White.WithAlpha(0.1f), 22f) with { Lean = Surfaces.Lean };
    private static readonly ShapeStyle GoldFrame = Surfaces.Plain(Colour.Clear, 22f) with { Lean = Surfaces.Lean, EdgeWidth = 4f, Edge = Palette.Sun };
    private static readonly ShapeStyle InnerRing = Surfaces.Plain(Palette.Ink9, 27f) with { Lean = Surfaces.Lean };
    private static readonly ShapeStyle OuterRing = Surfaces.Plain(Palette.Cream, 34f) with
    {
        Lean = Surfaces.Lean,
        Shadow = Palette.Cream.WithAlpha(0.35f),
        ShadowBlur = 34f,
    };

    private static readonly TextStyle Numbers = new()
    {
        Size = 46f,
        Weight = 900,
        LineHeight = 1f,
        Spacing = -0.04f,
        Wraps = false,
        ShadowDrop = 4f,
        Shadow = Palette.Ink9.WithAlpha(0.6f),
    };

    private static readonly TextStyle Names = new() { Size = 26f, LeastSize = 19f, Weight = 800, LineHeight = 1.2f, Spacing = -0.02f, MostLines = 1, Alignment = TextAlignment.Centre };
    private static readonly TextStyle Times = Names with { Weight = 700, Spacing = -0.01f, HasEvenFigures = true };

    private readonly bool _isSmall;
    private readonly LevelPicture _picture;
    private readonly Label _levelNumber;
    private readonly Label _name = new("", Names) { Place = Place.AlongBottom(31f, 40f, 4f, 18f) };
    private readonly Label _time = new("", Times) { Place = Place.AlongBottom(31f, 9f, 0f, 24f) };
    private readonly Icon _star = Icons.Get("Star");
    private readonly Icon _lock = Icons.Get("Lock");
    private readonly Action<float> _shake;
    private readonly Action<float> _rise;
    private LevelSelectionButtonData _buttonData;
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
        _shake = place => Rect.LocalRotation = Rotations.FromEuler(new Vector3(0f, 0f, ShakeDegrees * (1f - place) * MathF.Sin(place * 3f * MathF.Tau)));
        _rise = size => Rect.LocalScale = new Vector3(size, size, 1f);
        FocusCorners = Card.Corners;
        FocusLean = Surfaces.Lean;
        Children.Add(_levelNumber);
        if (!isSmall) Children.Add([_name, _time]);
    }

    /// <summary>The focus has come here.</summary>
    public Action? Focused { get; init; }

    public void SetData(LevelSelectionButtonData data)
    {
        _buttonData = data;
        IsActiveItself = data.IsButtonActive;
        if (data.LevelData is not { } level) return;
        _picture.Show(level);
        _levelNumber.Text = level.LevelCode;
        _name.Text = level.LevelName;
        SetFields();
        _isChosen = data.SelectedLevelData?.ID == level.ID;
        SetColours();
    }

    /// <summary>Shines if it is the chosen level.</summary>
    public void SetHighlight(LevelData selected)
    {
        bool isChosen = _buttonData.LevelData?.ID == selected.ID;
        if (isChosen && !_isChosen) Animate(_rise, ClickedSize, 1f, ClickSeconds, Easing.EaseOutBack);
        _isChosen = isChosen;
        SetColours();
    }

    protected override void OnClicked()
    {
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
        if (_isChosen && !World!.UI.Focus.IsShown) PaintRing(painter, area);
        painter.Shape(area, _isChosen ? ChosenCard : Card);

        float height = _isSmall ? SmallPictureHeight : PictureHeight;
        float right = (area.Height - height) * 0.5f * MathF.Tan(float.DegreesToRadians(Surfaces.Lean));
        var picture = new Rectangle(area.X + right, area.Top - height, area.Width, height);
        float light = _isLocked ? LockedLight : IsPressed ? PressedLight : 1f;
        _picture.Paint(painter, picture, PictureShape with { Fill = new Colour(light, light, light) }, _isLocked ? LockedGreyness : 0f);
        if (IsHovered && !_isLocked) painter.Shape(area, Glimmer);
        if (_isPerfected) painter.Shape(area, GoldFrame);
        if (_isLocked) PaintLock(painter, area);
        else PaintStars(painter, area);
        base.Paint(painter);
    }

    protected override void OnEnabled() => LevelSelectionEvents.AnyButtonClicked += SetHighlight;

    protected override void OnDisabled() => LevelSelectionEvents.AnyButtonClicked -= SetHighlight;

    private static void PaintRing(Painter painter, in Rectangle area)
    {
        painter.Shape(area.Grow(12f), OuterRing);
        painter.Shape(area.Grow(5f), InnerRing);
    }

    private void PaintLock(Painter painter, in Rectangle area)
    {
        float size = _isSmall ? 34f : 56f;
        float down = _isSmall ? 42f : 46f;
        painter.Icon(_lock, new Rectangle(area.Centre.X - size * 0.5f, area.Top - down - size, size, size), Palette.Mist);
    }

    /// <summary>The middle one is larger and higher than its neighbours.</summary>
    private void PaintStars(Painter painter, in Rectangle area)
    {
        float unit = _isSmall ? 0.62f : 1f;
        float foot = area.Top - (_isSmall ? 76f : 156f);
        for (int i = 0; i < 3; i++)
        {
            float size = (i == 1 ? 50f : 44f) * unit;
            float x = area.Centre.X + (i - 1) * 49f * unit;
            var place = new Rectangle(x - size * 0.5f, foot + (i == 1 ? 4f : 0f) * unit, size, size);
            painter.Icon(_star, place with { Y = place.Y - 4f * unit }, Palette.Ink9.WithAlpha(0.55f));
            painter.Icon(_star, place, i < _stars ? Palette.Sun : Palette.Ink8);
        }
    }

    private void SetFields()
    {
        if (_buttonData.LevelData is not { } level) return;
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
            TimeSpan.FromMilliseconds(Math.Round(seconds * 1000d)).TryFormat(text, out int length, @"m\:ss\.fff");
            _time.Write(text[..length]);
        }
    }

    private void SetColours()
    {
        bool isNew = !_isLocked && _buttonData.LevelData?.GetPersonalBest() < 0f;
        _levelNumber.Colour = Colour.White.WithAlpha(_isLocked ? 0.55f : 1f);
        _name.Colour = _isLocked ? LockedText : _isChosen ? Palette.Ink8 : Colour.White;
        _time.Colour = _isChosen ? GoldOnCream : isNew ? Palette.Sun : Palette.Mist;
    }

    private void Animate(Action<float> set, float from, float to, float seconds, Easing easing)
    {
        if (!IsActive) return;
        World!.Tweens.Cancel(_tweenId);
        _tweenId = World.Tweens.Run(from, to, seconds, set).With(easing).InRealTime().Id;
    }
}
