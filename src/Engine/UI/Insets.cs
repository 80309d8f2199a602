using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>How far things stay inside the four edges of a rectangle; outside, where negative.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public Insets(float all)
        : this(all, all, all, all)
    {
    }

    public Insets(float sides, float topAndBottom)
        : this(sides, topAndBottom, sides, topAndBottom)
    {
    }

    /// <summary>What they take away from width and height.</summary>
    public Vector2 Size => new(Left + Right, Top + Bottom);

    public Rectangle Within(in Rectangle area) =>
        new(area.X + Left, area.Y + Bottom, MathF.Max(0f, area.Width - Left - Right), MathF.Max(0f, area.Height - Top - Bottom));
}
