/*
 * Numbers the axes so that a cast gives a vector's component index.
 */
namespace Korvalo.Game.Roads.Chains;

public sealed partial class SplineMeshChain
{
    public enum Axis
    {
        X = 0,
        Y = 1,
        Z = 2,
    }
}
