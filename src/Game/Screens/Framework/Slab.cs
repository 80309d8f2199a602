using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework;

/// <summary>The leaning ground at the left of a screen, with its three stripes.</summary>
public static class Slab
{
    /// <summary>How far it begins to the left of the screen, so that no corner of the leaning edge shows, not even on a phone held upright.</summary>
    private const float Hidden = 420f;

    /// <param name="width">Up to its edge, at half the height of the screen.</param>
    public static Shape[] Make(float width) =>
    [
        new SlabShape(Surfaces.Slab) { Place = Place.AlongLeft(width + Hidden, -Hidden) },
        Stripe(Palette.Sun, width + 16f),
        Stripe(Palette.Amber, width + 58f),
        Stripe(Palette.Flame, width + 100f),
    ];

    private static SlabShape Stripe(Colour colour, float left) =>
        new(Surfaces.Plain(colour, 0f) with { Lean = Surfaces.Lean }) { Place = Place.AlongLeft(30f, left) };
}
