using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Terrain;

/// <summary>A river that runs through land: its bed, its banks and its water. All sizes are in metres.</summary>
public sealed class TerrainRiverSettings : IStorageHooks
{
    private const float LargestSize = 10000f;

    public bool Enabled;

    /// <summary>From its source to its mouth, as seen from above.</summary>
    public SplineContainer? Spline;

    public float StartWidth = 8f;
    public float EndWidth = 12f;

    /// <summary>From the ground down to its bed.</summary>
    public float Depth = 15f;

    /// <summary>From the ground down to its water.</summary>
    public float WaterDepth = 7f;

    /// <summary>How far beyond its bed the ground comes down to it.</summary>
    public float BankBlendWidth = 8f;

    /// <summary>How far the water reaches into the banks, so that no gap shows.</summary>
    public float MeshEdgeOverlap = 2f;

    /// <summary>How deep riders may sink before the ride is over; 0 for rivers that hurt nobody.</summary>
    public float KillDepth = 1f;

    /// <summary>The kind of water, by its place in the list that goes with the land's presets.</summary>
    public int RiverMaterialIndex;

    /// <summary>By how much its width changes on its way.</summary>
    public float WidthVariation = 3f;

    /// <summary>How many times it does.</summary>
    public float VariationScale = 4f;

    public int Seed;

    /// <summary>How often the banks are smoothed.</summary>
    public int BankSmoothingIterations = 4;

    /// <summary>How much of the wild ground there is, from the bed at 0 to the end of the bank at 1.</summary>
    public Curve? BankFalloff = Curve.EaseInOut(0f, 0f, 1f, 1f);

    /// <summary>At how many places its way is measured.</summary>
    public int SampleCount = 100;

    /// <summary>Files have it; nobody asks for it.</summary>
    public int LodChunkQuads = 40;

    /// <summary>Into how many strips the water is divided.</summary>
    public int WidthSubdivisions = 3;

    /// <summary>Water flows fast where its surface leans more than that: 1 is level, 0 a fall.</summary>
    public float FlowFastNormalThreshold = 0.95f;

    /// <summary>Rivers of older levels had no such depth, and get the usual one.</summary>
    [Stored]
    private bool killDepthInitialized;

    public void BeforeSaving() => killDepthInitialized = true;

    public void AfterLoading()
    {
        if (!killDepthInitialized) KillDepth = 1f;
        killDepthInitialized = true;
    }

    /// <summary>The same river with numbers that land can be built with.</summary>
    internal TerrainRiverSettings ToSafe(SafeNumbers values) => new()
    {
        Enabled = Enabled,
        StartWidth = values.Keep(nameof(StartWidth), StartWidth, 0.05f, LargestSize),
        EndWidth = values.Keep(nameof(EndWidth), EndWidth, 0.05f, LargestSize),
        Depth = values.Keep(nameof(Depth), Depth, 0f, LargestSize),
        WaterDepth = values.Keep(nameof(WaterDepth), WaterDepth, -LargestSize, LargestSize),
        BankBlendWidth = values.Keep(nameof(BankBlendWidth), BankBlendWidth, 0f, LargestSize),
        MeshEdgeOverlap = values.Keep(nameof(MeshEdgeOverlap), MeshEdgeOverlap, 0f, LargestSize),
        KillDepth = values.Keep(nameof(KillDepth), KillDepth, -LargestSize, LargestSize),
        RiverMaterialIndex = RiverMaterialIndex,
        WidthVariation = values.Keep(nameof(WidthVariation), WidthVariation, 0f, LargestSize),
        VariationScale = values.Keep(nameof(VariationScale), VariationScale, 0.1f, LargestSize),
        Seed = Seed,
        BankSmoothingIterations = values.Keep(nameof(BankSmoothingIterations), BankSmoothingIterations, 0, 100),
        BankFalloff = values.Keep(nameof(BankFalloff), BankFalloff),
        SampleCount = values.Keep(nameof(SampleCount), SampleCount, 2, 1000),
        LodChunkQuads = LodChunkQuads,
        WidthSubdivisions = values.Keep(nameof(WidthSubdivisions), WidthSubdivisions, 1, 32),
        FlowFastNormalThreshold = values.Keep(nameof(FlowFastNormalThreshold), FlowFastNormalThreshold, 0f, 1f),
    };
}
