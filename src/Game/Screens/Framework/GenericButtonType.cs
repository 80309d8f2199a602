namespace Korvalo.Game.Screens.Framework;

/// <summary>The looks of a button.</summary>
public enum GenericButtonType
{
    Default = 0,
    Negative = 1,
    Neutral = 2,
    Currency = 3,
    Highlight = 4,
    HighlightAnimated = 5,
    Disabled = 6,
    Free = 7,
}
