namespace Korvalo.Game.Challenges;

public sealed partial class Fairy
{
    public enum FairyState
    {
        /// <summary>She waits for the run to begin.</summary>
        IdleNearBike = 0,

        /// <summary>She hurries to her place on the route, where nobody can catch her yet.</summary>
        TransitionToPath = 1,

        OnPath = 2,

        /// <summary>She waits for the next bike.</summary>
        Frozen = 3,
    }
}
