namespace Korvalo.Game.Roads.Strips;

public sealed partial class SplineRoad
{
    /// <summary>The slope that hangs from a road's edge. It is half as many times longer as the road is wide.</summary>
    public new sealed class BankParameters : StripRoad.BankParameters
    {
        /// <summary>Takes its own material, or none, and not that of the road's style.</summary>
        public bool OverrideMaterial;
    }
}
