using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Terrain.Land;

namespace Korvalo.Game.Terrain.Rivers;

/// <summary>Carves rivers into land: a bed, and banks that come down to it. Only heights change.</summary>
public static class RiverBed
{
    /// <summary>In metres. Two places closer together say nothing about a direction.</summary>
    private const float ShortestWay = 1e-6f;

    /// <returns>What their water is laid into, in the same order.</returns>
    public static List<RiverBuildCache> ApplyRiverToVertices(Vector3[] vertices, LandPlan plan)
    {
        var isBed = new bool[vertices.Length];
        return [.. plan.Rivers.Select(river => ApplyOneRiverToVertices(river, vertices, isBed, plan))];
    }

    /// <summary>Metres from the first place to each, as seen from above.</summary>
    public static float[] MeasureLengths(Vector3[] way)
    {
        var lengths = new float[way.Length];
        for (int i = 1; i < way.Length; i++) lengths[i] = lengths[i - 1] + StepFrom(way, i - 1).Length();
        return lengths;
    }

    /// <param name="isBed">Which corners lie under water, of this river and of those before it.</param>
    private static RiverBuildCache ApplyOneRiverToVertices(RiverPlan river, Vector3[] vertices, bool[] isBed, LandPlan plan)
    {
        float[] ground = FindGround(river.Way, vertices, plan);
        float depth = river.Settings.Depth, waterDepth = MathF.Min(river.Settings.WaterDepth, depth);
        var bed = new RiverBuildCache(river.Settings, river.Way, FindRights(river.Way), FindHalfWidths(river),
            [.. ground.Select(height => height - waterDepth)], [.. ground.Select(height => height - depth)])
        {
            Cell = MathF.Max(plan.Grid.CellWidth, plan.Grid.CellDepth),
        };
        bool[] isBank = Carve(vertices, bed, isBed, plan.ToWorld);
        for (int i = 0; i < river.Settings.BankSmoothingIterations; i++) SmoothBanks(vertices, isBank, plan.Grid);
        KeepWaterIn(vertices, bed, isBed, plan.ToWorld);
        return bed;
    }

    /// <summary>Banks that lie lower than the water would let it hang in the air. They come up through it within a cell from its bed.</summary>
    private static void KeepWaterIn(Vector3[] vertices, RiverBuildCache river, bool[] isBed, Matrix4x4 toWorld)
    {
        const float rim = 0.1f;
        float reach = river.Overlap + 1.5f * river.Cell;
        Bounds room = Bounds.Of(river.SamplePts).Grow(reach + river.SampleHalfWidths.Max());
        Parallel.For(0, vertices.Length, i =>
        {
            Vector3 place = Vector3.Transform(vertices[i], toWorld);
            if (isBed[i] || !room.Contains(place with { Y = room.Centre.Y })) return;
            (float away, float halfWidth, _, float water) = FindNearest(river, place);
            if (away < halfWidth + reach) vertices[i].Y = MathF.Max(vertices[i].Y, water + rim);
        });
    }

    /// <summary>The way from one place to the next, as seen from above.</summary>
    private static Vector3 StepFrom(Vector3[] way, int i) => (way[i + 1] - way[i]) with { Y = 0f };

    /// <summary>Each place looks ahead to the next one; the last one as the one before it.</summary>
    private static Vector3[] FindRights(Vector3[] way)
    {
        var rights = new Vector3[way.Length];
        Vector3 right = Vector3.UnitX;
        for (int i = 0; i < rights.Length; i++)
        {
            Vector3 step = i + 1 < way.Length ? StepFrom(way, i) : Vector3.Zero;
            if (step.Length() >= ShortestWay) right = Vector3.Normalize(new Vector3(step.Z, 0f, -step.X));
            rights[i] = right;
        }

        return rights;
    }

    private static float[] FindHalfWidths(RiverPlan river)
    {
        TerrainRiverSettings settings = river.Settings;
        float[] lengths = MeasureLengths(river.Way);
        return [.. lengths.Select(length =>
        {
            float share = lengths[^1] <= ShortestWay ? 0f : length / lengths[^1];
            float swing = 2f * RiverNoise.RiverNoise1D(settings.VariationScale * share, settings.Seed) - 1f;
            return MathF.Max(0.05f, (float.Lerp(settings.StartWidth, settings.EndWidth, share) + settings.WidthVariation * swing) / 2f);
        })];
    }

