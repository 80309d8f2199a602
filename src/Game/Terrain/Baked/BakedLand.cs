using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Terrain.Baked;

/// <summary>Builds land from stored heights, cut into pieces. It needs no scene and runs on any thread.</summary>
public static class BakedLand
{
    /// <summary>Corners along a piece. More of them would hold up loading.</summary>
    private const int MostSteps = 30;

    public static List<BakedPiece> CreateMesh(BakedPlan plan)
    {
        Messi strip = CreateStrip(plan);

        // Pieces are shaded as one, so that no seams show.
        Mesh.MeasureNormals(strip.Vertices, [strip.Tris], strip.Normals);
        return [.. SplitMesh(strip, plan)];
    }

    /// <summary>The first and last corner of each piece along one side. The first two share a row of cells, all others only their edge.</summary>
    public static IEnumerable<(int First, int Last, int Number)> FindRanges(int count, int step)
    {
        for (int start = 0; ; start += step)
        {
            int first = Math.Max(start - 1, 0);
            bool isLast = first + 2 * step >= count - 1;
            yield return (first, isLast ? count - 1 : first + step, isLast ? count / step : start / step);
            if (isLast) yield break;
        }
    }

    /// <summary>One ring of corners for each column, the far ones first.</summary>
    private static Messi CreateStrip(BakedPlan plan)
    {
        var strip = new Messi { UvScale = plan.UvScale, InvertUV = plan.FlipUV };
        var ring = new Vector3[plan.Rows];
        Matrix4x4 toWorld = plan.ToWorld;
        for (int column = 0; column < plan.Columns; column++)
        {
            float x = column / (plan.Columns - 1f);
            for (int i = 0; i < ring.Length; i++)
            {
                int row = ring.Length - 1 - i;
                float z = row / (plan.Rows - 1f);
                ring[i] = Vector3.Transform(new Vector3(x, plan.Heights[row].Array[column], z) * plan.Size, toWorld);
                strip.UV2s.Add(new Vector2(plan.GetTextureWeight(x, z, 0), plan.GetTextureWeight(x, z, 1)));
            }

            strip.AddVertices(ring, dontAddTris: column == plan.Columns - 1);
        }

        return strip;
    }

    private static IEnumerable<BakedPiece> SplitMesh(Messi strip, BakedPlan plan)
    {
        foreach ((int firstRow, int lastRow, int z) in FindRanges(plan.Rows, CountSteps(plan.Rows, plan.Size.Z, plan.PieceSize)))
        {
            foreach ((int firstColumn, int lastColumn, int x) in FindRanges(plan.Columns, CountSteps(plan.Columns, plan.Size.X, plan.PieceSize)))
            {
                var piece = new Messi();
                for (int row = firstRow; row <= lastRow; row++) AddRow(piece, row, firstColumn, lastColumn, isLast: row == lastRow);
                yield return new BakedPiece($"piece_{z}_{x}", piece);
            }
        }

        void AddRow(Messi piece, int row, int first, int last, bool isLast)
        {
            int[] corners = [.. Enumerable.Range(first, last - first + 1).Reverse().Select(column => column * plan.Rows + row)];
            piece.AddVertices([.. corners.Select(corner => strip.Vertices[corner])], dontAddTris: isLast, overridedUVs: [.. corners.Select(corner => strip.UVs[corner])]);
            piece.UV2s.AddRange(corners.Select(corner => strip.UV2s[corner]));
            piece.Normals.AddRange(corners.Select(corner => strip.Normals[corner]));
        }
    }

    private static int CountSteps(int count, float size, float pieceSize) => (int)Math.Clamp(count / (size / pieceSize), 1f, MostSteps);
}
