namespace Korvalo.Game.Roads.Chains;

public sealed partial class SplineMeshChain
{
    /// <summary>Which pieces become shorter.</summary>
    public enum FitMode
    {
        /// <summary>All of them, by the same share.</summary>
        SquashAll = 0,

        SquashLast = 1,
    }
}
