using System.Numerics;
using System.Runtime.InteropServices;

namespace Korvalo.Game.Terrain.Generator;

/// <summary>Measures pictures along the slope where volumes have made cells steep. Seen from above, as they lie otherwise, they would stretch.</summary>
internal static class SteepCells
{
    /// <summary>For each corner of a cell the one beside it along z.</summary>
    private static readonly int[] MATE_ACROSS_Z = [3, 2, 1, 0];

    private static readonly int[] MATE_ACROSS_X = [1, 0, 3, 2];

    public static void RetileDeformedUVs(SurfaceBody body, SurfaceShape shape)
    {
        if (shape.Tiles.TextureUsageActive) return;
        ReadOnlySpan<Vector3> corners = CollectionsMarshal.AsSpan(body.Vertices)[..body.CellCorners];
        Span<Vector2> uvs = CollectionsMarshal.AsSpan(body.UVs);
        for (int i = 0; i < corners.Length; i += 4) Retile(corners.Slice(i, 4), uvs.Slice(i, 4), shape);
    }

    private static void Retile(ReadOnlySpan<Vector3> cell, Span<Vector2> uvs, SurfaceShape shape)
    {
        Vector3 normal = Vector3.Abs(Vector3.Cross(cell[2] - cell[0], cell[3] - cell[1]));
        if (normal.Y >= normal.X && normal.Y >= normal.Z) return;
        SurfaceTiles tiles = shape.Tiles;
        bool runsAlongZ = normal.Z >= normal.X;
        int[] mates = runsAlongZ ? MATE_ACROSS_Z : MATE_ACROSS_X;

        // The picture lies still at the upper edge. The first corner belongs to the edge where x and z are least.
        int mate = mates[0], other = runsAlongZ ? 1 : 3;
        bool isFirstHigher = cell[0].Y + cell[other].Y >= cell[mate].Y + cell[mates[other]].Y;
        var lowest = new Vector2(float.PositiveInfinity);
        for (int i = 0; i < 4; i++)
        {
            bool isFirst = i == 0 || i == other;
            bool isUpper = isFirst == isFirstHigher;
            Vector3 upper = isUpper ? cell[i] : cell[mates[i]];
            float slant = isUpper ? 0f : Vector3.Distance(cell[i], cell[mates[i]]) * (isFirstHigher ? 1f : -1f);
            float x = upper.X - shape.PivotOffset + shape.AnchorShift;
            uvs[i] = runsAlongZ
                ? new Vector2(x / tiles.Width, (upper.Z + slant) / tiles.Depth)
                : new Vector2((x + slant) / tiles.Width, upper.Z / tiles.Depth);
            lowest = Vector2.Min(lowest, uvs[i]);
        }

        Vector2 tile = tiles.UVRotationActive ? Vector2.Zero : new Vector2(MathF.Floor(lowest.X), MathF.Floor(lowest.Y));
        foreach (ref Vector2 uv in uvs) uv = new Vector2(tiles.ColumnStart + tiles.ColumnWidth * (uv.X - tile.X), uv.Y - tile.Y);
    }
}
