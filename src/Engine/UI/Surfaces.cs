using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>What panels, plates and slabs look like. Change a copy: <c>Surfaces.Panel with { Corners = new(22f) }</c>.</summary>
public static class Surfaces
{
    /// <summary>Degrees by which things lean, the top to the right.</summary>
    public const float Lean = 10f;

    public static readonly ShapeStyle Panel = new()
    {
        Top = Palette.Ink7,
        Bottom = Palette.Ink8,
        Corners = new Vector4(32f),
        Shadow = Palette.Shadow.WithAlpha(0.38f),
        ShadowOffset = new Vector2(0f, -14f),
        ShadowBlur = 34f,
    };

    /// <summary>Light, for what matters most.</summary>
    public static readonly ShapeStyle Plate = new()
    {
        Top = Palette.Cream,
        Bottom = Palette.Cream2,
        Corners = new Vector4(18f),
        Lean = Lean,
        Shadow = Palette.Ink9.WithAlpha(0.35f),
        ShadowOffset = new Vector2(0f, -8f),
    };

    /// <summary>Covers one side of the screen from top to bottom.</summary>
    public static readonly ShapeStyle Slab = new() { Top = Palette.Ink7, Bottom = Palette.Ink9, Lean = Lean };

    /// <summary>Floats over the world.</summary>
    public static readonly ShapeStyle Chip = Plain(Palette.Chip, 22f);

    /// <summary>Sunk into a panel.</summary>
    public static readonly ShapeStyle Well = Plain(Palette.Ink9, 20f);

    /// <summary>Raised a little from a panel.</summary>
    public static readonly ShapeStyle Rise = Plain(Colour.White.WithAlpha(0.075f), 20f);

    public static readonly ShapeStyle Tag = Plain(Palette.Flame, 12f) with { Lean = Lean };

    /// <summary>What fills bars.</summary>
    public static readonly ShapeStyle Filling = new() { Top = Palette.Amber, Bottom = Palette.Sun, IsSideways = true };

    /// <summary>The world behind a message.</summary>
    public static readonly ShapeStyle Dim = Plain(Palette.Dim, 0f);

    public static ShapeStyle Plain(Colour colour, float corners) => new() { Top = colour, Bottom = colour, Corners = new Vector4(corners) };

    /// <summary>The same look with every colour tinted.</summary>
    public static ShapeStyle Tint(in ShapeStyle style, Colour colour) => colour == Colour.White ? style : style with
    {
        Top = style.Top * colour,
        Bottom = style.Bottom * colour,
        Edge = style.Edge * colour,
        Shadow = style.Shadow * colour,
    };
}
