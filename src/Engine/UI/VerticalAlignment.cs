namespace Korvalo.Engine.UI;

/// <summary>Where text stands in a rectangle that is higher than it.</summary>
public enum VerticalAlignment
{
    Top,
    Middle,
    Bottom,
}
