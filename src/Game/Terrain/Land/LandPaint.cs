/*
 * Gives each corner of land four numbers, one for each picture that can lie there. The constructor
 * shares out the four slots among the plan's layers and maps hollows and ridges for those that
 * need them. Paint then goes through the corners in parallel: paint by hand and bands come first,
 * and the layers fill what room is left. Textures tells which picture a slot stands for and is
 * complete once the constructor is done.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Works out how much of up to four pictures lies at each corner: by the land's shape, along paths, and by hand.</summary>
public sealed class LandPaint
{
    /// <summary>As many as a corner's colour has numbers.</summary>
    public const int SlotCount = 4;

    private readonly LandPlan _plan;
    /// <summary>
    /// For each layer its slot, or -1 if it paints nothing.
    /// </summary>
    private readonly int[] _slotOfLayer;
    /// <summary>
    /// Counted by layer, not by slot, and only for the first four layers. An entry is null where
    /// the layer asks for neither ridges nor valleys.
    /// </summary>
    private readonly float[]?[] _hollows;

    /// <param name="straight">The finished land; where it lies along a path, the land before it was laid there.</param>
    public LandPaint(LandPlan plan, Vector3[] straight)
    {
        // Must be set first, since FindHollows reads the grid from it.
        _plan = plan;
        _slotOfLayer = AssignSlots(plan.Layers);
        _hollows = [.. plan.Layers.Take(SlotCount).Select(layer => FindHollows(layer, straight))];
    }

    /// <summary>For each of the four, which picture of the library it shows; -1 for none.</summary>
    public int[] Textures { get; } = [-1, -1, -1, -1];

    public Vector4[] Paint(IReadOnlyList<Vector3> vertices, IReadOnlyList<Vector3> normals)
    {
        (float lowest, float highest) = (float.MaxValue, float.MinValue);
        foreach (Vector3 vertex in vertices) (lowest, highest) = (MathF.Min(lowest, vertex.Y), MathF.Max(highest, vertex.Y));
        // The lower bound keeps level land from dividing by zero; its altitude is then 0
        // everywhere.
        float rise = MathF.Max(highest - lowest, 0.001f);
        var colours = new Vector4[vertices.Count];
        Parallel.For(0, colours.Length, i =>
        {
            Vector3 world = Vector3.Transform(vertices[i], _plan.ToWorld);
            // From 0 for level ground to 1 for a wall: a normal with Y of 0.707 leans by 45
            // degrees and gives 0.5. Rounding can push Y just above 1, where Acos would yield NaN.
            float slope = MathF.Acos(MathF.Min(MathF.Abs(normals[i].Y), 1f)) / (MathF.PI / 2f);
            float altitude = Numbers.Clamp01((vertices[i].Y - lowest) / rise);
            var context = new TerrainEvalContext(slope, altitude, world.X, world.Z, _plan.Heights.Seed,
                GetHollow(0, i), GetHollow(1, i), GetHollow(2, i), GetHollow(3, i));
            Vector4 chosen = GetPaint(i) + GetBands(vertices[i]);
            // If hand and bands make up 0.7, layers share the other 0.3. From 1 upwards they get
            // nothing, and the sum is not scaled back.
            float room = Numbers.Clamp01(1f - Vector4.Dot(chosen, Vector4.One));
            colours[i] = chosen + Cover(Evaluate(context)) * room;
        });
        return colours;
    }

    /// <summary>Each lies over those behind it.</summary>
    private static Vector4 Cover(Vector4 weights)
    {
        float free = 1f;
        for (int slot = 0; slot < SlotCount; slot++)
        {
            float weight = MathF.Max(0f, weights[slot]);
            // Weights of 0.5, 0.5, 1 and 0 become 0.5, 0.25, 0.25 and 0. As long as no weight is
            // above 1, the sum isn't either.
            weights[slot] = weight * free;
            free *= 1f - weight;
        }

        return weights;
    }

    /// <summary>Layers with the same picture share a slot. Those that find none left paint nothing.</summary>
    private int[] AssignSlots(IReadOnlyList<TerrainBlendSettings.Layer> layers)
    {
        var slots = new int[layers.Count];
        for (int i = 0; i < slots.Length; i++)
        {
            int texture = layers[i].TextureIndex;
            // Pictures 5, 2, 5 and -1 get slots 0, 1, 0 and -1. Negative ones must be caught
            // before the search, because -1 also marks a free slot and would be found.
            slots[i] = texture < 0 ? -1 : Array.IndexOf(Textures, texture);
            if (texture < 0 || slots[i] >= 0) continue;
            slots[i] = Array.IndexOf(Textures, -1);
            if (slots[i] >= 0) Textures[slots[i]] = texture;
        }

        return slots;
    }

    private float[]? FindHollows(TerrainBlendSettings.Layer layer, Vector3[] straight)
    {
        bool isRidge = layer.type == TerrainBlendSettings.AutomaticPaintType.Ridges;
        if (!isRidge && layer.type != TerrainBlendSettings.AutomaticPaintType.Valleys) return null;
        float[] map = Hollows.ComputeTerrainCurvatureMap(straight, _plan.Grid, layer.analysisScale, layer.depth, isRidge);
        // Widens the map in place, so it has to happen before the map is returned.
        if (layer.spread > 0f) Hollows.ApplyTerrainCurvatureDilation(map, _plan.Grid, layer.spread);
        return map;
    }

    /// <summary>
    /// Layers without a map, and those past the fourth, read 0.
    /// </summary>
    private float GetHollow(int layer, int corner) => layer < _hollows.Length && _hollows[layer] is { } map ? map[corner] : 0f;

    private Vector4 Evaluate(in TerrainEvalContext context)
    {
        Vector4 weights = Vector4.Zero;
        for (int i = 0; i < _slotOfLayer.Length; i++)
        {
            int slot = _slotOfLayer[i];
            // Layers that share a slot don't add up, the stronger one counts: 0.3 and 0.8 give
            // 0.8.
            if (slot >= 0) weights[slot] = MathF.Max(weights[slot], _plan.Layers[i].Evaluate(context, i));
        }

        return weights;
    }

    private Vector4 GetPaint(int corner)
    {
        Vector4 paint = Vector4.Zero;
        // A slot that nobody painted has no list and counts as 0. A list that is there needs a
        // number for every corner.
        for (int slot = 0; slot < SlotCount; slot++) paint[slot] = _plan.Paints[slot]?[corner] ?? 0f;
        return paint;
    }

    private Vector4 GetBands(Vector3 vertex)
    {
        Vector4 paint = Vector4.Zero;
        // Bands name a slot directly, so they show whatever picture the layers put there. Where
        // bands of one slot overlap, the strongest pull counts.
        foreach ((int slot, GroundLine line) in _plan.Bands) paint[slot] = MathF.Max(paint[slot], line.GetPull(vertex, out _));
        return paint;
    }
}
