using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>How a plate, panel, button face or bar looks. Lengths are in units of the canvas.</summary>
public record struct ShapeStyle()
{
    public Colour Top = Colour.White;

    /// <summary>Bottom end of the gradient; or right end, if <see cref="IsSideways"/>.</summary>
    public Colour Bottom = Colour.White;

    /// <summary>The gradient runs from left to right.</summary>
    public bool IsSideways = false;

    /// <summary>Radius of the corners: upper left, upper right, lower right, lower left.</summary>
    public Vector4 Corners = Vector4.Zero;

    /// <summary>Degrees by which the upright edges lean, the top to the right.</summary>
    public float Lean = 0f;

    /// <summary>Width of an edge inside the outline.</summary>
    public float EdgeWidth = 0f;

    public Colour Edge = Colour.Clear;

    /// <summary>How much of the shape there is: a share of a full turn around its middle, clockwise from the top. With an edge and no filling it is an arc.</summary>
    public float Sweep = 1f;

    public Colour Shadow = Colour.Clear;

    /// <summary>Where the shadow falls, y upwards.</summary>
    public Vector2 ShadowOffset = Vector2.Zero;

    /// <summary>0 gives a hard shadow.</summary>
    public float ShadowBlur = 0f;

    /// <summary>How far the shadow reaches beyond the shape on all sides. With a bright colour and no offset it is a glow.</summary>
    public float ShadowGrowth = 0f;

    /// <summary>One colour without a gradient.</summary>
    public Colour Fill
    {
        readonly get => Top;
        set => Top = Bottom = value;
    }
}
