namespace Korvalo.Engine.UI;

/// <summary>How a picture that shows an amount is filled.</summary>
public enum FillDirection
{
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,

    /// <summary>Like the hand of a clock, from the top.</summary>
    Clockwise,
}
