/*
 * Builds rock with CaveCreator in its different kinds and checks where it lies, which way it faces
 * and what can be hit. Some kinds follow from width and height alone, Custom goes along the
 * children of an object named "Balls", and Cave is filled with separate stones by CreateCave.
 * Sizes are read from the meshes, walls and roofs are found with rays, and one test bakes a level
 * file twice to compare the text.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Game.Scenery.Caves;
using Korvalo.Game.Shell;
using static Korvalo.Game.Scenery.Caves.CaveCreator;

namespace Korvalo.Game.Tests.Scenery;

public sealed class CaveCreatorTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>Even rock of 8 m by 6 m at (1, 2, 3): where it lies, and which side of it is seen.</summary>
    [Theory]
    [InlineData(CreationType.Plane, 1f, 2f, 3f, 1f, 8f, 11f, 1f, 0f, 0f)]
    [InlineData(CreationType.LWall, -3f, 2f, 3f, 1f, 8f, 11f, 1f, 0f, 0f)]
    [InlineData(CreationType.Shape, -7f, 2f, -5f, 9f, 8f, 11f, 0f, 1f, 0f)]
    [InlineData(CreationType.Dripstone, -7f, 2f, -5f, 9f, 8f, 11f, 0f, 1f, 0f)]
    public void RockStandsWhereTheNumbersSay(CreationType type, float left, float bottom, float near, float right, float top, float far, float x, float y, float z)
    {
        // Without roughness the bounds follow from the numbers. The width runs along z from 3 to 3
        // + 8 = 11, and the ceiling of the LWall reaches 4 m back to x = −3. For the last two
        // kinds the width is a radius, so x goes from 1 − 8 to 1 + 8, and the curve from 1 to 0
        // narrows them to a point at the top.
        CaveCreator rock = Add(new CaveCreator { CaveType = type, Width = 8f, Height = 6f, CeilLength = 4f, MaxDelta = 0f, Lol = Curve.Linear(0f, 1f, 1f, 0f), Resolution = 2f });
        Bounds room = rock.Object.GetInChildren<MeshRenderer>()!.WorldBounds;
        AssertClose(new Vector3(left, bottom, near), room.Min);
        AssertClose(new Vector3(right, top, far), room.Max);
        Mesh mesh = rock.Object.GetInChildren<MeshRenderer>()!.Mesh!;
        // Around a round rock the sideways parts of the normals cancel out and the upward part
        // remains, because it narrows towards the top. Turned inside out, the sum would point
        // down.
        Vector3 seen = mesh.Normals.Aggregate(static (a, b) => a + b);
        Assert.True(Vector3.Dot(seen, new Vector3(x, y, z)) > 0f, $"It faces {seen}.");
    }

    /// <summary>A line ahead, 5 m up: the cave has a wall on its left and a roof over what rides below the line; the rock lies there as a block.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WallsAlongALineAreCavesOrRocks(bool isCave)
    {
        var rock = new CaveCreator
        {
            CaveType = CreationType.Custom, AddCollider = true, Scale = 400f, MaxDelta = 0.5f, Colours = new ColourScheme { Colours = { ["cliff"] = Colour.White, ["cliff_dark"] = Colour.White } },
            CustomParams = { WallHeight = 6f, CeilingLength = 8f, InvertCeilingDirection = isCave },
        };
        var balls = new SceneObject("Balls");
        for (int i = 0; i < 5; i++) balls.Children.Add(new SceneObject { Transform = { LocalPosition = new Vector3(0f, 5f, 10f * i) } });
        _game.Scene.Add(new SceneObject { Components = { rock }, Children = { balls } });
        _game.RunFrames(2);

        // From 2 m before the wall, and from 4 m above the roof.
        for (float z = 3f; z < 38f; z += 5f)
        {
            var inside = new Vector3(2f, 2f, z);
            Assert.Equal(isCave, _game.World.Physics.RayCast(inside, Vector3.UnitY, 20f, out RayHit roof));
            // The line is 3 m above the start of the ray and 2 m beside it. Roughness of up to 0.5
            // m may bring the rock nearer, hence 2.4 here and 1.4 for the wall.
            if (isCave) Assert.InRange(roof.Distance, 2.4f, 3.1f);
            Assert.True(_game.World.Physics.RayCast(inside, -Vector3.UnitX, 20f, out RayHit wall));
            Assert.InRange(wall.Distance, 1.4f, 2.1f);
            // The rock's top goes to the other side of the line, where a ray from above meets it
            // at x = −4. The cave leaves that side open.
            Assert.Equal(!isCave, _game.World.Physics.RayCast(new Vector3(-4f, 9f, z), -Vector3.UnitY, 20f, out _));
        }
    }

    [Fact]
    public void RoughHillsNeverTurnInsideOut()
    {
        CaveCreator hill = Add(new CaveCreator { CaveType = CreationType.Shape, Width = 10f, Height = 12f, Scale = 5000f, MaxDelta = 50f, Lol = Curve.Constant(1f) });
        IEnumerable<float> reach = hill.Object.GetInChildren<MeshRenderer>()!.Mesh!.Vertices.Select(static point => new Vector2(point.X, point.Z).Length());
        // A roughness of 50 m is held to 9 m for a radius of 10, which leaves 1 to 19 m from the
        // axis. A point that crossed the axis would turn its faces inwards.
        Assert.All(reach, static each => Assert.InRange(each, 0.99f, 19.01f));
    }

    [Fact]
    public void DripstonesStandBesideEachOther()
    {
        CaveCreator cave = Add(new CaveCreator { CaveType = CreationType.Cave, X = 30f, Y = -20f, NumberOfDripStones = 25 });
        cave.CreateCave();
        (Vector3 Place, float Radius)[] stones = [.. cave.Object.Children.Select(static stone => (stone.Transform.LocalPosition, stone.Get<CaveCreator>()!.Width))];
        // Up to ten of the 25 stones may be missing, but those that stand there must not touch.
        Assert.InRange(stones.Length, 15, 25);
        for (int i = 0; i < stones.Length; i++)
        {
            (Vector3 place, float radius) = stones[i];
            // X reaches along z and Y along x, with its sign: −20 gives places from −20 to 0.
            Assert.True(place is { X: >= -20f and <= 0f, Y: 0f, Z: >= 0f and <= 30f }, $"One stands at {place}.");
            // Width is the radius of a stone. Looking back at the earlier stones compares each
            // pair once.
            Assert.All(stones[..i], other => Assert.True(Vector3.Distance(place, other.Place) > radius + other.Radius));
        }
    }

    /// <summary>People move stones afterwards: the next bake leaves all of them where they are.</summary>
    [Fact]
    public void BakingPutsStonesIntoACaveOnce()
    {
        using var content = new TemporaryFolder();
        string file = content.Write("levels/7.json", """{ "objects": [{ "name": "stones", "CaveCreator": { "caveType": "Cave", "numberOfDripStones": 3 } }] }""");
        LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7");
        string written = File.ReadAllText(file);
        // Three stones split the text into four pieces.
        Assert.Equal(4, written.Split("DripStone\"").Length);
        LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7");
        // New stones, or a single one in another place, would change the text.
        Assert.Equal(written, File.ReadAllText(file));
    }

    [Fact]
    public void HarmfulNumbersAreMendedAndNamed()
    {
        foreach (CreationType type in Enum.GetValues<CreationType>())
        {
            // Errors left from the kind before would be counted again and fail Assert.Single.
            LogService.ClearAll();
            var balls = new SceneObject("Balls") { Children = { new SceneObject(), new SceneObject { Transform = { LocalPosition = Vector3.UnitZ * 900f } } } };
            var rock = new CaveCreator
            {
                CaveType = type, Width = 1e9f, Height = float.NaN, CeilLength = 1e9f, Resolution = 1e9f, Seed = float.NaN, MaxDelta = float.PositiveInfinity, NumberOfDripStones = -1,
                CustomParams = { WallHeight = 1e9f, CeilingLength = float.NaN },
            };
            _game.Scene.Add(new SceneObject { Components = { rock }, Children = { balls } });
            // The stones of a cave come from this call, not from joining the scene.
            if (type == CreationType.Cave) rock.CreateCave();
            Assert.Contains("numbers", Assert.Single(_game.Errors));
            foreach (MeshRenderer part in rock.Object.GetAllInChildren<MeshRenderer>())
            {
                Assert.True(float.IsFinite(part.WorldBounds.Size.Length()), $"{type} has no size.");
                // A width of 1e9 must not end in a mesh of endless corners, and 4 are the least
                // for a face.
                Assert.InRange(part.Mesh!.Vertices.Count, 4, 20000);
            }
        }
    }

    private static void AssertClose(Vector3 expected, Vector3 found) => Assert.True(Vector3.Distance(expected, found) < 0.2f, $"{found} is not {expected}.");

    /// <summary>
    /// Puts the rock away from the origin, at a different number on each axis, so that a swapped
    /// axis or a forgotten place shows in the bounds.
    /// </summary>
    private CaveCreator Add(CaveCreator rock)
    {
        _game.Scene.Add(new SceneObject { Components = { rock }, Transform = { LocalPosition = new Vector3(1f, 2f, 3f) } });
        return rock;
    }
}
