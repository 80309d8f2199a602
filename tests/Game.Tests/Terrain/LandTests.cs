/*
 * Checks the building of land as plain data: heights, erosion, roads and routes, edges, paint,
 * pieces and stored forms. Most tests take a small LandPlan from Plan, change single parts of it
 * with a "with" expression, run it through LandBuild.Run and compare the result with that of the
 * unchanged plan. The land is 60 metres square with 21 by 21 corners; x goes from -60 to 0 and z
 * from 0 to 60, so that column 10 lies at x = -30. The other tests call one step directly with
 * numbers that can be worked out by hand.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Land;
using Layer = Korvalo.Game.Terrain.TerrainBlendSettings.Layer;

namespace Korvalo.Game.Tests.Terrain;

/// <summary>Land without a scene.</summary>
public sealed class LandTests
{
    /// <summary>
    /// 100 / 3 is 33.3 and gives 33 cells, 5 / 2 is 2.5 and gives 2, 4 / 3 gives 1. The cells are
    /// then stretched to fill the width, here to 3.03, 2.5 and 4 metres.
    /// </summary>
    [Theory]
    [InlineData(100f, 3f, 33)]
    [InlineData(5f, 2f, 2)]
    [InlineData(4f, 3f, 1)]
    public void CellsAreAsLargeAsWantedOrNearlySo(float width, float cellSize, int cells) =>
        Assert.Equal(cells, LandGrid.CountCells(width, cellSize));

    /// <summary>Players race over each other's land, so that it must be the same whoever builds it, however busy the machine is.</summary>
    [Fact]
    public void TheSameNumbersGiveTheSameSoundLand()
    {
        // A new kind of land is tested as soon as the enum has it. It must repeat itself, change
        // with the seed and stay in range, and be named in the last check if it goes below -0.5.
        foreach (TerrainAlgorithmType way in Enum.GetValues<TerrainAlgorithmType>())
        {
            float[] heights = Raise(way, seed: 3f), again = Raise(way, seed: 3f), other = Raise(way, seed: 4f);
            Assert.Equal(heights, again);
            Assert.NotEqual(heights, other);
            Assert.True(heights.Max() - heights.Min() > 0.5f, $"{way} is flat.");
            Assert.All(heights, height => Assert.InRange(height, -40f, 60f));
            Assert.Equal(way is TerrainAlgorithmType.CoastalArchipelago or TerrainAlgorithmType.CrateredTerrain, heights.Min() < -0.5f);
        }

        // The number 9 must give the very heights of ProceduralNoise.
        Assert.Equal(Raise(TerrainAlgorithmType.ProceduralNoise, 3f), Raise((TerrainAlgorithmType)9, 3f));
    }

    [Fact]
    public void SteepSlopesSlideDownUntilTheyLast()
    {
        // Cells of 1 metre, so that a slope of 45 degrees is a step of 1 from corner to corner.
        var grid = new LandGrid(20, 20, 20f, 20f);
        var heights = new float[grid.Count];
        heights[grid.IndexOf(10, 10)] = 50f;
        HeightErosion.ThermalErode(heights, grid, talus: 45f, iterations: 400);
        // Soil is moved and not lost: the sum is still that of the single peak of 50.
        Assert.Equal(50f, heights.Sum(), 0.01f);
        // Walks through the peak's row. The limit of 1.1 leaves a little room above the step of 1
        // that 45 degrees allow.
        for (int i = 0; i < 20; i++) Assert.InRange(heights[grid.IndexOf(i + 1, 10)] - heights[grid.IndexOf(i, 10)], -1.1f, 1.1f);
    }

    [Fact]
    public void LandFollowsRoadsAndIsLevelAcrossTheRoute()
    {
        LandPlan plan = Plan(TerrainAlgorithmType.ProceduralNoise);
        Curve falloff = Curve.EaseInOut(0f, 1f, 1f, 0f);
        // Climbs from 7 to 9 over the 60 metres, so the road has to be at 8 halfway.
        var line = new GroundLine([new Vector3(-30f, 7f, 0f), new Vector3(-30f, 9f, 60f)], 9f, falloff);
        LandSurface wild = LandBuild.Run(plan).Surface;
        LandSurface road = LandBuild.Run(plan with { Roads = [line] }).Surface;
        LandSurface route = LandBuild.Run(plan with { Route = line with { Points = Walk(new Vector3(-30f, 0f, 0f), Vector3.UnitZ) } }).Surface;
        Assert.Equal(8f, road.HeightAt(new Vector3(-30f, 0f, 30f)), 0.01f);
        // A route takes its height from the land under it, so the middle stays as it was. Three
        // metres beside it, the land is drawn towards that height and differs.
        Assert.Equal(wild.HeightAt(new Vector3(-30f, 0f, 30f)), route.HeightAt(new Vector3(-30f, 0f, 30f)), 0.01f);
        Assert.NotEqual(wild.HeightAt(new Vector3(-27f, 0f, 30f)), route.HeightAt(new Vector3(-27f, 0f, 30f)), 0.01f);
        foreach (LandSurface surface in (LandSurface[])[road, route])
        {
            // Twelve metres from the line are beyond its width of 9, so these heights must be
            // untouched, without any tolerance.
            Assert.Equal(wild.HeightAt(new Vector3(-42f, 0f, 30f)), surface.HeightAt(new Vector3(-42f, 0f, 30f)));
        }

        // Along a path, cells don't tell where the land is.
        var way = new Spline();
        way.Add(new Knot(new Vector3(-60f, 0f, 30f)), TangentMode.AutoSmooth);
        way.Add(new Knot(new Vector3(0f, 0f, 30f)), TangentMode.AutoSmooth);
        // Runs along z = 30 like the path. The corners on it are picked by where they were built,
        // not by row and column, and must keep their heights.
        var across = new GroundLine(Walk(new Vector3(-90f, 0f, 30f), Vector3.UnitX), 9f, falloff);
        Vector3[] before = LandBuild.Run(plan with { Path = way }).Surface.Vertices;
        Vector3[] after = LandBuild.Run(plan with { Path = way, Route = across }).Surface.Vertices;
        for (int i = 0; i < before.Length; i++)
        {
            if (MathF.Abs(before[i].Z - 30f) < 0.01f && before[i].X > -89f) Assert.Equal(before[i].Y, after[i].Y, 0.1f);
        }
    }

    [Fact]
    public void EdgesComeDownToNothing()
    {
        LandPlan plan = Plan(TerrainAlgorithmType.CoastalArchipelago);
        LandSurface wild = LandBuild.Run(plan).Surface;
        LandSurface flat = LandBuild.Run(plan with { EdgeDistance = 10f, EdgeCurve = Curve.EaseInOut() }).Surface;
        for (int i = 0; i < plan.Grid.Count; i++)
        {
            (int row, int column) = Math.DivRem(i, plan.Grid.Columns);
            // The nearest of the four edges counts, in cells.
            int ring = Math.Min(Math.Min(row, plan.Grid.CellsAlong - row), Math.Min(column, plan.Grid.CellsAcross - column));
            // Cells are 3 metres and the edge is 10 wide, so ring 1 lies at 0.3 of it. The smooth
            // curve 3t² - 2t³ makes that 0.27 - 0.054 = 0.216; 0.6 gives 0.648 and 0.9 gives
            // 0.972. Ring 4, at 12 metres, is outside.
            float share = ring switch { 0 => 0f, 1 => 0.216f, 2 => 0.648f, 3 => 0.972f, _ => 1f };
            Assert.Equal(wild.Vertices[i].Y * share, flat.Vertices[i].Y, 0.01f);
        }
    }

    /// <summary>What a designer painted comes first, then paths; the land's own paint gets the room that is left.</summary>
    [Fact]
    public void PaintLiesInLayers()
    {
        var all = new Layer { rangeMin = -1f, rangeMax = 2f };
        Layer With(int texture) => new() { rangeMin = -1f, rangeMax = 2f, TextureIndex = texture };
        LandPlan plan = Plan(TerrainAlgorithmType.ProceduralNoise) with { Layers = [all, With(7), With(7), With(3), With(4), With(5), With(6)] };
        BuiltLand land = LandBuild.Run(plan);
        // There is room for four textures, in the order of the layers. The second 7 shares the
        // place of the first, the layer without an index takes none, and 6 comes too late.
        Assert.Equal([7, 3, 4, 5], land.Textures);
        // The first texture already covers everything, so nothing is left for those after it.
        Assert.All(land.Mesh.Colours, static colour => Assert.Equal(Vector4.UnitX, colour));

        var painted = new float[plan.Grid.Count];
        Array.Fill(painted, 0.6f);
        var band = new GroundLine([new Vector3(-30f, 0f, 0f), new Vector3(-30f, 0f, 60f)], 5f, Curve.EaseInOut(0f, 1f, 1f, 0f));
        land = LandBuild.Run(plan with { Paints = [null, painted, null, null], Bands = [(2, band)] });
        // On the band, the painted 0.6 and the band's 1 use up all the room, so the land's own
        // first texture gets 0.
        Assert.Equal(new Vector4(0f, 0.6f, 1f, 0f), land.Mesh.Colours[plan.Grid.IndexOf(10, 5)]);
        // Column 0 is 30 metres from the band, so only the painted 0.6 is taken off and 0.4 is
        // left.
        Assert.Equal(0.4f, land.Mesh.Colours[plan.Grid.IndexOf(0, 5)].X, 0.001f);
    }

    /// <summary>
    /// The range begins at 0.5 and fades over 0.05 below it: 0.475 is halfway out, and 0.44 is past
    /// the end.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 1f)]
    [InlineData(0.475f, 0.5f)]
    [InlineData(0.44f, 0f)]
    public void PaintFadesBeyondItsRange(float value, float weight) => Assert.Equal(weight, Layer.RangeWeight(value, 0.5f, 1f, 0.05f), 0.001f);

    [Fact]
    public void ValleysAndRidgesAreFound()
    {
        var grid = new LandGrid(20, 20, 20f, 20f);
        var vertices = new Vector3[grid.Count];
        // Digs a trench 2 deep through the whole land along column 10.
        for (int row = 0; row <= 20; row++) vertices[grid.IndexOf(10, row)].Y = -2f;
        float[] valleys = Hollows.ComputeTerrainCurvatureMap(vertices, grid, 3f, 1f, isRidge: false);
        float[] ridges = Hollows.ComputeTerrainCurvatureMap(vertices, grid, 3f, 1f, isRidge: true);
        Assert.Equal((1f, 0f), (valleys[grid.IndexOf(10, 10)], valleys[grid.IndexOf(12, 10)]));
        // Column 3 is flat and 7 metres from the trench, beyond the radius of 3.
        Assert.Equal((0f, 0f), (ridges[grid.IndexOf(10, 10)], ridges[grid.IndexOf(3, 10)]));
        // Widens the map in place by 2 metres, so column 12 now belongs to the valley and column
        // 13 does not.
        Hollows.ApplyTerrainCurvatureDilation(valleys, grid, 2f);
        Assert.Equal((1f, 0f), (valleys[grid.IndexOf(12, 10)], valleys[grid.IndexOf(13, 10)]));
    }

    /// <summary>What a road has dug is a valley like any other.</summary>
    [Fact]
    public void ValleysArePaintedWhereTheFinishedLandHasThem()
    {
        LandPlan plan = Plan(TerrainAlgorithmType.ProceduralNoise) with
        {
            Layers = [new Layer { type = TerrainBlendSettings.AutomaticPaintType.Valleys, TextureIndex = 2 }],
            Roads = [new GroundLine([new Vector3(-30f, -5f, 0f), new Vector3(-30f, -5f, 60f)], 4f, null)],
        };
        // Without its own hills the land is flat, and the road at -5 is the only thing that can
        // make a valley.
        plan.Heights.Parameters.Enabled = false;
        List<Vector4> colours = LandBuild.Run(plan).Mesh.Colours;
        Assert.Equal((1f, 0f), (colours[plan.Grid.IndexOf(10, 10)].X, colours[plan.Grid.IndexOf(2, 10)].X));
    }

    /// <summary>Pieces cover the land without gaps, coarser ones too, and their outward sides look up or away.</summary>
    [Fact]
    public void PiecesCoverTheLand()
    {
        // Takes each fourth corner and always the last one, even though the last step is then only
        // 2. Without it, coarse pieces would end short of their neighbours.
        Assert.Equal([0, 4, 8, 10], LandChunks.Pick(0, 10, 4));
        LandPlan plan = Plan(TerrainAlgorithmType.ProceduralNoise) with { Chunks = new ChunkPlan(25f, [0.3f, 0.1f, 0f], 5f) };
        LandChunk[] chunks = LandBuild.Run(plan).Chunks;
        // 60 metres in pieces of about 25 make two each way, with 10 cells to a side.
        Assert.Equal(4, chunks.Length);
        for (int level = 0; level < 3; level++) Assert.Equal(60f * 60f, chunks.Sum(chunk => MeasureArea(chunk.Levels[level])), 0.5f);
        Mesh coarse = chunks[0].Levels[1];
        // Level 1 takes every second corner, 6 a side, and adds a hanging border of 6 corners on
        // each of the four sides.
        Assert.Equal(6 * 6 + 4 * 6, coarse.Vertices.Count);
        // The top has 5 by 5 squares of 6 indices. The border has 4 sides of 5 squares, 120
        // indices, which is what 12 * 12 - 24 comes to.
        Assert.Equal(6 * 5 * 5 + 12 * 12 - 24, coarse.Triangles.Count);
        Vector3 centre = coarse.Bounds.Centre;
        for (int i = 6 * 5 * 5; i < coarse.Triangles.Count; i += 3)
        {
            (Vector3 a, Vector3 b, Vector3 c) = (coarse.Vertices[coarse.Triangles[i]], coarse.Vertices[coarse.Triangles[i + 1]], coarse.Vertices[coarse.Triangles[i + 2]]);
            // The border stands upright, so only x and z of its normal count, and they must point
            // away from the middle.
            Assert.True(Vector3.Dot(Vector3.Cross(b - a, c - a) * new Vector3(1f, 0f, 1f), a - centre) > 0f);
        }
    }

    /// <summary>Whole or in pieces, it covers the same ground, and each facet has one of the level's colours.</summary>
    [Fact]
    public void LandWearsTheColoursOfItsLevel()
    {
        var colours = new ColourScheme { Colours = { ["field"] = Colour.FromHex("#5FB04F"), ["cliff"] = Colour.FromHex("#B9744A") } };
        LandPlan plan = Plan(TerrainAlgorithmType.CanyonMesa) with
        {
            Layers = [new Layer { type = TerrainBlendSettings.AutomaticPaintType.Slope, rangeMin = 0.3f, TextureIndex = 1 }, new Layer { TextureIndex = 0 }],
            Facets = new LandFacets(colours, ["field", "cliff"]),
        };
        Mesh whole = LandBuild.Run(plan).Mesh;
        Mesh[] pieces = [.. LandBuild.Run(plan with { Chunks = new ChunkPlan(25f, [0f], 0f) }).Chunks.Select(static chunk => chunk.Levels[0])];
        Assert.Equal(60f * 60f, MeasureArea(whole), 0.5f);
        Assert.Equal(60f * 60f, pieces.Sum(MeasureArea), 0.5f);
        foreach (Mesh land in (Mesh[])[whole, .. pieces])
        {
            // A facet has a single colour only if its three corners carry the same one, so
            // neighbours of different colours can't share corners.
            for (int i = 0; i < land.Triangles.Count; i += 3) Assert.Single(land.Triangles[i..(i + 3)].Select(corner => land.Colours[corner]).Distinct());
        }

        Assert.Equivalent(colours.Colours.Values.Select(static colour => colour.ToLinear()), whole.Colours.Distinct());
    }

    [Fact]
    public void StoredLandKeepsCentimetres()
    {
        short[] offsets = CompactLand.TerrainQuantizeOffsets([1.234f, 0.125f, 0.375f, 400f, -400f]);
        // Stored in hundredths. Halves go to the even number, 12.5 to 12 and 37.5 to 38, and what
        // doesn't fit a short stops at its limits, so 400 metres come back as 327.67.
        Assert.Equal([123, 12, 38, 32767, -32768], offsets);
        Assert.Equal(327.67f, CompactLand.TerrainDequantizeOffsets(offsets)[3], 0.001f);
        Assert.Equal([128, 0, 255], CompactLand.TerrainQuantizePaint([0.5f, -0.2f, 1.7f]));
    }

    /// <summary>60 metres of route.</summary>
    private static Vector3[] Walk(Vector3 start, Vector3 way) => [.. Enumerable.Range(0, 21).Select(i => start + way * (i * 3f))];

    /// <summary>As seen from above.</summary>
    private static float MeasureArea(Mesh mesh)
    {
        float area = 0f;
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            Vector3 a = mesh.Vertices[mesh.Triangles[i]];
            // The Y of the cross product is twice the area seen from above. Upright borders add
            // nothing, and a face that looks down would be taken off.
            area += Vector3.Cross(mesh.Vertices[mesh.Triangles[i + 1]] - a, mesh.Vertices[mesh.Triangles[i + 2]] - a).Y / 2f;
        }

        return area;
    }

    private static float[] Raise(TerrainAlgorithmType way, float seed) => ProceduralHeights.ComputeTerrainProceduralHeights(Plan(way, seed).Heights);

    /// <summary>60 metres in both directions, in cells of 3 metres.</summary>
    private static LandPlan Plan(TerrainAlgorithmType way, float seed = 1f) => new()
    {
        Heights = new HeightPlan(LandGrid.Fit(60f, 60f, 3f), new TerrainNoiseParameters { Enabled = true, AlgorithmType = way }, 20f, 20f, seed),
    };
}
