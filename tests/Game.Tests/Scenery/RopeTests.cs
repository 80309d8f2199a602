/*
 * Builds ropes on their own and beside other builders, and checks their curves, their colliders
 * and what they leave on a shared object. The builders work on objects in the test game's scene,
 * and RunFrames lets them notice that a tied end has moved or gone. The tests then look at the
 * line and mesh renderers below the object, whose number shows whether one builder took away what
 * belongs to another.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Roads.Strips;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Scenery.Fences;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Game.Scenery.Ropes;
using Korvalo.Game.Scenery.Stands;
using static Korvalo.Game.Scenery.Ropes.RopeGenerator;

namespace Korvalo.Game.Tests.Scenery;

public sealed class RopeTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void CurvesGoFromTheFirstPointToTheLast()
    {
        List<Vector3> points = [new(0f, 0f, 0f), new(1f, 1f, 0f), new(2f, 1f, 0f), new(3f, 0f, 0f)];
        // Places before 0 and after 1 give the ends. In the middle the four points weigh 1, 3, 3
        // and 1 eighths, so the height is 6 / 8 = 0.75.
        Assert.Equal([points[0], new Vector3(1.5f, 0.75f, 0f), points[3]], new[] { -1f, 0.5f, 2f }.Select(place => Bezier.GetPoint(place, points)));
        Assert.Equal(3f, Bezier.GetCurveLength([points[0], points[3]], 10), 1e-5f);

        // More points than it can count with are too many, not the end of the game.
        List<Vector3> many = [.. Enumerable.Range(0, 18).Select(static i => new Vector3(i, 0f, 0f))];
        // The middle of all 18 points would be 8.5; 7.5 is the middle of 0 to 15, so only the
        // first 16 points count.
        Assert.Equal(7.5f, Bezier.GetPoint(0.5f, many).X, 0.001f);
    }

    [Fact]
    public void SolidRopesAreSolidWhereTheyAreSeen()
    {
        RopeCreator rope = _game.Add(new RopeCreator { StartTransform = Place(0f, 9f, 0f), EndTransform = Place(0f, 9f, 10f), AddCollider = true });
        rope.Create();
        List<Vector3> line = rope.Object.GetInChildren<LineRenderer>()!.Points;
        Assert.Equal((new Vector3(0f, 9f, 0f), new Vector3(0f, 9f, 10f)), (line[0], line[^1]));
        // The two inner points of a four-point curve have three quarters of the weight in its
        // middle, so the rope comes down by 3.75 m to 5.25 m.
        Assert.Equal(9f - 0.75f * 5f, line.Min(static point => point.Y), 0.05f);
        // Each ray comes from the side and must meet the collider 0.2 m from the line. The two end
        // points are left out, as the collider stops there.
        foreach (Vector3 point in line.Skip(1).SkipLast(1))
        {
            Assert.True(_game.World.Physics.RayCast(point with { X = 5f }, -Vector3.UnitX, 10f, out RayHit hit), $"The rope is hollow at {point}.");
            Assert.Equal(0.2f, hit.Point.X, 0.01f);
        }
    }

    [Fact]
    public void RopesFollowWhatTheyAreTiedTo()
    {
        Transform start = Place(0f, 5f, 0f), end = Place(0f, 5f, 9f);
        var ropes = new RopeGenerator
        {
            Connections = [new RopeConnection { Start = start, End = end, Sag = 1f }, new RopeConnection { Start = start, End = end }, new RopeConnection()],
        };
        _game.Add(ropes);
        LineRenderer[] lines = [.. ropes.Object.GetAllInChildren<LineRenderer>()];
        // A rope with sag gets ten points, a straight one needs two, and a connection without ends
        // gets none but keeps its renderer.
        Assert.Equal([10, 2, 0], lines.Select(static line => line.Points.Count));
        // Point 4 of 0 to 9 is at t = 4/9, and a sag of 1 m lowers it by 4t(1 - t) = 80/81.
        Assert.Equal(5f - 80f / 81f, lines[0].Points[4].Y, 0.001f);

        end.Position = new Vector3(3f, 5f, 9f);
        _game.RunFrames();
        // The same renderers are looked at again, so they must be updated in place. The third has
        // no last point to ask for.
        Assert.All(lines[..2], line => Assert.Equal(end.Position, line.Points[^1]));

        // The rope has to stay where its end last was, without an error in any later frame.
        end.Object.Destroy();
        _game.RunFrames(2);
        Assert.Equal(3f, lines[1].Points[^1].X);
        Assert.Empty(_game.Errors);
    }

    /// <summary>Whichever is built last, or anew.</summary>
    [Fact]
    public void RopesAndFencesShareAPost()
    {
        Transform end = Place(0f, 5f, 9f);
        var ropes = new RopeGenerator { Connections = [new RopeConnection { Start = Place(0f, 5f, 0f), End = end }] };
        var rope = new RopeCreator { EndTransform = end };
        var fence = new ChainLinkFence();
        SceneObject post = _game.Scene.Add(new SceneObject("post") { Components = { ropes, rope, fence } });
        ropes.Refresh();
        rope.Create();
        fence.Create();
        // One line is the generator's single connection, the other is the rope, and the mesh is
        // the fence. Each was built again after all three were on the post.
        Assert.Equal((2, 1), (post.GetAllInChildren<LineRenderer>().Count, post.GetAllInChildren<MeshRenderer>().Count));

        rope.Destroy();
        _game.RunFrames(2);
        Assert.Equal((1, 1), (post.GetAllInChildren<LineRenderer>().Count, post.GetAllInChildren<MeshRenderer>().Count));
    }

    /// <summary>Each can be built anew without the others losing anything.</summary>
    [Fact]
    public void BuildersShareAnObject()
    {
        var ramp = new RampCreator();
        var chain = new ChainCreator();
        var stand = new SupportStandCreator();
        var road = new SplineRoad { IsEnabled = false };
        SceneObject thing = _game.Scene.Add(new SceneObject("thing") { Components = { ramp, chain, stand, road } });
        _game.RunFrames(4);
        // Taken from the scene after four frames rather than written down, so only a change in the
        // number counts.
        int count = thing.GetAllInChildren<MeshRenderer>().Count;
        // No frame runs between rebuilding and counting, so old renderers must be gone at once.
        // The road is disabled, and DestroyAll must not take what the others made.
        foreach (Action rebuild in (Action[])[() => ramp.CreateRamp(), chain.CreateSprite, stand.Create, road.DestroyAll, ramp.Build])
        {
            rebuild();
            Assert.Equal(count, thing.GetAllInChildren<MeshRenderer>().Count);
        }
    }

    private Transform Place(float x, float y, float z) => _game.Scene.Add(new SceneObject("place") { Transform = { LocalPosition = new Vector3(x, y, z) } }).Transform;
}
