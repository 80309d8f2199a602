namespace Korvalo.Engine.UI;

/// <summary>How an element keeps the relation of its width to its height.</summary>
public enum AspectFit
{
    None,
    HeightFollowsWidth,
    WidthFollowsHeight,

    /// <summary>As large as fits into the parent.</summary>
    InsideParent,

    /// <summary>As small as covers the parent.</summary>
    AroundParent,
}
