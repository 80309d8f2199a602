/*
 * Checks the meshes that arise when a cross-section is drawn along a length. Profile lines are
 * tested for the number of points and the corners they must hit, then ProfileLoft and Tunnel for
 * volume, open edges, normals and texture coordinates. The expected numbers follow from the small
 * shapes in the static fields, so changing one of those changes many results. Two tests put a
 * MeshGenerator into a running game, to see how physics meets its surface.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Generator;
using Korvalo.Game.Terrain.Lofts;
using Korvalo.Game.Tests.Scenery;
using ProfileShape = Korvalo.Game.Terrain.MeshGenerator.ProfileShape;

namespace Korvalo.Game.Tests.Terrain;

/// <summary>Profiles and tunnels alone, without a scene.</summary>
public sealed class LoftTests
{
    private static readonly SurfaceShape Way = new() { SizeZ = 10f, CircleSegments = 4, Stations = [0f, 4f, 10f] };

    /// <summary>
    /// Grows from nothing to full size over its length, so its solids hold a third of what straight
    /// ones do.
    /// </summary>
    private static readonly SurfaceShape Cone = Way with { SizeCurve = new Curve(new CurveKey(0f, 0f), new CurveKey(1f, 1f)), Stations = [0f, 10f] };

    private static readonly SurfaceShape Bumpy = Way with
    {
        Noise = new MeshGenerator.NoiseParameters { NoiseBumpHeight = 0.3f, NoiseBumpSize = 1.7f, AffectAllSides = true },
    };

    /// <summary>
    /// Has an area of 4, which makes 40 over the length of 10.
    /// </summary>
    private static readonly Vector3[] Square = [new(-1f, -1f, 0f), new(1f, -1f, 0f), new(1f, 1f, 0f), new(-1f, 1f, 0f)];

    /// <summary>
    /// The number is how many points must come out, which need not be what was asked for. A trough
    /// with 2 segments still gets its 4 corners. A thousand points in ten copies stop after two,
    /// which share a point where they meet: 1999 points, the last at x = 1998. A closed square
    /// ignores its copies and gets 8 points, 1 apart around its edge of 8.
    /// </summary>
    public static TheoryData<ProfileDrawing, int, Vector3[]> Lines => new()
    {
        { new ProfileDrawing(), 32, [new(-5f, 5f, 0f), new(5f, 5f, 0f)] },
        { new ProfileDrawing { Segments = 5 }, 5, [new(-5f, 5f, 0f), new(0f, 0f, 0f), new(5f, 5f, 0f)] },
        { new ProfileDrawing { Shape = ProfileShape.UTrough, Segments = 2 }, 4, [new(-4f, 3f, 0f), new(4f, 0f, 0f)] },
        { new ProfileDrawing { Shape = ProfileShape.UTrough }, 32, [new(-4f, 3f, 0f), new(-4f, 0f, 0f), new(4f, 0f, 0f), new(4f, 3f, 0f)] },
        { new ProfileDrawing { Shape = ProfileShape.LCurb, Segments = 3, Copies = 2.5f }, 8, [new(12f, 6f, 0f), new(20f, 9f, 0f), new(25.5f, 9f, 0f)] },
        { Draw([.. Enumerable.Range(0, 1000).Select(static i => new Vector3(i, 0f, 5f))]) with { Copies = 10f }, 1999, [new(1998f, 0f, 0f)] },
        { Draw(Square) with { Copies = 3f, IsClosed = true, Segments = 8 }, 8, [new(0f, -1f, 0f), new(-1f, 0f, 0f)] },
    };

    [Theory]
    [MemberData(nameof(Lines))]
    public void LinesLeadThroughTheirCorners(ProfileDrawing drawing, int count, Vector3[] corners)
    {
        Vector3[] points = drawing.BuildProfilePoints().Points;
        Assert.Equal(count, points.Length);
        Assert.All(corners, corner => Assert.Contains(points, point => Vector3.Distance(point, corner) < 0.001f));
    }

    /// <summary>Both ends need as many points, whatever each was drawn with.</summary>
    [Fact]
    public void FarLinesGetThePointsOfNearOnes()
    {
        Vector3[] many = [.. Enumerable.Range(0, 40).Select(static i => new Vector3(i, 0f, 0f))];
        ProfileDrawing drawing = Draw(many) with { FarPoints = [new(0f, 2f, 0f), new(1f, 2f, 0f), new(13f, 2f, 0f)] };
        Vector3[] far = drawing.BuildOppositeProfilePoints(drawing.BuildProfilePoints())!.Points;
        Assert.Equal((40, 0f, 13f), (far.Length, far[0].X, far[^1].X));
        // The far line is 13 long and needs 40 points, so they lie 13 / 39 = a third apart,
        // whatever the distances between its own three points.
        Assert.All(far, (point, i) => Assert.Equal(i / 3f, point.X, 0.001f));
    }

    /// <summary>
    /// Tunnel sizes are outer ones and walls are 1 thick. With 4 segments the outside is a diamond
    /// of area 16 and the hole one of 6, so 10 * 10 = 100. In a block it is 32 - 6 = 26, or 260.
    /// The cube is 16 less an octagon of radius 1, 2.828, which makes 131.716. The pipe to an edge
    /// loses its height evenly, so it holds half of 40.
    /// </summary>
    public static TheoryData<string, Func<Mesh?>, float> Solids => new()
    {
        { "tunnel", static () => Tunnel.Build(new TunnelPlan(Way, new Vector2(8f, 4f))), 100f },
        { "tunnel in a block", static () => Tunnel.Build(new TunnelPlan(Way, new Vector2(8f, 4f)) { IsBoxOutside = true }), 260f },
        { "tunnel in a cube", static () => Tunnel.Build(new TunnelPlan(Way with { CircleSegments = 8 }, new Vector2(4f)) { IsBoxOutside = true }), 131.716f },
        { "tunnel from a point", static () => Tunnel.Build(new TunnelPlan(Cone, new Vector2(8f, 4f))), 33.333f },
        { "pipe", static () => Loft(Way, new ProfileSection(Square, isClosed: true)), 40f },
        { "pipe drawn the other way", static () => Loft(Way, new ProfileSection(Square.Reverse(), isClosed: true)), 40f },
        { "pipe from a point", static () => Loft(Cone, new ProfileSection(Square, isClosed: true)), 13.333f },
        { "slab", static () => Loft(Way, new ProfileSection([new(-4f, 0f, 0f), new(4f, 0f, 0f)]), thickness: 0.5f), 40f },
        { "pipe to an edge", static () => Loft(Cone with { SizeCurve = null }, new ProfileSection(Square, true), far: new ProfileSection(Square.Select(static p => p with { Y = 0f }), true)), 20f },
    };

    [Theory]
    [MemberData(nameof(Solids))]
    public void SolidsAreClosedAndFaceOutwards(string name, Func<Mesh?> build, float volume)
    {
        Mesh mesh = build()!;
        // The name is compared only to show up in a failure. The 0 stands for edges without a
        // neighbour.
        Assert.Equal((name, (volume, 0)), (name, Solid.Measure(mesh)));
        // Where a shape shrinks to a point its triangles have no area, and a normal made from that
        // alone would not be a number.
        Assert.All(mesh.Normals, static normal => Assert.True(float.IsFinite(normal.LengthSquared())));
    }

    [Fact]
    public void BumpsLeaveNoGaps()
    {
        Mesh[] bumpy = [Tunnel.Build(new TunnelPlan(Bumpy, new Vector2(8f, 4f)))!, Loft(Bumpy, new ProfileDrawing().BuildProfilePoints(), thickness: 1f)!];
        Assert.All(bumpy, static mesh => Assert.Equal(0, Solid.Measure(mesh).OpenEdges));
        // A smooth tunnel holds 100, so any other volume proves that the bumps were really
        // applied.
        Assert.NotEqual(100f, Solid.Measure(bumpy[0]).Volume);
    }

    /// <summary>The side that is ridden on is the upper one.</summary>
    [Theory]
    [InlineData(BoxSides.Top, 1f)]
    [InlineData(BoxSides.Bottom, -1f)]
    public void ThinProfilesHaveTwoSides(BoxSides side, float up)
    {
        Mesh mesh = Loft(Way with { Sides = side }, new ProfileDrawing { Segments = 5 }.BuildProfilePoints())!;
        // 5 points at 3 stations are 15 corners, and 4 by 2 squares are 16 triangles.
        Assert.Equal((15, 16), (mesh.Vertices.Count, mesh.Triangles.Count / 3));
        // The corner at height 0 is the bottom of the arc, where the normal is upright.
        Assert.Equal(up, mesh.Normals[mesh.Vertices.FindIndex(static place => place.Y < 0.001f)].Y, 0.001f);
    }

    [Fact]
    public void WheelsDontStumbleOverTheFarSideOfThinProfiles()
    {
        using var game = new TestGame();
        game.Add(new MeshGenerator
        {
            generatorType = MeshGenerator.GeneratorType.Profile, SizeZ = 120f, triangleDensityModifier = 2, customData = { Material = new Material() },
        });
        // Spins at speed divided by radius, so that it rolls from the start without slipping.
        var wheel = new RigidBody { Velocity = new Vector3(0f, 0f, 25f), AngularVelocity = new Vector3(25f / 0.35f, 0f, 0f) };
        game.Add(new SphereCollider { Radius = 0.35f }).Object.Components.Add(wheel);
        wheel.SetPose(new Vector3(0f, 0.35f, 2f), Quaternion.Identity);
        float highest = 0f;
        for (int i = 0; i < 200; i++)
        {
            game.RunFrames();
            highest = MathF.Max(highest, wheel.Position.Y);
        }

        // 200 frames are 3.3 seconds, about 83 metres at full speed. The wheel may lose some of it
        // but must neither stick nor leave the 120 metres.
        Assert.InRange(wheel.Position.Z, 50f, 100f);
        // It starts with its centre at 0.35, so anything above 0.36 was a jolt.
        Assert.InRange(highest, 0.3f, 0.36f);
    }

    /// <summary>Whichever way they were drawn.</summary>
    [Theory]
    [InlineData(180f, 360f, 0f)]
    [InlineData(0f, 180f, 10f)]
    [InlineData(180f, 0f, 10f)]
    public void ThinProfilesAreSolidFromAbove(float start, float end, float height)
    {
        using var game = new TestGame();
        game.Add(new MeshGenerator
        {
            generatorType = MeshGenerator.GeneratorType.Profile, arcStartAngle = start, arcEndAngle = end, customData = { Material = new Material() },
        });
        Assert.True(game.World.Physics.RayCast(new Vector3(0.1f, 20f, 2f), -Vector3.UnitY, 30f, out RayHit hit));
        // The arc has radius 5 around a height of 5: its lower half is met at 0, its upper half at
        // 10.
        Assert.Equal(height, hit.Point.Y, 0.05f);
    }

    /// <summary>Its neighbours in the picture would show otherwise.</summary>
    [Fact]
    public void PicturesStayWithinTheirColumn()
    {
        SurfaceShape shape = Way with { Tiles = new SurfaceTiles { Columns = 4, Column = 2 }, Sides = BoxSides.None };
        Mesh[] meshes = [Loft(shape, new ProfileSection(Square, isClosed: true))!, Tunnel.Build(new TunnelPlan(shape, new Vector2(40f)))!];
        // Column 2 of 4, counted from 0, spans 0.5 to 0.75. The tunnel is 40 wide, so large faces
        // are tried as well.
        Assert.All(meshes, static mesh => Assert.All(mesh.TextureCoordinates[0], static uv => Assert.InRange(uv.X, 0.4999f, 0.7501f)));
    }

    private static ProfileDrawing Draw(Vector3[] points) => new() { Shape = ProfileShape.Custom, Points = points };

    private static Mesh? Loft(SurfaceShape shape, ProfileSection near, float thickness = 0f, ProfileSection? far = null) =>
        ProfileLoft.Build(new ProfilePlan(shape, near, far) { Thickness = thickness });
}
