/*
 * Builds runs of repeated meshes with MeshExtender and measures them: bounds, volume, open edges,
 * and the height at which a ray from above meets their colliders. Many tests go through Extend,
 * which adds one run to the scene of _game and returns its mesh. A run builds when it is added,
 * unless a ride is on or builds are being collected, so its settings have to be made before. Later
 * tests switch runs on and off, restart levels and try wrong settings; those that restart load a
 * level from a temporary folder into a game of their own.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Roads.Extending;
using Korvalo.Game.Shell.LevelBuilding;
using static Korvalo.Game.Tests.Roads.RunMeasures;
using Axis = Korvalo.Game.Roads.Extending.MeshExtender.Axis;
using ColliderMode = Korvalo.Game.Roads.Extending.MeshExtender.ColliderMode;
using Direction = Korvalo.Game.Roads.Extending.MeshExtender.Direction;
using SizeMode = Korvalo.Game.Roads.Extending.MeshExtender.SizeMode;
using StepMode = Korvalo.Game.Roads.Extending.MeshExtender.StepMode;

namespace Korvalo.Game.Tests.Roads;

public sealed class MeshExtenderTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>Whatever is made of a closed box is closed again, without walls inside.</summary>
    [Theory]
    [InlineData(Direction.Positive, SizeMode.ByCount, 4f, -0.5f, 3.5f)]
    [InlineData(Direction.Negative, SizeMode.ByCount, 3f, -2.5f, 0.5f)]
    [InlineData(Direction.Positive, SizeMode.ByLength, 2.5f, -0.5f, 2f)]
    [InlineData(Direction.Negative, SizeMode.ByLength, 2.5f, -2f, 0.5f)]
    [InlineData(Direction.Both, SizeMode.ByLength, 4.5f, -2.25f, 2.25f)]
    [InlineData(Direction.Positive, SizeMode.ByLength, 0.25f, -0.5f, -0.25f)]
    [InlineData(Direction.Positive, SizeMode.ByCount, 1000f, -0.5f, 511.5f)]
    [InlineData(Direction.Positive, SizeMode.ByLength, 600f, -0.5f, 511.5f)]
    public void MakesABoxLonger(Direction direction, SizeMode mode, float wanted, float low, float high)
    {
        // The source reaches from -0.5 to 0.5, so four copies forwards end at 3.5, and a length of
        // 2.5 backwards ends at -2. A length below that of the source cuts the source itself. The
        // last two cases ask for 1000 copies and for a length of 600, and both stop at 512 copies,
        // which is 511.5.
        foreach (bool simplifies in (bool[])[false, true])
        {
            // Length and count are both set, and sizeMode decides which of them is used. For a
            // length of 0.25 the count becomes 0, which does not matter there.
            Mesh mesh = Extend(Shapes.Box(Vector3.One), run =>
            {
                (run.zAxis.direction, run.zAxis.sizeMode, run.zSize, run.zCopies) = (direction, mode, wanted, (int)wanted);
                run.output.useTriangleSimplifier = simplifies;
            });
            Assert.Equal((low, high), (mesh.Bounds.Min.Z, mesh.Bounds.Max.Z));
            Assert.Equal(high - low, MeasureVolume(mesh), 0.01f);
            // Unsimplified, both ends have two triangles each and every copy that is begun has
            // eight around its sides: a length of 2.5 gives 4 + 8 * 3 = 28. Simplified, the run is
            // a plain box again, with 12.
            Assert.Equal(simplifies ? 12 : 4 + 8 * MathF.Ceiling(high - low), mesh.Triangles.Count / 3);
            Assert.Equal(0, CountOpenEdges(mesh));
        }
    }

    [Fact]
    public void ExtendsOneAxisAfterTheOther()
    {
        Mesh mesh = Extend(Shapes.Box(new Vector3(1f, 0.5f, 2f)), static run =>
        {
            (run.extendX, run.extendY, run.xSize, run.ySize, run.zSize) = (true, true, 2.5f, 3f, 5f);
            // A length of 5 takes three copies of a source 2 long, the last one cut in half, so
            // there are two steps between them. The source is 0.5 high, which adds 1 to the height
            // of 3; steps as high as the extended 3 would add 6.
            run.zAxis.stepMode = StepMode.TopBounds;
        });

        // A step is as high as the source, not as what the other axes have made of it.
        Assert.Equal(new Vector3(2.5f, 3f + 2f * 0.5f, 5f), mesh.Bounds.Size);
    }

    /// <summary>The riser is a wall that only one end has, so each step has one.</summary>
    [Fact]
    public void StairsHaveARiserAtEachStep()
    {
        var step = new Mesh("step");
        // The first four corners make the riser, 0.2 high at z 0. Its upper edge and the last two
        // corners make the tread, 0.3 deep. Nothing closes the far end, so only the near one has a
        // wall to keep.
        step.Vertices.AddRange([new(0f, 0f, 0f), new(2f, 0f, 0f), new(2f, 0.2f, 0f), new(0f, 0.2f, 0f), new(2f, 0.2f, 0.3f), new(0f, 0.2f, 0.3f)]);
        step.Triangles.AddRange([0, 2, 1, 0, 3, 2, 3, 5, 4, 3, 4, 2]);
        Mesh stairs = Extend(step, static run =>
        {
            (run.zAxis.sizeMode, run.zCopies, run.zAxis.stepMode, run.colliderSettings.mode) = (SizeMode.ByCount, 5, StepMode.TopBounds, ColliderMode.Exact);
        });
        // Five copies of four triangles make 20, so no riser is lost as an inner wall. Each copy
        // is raised by 0.2 and moved on by 0.3, which makes 1 high and 1.5 long.
        Assert.Equal((20, new Vector3(2f, 1f, 1.5f)), (stairs.Triangles.Count / 3, Round(stairs.Bounds.Size)));
        // The rays fall on the middle of each tread, away from the edges where two steps meet.
        for (int i = 0; i < 5; i++) Assert.Equal(0.2f * (i + 1), FindHeight(1f, 0.3f * i + 0.15f), 0.001f);
    }

    /// <summary>Nobody may look, or ride, into them between two steps.</summary>
    [Theory]
    [InlineData(Direction.Positive)]
    [InlineData(Direction.Negative)]
    [InlineData(Direction.Both)]
    public void StairsOfBlocksAreClosed(Direction direction)
    {
        Mesh stairs = Extend(Shapes.Box(new Vector3(1f, 2f, 1f)), run =>
        {
            (run.zSize, run.zAxis.direction, run.zAxis.stepMode, run.zAxis.stepDistance) = (4.5f, direction, StepMode.Custom, 0.25f);
        });
        // Where one block is 0.25 higher than the next, a strip of its end stays uncovered at the
        // top, and one of its neighbour's at the bottom. Without walls there, the edges of these
        // strips would be open.
        Assert.Equal(0, CountOpenEdges(stairs));
        // Steps only shift the blocks, so the cross-section stays 1 by 2 and the volume 2 * 4.5 =
        // 9.
        Assert.Equal(9f, MeasureVolume(stairs), 0.01f);
    }

    /// <summary>A wall with a tower at each end: only what lies between them repeats.</summary>
    [Theory]
    [InlineData(MeshExtender.SectionMode.ByDistance)]
    [InlineData(MeshExtender.SectionMode.ByVertices)]
    public void EndPiecesStandAtTheEndsOnly(MeshExtender.SectionMode mode)
    {
        Mesh wall = Sweep([(0f, 2f), (1f, 2f), (1f, 1f), (3f, 1f), (3f, 2f), (4f, 2f)]);
        // Distances and vertex counts are both set, and sectionMode decides which are used. By
        // distance, 1.5 at the start and 1 at the end are kept, so the piece from 1.5 to 3
        // repeats. It has 13 - 2.5 = 10.5 to fill, which is seven times its length.
        Mesh mesh = Extend(wall, run =>
        {
            (run.zSize, run.zAxis.sectionMode, run.colliderSettings.mode) = (13f, mode, ColliderMode.Exact);
            (run.zAxis.startSectionLength, run.zAxis.endSectionLength) = (1.5f, 1f);
            (run.zAxis.startSectionVertices, run.zAxis.endSectionVertices, run.output.useTriangleSimplifier) = (1, 1, false);
        });
        Assert.Equal((0f, 13f), (mesh.Bounds.Min.Z, mesh.Bounds.Max.Z));
        Assert.Equal(0, CountOpenEdges(mesh));
        // The towers take 0 to 1 and 12 to 13. The points at 1.2 and 11.8 lie close to them, on
        // the wall, where a tower that reached too far would show.
        Assert.Equal([2f, 1f, 1f, 1f, 1f, 2f], ((float[])[0.5f, 1.2f, 4f, 7.7f, 11.8f, 12.5f]).Select(z => MathF.Round(FindHeight(0.5f, z), 3)));
    }

    /// <summary>A wall with a tower at one end: the other end is closed wherever it is cut off, and nothing stands inside the wall.</summary>
    [Theory]
    [InlineData(Direction.Positive, true)]
    [InlineData(Direction.Negative, true)]
    [InlineData(Direction.Both, false)]
    public void RunsWithOneEndPieceAreClosedAtBothEnds(Direction direction, bool beginsWithTower)
    {
        Mesh wall = Sweep(beginsWithTower ? [(0f, 1f), (1f, 1f), (1f, 2f), (2f, 2f), (2f, 1f), (4f, 1f)] : [(0f, 1f), (2f, 1f), (2f, 2f), (3f, 2f), (3f, 1f), (4f, 1f)]);
        // Only the tower's side has an end piece, 2 long. The remaining 7.5 are filled by a middle
        // that is 2 long, so one copy is cut, at a place where the source has no wall to close it.
        Mesh mesh = Extend(wall, run =>
        {
            (run.zSize, run.zAxis.direction, run.zAxis.sectionMode, run.output.useTriangleSimplifier) = (9.5f, direction, MeshExtender.SectionMode.ByDistance, false);
            (run.zAxis.startSectionLength, run.zAxis.endSectionLength) = beginsWithTower ? (2f, 0f) : (0f, 2f);
        });
        Assert.Equal(9.5f, mesh.Bounds.Size.Z, 0.001f);
        // The wall is 1 by 1, so its volume equals its length. The tower adds one cube of 1 on
        // top, and a second tower would add another.
        Assert.Equal(9.5f + 1f, MeasureVolume(mesh), 0.001f);
        Assert.Equal(0, CountOpenEdges(mesh));
    }

    /// <summary>Twenty tiles become two triangles, but only where nothing changes that is seen.</summary>
    [Theory]
    [InlineData("plain", 2)]
    [InlineData("exact pictures", 40)]
    [InlineData("half a picture each", 40)]
    [InlineData("a colour that changes on each", 40)]
    public void FlatStretchesAreDrawnWithFewTriangles(string kind, int triangles)
    {
        Mesh tile = Shapes.Plane(1f);
        for (int i = 0; i < 4; i++)
        {
            (float x, float z) = (tile.Vertices[i].X + 0.5f, tile.Vertices[i].Z + 0.5f);
            // A whole picture ends at 1 where the next tile begins at 0, which a shift by whole
            // pictures makes continuous. Half a picture ends at 0.5, so the jump back to 0 would
            // be lost if the tiles were merged.
            tile.TextureCoordinates[0][i] = new Vector4(x, kind == "half a picture each" ? z / 2f : z, 0f, 0f);
            // The colour runs from 0 to 1 along each tile and jumps back at the next, which one
            // large rectangle could not show.
            if (kind.Contains("colour", StringComparison.Ordinal)) tile.Colours.Add(new Vector4(z));
        }

        Mesh floor = Extend(tile, run =>
        {
            if (kind == "exact pictures") run.output.simplifierUvs = MeshExtender.SimplifierUvs.RequireExact;
        });
        Assert.Equal(triangles, floor.Triangles.Count / 3);
        // Merged or not, the floor must show one picture for each of its 20 tiles, so the
        // coordinates run on to 20 rather than stretch one picture over the whole length.
        if (triangles == 2) Assert.Equal(20f, floor.TextureCoordinates[0].Max(static uv => uv.Y) - floor.TextureCoordinates[0].Min(static uv => uv.Y), 0.001f);
    }

    [Fact]
    public void FollowsBendsAndSharpCorners()
    {
        SplineContainer line = Draw(TangentMode.Linear, Vector3.Zero, new Vector3(0f, 0f, 10f), new Vector3(10f, 0f, 10f));
        Mesh beam = Shapes.Box(new Vector3(1f, 0.5f, 2f));
        Mesh corner = Extend(beam, run => (run.spline.enabled, run.spline.axis) = (true, Axis.Z), line);

        // Joined like a picture frame, its outer edges meet where straight beams would.
        Assert.Equal((new Vector3(-0.5f, -0.25f, 0f), new Vector3(10f, 0.25f, 10.5f)), (Round(corner.Bounds.Min), Round(corner.Bounds.Max)));
        // At the corner the mitre adds outside what it takes away inside, so the volume is that of
        // the middle line: 20 * 1 * 0.5 = 10.
        Assert.Equal(10f, MeasureVolume(corner), 0.01f);
        Assert.Equal(0, CountOpenEdges(corner));
        // The largest part of each normal is 1, so it points along an axis: shading is not rounded
        // over the corner.
        Assert.All(corner.Normals, static normal => Assert.Equal(1f, Vector3.Abs(normal) is var n ? MathF.Max(n.X, MathF.Max(n.Y, n.Z)) : 0f, 0.001f));

        // The change reaches the runs built below, because Extend hands on the splines of this
        // line.
        line.Spline!.SetMode(TangentMode.AutoSmooth);
        foreach (Axis axis in Enum.GetValues<Axis>())
        {
            Mesh bend = Extend(beam, run =>
            {
                (run.extendX, run.extendY, run.extendZ) = (axis == Axis.X, axis == Axis.Y, axis == Axis.Z);
                (run.spline.enabled, run.spline.axis, run.spline.offset, run.spline.subdivision) = (true, axis, 3f, 16);
                run.output.useTriangleSimplifier = false;
            }, line);
            Assert.Equal(0, CountOpenEdges(bend));
            // Along X the beam's length of 2 lies across the way and reaches 1 to each side. Along
            // Y and Z its width of 1 lies across, so it reaches 0.5.
            float half = axis == Axis.X ? 1f : 0.5f;
            // The line lies at height 0, so the height of each vertex is dropped to leave only its
            // distance sideways. With an offset of 3, this must lie within 3 plus or minus half
            // the width.
            float[] distances = [.. bend.Vertices.Select(vertex => line.Spline.Nearest(vertex with { Y = 0f }, 32, 4).Distance)];
            Assert.InRange(distances.Min(), 3f - half - 0.1f, 3f - half + 0.1f);
            Assert.InRange(distances.Max(), 3f + half - 0.1f, 3f + half + 0.1f);
        }
    }

    [Fact]
    public void FollowsTheLevelsRouteWhereverItsObjectStands()
    {
        var way = new SceneObject("way") { Components = { new PiecePath { UseAsPlayerPath = true, PathPieces = [new PathPiece { Length = 200f }] } } };
        // The route has to be in the scene before the rail, which looks for it when it is added.
        _game.Scene.Add(new SceneObject("level") { Components = { new LevelMetaData(), new LevelPath() }, Children = { way } });
        var rail = new MeshExtender { sourceMesh = Shapes.Box(Vector3.One), spline = { enabled = true, axis = Axis.Z, offset = 4f } };
        // No container is set, so the rail follows the level's route. The range is in percent: 25
        // to 75 of a route 200 long is z 50 to 150.
        rail.spline.levelPathRange = new Vector2(25f, 75f);
        _game.Scene.Add(new SceneObject("rail")
        {
            Components = { rail },
            Transform = { LocalPosition = new Vector3(7f, 8f, 9f), LocalRotation = Rotations.About(Vector3.UnitY, 30f) },
        });
        // The mesh is in the space of the rail's own object, which is moved and turned. Only in
        // world space can it be compared with the route.
        var room = Bounds.Of([.. rail.GeneratedMesh!.Vertices.Select(rail.Transform.ToWorldPoint)]);
        Assert.Equal((new Vector3(3.5f, -0.5f, 50f), new Vector3(4.5f, 0.5f, 150f)), (Round(room.Min), Round(room.Max)));
    }

    [Fact]
    public void BothRailsOfOneWayStandOnTheSameObject()
    {
        SplineContainer line = Draw(TangentMode.Linear, Vector3.Zero, new Vector3(0f, 0f, 20f));
        MeshExtender[] rails = [.. ((float[])[-3f, 3f]).Select(static offset => new MeshExtender
        {
            sourceMesh = Shapes.Box(Vector3.One),
            spline = { enabled = true, axis = Axis.Z, offset = offset },
            colliderSettings = { mode = ColliderMode.Exact },
        })];
        _game.Scene.Add(new SceneObject("way") { Components = { line, rails[0], rails[1] } });
        Assert.Equal((0.5f, 0.5f), (FindHeight(-3f, 10f), FindHeight(3f, 10f)));
        rails[1].IsEnabled = false;
        Assert.Equal((0.5f, float.NaN), (FindHeight(-3f, 10f), FindHeight(3f, 10f)));
        // The rail that is off may keep its renderer, but without a mesh, so just one renderer
        // still shows something.
        Assert.Equal(rails[0].GeneratedMesh, Assert.Single(line.Object.GetAllInChildren<MeshRenderer>(), static shown => shown.Mesh is not null).Mesh);
    }

    /// <summary>Corners at the same place move together, and the way stays where it was.</summary>
    [Fact]
    public void BumpsOpenNoGaps()
    {
        SplineContainer line = Draw(TangentMode.AutoSmooth, Vector3.Zero, new Vector3(4f, 2f, 20f));
        Mesh rock = Extend(Shapes.Box(new Vector3(2f)), static run =>
        {
            (run.noise.enabled, run.noise.displaceX, run.noise.displaceZ, run.noise.bumpHeight) = (true, true, true, 0.3f);
            (run.spline.enabled, run.spline.axis) = (true, Axis.Z);
        }, line);
        Assert.Equal(0, CountOpenEdges(rock));
        // A cube has too few corners to show bumps along such a way, so the sides must be
        // subdivided, but within bounds.
        Assert.InRange(rock.Vertices.Count, 1000, 20000);
        // Without bumps the rock would be 2 * 2 * about 20.5, or some 82. The range leaves room
        // for what the bumps add or take away.
        Assert.InRange(MeasureVolume(rock), 70f, 95f);
    }

    public static TheoryData<ColliderMode, MeshExtender.BoxClusterDetail, int, int, bool> Solids => new()
    {
        { ColliderMode.None, default, 0, 0, false },
        { ColliderMode.Box, default, 1, 0, false },
        { ColliderMode.BoxCluster, MeshExtender.BoxClusterDetail.Simple, 2, 0, false },
        { ColliderMode.BoxCluster, MeshExtender.BoxClusterDetail.Complex, 5, 0, false },
        { ColliderMode.ConvexHull, default, 0, 1, true },
        { ColliderMode.Exact, default, 0, 1, false },
    };

    /// <summary>Posts that stand apart.</summary>
    [Theory]
    [MemberData(nameof(Solids))]
    public void IsAsSolidAsWanted(ColliderMode mode, MeshExtender.BoxClusterDetail detail, int boxes, int meshes, bool isConvex)
    {
        // The source is two posts, at z 0 to 1 and 2 to 3. Four copies follow each other every 3,
        // so the last post of one touches the first of the next. Eight posts thus form five bodies
        // that stand apart, as many as there are boxes in the Complex case.
        Mesh post = Sweep([(0f, 1f), (1f, 1f)]), posts = post.CopyTriangles();
        for (int i = 0; i < post.Vertices.Count; i++) posts.AddFrom(post, i, new Vector3(0f, 0f, 2f));
        // The second post's corners were added after those of the first, so its triangles must
        // point that many places further on.
        posts.Triangles.AddRange(post.Triangles.Select(corner => corner + post.Vertices.Count));
        Extend(posts, run => (run.zAxis.sizeMode, run.zCopies, run.colliderSettings.mode, run.colliderSettings.boxDetail) = (SizeMode.ByCount, 4, mode, detail));
        SceneObject holder = _game.World.Scenes.Get<MeshExtender>()!.Object.FindChild("ExtendedMesh")!;
        Assert.Equal((boxes, meshes), (holder.GetAllInChildren<BoxCollider>().Count, holder.GetAllInChildren<MeshCollider>().Count));
        Assert.Equal(isConvex, holder.Get<MeshCollider>()?.IsConvex == true);
        if (mode != ColliderMode.None) Assert.Equal(1f, FindHeight(0.5f, 8.5f), 0.01f);
    }

    [Fact]
    public void TakesThePlaceOfItsSourceAsLongAsItIsOn()
    {
        var source = new MeshRenderer { Mesh = Shapes.Box(Vector3.One), Material = new Material() };
        var simple = Shapes.Box(new Vector3(1f, 3f, 1f));
        var run = new MeshExtender();
        // The collision mesh is 3 high and the visible one only 1, so a height of 1.5 proves that
        // the run is solid by the former.
        SetSolid(run, simple);
        // While builds are being collected, a run that is added stays unbuilt. It is built by the
        // time StopCollecting returns.
        MeshBuildQueue.BeginCollecting();
        _game.Scene.Add(new SceneObject("wall") { Components = { source, run } });
        Assert.False(run.IsBuilt);
        MeshBuildQueue.StopCollecting();

        MeshRenderer shown = run.Object.FindChild("ExtendedMesh")!.Get<MeshRenderer>()!;
        Assert.Equal((false, 20f, source.Material), (source.IsEnabled, shown.WorldBounds.Size.Z, shown.Material));
        Assert.Equal(1.5f, FindHeight(0f, 15f), 0.001f);

        Mesh old = run.GeneratedMesh!;
        run.SetTargetLength(Axis.Z, 5f);
        // A new length is built within the call, and the run destroys the mesh it replaces. The
        // renderer stays the same, so shown can be used further on.
        Assert.Equal((true, false, 5f), (old.IsDestroyed, source.IsEnabled, shown.WorldBounds.Size.Z));
        Assert.True(float.IsNaN(FindHeight(0f, 15f)));

        run.IsEnabled = false;
        Assert.Equal((true, false, null), (source.IsEnabled, run.IsBuilt, shown.Mesh));
        // The run had reached from -0.5 to 4.5, so z 3 was solid until now. The source has no
        // collider of its own.
        Assert.True(float.IsNaN(FindHeight(0f, 3f)));
        run.IsEnabled = true;
        Assert.Equal((false, true), (source.IsEnabled, run.IsBuilt));
        (run.extendZ, old) = (false, run.GeneratedMesh!);
        // With no axis left to extend there is nothing to build, so the run gives way to its
        // source as if it were off.
        run.Build();
        Assert.Equal((true, false, true), (source.IsEnabled, run.IsBuilt, old.IsDestroyed));
        Assert.Single(run.Object.Children);

        // A source that the level has hidden itself still says what the run is made of.
        (run.sourceMesh, run.extendZ, source.IsEnabled) = (source.Mesh, true, false);
        run.Build();
        Assert.Equal((true, source.Material), (run.IsBuilt, shown.Material));
        // A run destroys only the meshes it has made. The source and collision meshes were given
        // to it and may be in use elsewhere.
        Assert.False(source.Mesh!.IsDestroyed || simple.IsDestroyed);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void ASourceOfTwoRunsIsHiddenUntilBothAreOff()
    {
        var source = new MeshRenderer { Mesh = Shapes.Box(Vector3.One), Material = new Material() };
        MeshExtender[] runs = [new(), new() { extendX = true }];
        _game.Scene.Add(new SceneObject("wall") { Components = { source, runs[0], runs[1] } });
        runs[0].IsEnabled = false;
        // The second run still stands in for the source, so the first must not show it again on
        // its own.
        Assert.False(source.IsEnabled);
        runs[1].IsEnabled = false;
        Assert.True(source.IsEnabled);
    }

    /// <summary>Rides go on while other threads build what is switched on.</summary>
    [Fact]
    public void RunsThatAreSwitchedOnInARideComeAFewFramesLater()
    {
        LevelController level = _game.Add(new LevelController());
        level.StartTheGame();
        MeshExtender run = _game.Add(new MeshExtender { sourceMesh = Shapes.Box(Vector3.One) });
        // During a ride the mesh is not there when Add returns, so whoever needs it has to wait
        // for IsBuilt.
        Assert.False(run.IsBuilt);
        _game.RunUntil(() => run.IsBuilt);
        Assert.Equal(20f, run.GeneratedMesh!.Bounds.Size.Z, 0.001f);
    }

    /// <summary>Whoever rides again must not meet the source inside the run.</summary>
    [Theory]
    [InlineData(""" "MeshExtender": {}, "MeshRenderer": { "mesh": "models/wall.glb" } """, true)]
    [InlineData(""" "MeshExtender": {}, "children": [{ "name": "model", "MeshRenderer": { "mesh": "models/wall.glb" } }] """, false)]
    public void ItsSourceIsHiddenAfterRestartsToo(string parts, bool staysAtRestarts)
    {
        using var content = new TemporaryFolder();
        foreach (string folder in (string[])["levels", "models"]) Directory.CreateDirectory(content.Find(folder));
        File.Copy(ContentFolder.Find("models/wall.glb"), content.Find("models/wall.glb"));
        File.WriteAllText(content.Find("levels/7.json"), $$"""
            { "objects": [{ "name": "level", "LevelMetaData": {}, "LevelPath": {} }, { "name": "wall", {{parts}} }] }
            """);
        // The game is declared after the folder and so disposed of before it, while its files are
        // still there.
        using var game = new TestGame(content: content.Path);
        game.World.Scenes.Sources.Add(new SceneFolder(game.World.Assets, "levels"));
        game.World.Scenes.Load("7");
        game.RunFrames(3);
        MeshExtender first = game.World.Scenes.Get<MeshExtender>()!;
        // The first pass looks at the level as loaded, the second at what the first restart has
        // left.
        for (int i = 0; i < 2; i++)
        {
            MeshExtender run = game.World.Scenes.Get<MeshExtender>()!;
            MeshRenderer[] shown = [.. run.Object.GetAllInChildren<MeshRenderer>().Where(static part => part.IsEnabled)];
            Assert.Equal(run.GeneratedMesh, Assert.Single(shown).Mesh);
            Assert.Equal(20f, run.GeneratedMesh!.Bounds.Size.Z, 0.001f);
            Assert.True(LevelRenewal.TryRenew(game.World.Scenes.Find("7")!));
        }

        // With the source on the same object the run outlives the restarts. With the source in a
        // child it is made anew, so the run has to be looked up again in each pass.
        Assert.Equal(staysAtRestarts, game.World.Scenes.Get<MeshExtender>() == first);
        Assert.Empty(game.Errors);
    }

    /// <summary>What moves is made anew at each restart, and the runs along it are not.</summary>
    [Fact]
    public void FollowsTheSplineOfAMovingThingAtTheSecondTryToo()
    {
        using var content = new TemporaryFolder();
        foreach (string folder in (string[])["levels", "models"]) Directory.CreateDirectory(content.Find(folder));
        File.Copy(ContentFolder.Find("models/wall.glb"), content.Find("models/wall.glb"));
        File.WriteAllText(content.Find("levels/7.json"), """
            {
              "objects": [
                { "name": "level", "LevelMetaData": {}, "LevelPath": {} },
                { "name": "way", "SimpleRotate": {}, "SplineContainer": { "splines": [[[0, 0, 0], [30, 0, 0]]] } },
                { "name": "rail", "MeshExtender": { "sourceMesh": "models/wall.glb", "spline": { "enabled": true, "axis": "Z", "container": "/way" } } }
              ]
            }
            """);
        using var game = new TestGame(content: content.Path);
        game.World.Scenes.Sources.Add(new SceneFolder(game.World.Assets, "levels"));
        game.World.Scenes.Load("7");
        game.RunFrames(3);
        MeshExtender run = game.World.Scenes.Get<MeshExtender>()!;
        Assert.True(LevelRenewal.TryRenew(game.World.Scenes.Find("7")!));
        // The rail is the same object as before, but the way it followed has been replaced.
        // Switching it off and on, assigned from left to right, makes it build again, and for that
        // it must find the new spline.
        Assert.Same(run, game.World.Scenes.Get<MeshExtender>());
        (run.IsEnabled, run.IsEnabled) = (false, true);
        // The way is 30 long. A rail that had lost it would not reach that far, as runs are 20
        // long by default.
        Assert.Equal(30f, run.GeneratedMesh!.Bounds.Size.X, 0.01f);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LiesOnTheGroundWhereverItWasBaked(bool bySight)
    {
        Mesh ground = Shapes.Box(new Vector3(40f, 2f, 10f));
        // The ground is 2 high, so its centre lies 1 below the wanted surface. The pieces cover z
        // -5 to 5 and 15 to 25, which leaves a gap under the middle of the line.
        foreach ((float height, float z) in ((float, float)[])[(3f, 0f), (7f, 20f)])
        {
            _game.Scene.Add(new SceneObject("ground")
            {
                Components = { bySight ? new MeshRenderer { Mesh = ground } : new BoxCollider { Size = ground.Bounds.Size } },
                Transform = { LocalPosition = new Vector3(0f, height - 1f, z) },
            });
        }

        SplineContainer line = Draw(TangentMode.Linear, Vector3.Zero, new Vector3(0f, 0f, 20f));
        var run = new MeshExtender { sourceMesh = Shapes.Plane(1f), spline = { enabled = true, axis = Axis.Z }, detection = { enabled = true } };
        run.detection.mode = bySight ? MeshExtender.DetectionMode.Meshes : MeshExtender.DetectionMode.Colliders;
        _game.Scene.Add(new SceneObject("path") { Components = { line, run }, Transform = { LocalPosition = new Vector3(1f, 50f, 0f) } });
        // Switching detection on changes nothing yet: until Bake is called, the path lies at the
        // height of its line.
        Assert.Equal(0f, run.GeneratedMesh!.Bounds.Max.Y, 0.001f);

        // Between both pieces of ground the way rises evenly.
        run.Bake();
        // Heights are kept relative to the object at 50: 3 - 50 = -47 and 7 - 50 = -43. The middle
        // knot has no ground below it and gets -45, halfway between.
        Assert.Equal([-47f, -47f, -45f, -43f, -43f], run.detectedPath!.Knots.Select(static knot => MathF.Round(knot.Position.Y, 3)));
        Assert.InRange(run.GeneratedMesh!.Bounds.Min.Y, -47.3f, -46.9f);
        Assert.InRange(run.GeneratedMesh!.Bounds.Max.Y, -43.1f, -42.7f);
        run.detection.enabled = false;
        run.Bake();
        // Baking with detection off removes the path that was found before.
        Assert.Null(run.detectedPath);
        Assert.Empty(_game.Errors);
    }

    /// <summary>
    /// Each case pairs a part of the expected message with a setting that causes it. Where a value
    /// counts only in a certain mode, that mode is set as well, such as ByCount for zero copies.
    /// </summary>
    public static TheoryData<string, Action<MeshExtender>> Nonsense => new()
    {
        { "Z size", static run => run.zSize = float.NaN },
        { "Z copies", static run => (run.zAxis.sizeMode, run.zCopies) = (SizeMode.ByCount, 0) },
        { "bumpSize", static run => (run.noise.enabled, run.noise.bumpSize, run.noise.subdivision) = (true, 0f, 16) },
        { "weldTolerance", static run => run.output.weldTolerance = 0f },
        { "stepDistance", static run => (run.zAxis.stepMode, run.zAxis.stepDistance) = (StepMode.Custom, float.PositiveInfinity) },
        { "leave no middle", static run => (run.zAxis.sectionMode, run.zAxis.startSectionLength) = (MeshExtender.SectionMode.ByDistance, 3f) },
        { "vertex rows leaves", static run => run.zAxis.startSectionVertices = 5 },
        { "no measurable size", static run => SetSolid(run, Shapes.Box(new Vector3(1f, 1f, 0f))) },
        { "No source mesh", static run => run.sourceMesh = null },
        { "at least two knots", static run => (run.spline.enabled, run.spline.axis) = (true, Axis.Z) },
    };

    [Theory]
    [MemberData(nameof(Nonsense))]
    public void NonsenseIsNamedOnceAndHarmsNothing(string name, Action<MeshExtender> set)
    {
        var run = new MeshExtender { sourceMesh = Shapes.Box(Vector3.One) };
        set(run);
        _game.Add(run, "strange wall");
        // Two more frames pass so that a message repeated in each frame would be caught by
        // Assert.Single.
        _game.RunFrames(2);
        Assert.Contains(name, Assert.Single(_game.Errors), StringComparison.Ordinal);
        // Some cases may still leave a mesh and others none. If there is one, no corner may be NaN
        // or infinite.
        Assert.All(run.GeneratedMesh?.Vertices ?? [], static vertex => Assert.True(float.IsFinite(vertex.LengthSquared())));
    }

    private static void SetSolid(MeshExtender run, Mesh mesh) => (run.colliderSettings.mode, run.colliderSettings.source, run.colliderSettings.collisionMesh) =
        (ColliderMode.Exact, MeshExtender.ColliderSource.SourceCollisionMesh, mesh);

    private Mesh Extend(Mesh source, Action<MeshExtender> set, SplineContainer? line = null)
    {
        var run = new MeshExtender { sourceMesh = source };
        set(run);
        // Each run gets a container of its own on its own object, while the splines stay shared
        // with the line that was passed in.
        line = line is null ? null : new SplineContainer { Splines = line.Splines };
        _game.Scene.Add(new SceneObject("run") { Components = { line, run } });
        Assert.Empty(_game.Errors);
        return run.GeneratedMesh!;
    }

    /// <summary>
    /// The ray falls from 100 to -100. NaN means that nothing solid was hit, and as it equals no
    /// height, a missing collider fails any comparison with one.
    /// </summary>
    private float FindHeight(float x, float z) =>
        _game.World.Physics.RayCast(new Vector3(x, 100f, z), -Vector3.UnitY, 200f, out RayHit hit) ? hit.Point.Y : float.NaN;

    /// <summary>A closed body, 1 m wide, whose heights change along z. Its corners are not shared between faces.</summary>
    private static Mesh Sweep((float Z, float Height)[] profile)
    {
        // Stretches between two heights must be level, and the heights whole numbers, because the
        // sides are built from h0 in tiles 1 high. The first and last heights must be equal too,
        // as both end walls are built from the first.
        var mesh = new Mesh("body");
        for (int i = 1; i < profile.Length; i++)
        {
            ((float z0, float h0), (float z1, float h1)) = (profile[i - 1], profile[i]);
            Quad(new(0f, h0, z0), new(0f, h1, z1), new(1f, h1, z1), new(1f, h0, z0));
            // Two points at the same z make an upright wall, which the quad above has already
            // drawn. It has no length, so it needs neither floor nor sides.
            if (z0.Equals(z1)) continue;
            Quad(new(1f, 0f, z0), new(1f, 0f, z1), new(0f, 0f, z1), new(0f, 0f, z0));
            // Tiles 1 high let a side of height 2 share its lower edges with a neighbour of height
            // 1. One tall tile would meet the lower one along only half its edge and leave it
            // open.
            for (float low = 0f; low < h0; low += 1f)
            {
                Quad(new(1f, low, z0), new(1f, low + 1f, z0), new(1f, low + 1f, z1), new(1f, low, z1));
                Quad(new(0f, low, z1), new(0f, low + 1f, z1), new(0f, low + 1f, z0), new(0f, low, z0));
            }
        }

        (float first, float last) = (profile[0].Z, profile[^1].Z);
        for (float low = 0f; low < profile[0].Height; low += 1f)
        {
            Quad(new(0f, low, first), new(0f, low + 1f, first), new(1f, low + 1f, first), new(1f, low, first));
            Quad(new(1f, low, last), new(1f, low + 1f, last), new(0f, low + 1f, last), new(0f, low, last));
        }

        mesh.Apply();
        return mesh;

        // Each face gets four new corners, so edges stay sharp. The order of the corners decides
        // which way the face looks.
        void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            int corner = mesh.Vertices.Count;
            mesh.Vertices.AddRange([a, b, c, d]);
            mesh.Triangles.AddRange([corner, corner + 1, corner + 2, corner, corner + 2, corner + 3]);
        }
    }
}
