using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Terrain.Generator;

namespace Korvalo.Game.Terrain.Rivers;

/// <summary>Fills the bed of a river with water, stretch by stretch.</summary>
public sealed class RiverWater
{
    /// <summary>In metres: bodies of water are at least that thick, so that nothing falls through between two steps.</summary>
    private const float LeastThickness = 1.5f;

    /// <summary>In metres: so far the river may wind within one body, and so much it may fall.</summary>
    private const float MostWinding = 0.75f;

    private const float MostFall = 0.25f;

    /// <summary>For each level of detail, how many places are one step.</summary>
    private static readonly int[] Steps = [1, 2, 4];

    private readonly RiverBuildCache _river;
    private readonly Matrix4x4 _toLocal;
    private readonly float[] _lengths;
    private readonly float _overlap;

    private RiverWater(RiverBuildCache river, Matrix4x4 toLocal)
    {
        (_river, _toLocal) = (river, toLocal);
        _lengths = RiverBed.MeasureLengths(river.SamplePts);
        _overlap = river.Overlap;
    }

    /// <param name="toLocal">From the world into the land's own space, where the water is built.</param>
    /// <param name="chunkLength">In metres: about how long a stretch is.</param>
    public static RiverChunk[] BuildOneRiverMesh(RiverBuildCache river, Matrix4x4 toLocal, float chunkLength)
    {
        var water = new RiverWater(river, toLocal);
        int last = river.SamplePts.Length - 1;
        float spacing = water._lengths[^1] / last;
        int samples = (int)Math.Clamp(MathF.Round(chunkLength / MathF.Max(spacing, 1e-4f)), 1f, last);
        return [.. Enumerable.Range(0, (last + samples - 1) / samples).Select(i => water.BuildChunk(i * samples, Math.Min((i + 1) * samples, last)))];
    }

    private RiverChunk BuildChunk(int first, int last)
    {
        (float killDepth, float[] surface) = (_river.Settings.KillDepth, _river.SampleSurfaceHeights);
        (int, int)[] stretches = [.. FindStraights(first, last)];
        return new RiverChunk(
            [.. Steps.Select(step => BuildRiverChunkMesh(first, last, step))],
            [.. stretches.Select(stretch => BuildBody(stretch, 0f, _overlap))],
            killDepth > 0f ? [.. stretches.Select(stretch => BuildBody(stretch, killDepth, 0f))] : []);

        // What winds or falls would be filled up on its inner side, since bodies of water are convex.
        IEnumerable<(int First, int Last)> FindStraights(int from, int to)
        {
            for (int end = from + 2; end <= to; end++)
            {
                if (IsStraight(from, end, surface)) continue;
                yield return (from, end - 1);
                from = end - 1;
            }

            yield return (from, to);
        }
    }

    private bool IsStraight(int first, int last, float[] heights)
    {
        Vector3[] way = _river.SamplePts;
        for (int i = first + 1; i < last; i++)
        {
            float share = (_lengths[i] - _lengths[first]) / MathF.Max(1e-6f, _lengths[last] - _lengths[first]);
            Vector3 aside = (way[i] - Vector3.Lerp(way[first], way[last], share)) with { Y = 0f };
            if (aside.Length() > MostWinding || MathF.Abs(heights[i] - float.Lerp(heights[first], heights[last], share)) > MostFall) return false;
        }

        return true;
    }

    /// <summary>What is seen between two places. Each step is shaded by itself, and red where water flows fast.</summary>
    private Mesh BuildRiverChunkMesh(int first, int last, int step)
    {
        var body = new SurfaceBody();
        for (int from = first; from < last; from += step) AddStep(body, from, Math.Min(from + step, last));
        Mesh.MeasureNormals(body.Vertices, [body.Triangles], body.Normals);

        int corners = 2 * (_river.Settings.WidthSubdivisions + 1);
        for (int i = 0; i < body.Vertices.Count; i += corners)
        {
            bool isFast = body.Normals.Skip(i).Take(corners).Average(static normal => normal.Y) < _river.Settings.FlowFastNormalThreshold;
            body.Colours.AddRange(Enumerable.Repeat(new Vector4(isFast ? 1f : 0f, 0f, 0f, 1f), corners));
        }

        return body.ToMesh("RiverSegment");
    }

    private void AddStep(SurfaceBody body, int from, int to)
    {
        float scale = 1f / MathF.Max(_river.Settings.StartWidth, _river.Settings.EndWidth);
        int parts = _river.Settings.WidthSubdivisions, row = body.Vertices.Count;
        foreach (int place in (ReadOnlySpan<int>)[from, to])
        {
            for (int i = 0; i <= parts; i++)
            {
                float share = i / (float)parts;
                body.Add(GetPoint(place, 2f * share - 1f, _overlap, 0f), new Vector2(_lengths[place] * scale, share));
            }
        }

        for (int near = row; near < row + parts; near++)
        {
            int far = near + parts + 1;
            body.Triangles.AddRange([near, far, near + 1, near + 1, far, far + 1]);
        }
    }

    /// <param name="sink">Metres below the water where it begins.</param>
    private Mesh BuildBody((int First, int Last) stretch, float sink, float overlap)
    {
        var body = new Mesh("RiverBody");
        for (int place = stretch.First; place <= stretch.Last; place++)
        {
            float thickness = MathF.Max(LeastThickness, _river.SampleSurfaceHeights[place] - sink - _river.SampleCarveHeights[place]);
            foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            {
                body.Vertices.Add(GetPoint(place, side, overlap, sink));
                body.Vertices.Add(GetPoint(place, side, overlap, sink + thickness));
            }
        }

        body.Apply();
        return body;
    }

    /// <param name="side">From -1 at the left edge to 1 at the right one.</param>
    /// <param name="sink">Metres below the water.</param>
    private Vector3 GetPoint(int place, float side, float overlap, float sink)
    {
        Vector3 point = _river.SamplePts[place] + _river.SampleRights[place] * (side * (_river.SampleHalfWidths[place] + overlap));
        return Vector3.Transform(point, _toLocal) with { Y = _river.SampleSurfaceHeights[place] - sink };
    }
}
