namespace Korvalo.Game.Levels.Air;

public sealed partial class LightZone
{
    public enum RunType
    {
        /// <summary>Holds while the bike is inside.</summary>
        OnTrigger = 0,

        /// <summary>Holds in the whole level, too, for as long as the zone is there.</summary>
        OnStart = 1,
    }
}
