using Korvalo.Engine.Maths;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads;

public sealed partial class RoadBuilder
{
    /// <summary>The slope beside a road.</summary>
    public sealed class BankParameters
    {
        /// <summary>The parameters of the right bank decide for both.</summary>
        public bool DrawRoadBanks = true;

        /// <summary>Metres that it falls.</summary>
        public float Height = 30f;

        /// <summary>Metres that it reaches out from the road's edge.</summary>
        public float Width = 30f;

        /// <summary>Pieces across, 1 to 100.</summary>
        public int TriCount = 3;

        /// <summary>Its shape from the road's edge at 0 to its foot at 1: 1 is as high as the road, 0 as low as the bank goes.</summary>
        public Curve? Profile = Curve.Linear(0f, 1f, 1f, 0f);

        /// <summary>In metres, up and down. 0 for an even bank.</summary>
        public float NoiseBumpHeight = 3f;

        /// <summary>Metres from one bump to the next, about.</summary>
        public float NoiseBumpSize = 20f;

        /// <summary>The same in numbers that can be built.</summary>
        internal BankParameters ToSafe(SafeNumbers values) => new()
        {
            Height = values.Keep("bank " + nameof(Height), Height, -LargestSize, LargestSize),
            Width = values.Keep("bank " + nameof(Width), Width, 0f, LargestSize),
            TriCount = values.Keep(nameof(TriCount), TriCount, 1, 100),
            Profile = values.Keep(nameof(Profile), Profile),
            NoiseBumpHeight = values.Keep(nameof(NoiseBumpHeight), NoiseBumpHeight, 0f, LargestSize),
            NoiseBumpSize = values.Keep(nameof(NoiseBumpSize), NoiseBumpSize, 0f, LargestSize),
        };
    }
}
