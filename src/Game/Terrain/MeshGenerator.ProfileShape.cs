namespace Korvalo.Game.Terrain;

public sealed partial class MeshGenerator
{
    /// <summary>What a profile looks like from its start. Content holds the numbers.</summary>
    public enum ProfileShape
    {
        /// <summary>A part of a circle.</summary>
        Arc = 0,

        /// <summary>A floor between two walls.</summary>
        UTrough = 1,

        /// <summary>A floor with a wall at its right.</summary>
        LCurb = 2,

        VDitch = 3,

        /// <summary>Whatever was drawn.</summary>
        Custom = 4,
    }
}
