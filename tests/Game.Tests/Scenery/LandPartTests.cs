/*
 * Builds land from components in a running TestGame and inspects the meshes and places that come
 * out. Each test adds its objects to the scene and runs two frames before it reads the result, and
 * it also checks that the game has logged no errors. The tests cover what carries the wheels, how
 * much detail props get, and where rows, verges and crops may stand. FindTop measures meshes
 * directly, while the test on generated land asks the physics for the height of the ground.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Terrain;

namespace Korvalo.Game.Tests.Scenery;

public sealed class LandPartTests
{
    /// <summary>Nobody rides on air, or up to his axles in a roof.</summary>
    [Theory]
    [InlineData("models/steam_pipe.glb", 0f)]
    [InlineData("models/platform_metal.glb", 0f)]
    [InlineData("models/roof_house.glb", 12f)]
    public void WhatCarriesATrackLiesRightUnderTheWheels(string model, float distance)
    {
        using var game = new TestGame();
        ColourScheme colours = game.World.Assets.Load<ColourScheme>("data/colours/depot.json");
        // The hills are three waves of 20 m between 20 m and 80 m, with flat track before and
        // after. With i = 60 the point lies at 30 m, where the cosine is -1 and the height 1.8 * 2
        // = 3.6 m, the top of the first hill.
        List<Vector2> hills = [new(0f, 0f), .. Enumerable.Range(40, 121).Select(static i => new Vector2(i * 0.5f, 1.8f * (1f - MathF.Cos((i - 40) * MathF.PI / 20f)))), new(100f, 0f)];
        var land = new SceneObject("ground")
        {
            Components =
            {
                new TrackLand { Line = hills, Colours = colours, IsExact = true, HasGround = false },
                new TrackModels { Models = [game.World.Assets.Load<Template>(model)], Distance = distance },
            },
        };
        game.Scene.Add(land);
        game.RunFrames(2);
        Assert.Empty(game.Errors);
        // The wheels' height comes from a Track of its own, built from the same points as the
        // land, so that the models are compared with the curve that is ridden and not with
        // themselves.
        var track = new Track(hills, new TrackShape(), isOpenBefore: false, isOpenAfter: false);
        Mesh[] meshes = [.. land.GetAllInChildren<MeshRenderer>().Select(static part => part.Mesh!)];
        // The samples keep half a metre or more from both ends of the line.
        for (float z = 0.5f; z < 99f; z += 1.3f)
        {
            // Boards have gaps, but not two within a wheel's width.
            float air = new[] { z, z + 0.12f }.Min(place => track.HeightAt(place) - meshes.Max(mesh => FindTop(mesh, new Vector2(0.3f, place))));
            // A positive value means that the wheels hover, a negative one that they sink in, and
            // both may reach 7 cm. Where no mesh lies below either place, FindTop gives negative
            // infinity, the air becomes infinite and the test fails.
            Assert.True(MathF.Abs(air) < 0.07f, $"At {z:F1} m the wheels are {air:F2} m above what carries them.");
        }
    }

    /// <summary>The camera never comes close to what stands far behind the track.</summary>
    [Fact]
    public void OnlyWhatLooksLargeHasAllItsDetails()
    {
        using var game = new TestGame();
        Template stone = game.World.Assets.Load<Template>("models/rock_boulder.glb");
        var land = new TrackLand
        {
            Line = [new(0f, 0f), new(60f, 0f)], Colours = game.World.Assets.Load<ColourScheme>("data/colours/mountain.json"),
            Props = [new LandProp { Template = stone, Z = 20f, X = -3f }, new LandProp { Template = stone, Z = 30f, X = -60f }, new LandProp { Template = stone, Z = 40f, X = -60f, Size = 9f }],
        };
        game.Scene.Add(new SceneObject("ground") { Components = { land } });
        game.RunFrames(2);
        // The expected values follow the order of the props. The near stone has a Far mesh, the
        // one 60 m away has none, and the one just as far away but with size 9 has one again: size
        // counts as well as distance.
        Assert.Equal([true, false, true], land.Object.Children.Where(static child => child.Name == "rock_boulder").Select(static child => child.Get<MeshRenderer>()!.Mesh!.Far is not null));
        Assert.Empty(game.Errors);
    }

    /// <summary>The way turns back beside itself, so that what stands behind one part could stand on the other.</summary>
    [Fact]
    public void RowsLeaveTheWayAndItsGapsFree()
    {
        using var game = new TestGame();
        PathPiece turn = new() { Type = PathPiece.PieceType.Circle, Radius = 28f, Angle = -180f };
        PiecePath route = game.Add(new PiecePath { PathPieces = [new() { Length = 100f }, turn, new() { Length = 100f }] });
        // The way is two straights of 100 m and a half circle of about 88 m, so it ends near 288
        // m.
        float end = 200f + turn.GetPieceLength();
        var row = new LandRow { Things = [game.World.Assets.Load<Template>("models/chimney.glb")], Away = new Vector2(30f, 60f), Distance = new Vector2(4f, 6f) };
        var view = new LandView
        {
            Line = [new(0f, 0f), new(end, 0f)], Route = route, Far = FarLand.None, CloudDistance = 0f,
            Colours = game.World.Assets.Load<ColourScheme>("data/colours/industry.json"), Pits = [new LandPit { From = 30f, To = 45f, Floor = -7f }],
        };
        var land = new SceneObject("land") { Components = { view, row } };
        game.Scene.Add(land);
        game.RunFrames(2);
        Assert.Empty(game.Errors);
        List<SceneObject> things = [.. land.Children.Where(static child => child.Name == "chimney")];
        // Without enough chimneys the loop below would pass without checking much.
        Assert.True(things.Count > 5);
        foreach (SceneObject thing in things)
        {
            // The height is dropped, so that the distance to the way is measured on the map and a
            // thing low down beside the way doesn't count as far off.
            Vector3 place = thing.Transform.Position with { Y = 0f };
            // The two straights lie 56 m apart. A chimney 40 m beside one of them, on the inner
            // side, would be just 16 m from the other, so keeping away from its own stretch isn't
            // enough. The loop runs over the gap from 30 m to 45 m, too.
            for (float z = 0f; z < end; z += 2f) Assert.True(Vector3.Distance(place, route.Lay(new Vector3(0f, 0f, z))) > 20f, $"{place} is in the way at {z} m.");
        }
    }

    /// <summary>On steep land, too, and whatever its coarse cells look like. Rivers and pits stay free.</summary>
    [Fact]
    public void ThingsStandOnGeneratedLand()
    {
        using var game = new TestGame();
        var stream = new SplineContainer();
        // The stream crosses the way at 50 m, in the middle of the pit that the view has from 45 m
        // to 55 m.
        foreach (float x in (float[])[40f, -50f, -140f]) stream.Spline!.Add(new Knot(new Vector3(x, 0f, 50f)), TangentMode.AutoSmooth);
        game.Add(stream, "stream");
        var land = new MeshGenerator
        {
            generatorType = MeshGenerator.GeneratorType.Terrain, terrainWidth = 150f, terrainDepth = 300f, terrainCellSize = 5f, terrainNoiseHeightRange = new Vector2(0f, 60f),
            terrainNoiseParams = new TerrainNoiseParameters { Enabled = true }, terrainRivers = [new TerrainRiverSettings { Enabled = true, Spline = stream, KillDepth = 0f }],
            terrainColours = game.World.Assets.Load<ColourScheme>("data/colours/mountain.json"),
        };
        game.Scene.Add(new SceneObject("land") { Components = { land }, Transform = { LocalPosition = new Vector3(30f, -5f, -100f) } });
        Template post = game.World.Assets.Load<Template>("models/chimney.glb");
        var view = new LandView
        {
            Ground = land, Line = [new(0f, 0f), new(100f, 0f)], Far = FarLand.None, CloudDistance = 0f, Colours = land.terrainColours!, Pits = [new LandPit { From = 45f, To = 55f, Floor = -7f }],
            Crops = [new LandCrop { Thing = post, Count = 60f, Away = new Vector2(10f, 80f), Clearings = -1f }],
        };
        var woods = new SceneObject("woods") { Components = { view, new LandVerge { Things = [post], Distance = 3f } } };
        game.Scene.Add(woods);
        game.RunFrames(2);
        Assert.Empty(game.Errors);

        // Things may be objects of their own or mere places in a MeshField, so both kinds are
        // gathered. Reading one kind alone could miss things that stand wrongly.
        List<Vector3> places =
        [
            .. woods.GetAllInChildren<MeshRenderer>().Where(static thing => thing.Object.Name == "chimney").Select(static thing => thing.Transform.Position),
            .. woods.GetAllInChildren<MeshField>().SelectMany(static field => field.Places).Select(static place => place.Translation),
        ];
        // This keeps the loop from passing on an empty or nearly empty list.
        Assert.True(places.Count > 100);
        foreach (Vector3 place in places)
        {
            // The ray starts at a height of 200 m and reaches down to -200 m, so the ground is
            // found whether the thing stands above or below it.
            Assert.True(game.World.Physics.RayCast(place with { Y = 200f }, -Vector3.UnitY, 400f, out RayHit hit));
            // The foot of a thing may be sunk into the ground by up to 0.4 m, but mustn't stand
            // above it.
            Assert.InRange(hit.Point.Y - place.Y, 0f, 0.4f);
            Assert.False(place.Z is > 45f and < 55f, $"{place} is in the water.");
        }
    }

    /// <summary>The highest place of a surface above a point, given as x and z.</summary>
    private static float FindTop(Mesh mesh, Vector2 point)
    {
        // Vertices are taken as they are, without the transform of their object, so the point must
        // be given in the mesh's own space. The start value stays if no triangle lies over the
        // point, and callers can still take the maximum over several meshes.
        float top = float.NegativeInfinity;
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            (Vector3 a, Vector3 b, Vector3 c) = (mesh.Vertices[mesh.Triangles[i]], mesh.Vertices[mesh.Triangles[i + 1]], mesh.Vertices[mesh.Triangles[i + 2]]);
            (Vector2 side, Vector2 other, Vector2 way) = (new(b.X - a.X, b.Z - a.Z), new(c.X - a.X, c.Z - a.Z), point - new Vector2(a.X, a.Z));
            // This is twice the signed area of the triangle seen from above. It is close to zero
            // for upright triangles, which have no single height at a point, and dividing by it
            // would give useless weights.
            float area = side.X * other.Y - side.Y * other.X;
            if (MathF.Abs(area) < 1e-9f) continue;
            // The weights tell how far the point lies along both sides. With sides (2, 0) and (0,
            // 2) and the point at (0.5, 0.5), the area is 4 and u and v are 0.25 each, so it is
            // inside. The sign of the area cancels out, so triangles of either winding count.
            float u = (way.X * other.Y - way.Y * other.X) / area, v = (side.X * way.Y - side.Y * way.X) / area;
            if (u >= 0f && v >= 0f && u + v <= 1f) top = MathF.Max(top, a.Y + u * (b.Y - a.Y) + v * (c.Y - a.Y));
        }

        return top;
    }
}
