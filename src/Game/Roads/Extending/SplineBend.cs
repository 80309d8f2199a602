using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Roads.Extending;

/// <summary>Bends straight runs onto paths. At sharp corners they are joined like picture frames.</summary>
public static class SplineBend
{
    /// <summary>In degrees: how far a path turns from row to row with a subdivision of 1.</summary>
    private const float SPLINE_BASE_TURN_DEGREES = 24f;

    private const float SPLINE_SAMPLE_STEP = 0.05f;
    private const int SPLINE_MAX_SAMPLES = 8192;

    /// <param name="runBounds">Of the run before it got bumps.</param>
    /// <param name="placementRows">
    /// Where the run had corners along its axis before it got bumps: all others stay on the straight lines between these rows, so that bumps don't
    /// change the way. None where all corners follow the path.
    /// </param>
    /// <returns>What was done, for those who set the numbers.</returns>
    public static string BendOntoSpline(Mesh mesh, BendPlan plan, Bounds runBounds, List<float>? placementRows)
    {
        SplinePath path = plan.Path;
        float start = runBounds.Min[plan.AxisIndex];
        float span = MathF.Min(path.Length, runBounds.Size[plan.AxisIndex]);
        List<float> slices = FindSplineSlices(path, span, plan.Subdivision);
        float[] corners = [.. path.GetKinksBefore(span)];
        float[]? placement = placementRows is null ? null : [.. placementRows.Select(row => row - start).Concat(slices).Concat(corners).Order()];

        MeshSlicer.SliceAlongAxis(mesh, plan.AxisIndex, [.. slices.Select(slice => start + slice)]);
        HashSet<int> afterCorner = SeparateCornerRows(mesh, plan.AxisIndex, [.. corners.Select(corner => start + corner)]);
        BendVertices(mesh, plan, start, afterCorner, placement);
        string sharp = corners.Length == 0 ? "." : $" ({corners.Length} on sharp corners).";
        return string.Create(CultureInfo.InvariantCulture, $"Bent along {path.Length:0.##} units of spline, {slices.Count} vertex rows added{sharp}");
    }

    /// <summary>The distances at which a run needs rows of corners: at each kink, and wherever the path has turned far enough.</summary>
    public static List<float> FindSplineSlices(SplinePath path, float span, int subdivision)
    {
        if (!(span > MeshSlicer.PlaneTolerance)) return [];
        List<float> slices = [.. path.GetKinksBefore(span)];
        if (subdivision > 0) AddTurns(path, span, SPLINE_BASE_TURN_DEGREES / subdivision, slices);
        SplinePath.Straighten(slices);
        return slices;
    }

    private static void AddTurns(SplinePath path, float span, float threshold, List<float> slices)
    {
        int samples = (int)Math.Clamp(MathF.Ceiling(span / SPLINE_SAMPLE_STEP), 8f, SPLINE_MAX_SAMPLES);
        float step = span / samples;
        (Vector3 Tangent, Vector3 Up) previous = path.EvaluateAxes(0f);
        float turned = 0f;
        int nextKink = 0;
        for (int i = 1; i < samples; i++)
        {
            float distance = i * step;
            (Vector3 Tangent, Vector3 Up) axes = path.EvaluateAxes(distance);
            bool hasKink = false;
            for (; nextKink < path.Kinks.Count && path.Kinks[nextKink].Distance <= distance; nextKink++)
            {
                SplineKink kink = path.Kinks[nextKink];
                hasKink = true;
                if (distance - kink.Distance <= SplinePath.SPLINE_KINK_SNAP) axes.Tangent = kink.Outgoing;
            }

            turned = hasKink ? 0f : turned + path.GetTurn(previous, axes);
            previous = axes;
            if (turned < threshold) continue;
            slices.Add(distance);
            turned = 0f;
        }
    }

