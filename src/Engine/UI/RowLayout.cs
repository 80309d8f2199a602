/*
 * A LineLayout along axis 0, the horizontal one, that starts out left-aligned.
 */
namespace Korvalo.Engine.UI;

/// <summary>From left to right.</summary>
public sealed class RowLayout : LineLayout
{
    public RowLayout(float spacing = 0f)
        : base(lineAxis: 0)
    {
        Spacing = spacing;
        Alignment = Spot.Left;
    }
}
