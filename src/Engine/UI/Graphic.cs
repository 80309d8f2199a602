using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>An element that paints its rectangle.</summary>
public abstract class Graphic(string name = "") : UIElement(name)
{
    /// <summary>Tints everything that it paints.</summary>
    public Colour Colour { get; set; } = Colour.White;

    /// <summary>False leaves out this element alone; what is below it is still painted.</summary>
    public bool IsPainted { get; set; } = true;

    /// <summary>Where it was painted last, to tell whether it moves.</summary>
    internal Matrix4x4 PaintedAt { get; set; }

    /// <summary>Paints in the element's own space: pivot at (0, 0), y upwards, in units of the canvas.</summary>
    protected internal abstract void Paint(Painter painter);
}