    /// <summary>The ground that the river runs through. It never rises on the way, since water doesn't.</summary>
    private static float[] FindGround(Vector3[] way, Vector3[] vertices, LandPlan plan)
    {
        var ground = new float[way.Length];
        var surface = new LandSurface(vertices, plan.Grid);
        Parallel.For(0, ground.Length, i => ground[i] = LandShaping.MeasureHeight(surface, Vector3.Transform(way[i], plan.ToLocal), plan.Path is not null));
        for (int i = 1; i < ground.Length; i++) ground[i] = MathF.Min(ground[i], ground[i - 1]);
        return ground;
    }

    /// <returns>Which corners belong to the banks.</returns>
    private static bool[] Carve(Vector3[] vertices, RiverBuildCache river, bool[] isBed, Matrix4x4 toWorld)
    {
        TerrainRiverSettings settings = river.Settings;
        var isBank = new bool[vertices.Length];
        float reach = river.BankBlend + (settings.WidthVariation + MathF.Max(settings.StartWidth, settings.EndWidth)) / 2f;
        Bounds room = Bounds.Of(river.SamplePts).Grow(reach);
        Parallel.For(0, vertices.Length, i =>
        {
            Vector3 place = Vector3.Transform(vertices[i], toWorld);
            if (!room.Contains(place with { Y = room.Centre.Y })) return;
            (float away, float halfWidth, float bed, _) = FindNearest(river, place);
            if (away >= reach) return;
            ref float height = ref vertices[i].Y;
            if (away < halfWidth)
            {
                height = MathF.Min(height, bed);
                isBed[i] = true;
            }
            else if (river.BankBlend > 0f)
            {
                float share = (away - halfWidth) / river.BankBlend;
                share = Numbers.Clamp01(settings.BankFalloff?.At(share) ?? share);
                height = float.Lerp(bed + settings.Depth, height, share);
                isBank[i] = true;
            }
        });
        return isBank;
    }

    /// <summary>Metres to the middle of the river, as seen from above, how wide and low its bed is there, and how high its water.</summary>
    private static (float Away, float HalfWidth, float Bed, float Water) FindNearest(RiverBuildCache river, Vector3 place)
    {
        (float nearest, int first, float share) = (float.MaxValue, 0, 0f);
        Vector3[] way = river.SamplePts;
        for (int i = 0; i + 1 < way.Length; i++)
        {
            Vector3 step = StepFrom(way, i), from = (place - way[i]) with { Y = 0f };
            float length = step.LengthSquared();
            float along = length <= 1e-10f ? 0f : Numbers.Clamp01(Vector3.Dot(from, step) / length);
            float distance = (from - step * along).LengthSquared();
            if (distance < nearest) (nearest, first, share) = (distance, i, along);
        }

        return (MathF.Sqrt(nearest), At(river.SampleHalfWidths), At(river.SampleCarveHeights), At(river.SampleSurfaceHeights));

        float At(float[] values) => float.Lerp(values[first], values[first + 1], share);
    }

    /// <summary>Brings each corner of the banks closer to its neighbours.</summary>
    private static void SmoothBanks(Vector3[] vertices, bool[] isBank, LandGrid grid)
    {
        var heights = new float[vertices.Length];
        Parallel.For(0, vertices.Length, i =>
        {
            if (!isBank[i]) return;
            (int row, int column) = Math.DivRem(i, grid.Columns);
            (float sum, int count) = (2f * vertices[i].Y, 2);
            if (column > 0) Add(i - 1);
            if (column < grid.CellsAcross) Add(i + 1);
            if (row > 0) Add(i - grid.Columns);
            if (row < grid.CellsAlong) Add(i + grid.Columns);
            heights[i] = sum / count;

            void Add(int neighbour) => (sum, count) = (sum + vertices[neighbour].Y, count + 1);
        });
        for (int i = 0; i < heights.Length; i++)
        {
            if (isBank[i]) vertices[i].Y = heights[i];
        }
    }
}
