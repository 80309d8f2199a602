using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering.Effects;

/// <summary>A band along points that always shows its broad side to the eye. Light falls on it as on a round rope.</summary>
internal sealed class Ribbon(string name)
{
    /// <summary>How far the light's idea of the surface bends away at the edges.</summary>
    private const float Roundness = 0.8f;

    private readonly ColourCourse _colours = new();

    public Mesh Mesh { get; } = new(name);

    /// <summary>Builds it anew for an eye. Pictures repeat with each metre along it and lie once across it.</summary>
    public void Build(ReadOnlySpan<RibbonPoint> points, Curve widths, Gradient colours, Vector3 eye)
    {
        _colours.Follow(colours);
        SetLength(points.Length);
        Span<Vector3> places = CollectionsMarshal.AsSpan(Mesh.Vertices);
        Span<Vector3> normals = CollectionsMarshal.AsSpan(Mesh.Normals);
        Span<Vector4> tints = CollectionsMarshal.AsSpan(Mesh.Colours);
        Span<Vector4> picture = CollectionsMarshal.AsSpan(Mesh.TextureCoordinates[0]);
        float way = 0f;
        for (int i = 0; i < points.Length; i++)
        {
            (Vector3 place, float share) = points[i];
            if (i > 0) way += Vector3.Distance(place, points[i - 1].Place);
            Vector3 along = points[Math.Min(i + 1, points.Length - 1)].Place - points[Math.Max(i - 1, 0)].Place;
            Vector3 toEye = (eye - place).ToDirection();
            Vector3 across = Vector3.Cross(along, toEye).ToDirection();
            Vector3 half = across * (widths.At(share) * 0.5f);

            (places[i * 2], places[i * 2 + 1]) = (place - half, place + half);
            (normals[i * 2], normals[i * 2 + 1]) = ((toEye - across * Roundness).ToDirection(), (toEye + across * Roundness).ToDirection());
            tints[i * 2] = tints[i * 2 + 1] = _colours.At(share);
            (picture[i * 2], picture[i * 2 + 1]) = (new Vector4(way, 0f, 0f, 0f), new Vector4(way, 1f, 0f, 0f));
        }

        Mesh.Apply();
    }

    private void SetLength(int points)
    {
        CollectionsMarshal.SetCount(Mesh.Vertices, points * 2);
        CollectionsMarshal.SetCount(Mesh.Normals, points * 2);
        CollectionsMarshal.SetCount(Mesh.Colours, points * 2);
        CollectionsMarshal.SetCount(Mesh.TextureCoordinates[0], points * 2);

        List<int> triangles = Mesh.Triangles;
        int wanted = Math.Max(0, points - 1) * 6;
        if (triangles.Count > wanted) triangles.RemoveRange(wanted, triangles.Count - wanted);
        for (int corner = triangles.Count / 3; triangles.Count < wanted; corner += 2)
        {
            triangles.Add(corner);
            triangles.Add(corner + 1);
            triangles.Add(corner + 3);
            triangles.Add(corner);
            triangles.Add(corner + 3);
            triangles.Add(corner + 2);
        }
    }
}
