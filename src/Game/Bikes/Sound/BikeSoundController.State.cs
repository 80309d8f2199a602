namespace Korvalo.Game.Bikes.Sound;

public sealed partial class BikeSoundController
{
    public enum State
    {
        Null = 0,
        Idle = 1,
        Acceleration = 2,

        /// <summary>Gas in the air: the engine runs into its limiter.</summary>
        Revving = 3,
    }
}
