namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>How much each copy lies beside the one before it, along a second axis.</summary>
    public enum StepMode
    {
        SameHeight = 0,

        /// <summary>They stand on each other, as stairs do.</summary>
        TopBounds = 1,

        /// <summary>They hang below each other.</summary>
        LowerBounds = 2,

        /// <summary>By a distance.</summary>
        Custom = 3,
    }
}
