namespace Korvalo.Game.Terrain;

public sealed partial class MeshGenerator
{
    /// <summary>What a tunnel looks like from outside. Content holds the numbers.</summary>
    public enum ExtrudeType
    {
        Cylinder = 0,
        Box = 1,
    }
}
