namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>What happens where copies meet.</summary>
    public enum SeamMode
    {
        /// <summary>Each stays as it is.</summary>
        None = 0,

        /// <summary>They share corners and shading there.</summary>
        Weld = 1,
    }
}
