using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework;

/// <summary>
/// A page in two parts: a leaning slab with what there is to read and press, and beside it the free part, in which the world or some thing
/// is seen. On a phone held upright the free part lies above, and the slab below.
/// </summary>
public class SlabPage : UIElement
{
    private const float LevelStripe = 22f;

    /// <summary>From the edge of the slab to where the free part begins, behind its stripes.</summary>
    private const float StripeRoom = 150f;

    private readonly float _width;
    private readonly float _viewShare;
    private readonly Shape[] _edge;
    private readonly UIElement _leaning = new("leaning") { Place = Place.Fill() };
    private readonly UIElement _level = new("level") { Place = Place.Fill() };

    /// <param name="width">Of the slab, at half the height of the screen.</param>
    /// <param name="viewShare">The free part of the height of a phone.</param>
    public SlabPage(float width, string name = "page", float viewShare = 0.54f)
        : base(name)
    {
        (_width, _viewShare) = (width, viewShare);
        Place = Place.Fill();
        _edge = Framework.Slab.Make(width);
        _leaning.Children.Add([.. _edge]);
        Colour[] stripes = [Palette.Sun, Palette.Amber, Palette.Flame];
        for (int i = 0; i < stripes.Length; i++)
        {
            Place place = Place.AlongTop(LevelStripe, i * LevelStripe, -LayoutBox.Reach, -LayoutBox.Reach);
            _level.Children.Add(new Shape(Surfaces.Plain(stripes[i], 0f)) { Place = place });
        }

        _level.Children.Add(new Shape(Surfaces.Slab with { Lean = 0f }) { Place = Place.Fill(-LayoutBox.Reach, stripes.Length * LevelStripe, -LayoutBox.Reach) });
        Children.Add([_leaning, View, _level, Slab]);
        SizeChanged += Arrange;
        Arrange();
    }

    /// <summary>What stands on the slab, from its upper left corner.</summary>
    public UIElement Slab { get; } = new("slab");

    /// <summary>The free part.</summary>
    public UIElement View { get; } = new("view");

    /// <summary>The slab lies below the free part.</summary>
    public bool IsUpright => Rect.Size.Y > Rect.Size.X;

    /// <summary>The leaning ground and its stripes.</summary>
    protected ReadOnlySpan<Shape> Edge => _edge;

    /// <summary>Where the slab begins, from the top of the page.</summary>
    private protected float SlabTop => IsUpright ? ViewHeight + 3f * LevelStripe : 0f;

    private float ViewHeight => MathF.Round(Rect.Size.Y * _viewShare);

    private void Arrange()
    {
        bool isUpright = IsUpright;
        _leaning.IsActiveItself = !isUpright;
        _level.IsActiveItself = isUpright;
        View.Place = isUpright ? Place.AlongTop(ViewHeight) : Place.Fill(_width + StripeRoom);
        _level.Place = Place.Fill(0f, ViewHeight);
        Slab.Place = isUpright ? Place.Fill(0f, SlabTop) : Place.AlongLeft(_width);
    }
}
