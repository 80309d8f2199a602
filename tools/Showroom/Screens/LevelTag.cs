using System.Numerics;
using Korvalo.Engine.UI;

namespace Korvalo.Showroom.Screens;

/// <summary>The player's level on a leaning ground, which leans with it.</summary>
internal static class LevelTag
{
    public static Shape Make(string level, float size, Place place) => new(Surfaces.Tag with { Corners = new Vector4(size * 0.3f) })
    {
        Place = place,
        Children = { new Label(level, StyleFor(size)) { Place = Place.Centre() } },
    };

    private static TextStyle StyleFor(float size) => new() { Size = size * 0.55f, Weight = 900, Spacing = -0.04f, Lean = Surfaces.Lean };
}
