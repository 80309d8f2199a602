using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Lists;

/// <summary>For lists that scroll up and down.</summary>
public sealed class OSVPoolSizeGridVertical(ScrollView scrollRect, GridLayout gridLayout, int maximum) : IOSVPoolSizeHandler
{
    /// <summary>Rows beyond those that fit, so that one is always there before it is seen.</summary>
    internal const int SpareLines = 3;

    public int PoolSize => Count(scrollRect, gridLayout, maximum, axis: 1);

    internal static int Count(ScrollView view, GridLayout grid, int maximum, int axis)
    {
        float line = grid.CellSize[axis] + grid.Spacing[axis];
        if (line <= 0f) return maximum;
        float lines = MathF.Floor((grid.Spacing[axis] + view.Viewport.Rect.Size[axis]) / line);
        return (int)MathF.Min(maximum, grid.ConstraintCount * (lines + SpareLines));
    }
}
