/*
 * Drives MeshGenerator inside a small running game and checks what it leaves behind: colliders,
 * meshes, child objects, tags and reported errors. Create sets up a generator through an action
 * and only then adds it, so the build that joining the scene starts already sees those settings.
 * Tests that change a surface later call Generate themselves and run frames before they count what
 * remains. The two loading tests first switch MeshBuildQueue to collecting, which holds builds
 * back.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Lights;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Presets;

namespace Korvalo.Game.Tests.Terrain;

public sealed class MeshGeneratorTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so each one gets a game of its
    /// own.
    /// </summary>
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Each row holds a name, a change to the default surface and the collider expected. Slabs and
    /// plain slopes can be boxes, closed blocks with a changed shape need a hull, and what bends or
    /// is hollow needs its exact mesh. The same slope of 20 degrees goes from box to mesh once
    /// simplifiedCollider is off, and a volume with radius 0 leaves a box.
    /// </summary>
    public static TheoryData<string, Action<MeshGenerator>, string> Colliders => new()
    {
        { "flat", static _ => { }, "box" },
        { "solid", static surface => surface.SizeY = 2f, "box" },
        { "flat slope", static surface => surface.slopeAngle = 20f, "box" },
        { "flat slope to ride on", static surface => (surface.slopeAngle, surface.simplifiedCollider) = (20f, false), "mesh" },
        { "bumpy block", static surface => (surface.SizeY, surface.noiseParams.NoiseBumpHeight) = (2f, 1f), "hull" },
        { "tapered block", static surface => (surface.SizeY, surface.SizeXBottomDif) = (2f, 1f), "hull" },
        { "round edges", static surface => (surface.SizeY, surface.roundEdges) = (2f, true), "hull" },
        { "path", static surface => surface.followSpline = true, "mesh" },
        { "tube", static surface => (surface.followSpline, surface.generatorType) = (true, MeshGenerator.GeneratorType.Cylinder), "mesh" },
        { "tunnel", static surface => (surface.generatorType, surface.SizeY) = (MeshGenerator.GeneratorType.Tunnel, 9f), "mesh" },
        { "profile", static surface => surface.generatorType = MeshGenerator.GeneratorType.Profile, "mesh" },
        { "hill", static surface => surface.volumes = [null, new SurfaceVolume()], "mesh" },
        { "volume without size", static surface => surface.volumes = [new SurfaceVolume { Radius = 0f }], "box" },
        { "none wanted", static surface => surface.generateCollider = false, "none" },
    };

    [Theory]
    [MemberData(nameof(Colliders))]
    public void CollidersAreAsSimpleAsTheShapeAllows(string name, Action<MeshGenerator> set, string kind)
    {
        MeshGenerator surface = Create(set);
        // The convex case has to stand before the plain MeshCollider, which would match hulls too.
        // Null, when there is no collider, ends as "none".
        string found = surface.Object.GetInChildren<Collider>() switch
        {
            BoxCollider => "box",
            MeshCollider { IsConvex: true } => "hull",
            MeshCollider => "mesh",
            _ => "none",
        };
        // The name is equal on both sides by design, so that a failure shows its row.
        Assert.Equal((name, kind), (name, found));
    }

    [Fact]
    public void FlatSurfacesLieOnASlab()
    {
        var box = Create().Object.GetInChildren<BoxCollider>()!;
        // The surface is 4 by 4 with a corner at the origin, hence the centre at 2. In height,
        // -0.25 plus half of 0.5 is 0, so the top of the box is level with the ground and its
        // thickness goes downwards.
        Assert.Equal((new Vector3(2f, -0.25f, 2f), new Vector3(4f, 0.5f, 4f)), (box.Centre, box.Size));
    }

    /// <summary>Whatever changes, there is one ground, one picture and no old mesh.</summary>
    [Fact]
    public void BuildingAnewLeavesNothingOld()
    {
        MeshGenerator surface = Create(static surface => (surface.triangleDensityModifier, surface.SplitIntoParts, surface.receivesVertexLight) = (2, 4, true));
        // Copied now because GetMeshes is lazy: enumerated after the rebuild, it would give the
        // new meshes.
        Mesh[] old = [.. GetMeshes(surface)];
        Assert.Equal(4, old.Length);
        List<VertexLightTarget> lit = surface.Object.GetAllInChildren<VertexLightTarget>();
        Assert.Equal(4, lit.Count);
        // A light target must hold the same live mesh as the renderer beside it, neither a copy
        // nor a destroyed one.
        Assert.All(lit, static target => Assert.Equal((target.Mesh, false), (target.Object.Get<MeshRenderer>()!.Mesh, target.Mesh!.IsDestroyed)));

        (surface.SplitIntoParts, surface.noiseParams.NoiseBumpHeight, surface.simplifiedCollider) = (2, 1f, false);
        surface.Generate();
        _game.RunFrames();
        Assert.All(old, static mesh => Assert.True(mesh.IsDestroyed));
        // Two parts are drawn, yet they share one collider.
        Assert.Equal((2, 1), (GetMeshes(surface).Count(), surface.Object.GetAllInChildren<Collider>().Count));

        surface.IsEnabled = false;
        // The ray falls through the middle of the surface, from height 9 to -11, so it would hit
        // any ground left there.
        Assert.False(_game.World.Physics.RayCast(new Vector3(2f, 9f, 2f), -Vector3.UnitY, 20f, out _));
        Assert.Empty(GetMeshes(surface));
        // Nothing calls Generate here: enabling alone has to bring back both parts and the
        // collider.
        surface.IsEnabled = true;
        Assert.Equal(2, GetMeshes(surface).Count());
        Assert.True(_game.World.Physics.RayCast(new Vector3(2f, 9f, 2f), -Vector3.UnitY, 20f, out _));
        // Two parts but one direct child: the parts hang below it, and a second child would be a
        // leftover.
        Assert.Single(surface.Object.Children);
    }

    [Fact]
    public void OthersCanBuildWithItWhileALevelLoads()
    {
        MeshBuildQueue.BeginCollecting();
        MeshGenerator surface = _game.Add(new MeshGenerator(), "roof");
        // While the queue collects, adding a generator only enters it there, so one build is
        // pending and none is done.
        Assert.Equal((false, 1), (surface.IsBuilt, MeshBuildQueue.Pending));
        surface.ConfigureAndGenerate(8f, 12f, new MeshGeneratorPresets.PresetData { Material = new Material() }, 0, true, false, 0);
        // The direct call builds at once and takes the surface off the queue, so it isn't built a
        // second time.
        Assert.Equal((true, 0), (surface.IsBuilt, MeshBuildQueue.Pending));
        Assert.Equal(new Vector3(8f, 0f, 12f), surface.Object.GetInChildren<MeshRenderer>()!.WorldBounds.Size);
        _game.RunFrames();
        Assert.Empty(_game.Errors);
    }

    /// <summary>Other threads build them. What was switched off or built anew meanwhile must not come back as it was.</summary>
    [Fact]
    public void LoadingBuildsAllThatStillWantIt()
    {
        MeshBuildQueue.BeginCollecting();
        MeshGenerator[] roads = [.. Enumerable.Range(0, 4).Select(_ => Create(static road => (road.SizeY, road.followSpline) = (1f, true)))];
        bool isDone = false;
        MeshBuildQueue.StartMeshBuilding(() => isDone = true);
        // No frame has run since the start, so these changes can reach roads whose queued builds
        // are still under way on other threads.
        roads[0].Build();
        roads[0].IsEnabled = false;
        roads[1].Build();
        (roads[1].SizeX, roads[1].followSpline) = (9f, false);
        // These sizes have to win over the queued build, which began with a road 4 wide along a
        // path.
        roads[1].ConfigureAndGenerate(9f, 9f, roads[1].customData, 0, true, false, 0);
        _game.RunUntil(() => isDone);

        Assert.Equal([false, true, true, true], roads.Select(static road => road.IsBuilt));
        // Road 0 was switched off, so a late result must not reach it, and its missing mesh counts
        // as 0. Road 1 shows its new width, and the two left alone keep the default of 4.
        Assert.Equal([0f, 9f, 4f, 4f], roads.Select(static road => road.Object.GetInChildren<MeshRenderer>()!.Mesh?.Bounds.Size.X ?? 0f));
        Assert.Empty(_game.Errors);
    }

    /// <summary>
    /// The first value is a piece of the error text expected, so it may repeat. Some rows hold a
    /// value that is bad by itself, such as NaN or -5 segments; others only ask for too much in
    /// total, such as 20 balls across a block of 400 by 400. Each row may cause one complaint only,
    /// as the test accepts a single error.
    /// </summary>
    public static TheoryData<string, Action<MeshGenerator>> Nonsense => new()
    {
        { "SizeX", static surface => surface.SizeX = float.NaN },
        { "SizeZ", static surface => (surface.SizeZ, surface.SizeY, surface.SplitIntoParts) = (float.PositiveInfinity, 1f, 3) },
        { "SplitIntoParts", static surface => (surface.SizeX, surface.triangleDensityModifier, surface.SplitIntoParts) = (90f, 9, int.MaxValue) },
        { "TileWidth", static surface => (surface.SizeX, surface.SizeZ, surface.customData.TileWidth, surface.triangleDensityModifier) = (9000f, 9000f, 0f, 9) },
        { "triangleDensityModifier", static surface => (surface.SizeX, surface.SizeZ, surface.triangleDensityModifier) = (400f, 400f, int.MaxValue) },
        { "circleSegments", static surface => (surface.generatorType, surface.circleSegments) = (MeshGenerator.GeneratorType.Cylinder, -5) },
        { "circleSegments", static surface => CreateTube(surface, 1000, 64) },
        { "TileDepth", static surface => CreateTube(surface, 3, 0) },
        { "cells under volumes", static surface => CreateBalls(surface, isRound: false) },
        { "cells under volumes", static surface => CreateBalls(surface, isRound: true) },
        { "Radius", static surface => surface.volumes = [new SurfaceVolume { Radius = float.PositiveInfinity, Center = new Vector3(0f, -20000f, 0f) }] },
        { "accuracy of separate volumes", static surface => surface.volumes =
            [.. Enumerable.Range(0, 50).Select(static _ => new SurfaceVolume { Separate = true, LimitToBlend = true, Accuracy = 200 })] },
        { "rows along its way", static surface => CreateProfile(surface, 1000f) },
        { "profilePoints", static surface => (surface.profilePoints, surface.profileShape, surface.generatorType) =
            ([new Vector3(float.NaN), Vector3.UnitX], MeshGenerator.ProfileShape.Custom, MeshGenerator.GeneratorType.Profile) },
        { "tunnelWallThickness", static surface => (surface.generatorType, surface.tunnelWallThickness, surface.SizeX) =
            (MeshGenerator.GeneratorType.Tunnel, float.NaN, 0.02f) },
        { "triangleDensityModifier", static surface => (surface.generatorType, surface.SizeY, surface.webTopCorners, surface.triangleDensityModifier) = (MeshGenerator.GeneratorType.Web, 2f, 24, int.MaxValue) },
        { "no material", static surface => surface.customData.Material = null },
    };

    [Theory]
    [MemberData(nameof(Nonsense))]
    public void NonsenseIsToldOnceAndNeverHangsALevel(string told, Action<MeshGenerator> set)
    {
        MeshGenerator surface = Create(set);
        _game.RunFrames();
        // A refused setting still has to end in a finished build, or whatever waits for the
        // surface would wait for ever.
        Assert.True(surface.IsBuilt);
        // Single also fails on a second report, be it from the build or from the frames after it.
        string error = Assert.Single(_game.Errors);
        Assert.Contains(told, error);
    }

    [Fact]
    public void OnlyMarksWithAMeaningStay()
    {
        foreach ((string tag, string kept) in (ReadOnlySpan<(string, string)>)[("", Tags.Untagged), (Tags.Terrain, Tags.Untagged), (Tags.Water, Tags.Water)])
        {
            // Create isn't used, because the tag has to be on the object before the surface joins
            // the scene and builds.
            var surface = new MeshGenerator { customData = { Material = new Material() } };
            _game.Scene.Add(new SceneObject("surface") { Tag = tag, Components = { surface } });
            Assert.Equal((kept, kept), (surface.Object.Tag, surface.Object.Children[0].Tag));
        }
    }

    /// <summary>A fence may run along it.</summary>
    [Fact]
    public void TheSplineOfItsObjectStaysForOthers()
    {
        var line = new SplineContainer();
        var surface = new MeshGenerator { customData = { Material = new Material() } };
        _game.Scene.Add(new SceneObject("yard") { Components = { line, surface } });
        // The order matters: only a surface that has followed the line and then stops could take
        // the line for its own and remove it.
        foreach (bool isFollowed in (bool[])[true, false])
        {
            surface.followSpline = isFollowed;
            surface.Generate();
            _game.RunFrames();
            Assert.Same(line, surface.Object.Get<SplineContainer>());
        }
    }

    /// <summary>Levels hold the line; while there is none, it begins as the points that it replaces.</summary>
    [Fact]
    public void ProfilesFollowTheLineThatWasDrawn()
    {
        MeshGenerator surface = Create(static surface =>
        {
            (surface.generatorType, surface.profileShape) = (MeshGenerator.GeneratorType.Profile, MeshGenerator.ProfileShape.Custom);
            surface.profilePoints = [Vector3.Zero, new Vector3(3f, 0f, 0f)];
            surface.profileFromSpline = true;
        });
        // The build has made this child and its line from the two points, 0 and 3, hence the width
        // of 3 measured next.
        Spline line = surface.Object.FindChild("ProfileSpline")!.Get<SplineContainer>()!.Spline!;
        Assert.Equal(3f, Measure().X, 0.001f);
        line.Add(new Knot(new Vector3(7f, 0f, 0f)), TangentMode.AutoSmooth);
        surface.addOppositeProfile = true;
        surface.Generate();
        Assert.Equal(7f, Measure().X, 0.001f);
        // The opposite line starts with as many knots as the drawn one: two from the points and
        // the one added.
        Assert.Equal(3, surface.Object.FindChild("ProfileSplineOpposite")!.Get<SplineContainer>()!.Spline!.Count);

        // Off and on again within a frame begins a new line.
        surface.profileFromSpline = false;
        surface.Generate();
        surface.profileFromSpline = true;
        surface.Generate();
        _game.RunFrames();
        // Back from 7 to 3: the new line comes from profilePoints, and the added knot went with
        // the old line.
        Assert.Equal(3f, Measure().X, 0.001f);
        // One child for the ground and one for each line; lines left from the earlier round would
        // raise the count.
        Assert.Equal(3, surface.Object.Children.Count);

        // Nothing else needs its lines.
        surface.generatorType = MeshGenerator.GeneratorType.Terrain;
        surface.Generate();
        _game.RunFrames();
        Assert.Null(surface.Object.GetInChildren<SplineContainer>());

        Vector3 Measure() => GetMeshes(surface).Single().Bounds.Size;
    }

    /// <summary>Long stairs of small steps.</summary>
    private static void CreateProfile(MeshGenerator surface, float copies)
    {
        (surface.generatorType, surface.profileShape, surface.profileExtend) = (MeshGenerator.GeneratorType.Profile, MeshGenerator.ProfileShape.LCurb, copies);
        (surface.SizeZ, surface.triangleDensityModifier, surface.generateCollider) = (2000f, 9, false);
    }

    /// <summary>Small balls high above the ground, from corner to corner: their slopes reach far.</summary>
    private static void CreateBalls(MeshGenerator surface, bool isRound)
    {
        (surface.SizeX, surface.SizeY, surface.SizeZ, surface.roundEdges, surface.generateCollider) = (400f, 9f, 400f, isRound, false);
        // The centres run from 0 to 380 along the diagonal, so one box around them all covers
        // nearly the whole block, although each ball has a radius of only 0.2.
        for (int i = 0; i < 20; i++) surface.volumes.Add(new SurfaceVolume { Center = new Vector3(20f * i, 9f, 20f * i), Radius = 0.2f });
    }

    /// <summary>
    /// Makes a tube too fine in one of two ways: by many corners at a high density, or by a tile
    /// depth of 0.001 that cuts its length into too many rows. Density 0 selects the tiny depth,
    /// and 3 corners keep the ring small, so that TileDepth is what gets reported.
    /// </summary>
    private static void CreateTube(MeshGenerator surface, int corners, int density)
    {
        (surface.generatorType, surface.followSpline, surface.useSmartTriDensity) = (MeshGenerator.GeneratorType.Cylinder, true, false);
        (surface.circleSegments, surface.triangleDensityModifier, surface.customData.TileDepth) = (corners, density, density > 0 ? 0.05f : 0.001f);
    }

    /// <summary>
    /// Renderers that don't run are skipped, so a surface switched off gives none, and OfType drops
    /// those whose mesh is null.
    /// </summary>
    private static IEnumerable<Mesh> GetMeshes(MeshGenerator surface) =>
        surface.Object.GetAllInChildren<MeshRenderer>().Where(static renderer => renderer.IsRunning).Select(static renderer => renderer.Mesh!).OfType<Mesh>();

    /// <summary>
    /// The material is set before the action runs, so no test hears of a missing one unless its
    /// action takes it away. Adding comes last, as it starts or queues the build.
    /// </summary>
    private MeshGenerator Create(Action<MeshGenerator>? set = null)
    {
        var surface = new MeshGenerator { customData = { Material = new Material() } };
        set?.Invoke(surface);
        return _game.Add(surface, "surface");
    }
}
