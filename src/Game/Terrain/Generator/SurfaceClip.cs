using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Keeps that part of a surface where a field is not below 0, and cuts triangles exactly where it passes 0.</summary>
/// <param name="field">A value for each corner.</param>
/// <param name="carried">Another one, to be had for the corners of the result too.</param>
internal sealed class SurfaceClip(SurfaceBody surface, float[] field, float[]? carried = null)
{
    /// <summary>For each old corner its new one, or -1.</summary>
    private readonly int[] _copies = [.. Enumerable.Repeat(-1, surface.Vertices.Count)];

    /// <summary>The height that all cuts get; none for that of the surface there.</summary>
    public float? RimHeight { get; init; }

    public SurfaceBody Result { get; } = new();

    public List<float> Carried { get; } = [];

    /// <summary>Where it was cut.</summary>
    public HoleRim Rim { get; } = new();

    public void ClipSurfaceToField()
    {
        List<int> triangles = surface.Triangles;
        Span<int> outline = stackalloc int[6];
        for (int i = 0; i + 2 < triangles.Count; i += 3)
        {
            int count = 0;
            for (int j = 0; j < 3; j++)
            {
                (int from, int to) = (triangles[i + j], triangles[i + (j + 1) % 3]);
                if (field[from] >= 0f) outline[count++] = Copy(from);
                if (field[from] >= 0f != field[to] >= 0f) outline[count++] = Cut(from, to);
            }

            for (int j = 1; j + 1 < count; j++) Result.Triangles.AddRange([outline[0], outline[j], outline[j + 1]]);
        }
    }

    /// <summary>Both triangles at an edge must cut it at the same place to the last digit, whichever way they run along it.</summary>
    private static bool PositionPrecedes(Vector3 a, Vector3 b) => (a.X, a.Y, a.Z).CompareTo((b.X, b.Y, b.Z)) < 0;

    private int Copy(int corner)
    {
        if (_copies[corner] < 0) _copies[corner] = Add(surface.Vertices[corner], surface.UVs[corner], carried?[corner] ?? 0f);
        return _copies[corner];
    }

    private int Cut(int a, int b)
    {
        if (!PositionPrecedes(surface.Vertices[a], surface.Vertices[b])) (a, b) = (b, a);
        float difference = field[a] - field[b];
        float share = MathF.Abs(difference) < 1e-9f ? 0f : Numbers.Clamp01(field[a] / difference);
        Vector3 place = Vector3.Lerp(surface.Vertices[a], surface.Vertices[b], share);
        if (RimHeight is { } height) place.Y = height;
        Rim.Add(place);
        return Add(place, Vector2.Lerp(surface.UVs[a], surface.UVs[b], share), carried is null ? 0f : float.Lerp(carried[a], carried[b], share));
    }

    private int Add(Vector3 place, Vector2 uv, float value)
    {
        Carried.Add(value);
        return Result.Add(place, uv);
    }
}
