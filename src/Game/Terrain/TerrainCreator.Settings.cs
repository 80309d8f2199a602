using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Terrain;

/// <summary>Its numbers, as levels store them.</summary>
public sealed partial class TerrainCreator
{
    public const int TerrainLayer = 13;

    /// <summary>Wild land, for want of a picture.</summary>
    public RandomParameters[]? RandomParams = [];

    public LowTerrainParameters LowTerrainParams = new();
    public MeshOptimizationParameters MeshOptimizationParams = new();
    public HoleParameters HoleParams = new();
    public LOD_Parameters LOD_Params = new();

    /// <summary>What "forge bake" draws the land from.</summary>
    public TerrainPictures? TerrainData;

    /// <summary>The bike's camera rises above it.</summary>
    public bool ForceCameraAboveTerrain;

    /// <summary>In metres.</summary>
    public float ForceCameraAboveTerrainAmount = 5f;

    /// <summary>How quickly it does.</summary>
    public float ForceCameraAboveTerrainSpeed = 50f;

    /// <summary>What it is built from. "forge bake" writes it.</summary>
    public TerrainDataParameters TerrainParams = new();

    /// <summary>One size of hills among others.</summary>
    public sealed class RandomParameters
    {
        /// <summary>In metres.</summary>
        public float MaxHeight = 20f;

        /// <summary>How many hills there are from side to side.</summary>
        public float Scale = 20f;
    }

    /// <summary>Where the land's heights come from, and how large it is.</summary>
    public sealed class TerrainPictures
    {
        /// <summary>A grey PNG file within the content folder, white where the land is highest. With 16 bits slopes are smooth.</summary>
        public string Heights = "";

        /// <summary>A coloured PNG file: red where the first picture lies, green for the second one.</summary>
        public string Weights = "";

        /// <summary>Metres across, up and along.</summary>
        public Vector3 Size = new(200f, 30f, 200f);
    }

    public sealed class LowTerrainParameters
    {
        /// <summary>In metres: how far apart its corners are to be baked.</summary>
        public float TriSize = 10f;

        /// <summary>The share of the land that one picture covers.</summary>
        public float UvScale = 10f;

        /// <summary>Turns the pictures.</summary>
        public bool FlipUV;

        public bool CastShadows = true;
        public Material? Material;
    }

    public sealed class MeshOptimizationParameters
    {
        /// <summary>In metres: about how long the side of a piece is that is drawn by itself.</summary>
        public float LowTerrainGridSize = 60f;
    }

    public sealed partial class HoleParameters
    {
        /// <summary>The land is open where they stand.</summary>
        public Collider?[]? HoleColliders = [];

        public TriangleDeletionMethod DeletionMethod = TriangleDeletionMethod.AtLeastOnePointIsInsideCollider;
    }

    public sealed class LOD_Parameters
    {
        private const float culledPercentageDefaultValue = 0.08f;

        /// <summary>Hides pieces that look small.</summary>
        public bool ShouldUseLOD = true;

        public bool overwriteDefaultCulledPercentage;

        /// <summary>The share of the picture's height below which a piece is hidden.</summary>
        public float overWrittenCulledPercentage = 0.06f;

        internal float culledPercentage => overwriteDefaultCulledPercentage ? overWrittenCulledPercentage : culledPercentageDefaultValue;
    }

    public sealed class TerrainDataParameters
    {
        /// <summary>Row by row along z, from 0 for the lowest place to 1.</summary>
        public Serializable2dArray[]? HeightMap;

        /// <summary>How much of each picture there is: column by column along x, then along z.</summary>
        public Serializable3dArray[]? TextureMap;

        /// <summary>Metres across, up and along.</summary>
        public Vector3 Size;

        /// <summary>How many columns the picture of its heights had.</summary>
        public int Resolution;
    }
}
