using System.Numerics;
using System.Runtime.InteropServices;

namespace Korvalo.Engine.UI.Painting;

/// <summary>One rectangle for the graphics card, laid out as the shader "interface" reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct PaintItem
{
    /// <summary>The painted thing's x axis and y axis, in pixels of the screen.</summary>
    public Vector4 Axes;

    /// <summary>Lower left corner and size, in the painted thing's space.</summary>
    public Vector4 Area;

    /// <summary>Radii: upper left, upper right, lower right, lower left.</summary>
    public Vector4 Corners;

    /// <summary>Part of the picture: lower left corner and size. For a shadow: the way back to what throws it, and how much larger the shadow is.</summary>
    public Vector4 Part;

    /// <summary>What may be seen, in pixels: left, bottom, right, top.</summary>
    public Vector4 Clip;

    /// <summary>Origin of the painted thing's space in pixels, width of the edge, softness.</summary>
    public Vector4 Place;

    /// <summary>Colours at the upper left, upper right, lower right and lower left corner, four bytes each.</summary>
    public uint UpperLeft;
    public uint UpperRight;
    public uint LowerRight;
    public uint LowerLeft;

    public uint Edge;
    public PaintKind Kind;
    public uint Spare1;
    public uint Spare2;
}
