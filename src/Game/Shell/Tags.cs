namespace Korvalo.Game.Shell;

/// <summary>Marks on objects that bikes and riders heed.</summary>
public static class Tags
{
    /// <summary>What things have that nobody need heed.</summary>
    public const string Untagged = "Untagged";

    /// <summary>Ends the ride at a touch.</summary>
    public const string Deadly = "deadly";

    /// <summary>Carries the wheels but slows the bike.</summary>
    public const string Water = "water";

    /// <summary>Never hurts the rider.</summary>
    public const string SafeZone = "safeZone";

    /// <summary>Ends the ride of whoever gets into it.</summary>
    public const string KillZone = "killzone";

    public const string Checkpoint = "checkpoint";

    public const string Goal = "goal";

    /// <summary>Land, which roads and rivers look for.</summary>
    public const string Terrain = "terrain";

    /// <summary>What a <see cref="Scenery.Ramps.RampCreator"/> builds.</summary>
    public const string Ramp = "ramp";

    /// <summary>Things that wait, frozen, until a bike touches them.</summary>
    public const string WaitForBikeTouch = "waitForBikeTouch";

    public const string Train = "Train";

    public const string Car = "car";

    /// <summary>A car that hunts bikes.</summary>
    public const string ChaseCar = "chasecar";

    public const string Spikes = "spikes";

    public const string CircleSaw = "circlesaw";

    /// <summary>Sets platforms in motion, as a bike does.</summary>
    public const string MoveTrigger = "movetrigger";
}
