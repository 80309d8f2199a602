using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Turns the pictures of a finished body, or keeps them to the part that is used.</summary>
public static class TextureUse
{
    private const float EdgeTolerance = 0.00001f;

    public static void ApplyUVRotation(SurfaceBody body, in SurfaceTiles tiles)
    {
        if (!tiles.UVRotationActive) return;
        Matrix3x2 turn = Matrix3x2.CreateRotation(-tiles.Turn * Rotations.ToRadians);
        foreach (ref Vector2 uv in CollectionsMarshal.AsSpan(body.UVs)) uv = Vector2.Transform(uv, turn);
    }

    /// <summary>Where surfaces lie side by side in the picture, brings back triangles that reach into those beside theirs.</summary>
    public static void KeepWithinColumn(SurfaceBody body, in SurfaceTiles tiles)
    {
        if (tiles.Columns < 2) return;
        Span<int> corners = CollectionsMarshal.AsSpan(body.Triangles);
        for (int i = 0; i + 2 < corners.Length; i += 3)
        {
            (float a, float b, float c) = (PlaceOf(corners[i], tiles), PlaceOf(corners[i + 1], tiles), PlaceOf(corners[i + 2], tiles));
            (float start, float width) = FindFold(a, b, c);
            if (MathF.Abs(start) <= EdgeTolerance && width <= 1f + EdgeTolerance) continue;
            foreach (ref int corner in corners.Slice(i, 3))
            {
                float place = (PlaceOf(corner, tiles) - start) / width;
                corner = body.Copy(corner);
                body.UVs[corner] = tiles.InColumn(body.UVs[corner] with { X = place });
            }
        }

        float PlaceOf(int corner, in SurfaceTiles of) => (body.UVs[corner].X - of.ColumnStart) / of.ColumnWidth;
    }

    public static void ApplyTextureUsageRect(SurfaceBody body, in SurfaceTiles tiles)
    {
        if (!tiles.TextureUsageActive) return;
        if (!UVsWithinUnitTile(body.UVs)) SplitAndFoldUVsPerTile(body);
        var low = new Vector2(tiles.UsageX.X, tiles.UsageY.X);
        var high = new Vector2(tiles.UsageX.Y, tiles.UsageY.Y);
        foreach (ref Vector2 uv in CollectionsMarshal.AsSpan(body.UVs)) uv = low + (high - low) * uv;
    }

    /// <summary>
    /// What brings three corners back into the first picture. Those that lie across the end of one are moved off it; what is wider than a
    /// picture shows all of it once.
    /// </summary>
    private static (float Start, float Width) FindFold(float a, float b, float c)
    {
        (float low, float high) = (MathF.Min(a, MathF.Min(b, c)), MathF.Max(a, MathF.Max(b, c)));
        return (MathF.Min(low, MathF.Max(MathF.Floor(low + EdgeTolerance), high - 1f)), MathF.Max(1f, high - low));
    }

    private static bool UVsWithinUnitTile(List<Vector2> uvs)
    {
        foreach (Vector2 uv in uvs)
        {
            if (!(uv.X >= -0.0001f && uv.Y >= -0.0001f && uv.X <= 1.0001f && uv.Y <= 1.0001f)) return false;
        }

        return true;
    }

    /// <summary>Gives each triangle corners of its own and brings it back to the first picture.</summary>
    private static void SplitAndFoldUVsPerTile(SurfaceBody body)
    {
        int[] corners = [.. body.Triangles];
        Pick(body.Vertices, corners);
        Pick(body.UVs, corners);
        Pick(body.Bases, corners);
        Pick(body.Normals, corners);
        Pick(body.Colours, corners);
        for (int i = 0; i < corners.Length; i++) body.Triangles[i] = i;

        Span<Vector2> uvs = CollectionsMarshal.AsSpan(body.UVs);
        for (int i = 0; i + 2 < uvs.Length; i += 3)
        {
            (float left, float width) = FindFold(uvs[i].X, uvs[i + 1].X, uvs[i + 2].X);
            (float low, float height) = FindFold(uvs[i].Y, uvs[i + 1].Y, uvs[i + 2].Y);
            foreach (ref Vector2 uv in uvs.Slice(i, 3)) uv = (uv - new Vector2(left, low)) / new Vector2(width, height);
        }
    }

    private static void Pick<T>(List<T> values, int[] corners)
    {
        if (values.Count == 0) return;
        T[] old = [.. values];
        values.Clear();
        values.EnsureCapacity(corners.Length);
        foreach (int corner in corners) values.Add(old[corner]);
    }
}
