/*
 * Cuts one land mesh into a grid of chunks and builds each chunk once for every threshold, with
 * coarser levels made by skipping grid lines. Cut shares out the cells, Pick chooses the lines of
 * a level, and BuildChunkMesh copies the corners where they cross, spans triangles and hangs a rim
 * from the four edges. The land is only read, and it must hold its corners in the order of the
 * grid.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Cuts land into pieces, each in several levels of detail.</summary>
public static class LandChunks
{
    public static LandChunk[] Cut(Mesh land, LandGrid grid, ChunkPlan plan)
    {
        // At least one chunk, and never more than there are cells, so that none is empty. Land 100
        // m wide with a size of 30 gives 3.33, hence 3 chunks.
        int across = Math.Clamp(Numbers.Round(grid.Width / MathF.Max(plan.Size, 1f)), 1, grid.CellsAcross);
        int along = Math.Clamp(Numbers.Round(grid.Length / MathF.Max(plan.Size, 1f)), 1, grid.CellsAlong);
        var chunks = new LandChunk[across * along];
        Parallel.For(0, chunks.Length, i =>
        {
            (int row, int column) = Math.DivRem(i, across);
            var levels = new Mesh[plan.Thresholds.Length];
            for (int level = 0; level < levels.Length; level++)
            {
                // The step doubles with each level: 1, 2, 4 and so on. The cap keeps the shift
                // from running over into the sign of the number.
                int step = 1 << Math.Min(level, 20);
                // Neighbours share their border line, and whole-number division spreads what is
                // left over: 10 cells in 3 chunks are cut at 0, 3, 6 and 10.
                int[] columns = Pick(column * grid.CellsAcross / across, (column + 1) * grid.CellsAcross / across, step);
                int[] rows = Pick(row * grid.CellsAlong / along, (row + 1) * grid.CellsAlong / along, step);
                levels[level] = BuildChunkMesh(land, grid, columns, rows, plan.SkirtDepth);
                levels[level].Name = $"TerrainChunk_S{step}";
            }

            chunks[i] = new LandChunk(column, row, levels);
        });
        return chunks;
    }

    /// <summary>Every so many lines of the grid, and the last one in any case.</summary>
    public static int[] Pick(int first, int last, int step)
    {
        // From 3 to 10 in steps of 4 this gives 3, 7 and 10. The last gap may be narrower, but the
        // chunk still reaches its neighbour.
        var picked = new List<int>();
        for (int line = first; line < last; line += step) picked.Add(line);
        picked.Add(last);
        return [.. picked];
    }

    /// <summary>The land at some lines of its grid, with a rim that hangs down all around.</summary>
    private static Mesh BuildChunkMesh(Mesh land, LandGrid grid, int[] columns, int[] rows, float skirtDepth)
    {
        var mesh = new Mesh();
        foreach (int row in rows)
        {
            foreach (int column in columns) Copy(land, grid.IndexOf(column, row), mesh, Vector3.Zero);
        }

        // Must come before the rims, while the mesh holds nothing but rows of corners. Diagonals
        // are chosen anew for the wider cells of each level.
        LandMesh.AddTriangles(mesh.Triangles, mesh.Vertices, columns.Length, rows.Length);
        if (skirtDepth > 0f)
        {
            (int width, int last) = (columns.Length, columns.Length * (rows.Length - 1));
            Vector3 drop = -Vector3.UnitY * skirtDepth;
            // Opposite edges run in the same direction, so one of each pair is turned to make both
            // rims face outwards.
            HangSkirt(mesh, 0, 1, width, drop, isTurned: true);
            HangSkirt(mesh, last, 1, width, drop, isTurned: false);
            HangSkirt(mesh, 0, width, rows.Length, drop, isTurned: false);
            HangSkirt(mesh, width - 1, width, rows.Length, drop, isTurned: true);
        }

        mesh.Apply();
        return mesh;
    }

    /// <summary>Hangs a strip down from an edge that begins at one corner and goes on in even steps.</summary>
    private static void HangSkirt(Mesh mesh, int first, int step, int count, Vector3 drop, bool isTurned)
    {
        // The rim's own corners begin here. A chunk of 3 by 3 has 9 corners, so its first rim gets
        // 9 to 11 and starts with the triangles 0, 1, 9 and 1, 10, 9.
        int hem = mesh.Vertices.Count;
        for (int i = 0; i < count; i++) Copy(mesh, first + i * step, mesh, drop);
        for (int i = 0; i + 1 < count; i++)
        {
            (int top, int next, int low) = (first + i * step, first + (i + 1) * step, hem + i);
            mesh.Triangles.AddRange(isTurned ? [top, next, low, next, low + 1, low] : [top, low, next, next, low, low + 1]);
        }
    }

    /// <summary>
    /// Adds to all four lists at once, so that they stay equally long. Normals are taken over
    /// unchanged, which lights rims like their edge and chunks like the whole land.
    /// </summary>
    private static void Copy(Mesh from, int corner, Mesh to, Vector3 move)
    {
        to.Vertices.Add(from.Vertices[corner] + move);
        to.Normals.Add(from.Normals[corner]);
        to.Colours.Add(from.Colours[corner]);
        to.TextureCoordinates[0].Add(from.TextureCoordinates[0][corner]);
    }
}
