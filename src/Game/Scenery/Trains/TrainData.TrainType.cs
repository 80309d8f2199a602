namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainData
{
    /// <summary>What runs on a line. Content holds the numbers.</summary>
    public enum TrainType
    {
        Cargo = 0,
        RollerCoaster = 1,
    }
}
