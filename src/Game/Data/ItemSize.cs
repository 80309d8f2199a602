namespace Korvalo.Game.Data;

/// <summary>The room that an item's picture takes.</summary>
public enum ItemSize
{
    Normal = 0,
    Wide = 1,
    High = 2,
    Huge = 3,
}
