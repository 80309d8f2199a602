using Korvalo.Engine.Maths;
using Korvalo.Engine.UI.Painting;

namespace Korvalo.Engine.UI;

/// <summary>A drawing of filled areas that is sharp at every size. Parts without a colour of their own take the colour it is painted in.</summary>
public sealed class Icon
{
    internal Icon(string name, Rectangle area, IconPart[] parts)
    {
        Name = name;
        Area = area;
        Parts = parts;
    }

    public string Name { get; }

    /// <summary>What it is drawn on; nearly always a square. Parts may reach beyond it.</summary>
    internal Rectangle Area { get; }

    internal IconPart[] Parts { get; }

    /// <summary>Width through height.</summary>
    public float Aspect => Area.Width / Area.Height;

    public override string ToString() => Name;
}
