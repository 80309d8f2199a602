using System.Numerics;
using System.Runtime.InteropServices;

namespace Korvalo.Engine.UI.Painting;

/// <summary>One rectangle for the graphics card, laid out as the shaders in "interface" read it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct PaintItem
{
    /// <summary>The painted thing's x axis and y axis, in pixels of the screen.</summary>
    public Vector4 Axes;

    /// <summary>Lower left corner and size, in the painted thing's space.</summary>
    public Vector4 Area;

    /// <summary>Radii: upper left, upper right, lower right, lower left. For an outline: where its cells begin in the book, columns, rows.</summary>
    public Vector4 Corners;

    /// <summary>
    /// The part of a picture that fills the area: lower left corner and size. For an outline: its size and that of a cell.
    /// For a shadow: how far it lies from what throws it, and how much larger it is.
    /// </summary>
    public Vector4 Part;

    /// <summary>What may be seen, in pixels: left, bottom, right, top.</summary>
    public Vector4 Clip;

    /// <summary>Origin of the painted thing's space in pixels, width of the edge, softness. For a picture: its lean, and 1 where its edges are hard.</summary>
    public Vector4 Place;

    public uint UpperLeft;
    public uint UpperRight;
    public uint LowerRight;
    public uint LowerLeft;

    public uint Edge;

    /// <summary>How much is painted: a share of a full turn, clockwise from the top.</summary>
    public float Sweep;

    /// <summary>Share of a picture's colours that is lost.</summary>
    public float Greyness;

    /// <summary>1 where a picture's colours are multiplied by their opacity already, as cameras draw them.</summary>
    public uint IsWeighed;

    /// <summary>One colour all over.</summary>
    public uint Fill
    {
        set => UpperLeft = UpperRight = LowerRight = LowerLeft = value;
    }

    public void SetOutline(Outline outline)
    {
        Vector2 size = outline.Bounds.Size;
        var pixels = new Vector2(Area.Z * new Vector2(Axes.X, Axes.Y).Length(), Area.W * new Vector2(Axes.Z, Axes.W).Length());
        OutlineCells cells = outline.CellsFor(MathF.Max(size.X / pixels.X, size.Y / pixels.Y));
        Part = new Vector4(size, cells.Size.X, cells.Size.Y);
        Corners = new Vector4(cells.Place, cells.Columns, cells.Rows, 0f);
    }
}
