namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>What says how long a run is.</summary>
    public enum SizeMode
    {
        ByLength = 0,
        ByCount = 1,
    }
}
