using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Terrain;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Generated land as other threads may ask for it, once it is built.</summary>
internal sealed class GeneratedGround
{
    private const int RiverSteps = 60;

    private readonly MeshGenerator _land;
    private readonly (Vector2[] Way, float Reach)[] _rivers;

    public GeneratedGround(MeshGenerator land)
    {
        _land = land;

        // It is worked out now, since two threads can't do so at once.
        _ = land.Transform.WorldToLocal;
        _rivers = [.. (land.terrainRivers ?? []).Where(static river => river is { Enabled: true, Spline.Spline.Count: > 1 }).Select(static river => (Trace(river.Spline!), GetReach(river)))];
    }

    public float HeightAt(float x, float z) => _land.GetFaceAtWorld(new Vector3(x, 0f, z));

    /// <summary>In water, or on the lower half of its banks.</summary>
    public bool IsInRiver(float x, float z)
    {
        var place = new Vector2(x, z);
        return Array.Exists(_rivers, river => Array.Exists(river.Way, point => Vector2.DistanceSquared(point, place) < river.Reach * river.Reach));
    }

    private static float GetReach(TerrainRiverSettings river) => (MathF.Max(river.StartWidth, river.EndWidth) + river.WidthVariation + river.BankBlendWidth) / 2f;

    private static Vector2[] Trace(SplineContainer way) => [.. Enumerable.Range(0, RiverSteps + 1).Select(i =>
    {
        Vector3 place = way.WorldPosition(i / (float)RiverSteps);
        return new Vector2(place.X, place.Z);
    })];
}
