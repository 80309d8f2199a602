/*
 * Counts as the vertical handler does, with the same spare lines, but measures along axis 0.
 */
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Lists;

/// <summary>For lists that scroll sideways.</summary>
public sealed class OSVPoolSizeGridHorizontal(ScrollView scrollRect, GridLayout gridLayout, int maximum) : IOSVPoolSizeHandler
{
    public int PoolSize => OSVPoolSizeGridVertical.Count(scrollRect, gridLayout, maximum, axis: 0);
}
