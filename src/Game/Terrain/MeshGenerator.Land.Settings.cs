using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Roads;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Game.Terrain;

/// <summary>Its numbers for land, as levels store them.</summary>
public sealed partial class MeshGenerator
{
    /// <summary>Where the pictures and the material of land come from.</summary>
    public TerrainMeshPresets? terrainPresetsSO;

    /// <summary>The colours of a level. With them land shows broad facets in these, and no pictures.</summary>
    public ColourScheme? terrainColours;

    /// <summary>Land in such colours is drawn no farther than players see from this way. It is as solid as ever.</summary>
    public PiecePath? terrainSeenFrom;

    /// <summary>Where its numbers were taken from, counted from 1; 0 for none. What counts are the numbers.</summary>
    public int terrainPreset;

    /// <summary>In metres: about how large the cells of land are.</summary>
    public float terrainCellSize = 3f;

    /// <summary>Metres across: from minus that to 0 along x.</summary>
    public float terrainWidth = 100f;

    /// <summary>Metres along z. A spline sets its own length.</summary>
    public float terrainDepth = 100f;

    public float terrainNoiseSeed;

    /// <summary>How high land rises, as a place within <see cref="terrainNoiseHeightRange"/> from 0 to 1.</summary>
    public float terrainNoiseHeightT = 0.5f;

    /// <summary>How wide landforms are, as a place within <see cref="terrainNoiseScaleRange"/> from 0 to 1.</summary>
    public float terrainNoiseScaleT = 0.5f;

    /// <summary>In metres.</summary>
    public Vector2 terrainNoiseHeightRange = new(0f, 20f);

    /// <summary>In metres.</summary>
    public Vector2 terrainNoiseScaleRange = new(1f, 200f);

    public TerrainNoiseParameters? terrainNoiseParams = new();

    public TerrainBlendSettings? terrainBlend = new();

    /// <summary>Bands of paint along paths.</summary>
    public List<TerrainPathPaintSettings>? terrainPathPaints = [];

    /// <summary>Roads that the ground follows.</summary>
    public List<RoadBuilder?>? terrainRoadSnapSources = [];

    public TerrainPlayerPathSnapSettings? terrainPlayerPathSnap = new();

    public List<TerrainRiverSettings>? terrainRivers = [];

    public TerrainEdgeFlattenSettings? terrainEdgeFlatten = new();

    public TerrainLodSettings? terrainLod = new();

    /// <summary>For each corner, row by row, metres that a designer raised it by. Files hold it in <see cref="terrainOffsetsSer"/>.</summary>
    public float[]? terrainOffsets;

    /// <summary>How much of the first picture a designer painted at each corner, from 0 to 1; the next three follow.</summary>
    public float[]? terrainPaintGrass;

    public float[]? terrainPaintRock;
    public float[]? terrainPaintDirt;
    public float[]? terrainPaintSnow;

    /// <summary>In centimetres.</summary>
    public short[]? terrainOffsetsSer = [];

    public byte[]? terrainPaintGrassSer = [];
    public byte[]? terrainPaintRockSer = [];
    public byte[]? terrainPaintDirtSer = [];
    public byte[]? terrainPaintSnowSer = [];

    /// <summary>In metres: how high land rises.</summary>
    public float terrainNoiseHeight => float.Lerp(terrainNoiseHeightRange.X, terrainNoiseHeightRange.Y, Numbers.Clamp01(terrainNoiseHeightT));

    /// <summary>In metres: how wide landforms are.</summary>
    public float terrainNoiseScale => float.Lerp(terrainNoiseScaleRange.X, terrainNoiseScaleRange.Y, Numbers.Clamp01(terrainNoiseScaleT));
}
