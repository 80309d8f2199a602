/*
 * Paints the card of a level, with its picture, rings and frame, from a small value that the
 * caller builds with the current flags and paints at once, as LevelButton does. It keeps nothing
 * between paints, so anything that moves, such as Lockedness, is animated by the caller. Paint
 * leaves out lock and stars: these are static, so that LevelButton can put them on its plates as
 * well, and on a card they must be painted afterwards or the picture would cover them.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>What the cards of levels look like, in lists and on the map.</summary>
internal readonly record struct LevelCard(LevelPicture Picture, float PictureHeight)
{
    public const float Corner = 22f;

    private const float LockedLight = 0.42f;
    private const float LockedGreyness = 0.7f;
    private const float PressedLight = 0.9f;

    /// <summary>A star that falls into its place is larger at first.</summary>
    private const float FallingSize = 2.4f;

    public static readonly Colour LockedText = Colour.FromHex("#86A4AB");

    private static readonly ShapeStyle Card = new()
    {
        Top = Palette.Ink6,
        Bottom = Colour.FromHex("#1C414C"),
        Corners = new Vector4(Corner),
        Lean = Surfaces.Lean,
        Shadow = Palette.Shadow.WithAlpha(0.45f),
        ShadowOffset = new Vector2(0f, -8f),
    };

    private static readonly ShapeStyle ChosenCard = Card with { Top = Palette.Cream, Bottom = Palette.Cream2 };
    private static readonly ShapeStyle PictureShape = new() { Corners = new Vector4(Corner, Corner, 0f, 0f), Lean = Surfaces.Lean };
    private static readonly ShapeStyle Glimmer = Surfaces.Plain(Colour.White.WithAlpha(0.1f), Corner) with { Lean = Surfaces.Lean };
    private static readonly ShapeStyle GoldFrame = Surfaces.Plain(Colour.Clear, Corner) with { Lean = Surfaces.Lean, EdgeWidth = 4f, Edge = Palette.Sun };
    private static readonly ShapeStyle InnerRing = Surfaces.Plain(Palette.Ink9, 27f) with { Lean = Surfaces.Lean };
    private static readonly ShapeStyle OuterRing = Surfaces.Plain(Palette.Cream, 34f) with
    {
        Lean = Surfaces.Lean,
        Shadow = Palette.Cream.WithAlpha(0.35f),
        ShadowBlur = 34f,
    };

    private static readonly Icon Star = Icons.Get("Star");
    private static readonly Icon Lock = Icons.Get("Lock");

    public bool IsChosen { get; init; }

    /// <summary>Has a bright ring around it.</summary>
    public bool HasRing { get; init; }

    public bool IsHovered { get; init; }

    public bool IsPressed { get; init; }

    public bool IsPerfected { get; init; }

    /// <summary>1 for a locked level, 0 for an open one, and between them while it opens.</summary>
    public float Lockedness { get; init; }

    /// <param name="fallen">How many stars have come, and how far the next one has fallen.</param>
    public static void PaintStars(Painter painter, Vector2 foot, int stars, float unit = 1f, float fallen = 3f)
    {
        for (int i = 0; i < 3; i++)
        {
            // The middle one is larger and higher than its neighbours.
            float size = (i == 1 ? 50f : 44f) * unit;
            var place = new Rectangle(foot.X + (i - 1) * 49f * unit - size * 0.5f, foot.Y + (i == 1 ? 4f : 0f) * unit, size, size);
            // The same star 4 units lower makes the shadow.
            painter.Icon(Star, place with { Y = place.Y - 4f * unit }, Palette.Ink9.WithAlpha(0.55f));
            // Each star takes its own unit of fallen. With 3 stars and fallen at 1.4, the first is
            // at 1, the second at 0.4 and the third at 0. A star not won stays at 0 whatever
            // fallen is.
            float way = i < stars ? Math.Clamp(fallen - i, 0f, 1f) : 0f;
            // The empty place shows until its star has fully arrived.
            if (way < 1f) painter.Icon(Star, place, Palette.Ink8);
            // Growing by 0.7 of the size on each side gives 2.4 times the size at the start.
            // EaseOutBack passes 1 before it settles, so the star is briefly smaller than its
            // place. It is opaque after a third of the way.
            if (way > 0f) painter.Icon(Star, place.Grow(size * 0.5f * (FallingSize - 1f) * (1f - Easing.EaseOutBack.At(way))), Palette.Sun.WithAlpha(MathF.Min(1f, way * 3f)));
        }
    }

    /// <param name="opacity">It fades while a level opens.</param>
    public static void PaintLock(Painter painter, Vector2 top, float size, float opacity = 1f) =>
        painter.Icon(Lock, new Rectangle(top.X - size * 0.5f, top.Y - size, size, size), Palette.Mist.WithAlpha(opacity));

    public void Paint(Painter painter, in Rectangle area)
    {
        if (HasRing)
        {
            // The larger ring goes first and the card covers both, which leaves a dark band of 5
            // next to the card and a bright one of 7 outside it.
            painter.Shape(area.Grow(12f), OuterRing);
            painter.Shape(area.Grow(5f), InnerRing);
        }

        painter.Shape(area, IsChosen ? ChosenCard : Card);
        // The picture's centre lies above the card's, by 56 for a height of 292 and a picture of
        // 180. On a leaning card that point is further to the side, so the picture moves along to
        // keep their edges in line.
        float right = (area.Height - PictureHeight) * 0.5f * MathF.Tan(float.DegreesToRadians(Surfaces.Lean));
        var picture = new Rectangle(area.X + right, area.Top - PictureHeight, area.Width, PictureHeight);
        // Half open and not pressed gives 0.71. Fully locked gives 0.42 whether pressed or not, so
        // a locked card does not react to a press.
        float light = float.Lerp(IsPressed ? PressedLight : 1f, LockedLight, Lockedness);
        Picture.Paint(painter, picture, PictureShape with { Fill = new Colour(light, light, light) }, Lockedness * LockedGreyness);
        if (IsHovered && Lockedness < 1f) painter.Shape(area, Glimmer);
        if (IsPerfected) painter.Shape(area, GoldFrame);
    }
}
