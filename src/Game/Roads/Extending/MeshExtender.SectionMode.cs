namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>How the pieces at both ends of the source are measured.</summary>
    public enum SectionMode
    {
        /// <summary>In metres from each end.</summary>
        ByDistance = 0,

        /// <summary>In rows of corners from each end.</summary>
        ByVertices = 1,
    }
}
