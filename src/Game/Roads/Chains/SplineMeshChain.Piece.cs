namespace Korvalo.Game.Roads.Chains;

public sealed partial class SplineMeshChain
{
    /// <summary>What stands at one place of the chain.</summary>
    public sealed class Piece
    {
        /// <summary>Its number among the kinds of pieces.</summary>
        public int variant;

        /// <summary>Runs back to front.</summary>
        public bool mirror;

        /// <summary>Chosen by hand: it stays when the others are picked anew.</summary>
        public bool locked;
    }
}
