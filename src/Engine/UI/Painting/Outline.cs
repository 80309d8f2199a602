using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI.Painting;

/// <summary>
/// An area between curves, such as a letter or a part of an icon. The shader works out for each pixel how much of it the area
/// covers, so that edges are sharp at every size. Build one with an <see cref="OutlineBuilder"/>.
/// </summary>
internal sealed class Outline(Rectangle bounds, int place, int bands)
{
    /// <summary>In the outline's own units, y upwards.</summary>
    public Rectangle Bounds { get; } = bounds;

    /// <summary>Where its bands begin in the <see cref="OutlineBook"/>.</summary>
    public int Place { get; } = place;

    /// <summary>Strips of equal height that its curves are cut into, so that a pixel looks only at those beside it.</summary>
    public int Bands { get; } = bands;

    public bool IsEmpty => Bands == 0;
}
