namespace Korvalo.Engine.UI;

/// <summary>From top to bottom.</summary>
public sealed class ColumnLayout : LineLayout
{
    public ColumnLayout(float spacing = 0f)
        : base(lineAxis: 1) => Spacing = spacing;
}
