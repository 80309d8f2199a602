using Korvalo.Game.Roads.Extending;

namespace Korvalo.Game.Roads.Chains;

public sealed partial class SplineMeshChain
{
    /// <summary>Bumps on the chain. They lie along the straight chain, and bend with it.</summary>
    public sealed class NoiseSettings : BumpSettings
    {
        public NoiseSettings() => bumpHeight = 0.25f;
    }
}
