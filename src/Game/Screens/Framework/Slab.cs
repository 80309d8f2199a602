using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework;

/// <summary>The leaning ground at the left of a screen, with its three stripes.</summary>
public static class Slab
{
    public const float UsualHeight = 1080f;

    /// <summary>How far it begins to the left of the screen, so that no corner of the leaning edge shows, not even on a phone held upright.</summary>
    private const float Hidden = 420f;

    /// <param name="width">Up to its edge, at half the height of the screen.</param>
    public static Shape[] Make(float width)
    {
        Shape[] slab = [new SlabShape(Surfaces.Slab), Stripe(Palette.Sun), Stripe(Palette.Amber), Stripe(Palette.Flame)];
        SetWidth(slab, width);
        return slab;
    }

    /// <summary>How much further to the left than on a usual screen its foot is on a higher one. What runs along it needs so much more room there.</summary>
    public static float FindOverhang(float height) => MathF.Max(0f, height - UsualHeight) * 0.5f * MathF.Tan(float.DegreesToRadians(Surfaces.Lean));

    /// <summary>Moves its edge, with the stripes.</summary>
    public static void SetWidth(ReadOnlySpan<Shape> slab, float width)
    {
        slab[0].Place = Place.AlongLeft(width + Hidden, -Hidden);
        for (int i = 1; i < slab.Length; i++) slab[i].Place = Place.AlongLeft(30f, width + 16f + 42f * (i - 1));
    }

    private static SlabShape Stripe(Colour colour) => new(Surfaces.Plain(colour, 0f) with { Lean = Surfaces.Lean });
}
