using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.InGame;

/// <summary>One thing that a ride asks for besides its finish: what it is, and how far the rider has come with it. It fills its parent.</summary>
public abstract class GoalRow : Control
{
    public const float Width = 470f;
    public const float Height = 88f;

    /// <summary>Where there are many.</summary>
    public const float TightHeight = 66f;

    private const float TextLeft = 90f;

    protected static readonly ShapeStyle Ground = Surfaces.Plain(Palette.Chip, 20f) with { Lean = Surfaces.Lean };

    private static readonly TextStyle Words = TextStyles.Body with { Size = 30f, LeastSize = 18f, Weight = 800, Spacing = -0.02f, HasEvenFigures = true, Wraps = false };

    private readonly IconImage _icon = new((Icon?)null, 58f);
    private readonly Image _picture = new("picture") { KeepsAspect = true, Place = Place.Fill(3f, 3f, 3f, 3f) };

    /// <summary>Bikes are dark, and so are rows.</summary>
    private readonly Shape _pictureGround = new(Surfaces.Plain(Palette.Sun, 14f)) { IsTouchTarget = false, IsActiveItself = false };
    private readonly UIElement _line = new("line") { Layout = new RowLayout(14f) };

    protected GoalRow()
        : base("goal")
    {
        Place = Place.Fill();
        FocusCorners = Ground.Corners;
        FocusLean = Surfaces.Lean;
        Title.Flexible = Vector2.UnitX;
        _line.Children.Add([Title, Value]);
        _pictureGround.Children.Add(_picture);
        Children.Add([new Shape(Ground) { Place = Place.Fill(), IsTouchTarget = false }, Glow, _icon, _pictureGround, _line, Bar]);
        Arrange();
    }

    /// <summary>The row is lower than usual.</summary>
    public bool IsTight
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Arrange();
        }
    }

    /// <summary>What shines behind its icon and words.</summary>
    protected UIElement Glow { get; } = new("glow") { Place = Place.Fill() };

    protected Label Title { get; } = new("", Words);

    protected Label Value { get; } = new("", Words);

    protected ProgressBar Bar { get; } = new("bar");

    /// <summary>Of the icon; pictures have colours of their own.</summary>
    protected Colour Tint { set => _icon.Colour = value; }

    /// <summary>There is more to read than a name.</summary>
    protected bool HasBar
    {
        get => Bar.IsActiveItself;
        set
        {
            Bar.IsActiveItself = value;
            Arrange();
        }
    }

    protected void SetIcon(string icon)
    {
        _icon.Icon = Icons.Find(icon);
        _icon.IsActiveItself = true;
        _pictureGround.IsActiveItself = false;
    }

    protected void SetPicture(Texture picture)
    {
        _picture.Texture = picture;
        _pictureGround.IsActiveItself = true;
        _icon.IsActiveItself = false;
    }

    /// <summary>A part of the bar and its colour, brighter towards the end.</summary>
    protected void Fill(float part, Colour colour)
    {
        Bar.Value = part;
        Bar.Filling = Bar.Filling with { Top = Colour.Lerp(colour, Palette.Flame, 0.25f), Bottom = colour };
    }

    private void Arrange()
    {
        float icon = IsTight ? 46f : 58f, text = IsTight ? 32f : 40f;
        _icon.Place = Place.Left(IsTight ? 18f : 14f, icon, icon);
        _pictureGround.Place = Place.Left(8f, 70f, icon);
        _line.Place = HasBar ? Place.AlongTop(text, IsTight ? 5f : 12f, TextLeft, 24f) : Place.Fill(TextLeft, 0f, 24f);
        Bar.Place = Place.AlongBottom(IsTight ? 12f : 16f, IsTight ? 11f : 15f, TextLeft, 26f);
    }
}
