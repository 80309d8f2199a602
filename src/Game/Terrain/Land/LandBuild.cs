/*
 * Turns a plan into finished land: corner heights become a surface, which is coloured and cut into
 * meshes to be drawn and to be ridden on. Run goes through the steps in a fixed order. Spread
 * places the corners row by row, Bend lays them along a path if there is one, and Fit then changes
 * them in place for roads, route, rivers and borders. Normals, colours and cuts are taken from
 * that result, so they must come after Fit. Steps that find corners by grid index rely on the row
 * order staying intact.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Terrain.Generator;
using Korvalo.Game.Terrain.Rivers;

namespace Korvalo.Game.Terrain.Land;

/// <summary>Builds land. It needs no scene and runs on any thread.</summary>
public static class LandBuild
{
    public static BuiltLand Run(LandPlan plan)
    {
        LandGrid grid = plan.Grid;
        // These heights go back to the caller in BuiltLand without the designers' offsets, so that
        // they can serve as KnownHeights when the same plan is built again.
        float[] heights = plan.KnownHeights ?? ProceduralHeights.ComputeTerrainProceduralHeights(plan.Heights);
        Vector3[] straight = Spread(plan, heights);
        var body = new SurfaceBody();

        // All diagonals of bent land run the same way.
        LandMesh.AddTriangles(body.Triangles, plan.Path is null ? straight : new Vector3[straight.Length], grid.Columns, grid.Rows);
        // FaceAt finds the triangles of a cell by counting six numbers for each cell, so the
        // surface gets a copy from before the later steps that take the body.
        int[] triangles = [.. body.Triangles];
        Vector3[] vertices = plan.Path is null ? [.. straight] : Bend(plan, straight);
        List<RiverBuildCache> rivers = Fit(vertices, plan);
        body.Vertices.AddRange(vertices);
        AddTextureCoordinates(body, plan);
        Mesh.MeasureNormals(body.Vertices, [body.Triangles], body.Normals);
        // Hollows are looked for by row and column, which bent corners no longer follow in space.
        var paint = new LandPaint(plan, plan.Path is null ? vertices : straight);
        body.Colours.AddRange(paint.Paint(vertices, body.Normals));
        TextureUse.ApplyUVRotation(body, plan.Tiles);
        TextureUse.ApplyTextureUsageRect(body, plan.Tiles);

        Mesh mesh = body.ToMesh("TerrainMesh");
        // Chunks pick corners by grid index, so they are cut only while the mesh has exactly one
        // vertex for each corner of the grid.
        bool isWhole = mesh.Vertices.Count == grid.Count;
        LandChunk[] chunks = plan.Chunks is not null && isWhole ? LandChunks.Cut(mesh, grid, plan.Chunks) : [];
        // Strips also count six triangle numbers for each cell. They must be cut before facets are
        // painted, because painting puts a new mesh in place and leaves out triangles.
        Mesh[] strips = LandStrips.Cut(mesh, grid, plan.Reach);
        if (plan.Facets is { } facets)
        {
            // Without strips bodies touch what is drawn.
            LandSight? sight = strips.Length > 0 ? plan.Sight : null;
            // With chunks, only their levels are painted, and the whole mesh stays as it was.
            if (chunks.Length == 0) mesh = Paint(mesh);
            Parallel.ForEach(chunks, chunk =>
            {
                for (int level = 0; level < chunk.Levels.Length; level++) chunk.Levels[level] = Paint(chunk.Levels[level]);
            });
            // The finest level decides: a chunk that has no triangle left there is dropped with
            // all its levels.
            chunks = Array.FindAll(chunks, static chunk => chunk.Levels[0].Triangles.Count > 0);

            Mesh Paint(Mesh land) => facets.Paint(land, paint.Textures, place => sight?.IsSeen(Vector3.Transform(place, plan.ToWorld)) ?? true);
        }

        List<RiverChunk[]> water = rivers.ConvertAll(river => RiverWater.BuildOneRiverMesh(river, plan.ToLocal, plan.RiverChunkLength));
        return new BuiltLand(mesh, new LandSurface(vertices, grid) { Triangles = triangles }, heights, paint.Textures, chunks, strips, water);
    }

    /// <summary>All corners, straight ahead and as high as nature and designers want them.</summary>
    private static Vector3[] Spread(LandPlan plan, float[] heights)
    {
        var vertices = new Vector3[plan.Grid.Count];
        for (int i = 0; i < vertices.Length; i++)
        {
            (int row, int column) = Math.DivRem(i, plan.Grid.Columns);
            // Across runs from minus the width to 0, as LandSurface expects. With 50 cells of 2 m,
            // column 0 lies at -100 and column 50 at 0.
            Vector2 place = plan.Grid.PlaceOf(column - plan.Grid.CellsAcross, row);
            vertices[i] = new Vector3(place.X, heights[i] + (plan.Offsets?[i] ?? 0f), place.Y);
        }

        return plan.Facets is null ? vertices : Stir(vertices, plan.Grid);
    }

    /// <summary>Moves corners about on the land, since facets would show that they stand in rows.</summary>
    private static Vector3[] Stir(Vector3[] vertices, LandGrid grid)
    {
        // A share of a cell, which must stay below one half so that neighbours can't change
        // places. In cells of 2 m a corner moves up to 0.6 m each way, which leaves at least 0.8 m
        // between two neighbours in a row.
        const float reach = 0.3f;
        var random = new RandomSource(1);
        var surface = new LandSurface(vertices, grid);
        return
        [
            .. vertices.Select((vertex, i) =>
            {
                (int row, int column) = Math.DivRem(i, grid.Columns);
                var way = new Vector3(random.Between(-reach, reach) * grid.CellWidth, 0f, random.Between(-reach, reach) * grid.CellDepth);
                // Corners on the border slide only along it, and the four outermost stay put, so
                // the land keeps its outline.
                if (column == 0 || column == grid.CellsAcross) way.X = 0f;
                if (row == 0 || row == grid.CellsAlong) way.Z = 0f;
                Vector3 place = vertex + way;
                // The surface still holds the unmoved corners, since the moved ones go into a new
                // array. Each height is thus read from the old ground, whatever the order.
                return place with { Y = surface.HeightAt(place) };
            }),
        ];
    }

    /// <summary>Lays the land along its path, which runs along its middle. Hills still rise straight up.</summary>
    private static Vector3[] Bend(LandPlan plan, Vector3[] straight)
    {
        // Half the width brings the corners from between -width and 0 to either side of 0, so that
        // the path meets the middle of the land.
        Vector3 aside = Vector3.UnitX * (plan.Grid.Width / 2f);
        var flat = new List<Vector3>(straight.Length);
        foreach (Vector3 vertex in straight) flat.Add(vertex with { Y = 0f } + aside);
        PathBend.BendVerts(flat, plan.Path);
        Span<Vector3> bent = CollectionsMarshal.AsSpan(flat);
        // Heights were set to 0 for bending and come back only here, straight up. This needs the
        // bent corners in the same order as the straight ones.
        for (int i = 0; i < bent.Length; i++) bent[i] += Vector3.UnitY * straight[i].Y - aside;
        return bent.ToArray();
    }

    /// <returns>The rivers that were carved.</returns>
    private static List<RiverBuildCache> Fit(Vector3[] vertices, LandPlan plan)
    {
        // Each step starts from the heights that the one before left. The border comes last, so
        // that it also levels roads and river beds that reach the edge.
        LandShaping.ApplyRoadSnapToVertices(vertices, plan.Roads, plan.ToWorld, plan.ToLocal);
        LandShaping.ApplyPlayerPathSnapToVertices(vertices, plan.Grid, plan.Route, plan.Path is not null, plan.ToWorld, plan.ToLocal);
        List<RiverBuildCache> rivers = RiverBed.ApplyRiverToVertices(vertices, plan);
        if (plan.EdgeDistance is { } distance) LandShaping.ApplyEdgeFlattenToVertices(vertices, plan.Grid, distance, plan.EdgeCurve);
        return rivers;
    }

    private static void AddTextureCoordinates(SurfaceBody body, LandPlan plan)
    {
        var tile = new Vector2(plan.Tiles.Width, plan.Tiles.Depth);
        for (int i = 0; i < plan.Grid.Count; i++)
        {
            (int row, int column) = Math.DivRem(i, plan.Grid.Columns);
            // Taken from the grid and not from the corners, so pictures follow the land around
            // bends. With tiles 4 m wide and cells of 2 m, column 3 gets 6 / 4 = 1.5.
            body.UVs.Add(plan.Grid.PlaceOf(column, row) / tile);
        }
    }
}
