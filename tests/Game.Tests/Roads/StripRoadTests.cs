/*
 * Lays roads along paths in a small test game and checks the meshes, collision and saved points
 * that come of it. Road takes its way from a PiecePath and SplineRoad from a spline; both put
 * their parts below a child named "Parent", where GetParts finds them. CreateRoad and Lay prepare
 * the scene, and rays through the physics world tell where a wheel would meet the surface. The two
 * baking tests run LevelBaker on a level in a temporary folder instead and read the points from
 * the text it writes.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Roads.Strips;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Tests.Roads;

public sealed class StripRoadTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so errors and colliders of one
    /// case cannot reach another.
    /// </summary>
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void LaysARoadInPiecesWithWallsBesideIt()
    {
        Road road = Lay(CreateRoad(105f), static road => road.MeshOptimizationParams.SplitMeshSize = 60f);

        // Steps of 105 / 9.5 m, and a short one at the end. A piece ends at the first pair that is more than 60 m away.
        Assert.Equal([0f, 11.053f, 99.474f, 105f], new[] { 0, 1, 9, 10 }.Select(i => road.RoadPoints[2 * i].Z), Near);
        Assert.Equal(["Road_0", "BankLeft_0", "BankRight_0", "Road_1", "BankLeft_1", "BankRight_1"], GetParts(road).Select(static part => part.Object.Name));
        // Five steps reach 55.263 m and six reach 66.316 m, so the first piece ends at the sixth.
        // The second starts at the same pair, which leaves no gap between them.
        Assert.Equal([66.316f, 66.316f], new[] { GetParts(road)[0].WorldBounds.Max.Z, GetParts(road)[3].WorldBounds.Min.Z }, Near);
        Assert.Equal([-48f, -48f], new[] { GetParts(road)[1].WorldBounds.Min.Y, GetParts(road)[2].WorldBounds.Min.Y }, Near);

        // Wheels roll on it, and the walls look outwards.
        Assert.Equal(2f, FindHeight(2.9f, 66.3f), 0.001f);
        // At 20 m below the origin the ray passes well under the road, so what it meets at half
        // the road's width is the bank.
        Assert.True(_game.World.Physics.RayCast(new Vector3(9f, -20f, 50f), -Vector3.UnitX, 20f, out RayHit wall));
        Assert.Equal(3f, wall.Point.X, 0.001f);
        Assert.True(_game.World.Physics.RayCast(new Vector3(-9f, -20f, 50f), Vector3.UnitX, 20f, out _));
        Assert.Empty(_game.Errors);

        // It comes back where it was laid, and goes along when it is carried off with its path.
        road.Path!.Transform.Position += new Vector3(5f, 0f, 0f);
        road.Transform.Position += new Vector3(5f, 0f, 0f);
        (road.IsEnabled, road.IsEnabled) = (false, true);
        // The road is 6 m wide about x = 5. If the move of the path and that of the road were both
        // added, it would lie from 7 to 13.
        Assert.Equal((2f, 8f), (GetParts(road)[0].WorldBounds.Min.X, GetParts(road)[0].WorldBounds.Max.X));
    }

    /// <summary>Each of the segments of a bank is turned down further than the one before, and its seed says how long they are.</summary>
    [Fact]
    public void BanksBendDownAndLookTheSameEachTime()
    {
        Road road = Lay(CreateRoad(100f), static road =>
        {
            (road.BankParams.TriCount, road.BankParams.Height, road.OverrideLeftBank) = (3, 9f, true);
            (road.LeftBankParams.TriCount, road.LeftBankParams.Height, road.LeftBankParams.MaxRandomTriangleDeltaSize) = (2, 8f, 4f);
        });
        // A row across the bank has one point more than it has segments, so these four are one
        // row. Each segment is 9 / 3 = 3 m long, and they go down at 30, 60 and 90 degrees: the
        // first adds 3 × cos 30° = 2.598 to x and takes 1.5 from y.
        Vector3[] right = [.. GetParts(road)[2].Mesh!.Vertices.Take(4)];
        Assert.Equal([3f, 5.598f, 7.098f, 7.098f, 2f, 0.5f, -2.098f, -5.098f],
            right.Select(static point => point.X).Concat(right.Select(static point => point.Y)), Near);

        float[] drawn = GetSegments(road);
        // Chance moves length from one segment to the other, but their sum stays at the height of
        // 8 m.
        Assert.Equal(8f, drawn[0] + drawn[1], 0.001f);
        Assert.NotEqual(drawn[0], drawn[2], 0.001f);
        road.Refresh();
        Assert.Equal(drawn, GetSegments(road));
        // This is set on BankParams while the left bank has numbers of its own, and still the
        // lengths of the left bank have to change.
        road.BankParams.RandomAngleAmount = 1f;
        road.Refresh();
        Assert.NotEqual(drawn, GetSegments(road));

        static float[] GetSegments(Road road)
        {
            // With two segments a row has three points: 0 to 2 are the first row and 3 to 5 the
            // second. The distance from 2 to 3 is left out because it leads from one row to the
            // next.
            List<Vector3> points = GetParts(road)[1].Mesh!.Vertices;
            return [.. new[] { 0, 1, 3, 4 }.Select(i => Vector3.Distance(points[i], points[i + 1]))];
        }
    }

    [Fact]
    public void SplineRoadsBeginOneStepBehindTheStart()
    {
        var line = new SplineContainer();
        line.Spline!.Add(new Knot(Vector3.Zero), TangentMode.Linear);
        line.Spline.Add(new Knot(new Vector3(0f, 0f, 100.01f)), TangentMode.Linear);
        var path = new SplineHelper();
        _game.Scene.Add(new SceneObject("path") { Components = { line, path } });
        SplineRoad road = _game.Add(new SplineRoad { SplineHelper = path });

        // 20 steps of 5 m: a pair at each nineteenth of the way but the first.
        Bounds bounds = GetParts(road)[0].WorldBounds;
        Assert.Equal([5.264f, 100.01f, -3f, 3f], new[] { bounds.Min.Z, bounds.Max.Z, bounds.Min.X, bounds.Max.X }, Near);
        Assert.Equal(-150f, GetParts(road)[1].WorldBounds.Min.Y, 0.01f);
        Assert.Equal(0f, FindHeight(0f, 50f), 0.001f);

        // Steps of 60 m leave too few pairs for a strip on this line. That gives a road without
        // parts and is no error.
        road.MeshOptimizationParams.TriangleSize = 60f;
        road.Refresh();
        Assert.Empty(GetParts(road));
        Assert.Empty(_game.Errors);
    }

    /// <summary>The land is made while the level loads, and so are the things on it.</summary>
    [Fact]
    public void ThingsStandOnTheLandAlongTheRoad()
    {
        // While the queue collects, the road gets no parts. The land joins the scene after the
        // road, so the posts can stand on it only if they are placed later than that.
        MeshBuildQueue.BeginCollecting();
        Road road = CreateRoad(100f);
        road.Decorations =
        [
            new Road.RoadDecoration(),
            new Road.RoadDecoration { ObjectToSpawn = new Template("post", static () => new SceneObject("post")), SpawnInterval = 25f, PositionOffset = new Vector3(5f, 1f, 0f), ObjectScale = 2f },
        ];
        Lay(road, static _ => { });
        Quaternion slope = Rotations.About(Vector3.UnitX, 45f);
        _game.Scene.Add(new SceneObject("land") { Layer = Layers.Terrain, Components = { new BoxCollider { Size = new Vector3(50f, 0.001f, 400f) } }, Transform = { LocalRotation = slope } });
        Assert.Empty(GetParts(road));
        MeshBuildQueue.StopCollecting();
        Assert.Equal(3, GetParts(road).Length);

        SceneObject[] posts = [.. road.Object.FindChild("RoadDecorations")!.Children];
        // An interval of 25 m gives 100 / 25 = 4 places from end to end, 33.333 m apart, and the
        // one at the start stays empty. The land falls 1 m for each metre ahead, so the first post
        // stands at −33.333 plus its offset of 1.
        Assert.Equal([33.333f, 66.667f, 100f], posts.Select(static post => post.Transform.Position.Z), Near);
        Assert.All(posts, static post => Assert.Equal((5f, 2f), (post.Transform.Position.X, post.Transform.Scale.Y)));
        Assert.Equal(1f - 33.333f, posts[0].Transform.Position.Y, 0.01f);
        Assert.Equal(MathF.Sqrt(0.5f), posts[0].Transform.Up.Y, 0.001f);
        // The entry without a template costs one error and does not keep the posts after it from
        // being placed.
        Assert.Contains("null at index 0", Assert.Single(_game.Errors));
    }

    [Fact]
    public void BakingLaysItOnTheGround()
    {
        using var content = new TemporaryFolder();
        string file = content.Write("levels/7.json", """
            {
              "objects": [
                { "name": "hill", "position": [0, 3, 0], "BoxCollider": { "size": [4, 2, 200] } },
                { "name": "road", "PiecePath": { "pathPieces": [ { "length": 20 } ] }, "Road": { "path": "/road:PiecePath", "roadParams": { "width": 3, "aboveGroundAmount": 0.5 } } }
              ]
            }
            """);
        // The top of the hill is at 3 + 2 / 2 = 4 m and the road lies 0.5 m above it. Half the
        // width of 3 m gives ±1.5.
        Assert.Equal(1, LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7"));
        Assert.Contains("\"roadPoints\": [[-1.5, 4.5, 0], [1.5, 4.5, 0], [-1.5, 4.5, 20], [1.5, 4.5, 20]]", File.ReadAllText(file), StringComparison.Ordinal);
    }

    /// <summary>The first time it makes the points, and then it follows them wherever somebody has moved them.</summary>
    [Fact]
    public void BakingFollowsHeightsThatWereGivenByHand()
    {
        using var content = new TemporaryFolder();
        string file = content.Write("levels/7.json", """
            {
              "objects": [
                { "name": "road", "position": [0, 5, 0], "PiecePath": { "pathPieces": [ { "length": 90 } ] }, "Road": { "path": ".", "useManualHeightControlPoints": true, "controlPointsGap": 35 } }
              ]
            }
            """);
        Assert.Equal(1, LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7"));
        string baked = File.ReadAllText(file);
        // A gap of 35 m becomes 45 m, so that two of them fill the 90 m. The check also guards the
        // next step: a Replace that finds nothing would leave the file as it was.
        Assert.Contains("[0, 0, 45]", baked, StringComparison.Ordinal);
        File.WriteAllText(file, baked.Replace("[0, 0, 45]", "[0, 8, 45]", StringComparison.Ordinal));
        Assert.Equal(1, LevelBaker.Bake(new AssetStore(content.Path, ContentTypes.OfProgram), "7"));

        // Up by 8 m over 45 m, first ever faster and then ever slower.
        baked = File.ReadAllText(file);
        // 11.25 m is a quarter of the way to the raised point, where 2 × 0.25² = 1/8 of the 8 m is
        // climbed: 5 + 1 = 6. A straight slope would already be at 7.
        Assert.All(["[-3, 5, 0]", "[-3, 6, 11.25]"], expected => Assert.Contains(expected, baked, StringComparison.Ordinal));
    }

    public static TheoryData<string, Action<Road>> HarmfulNumbers => new()
    {
        { "crumbs", static road => road.MeshOptimizationParams.TriangleSize = 0f },
        { "a million pieces", static road => road.MeshOptimizationParams.SplitMeshSize = 0.01f },
        { "no width", static road => road.RoadParams.Width = float.NaN },
        { "a million segments", static road => road.BankParams.TriCount = 1_000_000 },
        { "banks without size", static road => (road.BankParams.Height, road.BankParams.Angle, road.BankParams.TriCount, road.BankParams.MaxRandomTriangleDeltaSize) = (0f, float.NaN, 5, -3f) },
    };

    [Theory]
    [MemberData(nameof(HarmfulNumbers))]
    public void HarmfulNumbersAreMendedAndNamed(string name, Action<Road> spoil)
    {
        Road road = Lay(CreateRoad(1000f), spoil);
        MeshRenderer[] parts = GetParts(road);
        Assert.True(parts.Sum(static part => part.Mesh!.Vertices.Count) < 200_000 && parts.Length <= 3000, $"A road with {name} is too much.");
        // One error is expected even from the case that spoils four numbers at once.
        Assert.Single(_game.Errors);
        Assert.All(parts, static part => Assert.True(float.IsFinite(part.WorldBounds.Size.Length())));
        Assert.Equal(2f, FindHeight(0f, 500f), 0.001f);
    }

    /// <summary>
    /// A comparison with NaN is false, so a NaN in a list fails the test.
    /// </summary>
    private static bool Near(float a, float b) => MathF.Abs(a - b) < 0.002f;

    private static MeshRenderer[] GetParts(StripRoad road) => [.. road.Object.FindChild("Parent")!.GetAllInChildren<MeshRenderer>()];

    /// <summary>Straight on from 2 m above the origin.</summary>
    private Road CreateRoad(float length)
    {
        var path = new PiecePath { PathPieces = [new PathPiece { Length = length }] };
        _game.Scene.Add(new SceneObject("path") { Components = { path }, Transform = { LocalPosition = new Vector3(0f, 2f, 0f) } });
        return new Road { Path = path };
    }

    /// <summary>
    /// Sets the numbers first, so that they already hold when the road joins the scene, and then
    /// has the points made from the path.
    /// </summary>
    private Road Lay(Road road, Action<Road> set)
    {
        set(road);
        _game.Add(road);
        road.Create(createVertices: true);
        return road;
    }

    /// <summary>
    /// The ray goes from 100 m above the origin to 100 m below it. A miss gives NaN, which fails a
    /// comparison with a real height.
    /// </summary>
    private float FindHeight(float x, float z) =>
        _game.World.Physics.RayCast(new Vector3(x, 100f, z), -Vector3.UnitY, 200f, out RayHit hit) ? hit.Point.Y : float.NaN;
}
