/*
 * Checks how bodies are bent along splines and how stretches of the level's route become such
 * splines. The constructor lays one straight route at height 5, which the route tests reach
 * through LevelPath.Instance. The bending tests draw their own splines with Draw and DrawQuarter,
 * often a quarter circle whose points can be worked out by hand. There, BuildStationDistances
 * gives the rows and BendVerts moves points from straight space onto the path.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Terrain;
using Korvalo.Game.Terrain.Generator;
using Korvalo.Game.Tests.Scenery;

namespace Korvalo.Game.Tests.Terrain;

/// <summary>Surfaces along splines and along the level's route: 100 m towards +x here.</summary>
public sealed class PathBendTests : IDisposable
{
    /// <summary>
    /// Turns +z, the way path pieces run, into +x.
    /// </summary>
    private static readonly Quaternion ToTheRight = Rotations.FromEuler(new Vector3(0f, 90f, 0f));

    private readonly TestGame _game = new();

    public PathBendTests()
    {
        var path = new PiecePath { UseAsPlayerPath = true, PathPieces = [new PathPiece { Length = 100f }] };
        var way = new SceneObject("way")
        {
            Components = { path },
            Transform = { LocalPosition = new Vector3(0f, 5f, 0f), LocalRotation = ToTheRight },
        };
        _game.Scene.Add(new SceneObject("level") { Components = { new LevelMetaData(), new LevelPath() }, Children = { way } });
        // Comes after the level and its piece have joined the scene, since the path is reached
        // through the static Instance.
        LevelPath.Instance!.InitializePath();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void RowsLieCloserWhereThePathTurns()
    {
        Assert.Equal(2, PathBend.BuildStationDistances(Draw(Vector3.Zero, new Vector3(0f, 0f, 80f)), 0).Count);
        Spline quarter = DrawQuarter(50f);
        // The quarter circle is about 78.5 m long, so 12 rows lie some 7 m apart; density 4 gives
        // about four times as many. The straight line above needs only its two ends.
        Assert.InRange(PathBend.BuildStationDistances(quarter, 0).Count, 11, 13);
        Assert.InRange(PathBend.BuildStationDistances(quarter, 4).Count, 39, 47);
    }

    /// <summary>Posts under a beam would lean if the first row after their foot lay beyond the corner.</summary>
    [Fact]
    public void PathsStayStraightUpToASharpCorner()
    {
        var post = new Spline();
        foreach (Vector3 place in (ReadOnlySpan<Vector3>)[Vector3.Zero, new(0f, 7.4f, 0f), new(5f, 7.4f, 0f)]) post.Add(new Knot(place), TangentMode.Linear);
        // The corner is at 7.4 m, so a row in the last metre before it confines the bend to that
        // short piece.
        Assert.Contains(PathBend.BuildStationDistances(post, 0), static distance => distance is > 6.4f and <= 7.4f);
    }

    [Fact]
    public void BodiesFollowTheirPathAndGoStraightOnBeyondIt()
    {
        Spline quarter = DrawQuarter(50f);
        // In straight space z is the distance along the path, x the offset to its right and y the
        // height.
        List<Vector3> points = [new(0f, 0f, -2f), new(1f, 2f, quarter.Length / 2f), new(0f, 0f, quarter.Length + 3f)];
        PathBend.BendVerts(points, quarter);
        AssertClose(new Vector3(0f, 0f, -2f), points[0]);
        // Halfway round, at 45 degrees about the centre (50, 0, 0), 1 m to the right means radius
        // 49: x = 50 - 34.65 = 15.35 and z = 34.65.
        AssertClose(new Vector3(50f - 49f * MathF.Sqrt(0.5f), 2f, 49f * MathF.Sqrt(0.5f)), points[1]);
        AssertClose(new Vector3(53f, 0f, 50f), points[2]);

        var road = new SurfaceShape { SizeX = 4f, SizeY = 1f, SizeZ = quarter.Length, PivotOffset = -2f, FollowsPath = true, Density = 4 };
        (float volume, int openEdges) = Solid.Measure(SurfaceBuild.Run(road, quarter)!);
        // The road reaches 2 m to either side, so the outer half gains in the bend what the inner
        // half loses, and width times height times length still holds. No open edges means a
        // closed body.
        Assert.Equal((4f * quarter.Length, 0), (volume, openEdges), new CloseVolume());
    }

    /// <summary>Pipes are built upright, with rows at even distances.</summary>
    [Fact]
    public void UprightBodiesLieDownAlongTheirPath()
    {
        Spline ahead = Draw(Vector3.Zero, new Vector3(0f, 0f, 80f));
        List<Vector3> points = [.. PathBend.BuildStationDistances(80f, 2).Select(static distance => new Vector3(1f, -distance, 2f))];
        // With lengthIsZ off, the distance runs along -y and z becomes the height: (1, -40, 2)
        // ends at (1, 2, 40).
        PathBend.BendVerts(points, ahead, lengthIsZ: false);
        Assert.Equal([new Vector3(1f, 2f, 0f), new Vector3(1f, 2f, 40f), new Vector3(1f, 2f, 80f)], points.Select(static point => Vector3.Round(point)));
    }

    [Theory]
    [InlineData(0f, 100f, 0f, 0f, 100f)]
    [InlineData(80f, 20f, 0f, 80f, 20f)]
    [InlineData(-10f, 120f, 3f, -10f, 120f)]
    public void StretchesOfTheRouteBecomeSplines(float from, float to, float offset, float startX, float endX)
    {
        // The linear curve times the scale of 2 lifts the end from 5 to 7 and leaves the start at
        // 5. Ranges past the route, such as -10 to 120, go straight on.
        var stretch = new RouteStretch { Range = new Vector2(from, to), ZAxisOffset = offset, HeightAlongPath = Curve.Linear(), HeightScale = 2f };
        Spline spline = stretch.BuildLevelPathSpline(LevelPath.Instance!.LevelPathImpl, Matrix4x4.Identity)!;
        AssertClose(new Vector3(startX, 5f, -offset), spline.Position(0f));
        AssertClose(new Vector3(endX, 7f, -offset), spline.Position(1f));
    }

    [Theory]
    [InlineData(2f, 2)]
    [InlineData(7f, 3)]
    [InlineData(11f, 4)]
    [InlineData(3000f, 512)]
    [InlineData(0.001f, 0)]
    public void TheRouteIsLookedUpEveryFewMetres(float length, int knots)
    {
        var stretch = new RouteStretch { Mode = MeshGenerator.LevelPathMode.FollowByDistance, DistanceFromStart = 150f, Length = length, Height = 1f };
        // Knots grow with the length but stop at 512; a stretch of almost no length gives null,
        // counted as 0.
        Assert.Equal(knots, stretch.BuildLevelPathSpline(LevelPath.Instance!.LevelPathImpl, Matrix4x4.Identity)?.Count ?? 0);
    }

    [Fact]
    public void RoadsLieWhereTheRouteRuns()
    {
        var road = new MeshGenerator
        {
            followLevelPath = true,
            followLevelPathY = true,
            SizeY = 1f,
            boxPivot = MeshGenerator.BoxPivot.BottomCenter,
            customData = { Material = new Material() },
        };
        _game.Scene.Add(new SceneObject("road")
        {
            Components = { road },
            Transform = { LocalPosition = new Vector3(7f, 2f, 9f), LocalRotation = ToTheRight },
        });
        Bounds room = road.Object.GetInChildren<MeshRenderer>()!.WorldBounds;
        // The route decides the place, not the object at (7, 2, 9): the road's top lies at the
        // route's height of 5.
        AssertClose(new Vector3(0f, 4f, -2f), room.Min);
        AssertClose(new Vector3(100f, 5f, 2f), room.Max);
        // The road takes its length from the route, but the field must keep its own value.
        Assert.Equal(4f, road.SizeZ);
    }

    private static void AssertClose(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.05f, $"{actual} instead of {expected}");

    private static Spline Draw(params Vector3[] places)
    {
        var spline = new Spline();
        foreach (Vector3 place in places) spline.Add(new Knot(place), TangentMode.AutoSmooth);
        return spline;
    }

    /// <summary>Begins ahead and turns right.</summary>
    private static Spline DrawQuarter(float radius) => Draw([.. Enumerable.Range(0, 21).Select(i =>
    {
        (float sine, float cosine) = MathF.SinCos(i * MathF.PI / 40f);
        // The last point, i = 20, is at a right angle, so the line ends at (radius, 0, radius).
        return new Vector3(radius - radius * cosine, 0f, radius * sine);
    })]);

    private sealed class CloseVolume : IEqualityComparer<(float Volume, int OpenEdges)>
    {
        /// <summary>
        /// Open edges must match exactly, volumes to within 1 % of the first one.
        /// </summary>
        public bool Equals((float Volume, int OpenEdges) x, (float Volume, int OpenEdges) y) =>
            x.OpenEdges == y.OpenEdges && MathF.Abs(x.Volume - y.Volume) < 0.01f * x.Volume;

        /// <summary>
        /// Nearly equal volumes could hash differently, so a constant keeps the hash in line with
        /// Equals.
        /// </summary>
        public int GetHashCode((float Volume, int OpenEdges) obj) => 0;
    }
}
