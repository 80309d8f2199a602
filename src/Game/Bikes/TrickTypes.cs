namespace Korvalo.Game.Bikes;

/// <summary>The tricks that count. Players see these names.</summary>
public enum TrickTypes
{
    FRONTFLIP = 0,
    BACKFLIP = 1,
    WHEELIE = 2,
    STOPPIE = 3,
    NONE = 4,
}
