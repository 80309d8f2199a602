namespace Korvalo.Game.Bikes;

public sealed partial class BikeController
{
    /// <summary>How a death looks.</summary>
    public enum PlayerDeathMode
    {
        KillDriverAndExplodeBike = 0,

        /// <summary>The run has failed, but bike and rider stay whole.</summary>
        SoftFail = 1,
    }
}
