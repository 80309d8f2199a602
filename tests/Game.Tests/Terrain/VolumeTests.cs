/*
 * Checks how balls and rods raise, carve and pierce surfaces, and how blocks get round edges.
 * VolumeHeights is asked directly for the displacement at single points, while whole bodies go
 * through SurfaceBuild.Run and are measured for volume and open edges. Further tests look at where
 * cells are refined, and at roads and tubes that bend along a Spline. Expected volumes are ranges,
 * because flat triangles only approximate curved faces.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Terrain.Generator;
using Korvalo.Game.Tests.Scenery;

namespace Korvalo.Game.Tests.Terrain;

/// <summary>What balls and rods make of surfaces, and round edges of blocks, without a scene.</summary>
public sealed class VolumeTests
{
    /// <summary>
    /// Its volume of 16 * 12 * 2 = 384 is the base of the ranges below.
    /// </summary>
    private static readonly SurfaceShape Block = new() { SizeX = 16f, SizeZ = 12f, SizeY = 2f };

    /// <summary>
    /// With perfectly round edges its volume would be about 45.59 instead of 48, hence the upper
    /// limit of 45.6.
    /// </summary>
    private static readonly SurfaceShape Pebble = new() { SizeX = 4f, SizeZ = 6f, SizeY = 2f, EdgeRadius = 0.5f, EdgeSegments = 12 };

    /// <summary>Its top is 1.2 m over the surface.</summary>
    private static readonly VolumeBody Hill = Ball(8f, -1.8f, 6f, 3f);

    /// <summary>
    /// Its lowest point is 1.5 - 3 = -1.5, so half a metre of the block remains beneath it.
    /// </summary>
    private static readonly VolumeBody Pit = Ball(8f, 1.5f, 6f, 3f) with { Carve = true };

    /// <summary>
    /// The radius of 3 reaches deeper than the block's 2, so the ball comes out below.
    /// </summary>
    private static readonly VolumeBody Hole = Ball(8f, 0f, 6f, 3f) with { Carve = true, PunchThrough = true };

    /// <summary>
    /// It slants upwards, and its lowest point is about 2 above the surface, so it touches nothing.
    /// </summary>
    private static readonly VolumeBody Rod = new(new Vector3(4f, 3f, 6f), new Vector3(12f, 5f, 6f), 1f) { Separate = true, Accuracy = 40 };

    /// <summary>
    /// The ball spans from -3.4 to -0.4 and stays entirely under the surface.
    /// </summary>
    private static readonly VolumeBody Hollow = Ball(8f, -1.9f, 6f, 1.5f) with { Carve = true, Separate = true, Blend = 0f };

    /// <summary>
    /// Without its bumps this is a cone of radius 1 and length 10, about 10.5 in volume. The size
    /// curve closes it to a point at the far end.
    /// </summary>
    private static readonly SurfaceShape Root = new()
    {
        IsDisc = true, FollowsPath = true, SizeX = 2f, SizeZ = 10f, Stations = PathBend.BuildStationDistances(10f, 20),
        SizeCurve = new Curve(new CurveKey(0f, 1f), new CurveKey(1f, 0f)), Noise = new() { NoiseBumpHeight = 0.2f, NoiseBumpSize = 3f },
    };

    /// <summary>
    /// The limits lie around volumes worked out by geometry. The hill adds a cap of height 1.2,
    /// about 11.8 to 384, plus its blend. The pit takes away a cap of 1.5, about 17.7. The rod
    /// above is 8.25 long with round ends, about 30.1, so 414.1 can only be approached from below.
    /// A ball of radius 2 holds 33.5. A hole at the corner removes only about a quarter of what the
    /// one in the middle does.
    /// </summary>
    public static TheoryData<string, SurfaceShape, float, float> Bodies => new()
    {
        { "round edges", Pebble, 45f, 45.6f },
        { "bevelled edges", Pebble with { EdgeSegments = 1 }, 42f, 43.5f },
        { "a ball", new SurfaceShape { SizeY = 4f, EdgeRadius = 2f, EdgeSegments = 16 }, 33f, 33.6f },
        { "round and narrower below", Pebble with { SizeXBottomDif = -2f, Density = 2, PivotOffset = -4f, AnchorShift = -4f }, 32f, 36f },
        { "a hill", Block with { Volumes = [Hill] }, 395f, 400f },
        { "a hill on a slope", Block with { Volumes = [Ball(8f, 1.1f, 6f, 3f)], SlopeAngle = 20f }, 953f, 960f },
        { "a pit", Block with { Volumes = [Pit] }, 363f, 367f },
        { "a hole", Block with { Volumes = [Hole] }, 320f, 345f },
        { "a hole through the edge", Block with { Volumes = [Hole with { From = Vector3.Zero, To = Vector3.Zero }] }, 360f, 375f },
        { "a hole in round edges", Block with { Volumes = [Hole], EdgeRadius = 0.5f }, 310f, 345f },
        { "a hole through round edges", Block with { Volumes = [Hole with { From = Vector3.UnitX * 8f, To = Vector3.UnitX * 8f }], EdgeRadius = 0.5f }, 340f, 370f },
        { "a pit in round edges", Block with { Volumes = [Pit with { From = Vector3.UnitX * 8f, To = Vector3.UnitX * 8f }], EdgeRadius = 0.5f }, 340f, 370f },
        { "a rod above", Block with { Volumes = [Rod with { LimitToBlend = true }] }, 412f, 414.1f },
        { "a disc with a hill", Block with { IsDisc = true, SizeZ = 16f, Volumes = [Ball(0f, -1.8f, 0f, 3f)] }, 408f, 418f },
        { "a bumpy root with a pointed end", Root, 8f, 13f },
        { "overlapping volumes", Block with { Volumes = [Hill, Pit with { From = Vector3.One, To = Vector3.One }, Hole], Density = 3 }, 300f, 400f },
    };

    [Theory]
    [MemberData(nameof(Bodies))]
    public void BodiesAreClosedAndFaceOutwards(string name, SurfaceShape shape, float least, float most)
    {
        Mesh mesh = SurfaceBuild.Run(shape)!;
        (float volume, int openEdges) = Solid.Measure(mesh);
        // Checked before the volume, which means little while a body is open.
        Assert.Equal((name, 0), (name, openEdges));
        Assert.InRange(volume, least, most);
        Assert.All(mesh.Normals, static normal => Assert.True(float.IsFinite(normal.LengthSquared())));
    }

    /// <summary>
    /// The numbers are the distance from the middle along X and the height expected there. A ball's
    /// top is its centre plus its radius, -1.8 + 3 = 1.2, and carving takes the lower side, -1.8 -
    /// 3 = -4.8. Beside a rod's axis the height is the root of 2 * 2 - 1 * 1, or 1.732. The
    /// slanting rod has its axis at 2 there and rises by half, so its upper side is the root of
    /// 1.25 higher: 3.118.
    /// </summary>
    public static TheoryData<string, VolumeBody, float, float> Heights => new()
    {
        { "the top of a hill", Hill, 0f, 1.2f },
        { "beyond its foot", Hill, 3.5f, 0f },
        { "a ball's slope", Ball(8f, 2f, 6f, 3f), 3.5f, 1.5f },
        { "a hill that ends at its blend", Ball(8f, 4f, 6f, 3f) with { LimitToBlend = true }, 3.5f, 2f },
        { "a hill that ends at once", Ball(8f, 1f, 6f, 3f) with { LimitToBlend = true, Blend = 0f }, 3.1f, 0f },
        { "under a ball that hovers", Ball(8f, 6f, 6f, 3f) with { Separate = true }, 0f, 2f },
        { "under a ball apart", Ball(8f, 6f, 6f, 3f) with { Separate = true, LimitToBlend = true }, 0f, 0f },
        { "the ground of a pit", Hill with { Carve = true }, 0f, -4.8f },
        { "the side of a pit", Hill with { Carve = true }, 3.5f, -1.3f },
        { "over a rod", new VolumeBody(new Vector3(8f, 0f, 0f), new Vector3(8f, 0f, 12f), 2f) { Blend = 0f }, 1f, 1.732f },
        { "over a rod's slanting end", new VolumeBody(new Vector3(4f, 0f, 6f), new Vector3(12f, 4f, 6f), 1f) { Blend = 0f }, 0f, 3.118f },
    };

    [Theory]
    [MemberData(nameof(Heights))]
    public void VolumesShapeASurface(string place, VolumeBody volume, float aside, float height)
    {
        // The tested volumes pass through (8, 6) in plan, so adding to X moves straight away from
        // them. The surface itself is at 0.
        float found = VolumeHeights.VolumeDisplacementAt([volume], 8f + aside, 6f, 0f).Displacement;
        Assert.Equal((place, height), (place, MathF.Round(found, 3)));
    }

    /// <summary>The surface over a hollow stays, as thick as the ball leaves it.</summary>
    [Fact]
    public void HollowsHaveALid()
    {
        Mesh mesh = SurfaceBuild.Run(new SurfaceShape { SizeX = 16f, SizeZ = 12f, Volumes = [Hollow] })!;
        // Takes only corners on the vertical line through the ball's centre: its lowest point, its
        // highest, and the untouched surface above.
        float[] heights = [.. mesh.Vertices.Where(static v => Vector2.Distance(new Vector2(v.X, v.Z), new Vector2(8f, 6f)) < 0.01f).Select(static v => v.Y)];
        Assert.Equal([-3.4f, -0.4f, 0f], heights.Select(static height => MathF.Round(height, 3)).Distinct().Order());
    }

    /// <summary>A long road with one small ball on it must not get small cells from end to end.</summary>
    [Fact]
    public void OnlyCellsUnderVolumesGetSmaller()
    {
        Mesh road = SurfaceBuild.Run(new SurfaceShape { SizeX = 8f, SizeZ = 400f, Volumes = [Ball(4f, 0f, 200f, 1f)] })!;
        // Cells of 4 alone give 2 * 100 squares of two triangles, 400 in all. Were the cells small
        // everywhere, the upper limit would be passed.
        Assert.InRange(road.Triangles.Count / 3, 2 * 2 * 100, 8000);
        // Farther than 12 from the ball, each row must still lie on a multiple of 4, which shows
        // that the refinement stays local.
        Assert.DoesNotContain(road.Vertices, static vertex => MathF.Abs(vertex.Z - 200f) > 12f && vertex.Z % 4f != 0f);
    }

    /// <summary>What counts is how far a volume stands out of the slope, not how high up it is.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void CellsGetSmallerAroundVolumesOnASlope(bool isPit)
    {
        // The slope rises by 1 for each metre along Z, so at Z = 80 the surface is 80 high and the
        // ball's centre lies right on it.
        VolumeBody ball = Ball(20f, 80f, 80f, 2f) with { Carve = isPit };
        Mesh slope = SurfaceBuild.Run(new SurfaceShape { SizeX = 40f, SizeZ = 100f, SlopeAngle = 45f, SlopeDirection = 90f, Volumes = [ball] })!;
        // The coarse grid has 10 * 25 squares, 500 triangles. Fewer than 2000 would mean that the
        // ball was hardly noticed, and more than 8000 that the slope's height was taken for the
        // ball's.
        Assert.InRange(slope.Triangles.Count / 3, 2000, 8000);
        Assert.Contains(slope.Vertices, static vertex => MathF.Abs(vertex.Z - 76f) < 0.5f && vertex.Z % 4f != 0f);
    }

    [Fact]
    public void HillsAndHolesBendWithTheirRoad()
    {
        var path = new Spline();
        foreach (Vector3 place in (ReadOnlySpan<Vector3>)[Vector3.Zero, new(0f, 0f, 40f), new(40f, 5f, 80f)]) path.Add(new Knot(place), TangentMode.AutoSmooth);
        float middle = path.Length / 2f;
        // A pivot of -6 puts the middle of the 12 wide road on the path, so volumes at X = 0 lie
        // on it. Their Z is a distance along the path, not a place in the world.
        var road = new SurfaceShape
        {
            SizeX = 12f, SizeY = 2f, SizeZ = path.Length, PivotOffset = -6f, FollowsPath = true, Stations = PathBend.BuildStationDistances(path, 2),
            Volumes = [Ball(0f, -1.8f, middle, 3f) with { Accuracy = 30 }, Hole with { From = new Vector3(0f, 0f, 15f), To = new Vector3(0f, 0f, 15f) }],
        };
        Mesh mesh = SurfaceBuild.Run(road, path)!;
        Assert.Equal(0, Solid.Measure(mesh).OpenEdges);
        // Start empty and are passed by reference, as evaluating the path keeps its progress in
        // them.
        CurveWalker places = default, frames = default;
        PathFrame frame = PathBend.EvaluatePathFrame(path, middle, ref places, ref frames);
        // The hill's top is 1.2 above the road, measured along the path's own up direction at that
        // point, since the road climbs and turns.
        Vector3 peak = frame.Position + Vector3.Transform(Vector3.UnitY * 1.2f, frame.Rotation);
        Assert.InRange(mesh.Vertices.Min(vertex => Vector3.Distance(vertex, peak)), 0f, 0.15f);
    }

    /// <summary>
    /// With 32 segments around, the wall has 2 * 32 * 2 triangles, and two caps add 32 each.
    /// Without caps the ends stay open.
    /// </summary>
    [Theory]
    [InlineData(1, true, 2 * 32 * 2 + 64)]
    [InlineData(0, false, 2 * 32 * 2)]
    public void TubesRunAlongTheirPath(int caps, bool isClosed, int triangles)
    {
        var path = new Spline();
        path.Add(new Knot(Vector3.Zero), TangentMode.Linear);
        path.Add(new Knot(new Vector3(0f, 0f, 10f)), TangentMode.Linear);
        var shape = new SurfaceShape { IsDisc = true, FollowsPath = true, SizeX = 2f, SizeZ = path.Length, Sides = caps > 0 ? BoxSides.All : BoxSides.None };
        Mesh tube = SurfaceBuild.Run(shape with { Stations = LengthRows.Find(shape) }, path)!;
        Assert.Equal((triangles, new Vector3(2f, 2f, 10f)), (tube.Triangles.Count / 3, Round(tube.Bounds.Size)));
        Assert.Equal(isClosed, Solid.Measure(tube).OpenEdges == 0);
        // The picture must go round a whole number of times, or its two ends would not match where
        // the tube closes.
        Assert.Equal(2f, tube.TextureCoordinates[0].Max(static uv => uv.X), 0.001f);
        // A round tube would hold 10 * 3.1416 = 31.4, and one of 32 flat sides about 31.2.
        if (isClosed) Assert.InRange(Solid.Measure(tube).Volume, 31f, 31.5f);
    }

    [Fact]
    public void StraightTubesHaveBumpsAllAlong()
    {
        // Names only its two ends as stations. What LengthRows.Find returns for the shape replaces
        // them before the tube is generated, so that bumps have rows to appear in.
        var shape = new SurfaceShape
        {
            IsDisc = true, FollowsPath = true, SizeX = 6f, SizeZ = 80f, Stations = [0f, 80f], Noise = new() { NoiseBumpHeight = 1f, NoiseBumpSize = 8f },
        };
        SurfaceBody tube = SplineCylinder.GenerateSplineCylinder(shape with { Stations = LengthRows.Find(shape) });
        float[] widths = [.. tube.Vertices.Where(static vertex => vertex.Z == 0f && vertex.X > 0f).Select(static vertex => vertex.X)];
        Assert.True(widths.Max() - widths.Min() > 0.5f);
    }

    /// <summary>
    /// A rod whose ends coincide is a ball.
    /// </summary>
    private static VolumeBody Ball(float x, float y, float z, float radius) => new(new Vector3(x, y, z), new Vector3(x, y, z), radius);

    /// <summary>
    /// The bounds are compared exactly as part of a tuple, so tiny errors from sine and cosine have
    /// to go first.
    /// </summary>
    private static Vector3 Round(Vector3 size) => new(MathF.Round(size.X, 2), MathF.Round(size.Y, 2), MathF.Round(size.Z, 2));
}
