using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.UI;

/// <summary>
/// Gathers what interfaces paint in a frame, in order, as triangles for the graphics card.
/// It needs no graphics card itself, so layouts can be tested without one.
/// </summary>
public sealed class Painter
{
    /// <summary>From the space of the element that paints to pixels of the screen.</summary>
    public Matrix4x4 ToScreen { get; set; } = Matrix4x4.Identity;

    /// <summary>Opacity of all that is painted now.</summary>
    public float Alpha { get; set; } = 1f;

    /// <summary>A rectangle with corners, lean, gradient, edge and shadow.</summary>
    public void Shape(in Rectangle area, in ShapeStyle style) => throw new NotImplementedException();

    /// <summary>A picture, or a part of it.</summary>
    /// <param name="part">In shares of the picture, (0, 0, 1, 1) for all of it.</param>
    public void Picture(Texture texture, in Rectangle area, in Rectangle part, Colour tint) => throw new NotImplementedException();

    /// <summary>Laid out text with its upper left corner at a place.</summary>
    public void Text(TextLayout text, Vector2 upperLeft, Colour tint) => throw new NotImplementedException();

    /// <summary>Cuts off all that follows outside a rectangle, within what is cut already.</summary>
    public void PushClip(in Rectangle area) => throw new NotImplementedException();

    public void PopClip() => throw new NotImplementedException();
}