    /// <summary>Gives the faces behind each sharp corner corners of their own, so that both sides keep their shading.</summary>
    /// <returns>The new ones.</returns>
    private static HashSet<int> SeparateCornerRows(Mesh mesh, int axisIndex, float[] cornerPlanes)
    {
        var separated = new HashSet<int>();
        foreach (float plane in cornerPlanes)
        {
            var copies = new Dictionary<int, int>();
            foreach (List<int> triangles in mesh.SubMeshes)
            {
                Span<int> corners = CollectionsMarshal.AsSpan(triangles);
                for (int i = 0; i + 2 < corners.Length; i += 3)
                {
                    Span<int> triangle = corners.Slice(i, 3);
                    (float a, float b, float c) = (GetOffset(triangle[0]), GetOffset(triangle[1]), GetOffset(triangle[2]));
                    float low = MathF.Min(a, MathF.Min(b, c)), high = MathF.Max(a, MathF.Max(b, c));
                    if (high <= MeshSlicer.PlaneTolerance || MathF.Abs(low) > MeshSlicer.PlaneTolerance) continue;
                    foreach (ref int corner in triangle)
                    {
                        if (MathF.Abs(GetOffset(corner)) <= MeshSlicer.PlaneTolerance) corner = GetCopy(corner);
                    }
                }
            }

            float GetOffset(int corner) => mesh.Vertices[corner][axisIndex] - plane;

            int GetCopy(int corner)
            {
                if (copies.TryGetValue(corner, out int copy)) return copy;
                copies.Add(corner, copy = mesh.AddInterpolated(corner, corner, 0f));
                separated.Add(copy);
                return copy;
            }
        }

        return separated;
    }

    private static void BendVertices(Mesh mesh, BendPlan plan, float runStart, HashSet<int> afterCorner, float[]? placement)
    {
        Quaternion basis = TravelAxis.TravelAxisBasis(plan.AxisIndex);
        Vector3 offset = TravelAxis.ToSide(plan.AxisIndex, plan.Offset);
        var frames = new Dictionary<float, SplineFrame>();
        bool hasNormals = mesh.Normals.Count == mesh.Vertices.Count, hasTangents = mesh.Tangents.Count == mesh.Vertices.Count;
        for (int i = 0; i < mesh.Vertices.Count; i++)
        {
            Vector3 place = mesh.Vertices[i];
            float distance = place[plan.AxisIndex] - runStart;
            place[plan.AxisIndex] = 0f;
            Vector3 aside = Vector3.Transform(place + offset, basis);
            Quaternion shading;
            if (placement is not null && TryFindPlacementSpan(placement, distance, out float before, out float after))
            {
                float t = (distance - before) / (after - before);
                mesh.Vertices[i] = Vector3.Lerp(Place(before, aside), Place(after, aside), t);
                shading = Quaternion.Slerp(GetFrame(before).ShadingAfter, GetFrame(after).ShadingBefore, t);
            }
            else
            {
                mesh.Vertices[i] = Place(distance, aside);
                shading = afterCorner.Contains(i) ? GetFrame(distance).ShadingAfter : GetFrame(distance).ShadingBefore;
            }

            shading *= basis;
            if (hasNormals) mesh.Normals[i] = Vector3.Transform(mesh.Normals[i], shading);
            if (hasTangents) mesh.Tangents[i] = new Vector4(Vector3.Transform(mesh.Tangents[i].AsVector3(), shading), mesh.Tangents[i].W);
        }

        Vector3 Place(float distance, Vector3 aside) => GetFrame(distance).Place(aside, distance - Math.Clamp(distance, 0f, plan.Path.Length));

        SplineFrame GetFrame(float distance)
        {
            float key = Math.Clamp(distance, 0f, plan.Path.Length);
            if (!frames.TryGetValue(key, out SplineFrame frame)) frames.Add(key, frame = plan.Path.EvaluateFrame(key));
            return frame;
        }
    }

    /// <summary>The rows on either side of a distance; false where it lies on a row, or beyond all of them.</summary>
    private static bool TryFindPlacementSpan(float[] rows, float distance, out float before, out float after)
    {
        before = after = 0f;
        int next = ~Array.BinarySearch(rows, distance);
        if (next <= 0 || next >= rows.Length) return false;
        (before, after) = (rows[next - 1], rows[next]);
        return distance - before > MeshSlicer.PlaneTolerance && after - distance > MeshSlicer.PlaneTolerance;
    }
}
