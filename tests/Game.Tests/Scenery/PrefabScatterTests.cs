/*
 * Runs PrefabScatter in a small scene and looks at the copies it leaves: where they stand, how
 * many there are and whether a seed brings them back. Most tests lay ground with AddGround first
 * and then call Add, which configures an area 30 metres up, puts it into the scene and runs
 * frames, so that the copies can be read on return. While MeshBuildQueue is collecting, that work
 * waits until StopCollecting, which the tests of loading levels rely on. The test of kept copies
 * bakes a level from files and loads it in a game of its own.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Scatter;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;
using Korvalo.Game.Terrain.Presets;
using Algorithm = Korvalo.Game.Scenery.Scatter.PrefabScatter.ScatterAlgorithm;

namespace Korvalo.Game.Tests.Scenery;

public sealed class PrefabScatterTests : IDisposable
{
    private readonly TestGame _game = new();
    /// <summary>
    /// The post is 2 high around its own origin, so an upright one has its origin as far above its
    /// foot as its vertical scale: 0.5 at half size.
    /// </summary>
    private readonly Template _post = new("post", static () => new SceneObject("post") { Components = { new MeshRenderer { Mesh = Shapes.Box(new Vector3(0.4f, 2f, 0.4f)) } } });

    public void Dispose() => _game.Dispose();

    /// <summary>Their places depend on the seed alone, and nobody else's numbers on them.</summary>
    [Theory]
    [InlineData(Algorithm.Poisson)]
    [InlineData(Algorithm.PerlinNoise)]
    public void TheSameSeedGivesTheSameWood(Algorithm algorithm)
    {
        AddGround(Vector3.Zero, new Vector3(60f, 1f, 60f));
        // Kept for the end of the test, where the shared generator is wound back to a known
        // position.
        ulong state = RandomSource.Shared.State;
        PrefabScatter wood = Add(area => (area.algorithm, area.randomizeNoiseOnScatter, area.scatterSeed, area.randomizedScale, area.randomizedYAngle) =
            (algorithm, false, 7, new Vector2(0.5f, 2f), new Vector2(0f, 360f)));
        Assert.True(wood.ScatteredObjects.Count > 40);
        Vector3[] before = Describe(wood);
        // Without a new roll the seed stays 7, and position, angles and scale must come out
        // exactly equal, in the same order.
        wood.Scatter(rollSeed: false);
        Assert.Equal(before, Describe(wood));
        wood.Scatter(rollSeed: true);
        Assert.NotEqual(before, Describe(wood));
        // Scattering again has to remove the earlier copies. If they stayed, the area would have
        // more children than the list has entries.
        Assert.Equal(wood.ScatteredObjects.Count, wood.Object.Children.Count);
        // Half the post's height is its scale, and each copy floats 0.01 above the ground: at
        // scale 2 its origin is at 2.01.
        Assert.All(wood.ScatteredObjects, static post => Assert.Equal(post.Transform.Scale.Y + 0.01f, post.Transform.Position.Y, 0.001f));

        // Looks at the number that comes next, winds back and scatters with another seed. If
        // scattering used up shared numbers or left its own seed behind, the next fraction would
        // differ.
        RandomSource.Shared.State = state;
        float next = RandomSource.Shared.Fraction();
        RandomSource.Shared.State = state;
        wood.scatterSeed = 9;
        wood.Scatter(rollSeed: false);
        Assert.Equal(next, RandomSource.Shared.Fraction());
    }

    [Fact]
    public void StaysOffWaterAndOffTheGroundsEdge()
    {
        // Ground covers x -20 to 0, water x 0 to 10, and a thin slab lies 1 metre above the water
        // at z 15 to 25. From x 10 to 20 the area has nothing beneath it, so nothing may stand
        // there.
        AddGround(new Vector3(-10f, 0f, 0f), new Vector3(20f, 1f, 60f));
        AddGround(new Vector3(5f, 0f, 0f), new Vector3(10f, 1f, 60f), Tags.Water);
        AddGround(new Vector3(5f, 1f, 20f), new Vector3(10f, 0.2f, 10f));
        PrefabScatter wood = Add(static _ => { });
        Assert.All(wood.ScatteredObjects, static post =>
        {
            Vector3 place = post.Transform.Position;
            Assert.True(place.X <= 0f || (place.X <= 10f && place.Z is >= 15f and <= 25f), $"{place} is in the water or in the air.");
        });
        // Without this the test would also pass if the slab over the water stayed empty.
        Assert.Contains(wood.ScatteredObjects, static post => post.Transform.Position.X > 0f);
    }

    /// <summary>The camera of a bend to the left is inside it: there the band is cut off by the way's other stretches.</summary>
    [Fact]
    public void LiesAlongTheRouteAndKeepsItFree()
    {
        AddGround(Vector3.Zero, new Vector3(600f, 1f, 600f));
        var way = new PiecePath
        {
            UseAsPlayerPath = true,
            PathPieces = [new() { Length = 40f }, new() { Type = PathPiece.PieceType.Circle, Radius = 15f, Angle = 180f }, new() { Length = 40f }],
        };
        // The route has to be in the scene before the band is, because the band scatters along it
        // within Add.
        _game.Scene.Add(new SceneObject("level") { Components = { new LevelMetaData(), new LevelPath() }, Children = { new SceneObject("way") { Components = { way } } } });
        PrefabScatter wood = Add(static band =>
            (band.followLevelPath, band.levelPathZOffset, band.minimumDistance, band.minimumDistanceFromLevelPath) = (true, new Vector2(-20f, 25f), 3f, 4f));
        LevelPath route = LevelPath.Instance!;
        Vector3[] places = [.. wood.ScatteredObjects.Select(static post => post.Transform.Position)];
        Assert.True(places.Length > 150);
        // Distances are measured on the ground plane. The lower end is
        // minimumDistanceFromLevelPath, the upper one the band's far side of 25 with a little
        // slack.
        Assert.All(places, place => Assert.InRange(place.DistanceIgnoreY(route.GetClosestPathPosition(place).Position), 4f, 25.3f));
        // The pieces add up to about 127 m (40 + 15π + 40), so these shares are about 70 to 86 m,
        // in the second half of the bend. The band must be thinned there but not emptied.
        Assert.InRange(places.Count(place => route.GetClosestPathPosition(place).Percentage01 is > 0.55f and < 0.68f), 20, 60);
        for (int i = 0; i < places.Length; i++) Assert.DoesNotContain(places.Skip(i + 1), other => other.DistanceIgnoreY(places[i]) < 2.99f);
    }

    /// <summary>
    /// The result is one more than maxAmount: 3 gives 4 copies and 0 gives 1. With -1 there is no
    /// limit, and the row fills the area's length: 40 / 2.5 = 16.
    /// </summary>
    [Theory]
    [InlineData(Algorithm.Poisson, 3, 4)]
    [InlineData(Algorithm.PoissonThreeD, 0, 1)]
    [InlineData(Algorithm.EvenSplitZAxis, -1, 16)]
    public void MakesNoMoreThanWanted(Algorithm algorithm, int most, int expected)
    {
        AddGround(Vector3.Zero, new Vector3(60f, 1f, 60f));
        PrefabScatter row = Add(area => (area.algorithm, area.maxAmount, area.minimumDistance, area.randomizeXAxis) = (algorithm, most, 2.5f, false));
        Assert.Equal(expected, row.ScatteredObjects.Count);
        if (algorithm != Algorithm.EvenSplitZAxis) return;
        // Without a random x the row keeps to the edge at x = -20 and runs from z = -20 to 17.5,
        // as the sixteenth copy is 15 steps of 2.5 along.
        Assert.Equal(Enumerable.Range(0, 16).Select(static i => new Vector2(-20f, -20f + 2.5f * i)),
            row.ScatteredObjects.Select(static post => new Vector2(post.Transform.Position.X, post.Transform.Position.Z)));
    }

    /// <summary>Each is as high as it has drawn before it stands there, and its neighbours' places don't depend on that.</summary>
    [Fact]
    public void CopiesDrawTheirOwnNumbers()
    {
        AddGround(Vector3.Zero, new Vector3(60f, 1f, 60f));
        // Add puts the post into the list before it calls this, so the tower replaces it.
        PrefabScatter town = Add(area => (area.ScatterTheseList, area.randomizeNoiseOnScatter) = ([new Template("tower", static () => new SceneObject("tower") { Components = { new Tower() } })], false));
        float[] heights = [.. town.ScatteredObjects.Select(static tower => tower.Get<Tower>()!.Height)];
        // Copies that shared one seed would all be equally high; more than half of the heights
        // must differ.
        Assert.True(heights.Distinct().Count() > heights.Length / 2);
        // The area can only set a tower on its foot if OnScatter has drawn the height and the mesh
        // exists before it is measured.
        Assert.All(town.ScatteredObjects, static tower => Assert.Equal(tower.Get<Tower>()!.Height / 2f + 0.01f, tower.Transform.Position.Y, 0.001f));

        Vector2[] places = [.. town.ScatteredObjects.Select(static tower => new Vector2(tower.Transform.Position.X, tower.Transform.Position.Z))];
        // Posts draw no numbers, towers do. Equal places show that what a copy draws does not
        // shift the sequence that places its neighbours.
        town.ScatterTheseList = [_post];
        town.Scatter(rollSeed: false);
        Assert.Equal(places, town.ScatteredObjects.Select(static post => new Vector2(post.Transform.Position.X, post.Transform.Position.Z)));
    }

    /// <summary>
    /// The first Bake copies the preset's list, algorithm and distance into the component. The
    /// second must leave a distance changed by hand alone, or each bake would undo a designer's
    /// work.
    /// </summary>
    [Fact]
    public void PresetsAreTakenOverOnceByTools()
    {
        PrefabScatter wood = Add(static area => (area.preset, area.ScatterTheseList) = (ScatterObjectPresetSO.Preset.TreesForest, []));
        wood.Bake();
        Assert.Equal((3, Algorithm.PerlinNoise, 3.5f), (wood.ScatterTheseList.Count, wood.algorithm, wood.minimumDistance));
        wood.minimumDistance = 8f;
        wood.Bake();
        Assert.Equal(8f, wood.minimumDistance);
    }

    [Fact]
    public void WhatIsThrownDownLiesOnTheGround()
    {
        AddGround(Vector3.Zero, new Vector3(60f, 1f, 60f));
        PrefabScatter litter = Add(static area => (area.algorithm, area.snapToPlane) = (Algorithm.PoissonThreeD, true));
        Assert.True(litter.ScatteredObjects.Count > 100);
        Assert.All(litter.ScatteredObjects, static post =>
        {
            // A post that lies down no longer has its origin half its height above the ground, so
            // its lowest corner in the world is measured instead.
            MeshRenderer part = post.Get<MeshRenderer>()!;
            Assert.Equal(0.01f, part.Mesh!.Vertices.Min(corner => part.Transform.ToWorldPoint(corner).Y), 0.001f);
        });
    }

    /// <summary>While a level loads, land comes first, wherever it stands in the file; and where nobody rides, it has no colliders.</summary>
    [Fact]
    public void StandsOnTheLandBehindTheTrack()
    {
        // Collecting must begin before the wood is added. Otherwise it would scatter within Add,
        // when there is no land below it yet.
        MeshBuildQueue.BeginCollecting();
        PrefabScatter wood = Add(static area => area.Object.Transform.LocalPosition = new Vector3(-40f, 60f, 60f));
        ColourScheme colours = _game.World.Assets.Load<ColourScheme>("data/colours/mountain.json");
        Material water = _game.World.Assets.Load<Material>("materials/water/light.json");
        // The pit takes up z 50 to 70, in the middle of the area's 40 to 80. The last check keeps
        // to 54 to 66, four metres inside either end.
        _game.Add(new LandView { Line = [new(0f, 0f), new(120f, 0f)], Colours = colours, Water = water, Pits = [new() { From = 50f, To = 70f, Floor = -7f, HasWater = true }] });
        MeshBuildQueue.StopCollecting();
        Assert.Empty(_game.Errors);
        Assert.InRange(wood.ScatteredObjects.Count, 20, 150);
        Assert.All(wood.ScatteredObjects, static post => Assert.InRange(post.Transform.Position.Y, -20f, 10f));
        Assert.DoesNotContain(wood.ScatteredObjects, static post => post.Transform.Position.Z is > 54f and < 66f);
    }

    /// <summary>Copies that the level keeps are there again each time; after a restart too, where a ride may have moved them.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData(""" "RigidBody": {}, """, false)]
    public void LevelsKeepWhatWasStrewnForGood(string part, bool staysAtRestarts)
    {
        using var content = new TemporaryFolder();
        Directory.CreateDirectory(content.Find("levels"));
        Directory.CreateDirectory(content.Find("templates"));
        File.WriteAllText(content.Find("templates/barrel.json"), $$"""{ {{part}} "BoxCollider": { "size": [1, 2, 1] } }""");
        // The ground's top is at y = 1, half of its height of 2. As scatterAtStart is false, the
        // yard does not strew anything of its own accord on loading.
        File.WriteAllText(content.Find("levels/7.json"), """
            {
              "objects": [
                { "name": "level", "LevelMetaData": {}, "LevelPath": {} },
                { "name": "ground", "BoxCollider": { "size": [50, 2, 50] } },
                {
                  "name": "yard",
                  "position": [0, 8, 0],
                  "PrefabScatter": { "scatterTheseList": ["templates/barrel.json"], "scatterAtStart": false, "minimumDistance": 0, "randomizedScale": [0.5, 1] },
                  "BoxCollider": { "size": [20, 1, 20] }
                }
              ]
            }
            """);
        Assert.Equal(1, LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7"));

        using var game = new TestGame(content: content.Path);
        game.World.Scenes.Sources.Add(new SceneFolder(game.World.Assets, "levels"));
        game.World.Scenes.Load("7");
        game.RunFrames(3);
        PrefabScatter yard = game.World.Scenes.Get<PrefabScatter>()!;
        // A distance of 0 has been replaced by the diagonal of the barrel's 1 x 1 footprint, √(1²
        // + 1²).
        Assert.Equal(MathF.Sqrt(2f), yard.minimumDistance, 0.001f);
        Assert.InRange(yard.ScatteredObjects.Count, 80, 200);
        // Ground at 1 plus half of a barrel 2 high: at scale 0.5 its centre is at 1.5.
        Assert.All(yard.ScatteredObjects, static barrel => Assert.Equal(1f + barrel.Transform.Scale.Y, barrel.Transform.Position.Y, 0.05f));

        SceneObject first = yard.ScatteredObjects[0];
        Vector3 place = first.Transform.Position;
        Assert.True(LevelRenewal.TryRenew(game.World.Scenes.Find("7")!));
        // Fetched again, since the renewed level may hold another component than before.
        yard = game.World.Scenes.Get<PrefabScatter>()!;
        // A plain barrel must be the very same object after the restart. One with a RigidBody must
        // be a new object, at the old place.
        Assert.Equal(staysAtRestarts, yard.ScatteredObjects[0] == first);
        Assert.InRange(Vector3.Distance(place, yard.ScatteredObjects[0].Transform.Position), 0f, 0.01f);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AWoodThatIsSwitchedOffForAMomentWhileItsLevelLoadsIsWholeAllTheSame()
    {
        AddGround(Vector3.Zero, new Vector3(60f, 1f, 60f));
        Action<PrefabScatter> set = static area => area.randomizeNoiseOnScatter = false;
        // An undisturbed wood with the same settings is the measure for the disturbed one.
        Vector3[] whole = Describe(Add(set));
        MeshBuildQueue.BeginCollecting();
        PrefabScatter disturbed = Add(set);
        // The outer callback queues the inner one behind whatever has been queued by then. The
        // switching off therefore falls between copies, with some built and others still waiting.
        Later(() => Later(() => disturbed.Object.IsActiveItself = false));
        MeshBuildQueue.StopCollecting();
        Assert.InRange(disturbed.Object.Children.Count(static post => post.IsActiveItself), 0, whole.Length / 3 - 1);
        disturbed.Object.IsActiveItself = true;
        _game.RunFrames();
        Assert.Equal(whole, Describe(disturbed));
        // Describe gives three vectors for each copy, so a third of the length is their number.
        // More children would be leftovers of the interrupted run.
        Assert.Equal(whole.Length / 3, disturbed.Object.Children.Count);

        // Behind the next few copies.
        static void Later(Action act) => MeshBuildQueue.Enqueue(new LateBuilder(act));
    }

    /// <summary>Numbers that would take for ever are made sound, and said once.</summary>
    [Theory]
    [InlineData(1e-9f, 1)]
    [InlineData(float.NaN, 1)]
    public void NoNumberMakesALevelHang(float distance, int errors)
    {
        AddGround(Vector3.Zero, new Vector3(60f, 1f, 60f));
        PrefabScatter wood = Add(area => (area.minimumDistance, area.maxAmount) = (distance, 5));
        // The limit of 5 gives six copies, as for any distance, so the unusable one neither
        // empties the wood nor lifts the limit.
        Assert.Equal(6, wood.ScatteredObjects.Count);
        Assert.Equal(errors, _game.Errors.Count());
    }

    /// <summary>
    /// Three vectors for each copy, in the order of the list: comparing two results also compares
    /// the order in which copies were made.
    /// </summary>
    private static Vector3[] Describe(PrefabScatter wood) =>
        [.. wood.ScatteredObjects.SelectMany(static post => (Vector3[])[post.Transform.Position, post.Transform.EulerAngles, post.Transform.Scale])];

    private void AddGround(Vector3 top, Vector3 size, string tag = "")
    {
        // The box hangs below its origin, so that top is the middle of its upper face: height 1
        // and thickness 0.2 reach from 0.8 to 1.
        var ground = new SceneObject("ground") { Tag = tag, Components = { new BoxCollider { Size = size, Centre = new Vector3(0f, -0.5f * size.Y, 0f) } } };
        ground.Transform.LocalPosition = top;
        _game.Scene.Add(ground);
    }

    /// <summary>Over 40 x 40 metres, from 30 metres above.</summary>
    private PrefabScatter Add(Action<PrefabScatter> set)
    {
        var scatter = new PrefabScatter { ScatterTheseList = [_post], minimumDistance = 2.5f, usePlaneNormal = false };
        var area = new SceneObject("area") { Components = { new BoxCollider { Size = new Vector3(40f, 2f, 40f) }, scatter }, Transform = { LocalPosition = new Vector3(0f, 30f, 0f) } };
        set(scatter);
        // The settings must be complete by now, because the area starts to work once it is in the
        // scene.
        _game.Scene.Add(area);
        _game.RunFrames();
        return scatter;
    }

    /// <summary>
    /// Slips a callback into the mesh queue as if it were a mesh to build, so that a test can act
    /// in the middle of the queue's work.
    /// </summary>
    private sealed class LateBuilder(Action act) : IDeferredMeshBuilder
    {
        public MeshBuildPhase Phase => MeshBuildPhase.Carve;

        public bool IsBuilt => false;

        public void Build() => act();
    }

    /// <summary>A house that builds itself when it is switched on.</summary>
    private sealed class Tower : Component, IScatterable
    {
        public float Height { get; private set; }

        /// <summary>
        /// Must run before OnEnabled, which builds the box from this height. It draws from the
        /// shared generator on purpose, to show that the area keeps its own sequence apart.
        /// </summary>
        public void OnScatter() => Height = RandomSource.Shared.Between(2f, 9f);

        protected override void OnEnabled() => Object.GetOrAdd<MeshRenderer>().Mesh = Shapes.Box(new Vector3(1f, Height, 1f));
    }
}
