using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Lays what was built straight along a spline.</summary>
public static class PathBend
{
    /// <summary>In metres. Shorter splines lead nowhere.</summary>
    private const float ShortestPath = 0.001f;

    /// <summary>Directions are read a little off both ends, where a spline may have none.</summary>
    private const float EndMargin = 0.001f;

    /// <summary>In degrees: how far a path may turn from one row to the next.</summary>
    private const float TurnPerStation = 8f;

    private const int FewestProbes = 16;
    private const int MostProbes = 4096;

    public static bool IsUsable([NotNullWhen(true)] Spline? spline) =>
        spline is { Count: >= 2, Length: > ShortestPath and < float.PositiveInfinity };

    /// <summary>Distances at which a straight body needs rows to be bent well: more of them where the path turns.</summary>
    /// <param name="density">Above 1 rows come that many times as soon.</param>
    public static List<float> BuildStationDistances(Spline spline, int density)
    {
        float length = spline.Length;
        int probes = (int)Math.Clamp(MathF.Ceiling(length), FewestProbes, MostProbes);
        float threshold = TurnPerStation / Math.Max(1, density);
        var stations = new List<float> { 0f };
        var walker = new CurveWalker();
        Vector3 previous = GetTangent(spline, 0f, ref walker);
        float turned = 0f;
        for (int i = 1; i <= probes; i++)
        {
            float distance = length * i / probes;
            Vector3 tangent = GetTangent(spline, distance, ref walker);
            float turn = Vectors.AngleBetween(previous, tangent);
            turned += turn;
            previous = tangent;
            if (turned < threshold) continue;

            // What leads straight up to a sharp corner must not lean towards what is behind it.
            float before = length * (i - 1) / probes;
            if (turn >= threshold && before > stations[^1]) stations.Add(before);
            stations.Add(distance);
            turned = 0f;
        }

        if (stations[^1] < length - ShortestPath) stations.Add(length);
        return stations;
    }

    /// <summary>Rows at even distances.</summary>
    public static List<float> BuildStationDistances(float length, int segments)
    {
        segments = Math.Max(1, segments);
        var stations = new List<float>(segments + 1);
        for (int i = 0; i <= segments; i++) stations.Add(length * i / segments);
        return stations;
    }

    /// <param name="posWalker">Walks the places; <paramref name="frameWalker"/> walks the directions beside it.</param>
    public static PathFrame EvaluatePathFrame(Spline spline, float distance, ref CurveWalker posWalker, ref CurveWalker frameWalker)
    {
        float t = spline.DistanceToT(distance);
        int curve = frameWalker.Resolve(spline, Math.Clamp(t, EndMargin, 1f - EndMargin), out float u);
        Vector3 tangent = spline.Tangent(curve, u).ToDirection();
        Vector3 up = spline.Up(curve, u).ToDirection();
        if (tangent == Vector3.Zero) tangent = Vector3.UnitZ;
        if (up == Vector3.Zero) up = Vector3.UnitY;
        curve = posWalker.Resolve(spline, t, out u);
        return new PathFrame(spline.Position(curve, u), tangent, Rotations.Look(tangent, up));
    }

    /// <summary>
    /// Moves corners from the straight onto the spline: what lay beyond an end goes straight on there. All corners of a row get the same
    /// frame.
    /// </summary>
    /// <param name="lengthIsZ">The body lies along z; otherwise it hangs down along y.</param>
    public static void BendVerts(List<Vector3> vertices, Spline? spline, bool lengthIsZ = true)
    {
        if (!IsUsable(spline)) return;
        float length = spline.Length;
        Dictionary<float, PathFrame> frames = FindFrames(vertices, spline, lengthIsZ);
        (float Key, PathFrame Frame) latest = (float.NaN, default);
        foreach (ref Vector3 vertex in CollectionsMarshal.AsSpan(vertices))
        {
            float distance = lengthIsZ ? vertex.Z : -vertex.Y;
            float key = Math.Clamp(distance, 0f, length);
            if (key != latest.Key) latest = (key, frames[key]);
            PathFrame frame = latest.Frame;
            Vector3 aside = lengthIsZ ? vertex with { Z = 0f } : new Vector3(vertex.X, vertex.Z, 0f);
            vertex = frame.Position + frame.Tangent * (distance - key) + Vector3.Transform(aside, frame.Rotation);
        }
    }

    private static Dictionary<float, PathFrame> FindFrames(List<Vector3> vertices, Spline spline, bool lengthIsZ)
    {
        var distances = new HashSet<float>();
        foreach (Vector3 vertex in vertices) distances.Add(Math.Clamp(lengthIsZ ? vertex.Z : -vertex.Y, 0f, spline.Length));
        float[] ascending = [.. distances];
        Array.Sort(ascending);

        var frames = new Dictionary<float, PathFrame>(ascending.Length);
        CurveWalker posWalker = default, frameWalker = default;
        foreach (float distance in ascending) frames.Add(distance, EvaluatePathFrame(spline, distance, ref posWalker, ref frameWalker));
        return frames;
    }

    private static Vector3 GetTangent(Spline spline, float distance, ref CurveWalker walker)
    {
        int curve = walker.Resolve(spline, Math.Clamp(spline.DistanceToT(distance), EndMargin, 1f - EndMargin), out float u);
        Vector3 tangent = spline.Tangent(curve, u).ToDirection();
        return tangent == Vector3.Zero ? Vector3.UnitZ : tangent;
    }
}
