using System.Numerics;
using System.Runtime.InteropServices;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Lets a body get thicker and thinner along its way.</summary>
public static class SizeAlong
{
    /// <summary>Scales each row about the middle of the upper side, whose height stays. Pictures stay where they are on the surface.</summary>
    public static void ApplySizeCurveAlongZ(SurfaceBody body, SurfaceShape shape)
    {
        if (shape.SizeCurve is null || shape.SizeZ <= 0.0001f) return;
        float middle = shape.SizeX / 2f + shape.PivotOffset;
        Span<Vector3> vertices = CollectionsMarshal.AsSpan(body.Vertices);
        Span<Vector2> uvs = CollectionsMarshal.AsSpan(body.UVs);
        (float Z, float Scale) row = (float.NaN, 1f);
        for (int i = 0; i < vertices.Length; i++)
        {
            Vector3 old = vertices[i];
            if (old.Z != row.Z) row = (old.Z, shape.SizeScaleAt(Math.Clamp(old.Z, 0f, shape.SizeZ) / shape.SizeZ));
            vertices[i] = old with { X = middle + (old.X - middle) * row.Scale, Y = old.Y * row.Scale };
            bool isFixed = shape.Tiles.Columns < 2 && body.Bases[i].HasFlag(UvBasis.FromScaledX);
            if (isFixed) uvs[i].X += (vertices[i].X - old.X) / shape.Tiles.Width;
            if (body.Bases[i].HasFlag(UvBasis.FromScaledY)) uvs[i].Y *= row.Scale;
        }
    }
}
