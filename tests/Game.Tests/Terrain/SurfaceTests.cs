/*
 * Builds meshes from shape descriptions with SurfaceBuild.Run and checks them against numbers that
 * can be worked out by hand: volumes, open edges, counts of corners and triangles, normals and
 * texture coordinates. Some tests run a whole shape, others call a single step by itself, such as
 * the grid lines of BreakLists or the division into MeshParts. The static shapes are shared
 * between tests, which vary them through with-expressions, so a change to one of them moves the
 * expected numbers of several tests.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Generator;
using Korvalo.Game.Tests.Scenery;

namespace Korvalo.Game.Tests.Terrain;

/// <summary>Shapes alone, without a scene.</summary>
public sealed class SurfaceTests
{
    /// <summary>
    /// Its volume is 4 * 6 * 2 = 48, the number from which most rows of the table below are
    /// derived.
    /// </summary>
    private static readonly SurfaceShape Block = new() { SizeX = 4f, SizeZ = 6f, SizeY = 2f };

    private static readonly SurfaceTiles PartOfPicture = new() { UsageX = new Vector2(0.25f, 0.75f) };

    /// <summary>
    /// Falls in a straight line from full size to nothing at half the length and grows back, so two
    /// segments are enough to follow it exactly.
    /// </summary>
    private static readonly Curve Waist = new(new CurveKey(0f, 1f), new CurveKey(0.5f, 0f), new CurveKey(1f, 1f));

    /// <summary>
    /// The last number is the volume. Narrower below: the width is 4 above and 2 below, 3 on
    /// average, so 3 * 6 * 2 = 36. A bottom that would be less than nothing wide ends at zero,
    /// which leaves 2 * 6 * 2 = 24. The waist shrinks width and height alike, giving two pyramids
    /// of 8 * 3 / 3 each. The slope rises by 4 over the width while the underside stays level,
    /// which adds a wedge of 4 * 4 / 2 * 6 = 48. Four segments make a disc a square of area 8,
    /// times 2.
    /// </summary>
    public static TheoryData<string, SurfaceShape, float> Blocks => new()
    {
        { "plain", Block, 48f },
        { "of many cells", Block with { Density = 3 }, 48f },
        { "a hair wider than a picture", Block with { SizeX = 4.0004f, Density = 1 }, 48.005f },
        { "narrower below", Block with { SizeXBottomDif = -2f, Density = 1 }, 36f },
        { "down to an edge", Block with { SizeXBottomDif = -9f }, 24f },
        { "narrow in the middle", Block with { SizeCurve = Waist, SizeCurveSegments = 2 }, 16f },
        { "large", new SurfaceShape { SizeX = 100f, SizeZ = 50f, SizeY = 1f, SizeXBottomDif = -50f }, 3750f },
        { "sloping", Block with { SlopeAngle = 45f }, 48f + 48f },
        { "with part of a picture", Block with { Tiles = PartOfPicture }, 48f },
        { "with its corner at the right", Block with { PivotOffset = -4f, AnchorShift = -4f, Density = 3 }, 48f },
        { "round", Block with { IsDisc = true, SizeZ = 4f, CircleSegments = 4, Density = 1 }, 16f },
    };

    [Theory]
    [MemberData(nameof(Blocks))]
    public void BlocksAreClosedAndFaceOutwards(string name, SurfaceShape shape, float volume)
    {
        Mesh mesh = SurfaceBuild.Run(shape)!;
        // The name stands on both sides only so that a failed comparison shows which row it was.
        // The zero is the number of open edges.
        Assert.Equal((name, (volume, 0)), (name, Solid.Measure(mesh)));
        // A triangle without area can yield a normal that is not a number, which neither volume
        // nor edges would reveal.
        Assert.All(mesh.Normals, static normal => Assert.True(float.IsFinite(normal.LengthSquared())));
    }

    /// <summary>
    /// Each side has four corners of its own and two triangles, because sides that meet at a sharp
    /// edge can't share normals: six sides make 24 and 12, two make 8 and 4.
    /// </summary>
    [Theory]
    [InlineData(BoxSides.All, 24, 12)]
    [InlineData(BoxSides.All & ~BoxSides.North, 20, 10)]
    [InlineData(BoxSides.South | BoxSides.West, 8, 4)]
    public void SidesCanBeLeftOut(BoxSides sides, int corners, int triangles)
    {
        Mesh mesh = SurfaceBuild.Run(Block with { Sides = sides })!;
        Assert.Equal((corners, triangles), (mesh.Vertices.Count, mesh.Triangles.Count / 3));
        // North is the side towards positive Z. The counts alone would not tell whether the right
        // side was left out.
        if (!sides.HasFlag(BoxSides.North)) Assert.DoesNotContain(mesh.Normals, static normal => normal.Z > 0.9f);
    }

    /// <summary>
    /// Lines come at multiples of the step and at the end, even if the last cell is narrower, as in
    /// 0 4 5. With 0.1 and 0.3 the multiples differ slightly as floats, and lines that nearly
    /// coincide must still come out as one.
    /// </summary>
    [Theory]
    [InlineData(10f, 2f, 4f, "0 2 4 6 8 10")]
    [InlineData(5f, 4f, 4f, "0 4 5")]
    [InlineData(0.9f, 0.1f, 0.3f, "0 0.1 0.2 0.3 0.4 0.5 0.6 0.7 0.8 0.9")]
    public void GridsHaveLinesAtStepsAndPictures(float size, float step, float tile, string lines) =>
        Assert.Equal(lines, string.Join(' ', BreakLists.BuildBreakpoints(size, step, tile).Select(static line => MathF.Round(line, 3))));

    [Fact]
    public void SizeCurvesAddLinesWhereThereAreNone()
    {
        // Two segments over 10 need lines at 0, 5 and 10, and only 5 is not there yet.
        Assert.Equal([0f, 4f, 5f, 8f, 10f], BreakLists.MergeSizeCurveStations([0f, 4f, 8f, 10f], 10f, 2));
        // Each line x becomes 10 - x, and the order is turned round so that the list still
        // ascends: 8 becomes 2, and 4 becomes 6.
        Assert.Equal([0f, 2f, 6f, 10f], BreakLists.Mirror([0f, 4f, 8f, 10f]));
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(-1f)]
    public void TrianglesFaceTheWantedWay(float up)
    {
        var body = new SurfaceBody();
        ReadOnlySpan<Vector3> square = [Vector3.Zero, Vector3.UnitX, new(1f, 0f, 1f), Vector3.UnitZ];
        foreach (Vector3 place in square) body.Add(place, Vector2.Zero);
        // The corners are passed in the same order for both directions, so the method itself has
        // to turn the winding for one of them. The normals are then computed from the triangles,
        // which makes them show that winding.
        body.AddQuadToward(0, 1, 2, 3, Vector3.UnitY * up);
        body.AddTriToward(0, 1, 2, Vector3.UnitY * up);
        SmoothNormals.RecalculateNormalsSmoothed(body.Vertices, body.Triangles, body.Normals);
        Assert.All(body.Normals, normal => Assert.Equal(Vector3.UnitY * up, normal));
    }

    /// <summary>A part of a picture can't repeat, so that each tile along a way needs a row of its own.</summary>
    [Fact]
    public void PartsOfPicturesNeedMoreRows()
    {
        // A whole picture can repeat, so the wanted 3 rows are enough. A part needs one row for
        // each 4 of length, 100 / 4 = 25, and an enormous length stops at 512 rows.
        Assert.Equal(3, BreakLists.SliceStationFloor(3, 100f, new SurfaceTiles()));
        Assert.Equal(25, BreakLists.SliceStationFloor(3, 100f, PartOfPicture));
        Assert.Equal(512, BreakLists.SliceStationFloor(3, 1e9f, PartOfPicture));
    }

    /// <summary>Every picture must begin anew in its own column or part, or neighbours in the picture would show.</summary>
    [Fact]
    public void PicturesStayWithinTheirPart()
    {
        // Columns count from zero: column 2 of 4 covers 2 / 4 to 3 / 4 of the width, hence 0.5 to
        // 0.75 with a little room for rounding.
        var column = new SurfaceTiles { Columns = 4, Column = 2 };
        Mesh atlas = SurfaceBuild.Run(new SurfaceShape { SizeX = 10f, SizeZ = 10f, Tiles = column })!;
        Assert.All(atlas.TextureCoordinates[0], static uv => Assert.InRange(uv.X, 0.4999f, 0.7501f));

        var pit = new VolumeBody(Vector3.One, Vector3.One, 2f) { Carve = true };
        Mesh pebble = SurfaceBuild.Run(new SurfaceShape { SizeX = 10f, SizeZ = 10f, SizeY = 3f, EdgeRadius = 1f, Volumes = [pit], Tiles = column })!;
        // Goes through the triangles instead of the list of vertices, so only corners that a
        // triangle uses are held to the range.
        Assert.All(pebble.Triangles, corner => Assert.InRange(pebble.TextureCoordinates[0][corner].X, 0.4999f, 0.7501f));

        Mesh part = SurfaceBuild.Run(Block with { SizeY = 10f, Tiles = PartOfPicture })!;
        Assert.All(part.TextureCoordinates[0], static uv => Assert.InRange(uv.X, 0.2499f, 0.7501f));
        Mesh pipe = SurfaceBuild.Run(new SurfaceShape { IsDisc = true, FollowsPath = true, SizeX = 6f, Stations = [0f, 4f], Tiles = PartOfPicture })!;
        Assert.All(pipe.TextureCoordinates[0], static uv => Assert.InRange(uv.X, 0.2499f, 0.7501f));
        // Across, only half of the picture may appear, but along the other direction it must still
        // run from its very beginning to its very end.
        Assert.Equal([0f, 1f], part.TextureCoordinates[0].Select(static uv => MathF.Round(uv.Y, 3)).Where(static v => v is 0f or 1f).Distinct().Order());
    }

    [Fact]
    public void SeamsAreShadedSoftlyAndEdgesSharply()
    {
        Mesh bumpy = SurfaceBuild.Run(new SurfaceShape
        {
            SizeX = 20f, SizeZ = 20f, Density = 4, Noise = new MeshGenerator.NoiseParameters { NoiseBumpHeight = 1f, NoiseBumpSize = 5f },
        })!;
        // Corners at the same place are grouped, as a place may have several of them with
        // different texture coordinates. If their normals differed, the seam would show as a
        // crease.
        var places = bumpy.Vertices.Zip(bumpy.Normals).GroupBy(static corner => corner.First);
        Assert.All(places, static place => Assert.All(place, corner => Assert.True(Vector3.Distance(place.First().Second, corner.Second) < 0.001f)));
        // Guards the check above: on a flat surface all normals agree anyway, so some must really
        // lean.
        Assert.Contains(bumpy.Normals, static normal => normal.Y < 0.98f);

        Mesh block = SurfaceBuild.Run(Block)!;
        // The largest component of a unit vector is 1 only if it points along an axis, so no
        // normal of the block was blended across an edge. The pattern merely names the absolute
        // value and matches every time.
        Assert.All(block.Normals, static normal => Assert.Equal(1f, Vector3.Abs(normal) is var n ? MathF.Max(n.X, MathF.Max(n.Y, n.Z)) : 0f, 0.001f));
    }

    [Theory]
    [InlineData(4, 4)]
    [InlineData(64, 18)]
    public void PartsHoldEachTriangleOnce(int wanted, int parts)
    {
        // Cells of 4 make 3 by 3 squares, thus 18 triangles with a total area of 12 * 12 = 144.
        Mesh whole = SurfaceBuild.Run(new SurfaceShape { SizeX = 12f, SizeZ = 12f, Density = 1 })!;
        // The wish is limited to the number of triangles before the call, so 64 becomes 18 parts
        // of one triangle each.
        List<Mesh> meshes = MeshParts.BuildMeshParts(whole, Math.Min(wanted, whole.Triangles.Count / 3));
        Assert.Equal((parts, whole.Triangles.Count), (meshes.Count, meshes.Sum(static mesh => mesh.Triangles.Count)));
        Assert.All(meshes, static mesh => Assert.NotEmpty(mesh.Triangles));
        // Equal counts could hide a triangle that is there twice while another is missing, which
        // the total area makes less likely to pass.
        Assert.Equal(144f, meshes.Sum(static mesh => MeasureArea(mesh)), 0.01f);
    }

    /// <summary>
    /// The cross product of two edges is as long as the area of their parallelogram, and half of
    /// that is the triangle.
    /// </summary>
    private static float MeasureArea(Mesh mesh) => mesh.Triangles.Chunk(3)
        .Select(corners => (A: mesh.Vertices[corners[0]], B: mesh.Vertices[corners[1]], C: mesh.Vertices[corners[2]]))
        .Sum(static corners => Vector3.Cross(corners.B - corners.A, corners.C - corners.A).Length() / 2f);
}
