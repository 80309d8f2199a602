namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>How many boxes there are.</summary>
    public enum BoxClusterDetail
    {
        /// <summary>As many as wanted at most.</summary>
        Simple = 0,

        /// <summary>One for each part that hangs together.</summary>
        Complex = 1,
    }
}
