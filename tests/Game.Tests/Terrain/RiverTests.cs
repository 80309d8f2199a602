/*
 * Tests the rivers that are cut into generated land. Some tests hand a LandPlan straight to
 * RiverBed or LandBuild and check bare vertices, with Plan as their starting point. Others add a
 * MeshGenerator with a river to the game and probe the result with rays, falling balls or a look
 * at its children. Drop and its Ball record which triggers a falling body meets.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Land;
using Korvalo.Game.Terrain.Rivers;

namespace Korvalo.Game.Tests.Terrain;

public sealed class RiverTests : IDisposable
{
    /// <summary>
    /// Without variation or smoothing the river is 10 m wide all along, so its edges lie exactly 5
    /// m from the middle and heights can be worked out by hand.
    /// </summary>
    private static readonly TerrainRiverSettings Even = new() { Enabled = true, StartWidth = 10f, EndWidth = 10f, WidthVariation = 0f, BankSmoothingIterations = 0 };

    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>From its middle outwards: bed, bank and wild ground.</summary>
    [Theory]
    [InlineData(0f, -15f)]
    [InlineData(4.9f, -15f)]
    [InlineData(5f, 0f)]
    [InlineData(9f, 1f)]
    [InlineData(13f, 2f)]
    public void BanksLeadFromWildGroundToTheBed(float away, float height)
    {
        // A wall of 2 m stands on both sides, wherever the river doesn't reach.
        Vector3[] vertices = [new(away, away > 5f ? 2f : 0f, 50f), new(0f, 0f, 0f), new(-50f, 0f, 100f), new(0f, 0f, 100f)];
        // One cell has four corners, of which only the first is under test. The bed lies at -15
        // until just before 5 m; from 0 at the edge the bank climbs to the wall's 2 m at 13 m, so
        // 9 m, halfway, gives 1.
        LandPlan plan = Plan(new LandGrid(1, 1, 50f, 100f), new RiverPlan(Even, [Vector3.Zero, new Vector3(0f, 0f, 100f)]));
        RiverBed.ApplyRiverToVertices(vertices, plan);
        Assert.Equal(height, vertices[0].Y, 0.001f);
    }

    /// <summary>Where the ground rises on its way, the river only cuts deeper.</summary>
    [Fact]
    public void WaterNeverFlowsUphill()
    {
        var grid = new LandGrid(20, 50, 40f, 100f);
        // i / grid.Columns is a whole number, the row, so each row is level. The ground first
        // climbs from 0 to about 4 at row 5 (5 * sin 1.5 - 1), and the water has to cut through
        // that rise.
        float[] heights = [.. Enumerable.Range(0, grid.Count).Select(i => 5f * MathF.Sin(i / grid.Columns * 0.3f) - i / grid.Columns * 0.2f)];
        Vector3[] way = [.. Enumerable.Range(0, 101).Select(static i => new Vector3(-20f, 0f, i))];
        LandPlan plan = Plan(grid, new RiverPlan(Even, way)) with { Chunks = new ChunkPlan(30f, [0.3f], 0f) };
        RiverChunk[] chunks = Assert.Single(LandBuild.Run(plan with { KnownHeights = heights }).Rivers);
        // At 30 m a chunk, 100 m of river need a fourth one.
        Assert.Equal(4, chunks.Length);

        List<Vector3> water = [.. chunks.SelectMany(static chunk => chunk.Levels[0].Vertices)];
        // Pairs that step back in z are let through; in the others the next vertex may not lie
        // higher.
        Assert.All(water.Zip(water.Skip(1)), static pair => Assert.True(pair.Second.Z < pair.First.Z || pair.Second.Y <= pair.First.Y));
        // The water is wider than the river's 10 m: it reaches 7 m to each side of x = -20, so 2 m
        // go under each bank.
        Assert.Equal((-27f, -13f), (water.Min(static place => place.X), water.Max(static place => place.X)));
        Assert.Equal([0f, 1f], chunks.SelectMany(static chunk => chunk.Levels[0].Colours).Select(static colour => colour.X).Distinct().Order());
        Assert.All(chunks.SelectMany(static chunk => chunk.Levels), static mesh => Assert.All(mesh.Normals, static normal => Assert.True(normal.Y > 0f)));
        // Levels 0 and 2 must fill the same box, so the coarser one may not shorten or narrow the
        // river.
        Assert.All(chunks, static chunk => Assert.Equal(chunk.Levels[0].Bounds, chunk.Levels[2].Bounds));
    }

    /// <summary>However coarse the land is, and wherever it falls away beside the river.</summary>
    [Theory]
    [InlineData(2f)]
    [InlineData(3f)]
    [InlineData(5f)]
    public void WaterEndsWhereTheGroundComesUp(float cellSize)
    {
        for (int seed = 0; seed < 8; seed++)
        {
            TerrainRiverSettings river = new() { Enabled = true, StartWidth = 9f, EndWidth = 14f, Depth = 4.5f, WaterDepth = 2.2f, Spline = _game.Add(new SplineContainer()) };
            foreach (Vector3 place in (Vector3[])[new(-210f, 0f, 30f), new(-140f, 0f, 120f), new(-70f, 0f, 70f), new(10f, 0f, 100f)]) river.Spline.Spline!.Add(new Knot(place), TangentMode.AutoSmooth);
            MeshGenerator land = _game.Add(new MeshGenerator
            {
                generatorType = MeshGenerator.GeneratorType.Terrain, terrainWidth = 200f, terrainDepth = 200f, terrainCellSize = cellSize, terrainNoiseSeed = seed,
                terrainNoiseHeightRange = new Vector2(0f, 60f), terrainNoiseScaleRange = new Vector2(20f, 200f), terrainRivers = [river],
                terrainNoiseParams = new TerrainNoiseParameters { Enabled = true },
            });
            _game.RunFrames();
            List<Vector3> shore = [];
            foreach (SceneObject water in land.Object.Children.Where(static child => child.Tag == Tags.Water))
            {
                List<Vector3> places = water.FindChild("LOD0")!.Get<MeshRenderer>()!.Mesh!.Vertices;
                // Each row across the water has four vertices, so remainders 0 and 3 are its outer
                // edges. Places within 5 m of the land's rim are left out, as the river runs on
                // beyond it.
                shore.AddRange(places.Where((place, i) => i % 4 is 0 or 3 && place is { X: > -195f and < -5f, Z: > 5f and < 195f }));
            }

            // A place hangs when the ground is more than 0.2 m below it.
            int hanging = shore.Count(place => _game.World.Physics.RayCast(place, -Vector3.UnitY, 50f, out RayHit hit) && hit.Distance > 0.2f);
            // This is a whole-number division: one place in 100 may hang, and with fewer than 100
            // places none may.
            Assert.True(hanging <= shore.Count / 100, $"With seed {seed} {hanging} of {shore.Count} places hang in the air.");
            // The land must be gone before the next seed, or its ground could catch that seed's
            // rays.
            land.Object.DestroyNow();
        }
    }

    /// <summary>
    /// The third value ties the noise to the hash: at 0.5 it is the mean of its neighbours, (0 +
    /// 0.618) / 2 = 0.309.
    /// </summary>
    [Fact]
    public void WidthsAreTheSameOnEveryMachine() =>
        Assert.Equal([0f, 0.618f, 0.309f], new[] { RiverNoise.RiverHash(0, 0), RiverNoise.RiverHash(1, 0), RiverNoise.RiverNoise1D(0.5f, 0) }.Select(static value => MathF.Round(value, 3)));

    /// <summary>However fast somebody falls. The land within a bend and the air above are safe.</summary>
    [Fact]
    public void WhoSinksHasLost()
    {
        MeshGenerator land = Create(Even, [new(-20f, 0f, 5f), new(-80f, 0f, 50f), new(-20f, 0f, 95f)]);
        // The list keeps the order of first contact, so the water has to be met before the kill
        // zone.
        Assert.Equal(["water", "killzone"], Drop(new Vector3(-80f, 60f, 50f), speed: 45f));
        // At x = -35 the ball comes down inside the bend, whose outermost point is at -80.
        Assert.Empty(Drop(new Vector3(-35f, 60f, 50f), speed: 5f));
        Assert.Equal(-15f, land.GetTerrainHeightAtWorld(new Vector3(-80f, 0f, 50f)), 0.01f);
        Assert.Empty(_game.Errors);
    }

    /// <summary>Nothing old stays, and nothing of others goes.</summary>
    [Fact]
    public void RiversGoWithTheirLand()
    {
        TerrainRiverSettings river = new() { Enabled = true, KillDepth = 0f };
        MeshGenerator land = Create(river, [new(-50f, 0f, 0f), new(-50f, 0f, 100f)]);
        // This child wasn't made by the land, so neither the rebuild nor the switching off may
        // take it.
        land.Object.Children.Add(new SceneObject("RiverSpline"));
        Mesh old = land.Object.FindChild("River0_Chunk_0")!.GetInChildren<MeshRenderer>()!.Mesh!;
        // A kill depth of 0 means that no kill zone is built.
        Assert.DoesNotContain(land.Object.GetAllInChildren<Collider>(), static collider => collider.Object.Tag == Tags.KillZone);

        land.Generate();
        Assert.True(old.IsDestroyed);
        // No frame has run since Generate, so pieces already destroyed may still be listed and are
        // filtered out here.
        Assert.Equal(1, land.Object.Children.Count(static child => child.Name == "River0_Chunk_0" && !child.IsDestroyed));
        land.IsEnabled = false;
        _game.RunFrames();
        // Switched off, the land keeps its own child, while the river's pieces are gone.
        Assert.Equal(["GeneratedPlane", "RiverSpline"], land.Object.Children.Select(static child => child.Name));
    }

    private static LandPlan Plan(LandGrid grid, RiverPlan river) => new() { Heights = new HeightPlan(grid, new TerrainNoiseParameters(), 0f, 10f, 0f), Rivers = [river] };

    /// <summary>
    /// The spline is filled before the land is added, because adding starts the build. It is
    /// written into the settings passed in, the shared Even included.
    /// </summary>
    private MeshGenerator Create(TerrainRiverSettings river, Vector3[] way)
    {
        river.Spline = _game.Add(new SplineContainer());
        foreach (Vector3 place in way) river.Spline.Spline!.Add(new Knot(place), TangentMode.AutoSmooth);
        return _game.Add(new MeshGenerator { generatorType = MeshGenerator.GeneratorType.Terrain, terrainRivers = [river] }, "land");
    }

    /// <summary>What a ball meets on its way down.</summary>
    private List<string> Drop(Vector3 place, float speed)
    {
        var ball = new Ball();
        // A positive speed means downwards.
        var body = new RigidBody { Velocity = new Vector3(0f, -speed, 0f) };
        _game.Scene.Add(new SceneObject("ball") { Components = { new SphereCollider { Radius = 0.1f }, body, ball }, Transform = { LocalPosition = place } });
        _game.RunSeconds(3f);
        return ball.Met;
    }

    /// <summary>
    /// Hears of triggers only, so landing on solid ground adds nothing and such a fall gives an
    /// empty list. Each tag is noted once, at its first contact.
    /// </summary>
    private sealed class Ball : Component, ITriggerListener
    {
        public List<string> Met { get; } = [];

        void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
        {
            if (!Met.Contains(other.Object.Tag)) Met.Add(other.Object.Tag);
        }
    }
}
