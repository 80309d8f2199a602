using System.Numerics;

namespace Korvalo.Game.Scenery.Towns;

public sealed partial class CityCreator
{
    /// <summary>What a city is made of: in each list, one entry for each of its houses.</summary>
    public sealed class CityParameters
    {
        public int[] BuildingIndexes = [];
        public int[] BuildingHeights = [];
        public int[] RoofIndexes = [];

        /// <summary>Things that stand on the roofs.</summary>
        public int[] RooftopIndexes = [];

        public Vector3[] RooftopOffsets = [];
        public Quaternion[] RooftopRotations = [];
        public Vector3[] RooftopScales = [];
    }
}
