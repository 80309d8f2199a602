/*
 * Names what a zone can make the entering rider shout.
 */
namespace Korvalo.Game.Bikes.Sound;

public sealed partial class DriverSfxZone
{
    public enum DriverSFX
    {
        Yeehaw = 0,
    }
}
