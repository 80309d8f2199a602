/*
 * Tells the kinds of stand apart for BuildParts, which picks by them what to build and with which
 * parameters.
 */
namespace Korvalo.Game.Scenery.Stands;

public sealed partial class SupportStandCreator
{
    /// <summary>Content holds the numbers.</summary>
    public enum SupportStandType
    {
        None = 0,
        AStand = 1,
        Cylinder = 2,
        ConstructionScaffolding = 3,
        StraightSteelStructure = 4,
        SingleStand = 5,
        Chain = 6,
    }
}
