namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>Which way a run grows from its source.</summary>
    public enum Direction
    {
        Positive = 0,
        Negative = 1,
        Both = 2,
    }
}
