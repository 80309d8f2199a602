using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI.Painting;

/// <summary>
/// An area between curves, such as a letter or a part of an icon. The shader works out for each pixel how much of it the area
/// covers, so that edges are sharp at every size. Build one with an <see cref="OutlineBuilder"/>.
/// </summary>
internal sealed class Outline(Rectangle bounds, List<OutlineCurve> curves)
{
    private const int Levels = 24;

    /// <summary>Each is for pixels smaller by a third than the one before.</summary>
    private readonly OutlineCells?[] _cells = new OutlineCells?[Levels];

    /// <summary>In the outline's own units, y upwards.</summary>
    public Rectangle Bounds { get; } = bounds;

    /// <summary>What bounds the area, seen from its lower left corner. Left of the area their way is -1, right of it 1.</summary>
    public List<OutlineCurve> Curves { get; } = curves;

    public bool IsEmpty => Curves.Count == 0;

    /// <summary>The curves as the shader reads them, for pixels of a size in the outline's units.</summary>
    public OutlineCells CellsFor(float pixel)
    {
        float length = MathF.Max(Bounds.Width, Bounds.Height);
        int level = Math.Clamp((int)(2f * MathF.Log2(length / pixel)), 0, Levels - 1);
        return _cells[level] ??= new CellBuilder(Curves, Bounds.Size, length * MathF.Pow(2f, level * -0.5f)).Build();
    }
}
