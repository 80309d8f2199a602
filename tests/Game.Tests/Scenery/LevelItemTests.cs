/*
 * Sets things down with LevelItem.SnapToPlaneOriented and checks where and how they come to rest.
 * The constructor puts a tilted box into the game as ground, and the tests add further surfaces
 * and things above it. xUnit makes a new instance for each test case, so every case starts with
 * its own game and its own ground. AddThing builds the same 2 x 1 x 1 m body from different
 * components, which is why Corners fits each kind.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Scatter;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Scenery;

public sealed class LevelItemTests : IDisposable
{
    private const float Slope = 30f;

    private readonly TestGame _game = new();

    public LevelItemTests()
    {
        // Its upper side goes through the origin.
        var ground = new SceneObject("ground") { Components = { new BoxCollider { Size = new Vector3(40f, 2f, 40f), Centre = -Vector3.UnitY } } };
        ground.Transform.LocalRotation = Rotations.About(Vector3.UnitX, Slope);
        _game.Scene.Add(ground);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>Whatever measures a thing, its lowest corner comes to lie on the slope, and the thing stays where it was seen from above.</summary>
    [Theory]
    [InlineData("box", true)]
    [InlineData("box", false)]
    [InlineData("hollow mesh", false)]
    [InlineData("seen mesh", true)]
    [InlineData("seen mesh", false)]
    public void ThingsComeToRestOnASlope(string kind, bool leans)
    {
        SceneObject thing = AddThing(kind);
        thing.Transform.EulerAngles = new Vector3(0f, 90f, 0f);
        Assert.True(LevelItem.SnapToPlaneOriented(thing.Transform, default, 100f, LayerMask.Default, leans, createCollider: true));

        Vector3 normal = Vector3.UnitY.TurnAbout(Vector3.UnitX, Slope);
        // The slope goes through the origin, so the dot product with its normal is a corner's
        // distance from it. The smallest of the eight must be the 1 cm gap.
        float lowest = Corners().Min(corner => Vector3.Dot(thing.Transform.ToWorldPoint(corner), normal));
        Assert.Equal(0.01f, lowest, 0.001f);
        Assert.Equal(leans ? Slope : 0f, Vectors.AngleBetween(thing.Transform.Up, Vector3.UnitY), 0.1f);
        // X and z must stay exactly as AddThing set them: things sink straight down and don't
        // slide along the normal.
        Assert.Equal((3f, 1f), (thing.Transform.Position.X, thing.Transform.Position.Z));
        Assert.Equal(90f, MathF.Round(PathAngle(thing.Transform.Forward)));
        // A hollow mesh must be hollow and enabled again afterwards, whatever was used to measure
        // it.
        Assert.All(thing.GetAllInChildren<Collider>(), static part => Assert.True(part is { IsEnabled: true } and not MeshCollider { IsConvex: true }));
        // A thing that came with a renderer alone has no collider afterwards, although
        // createCollider is set.
        Assert.Equal(kind == "seen mesh" ? 0 : 1, thing.GetAllInChildren<Collider>().Count);

        static float PathAngle(Vector3 forward) => Game.Levels.Route.PathPosition.GetAngle(forward);
    }

    [Fact]
    public void NothingHangsAboveACliff()
    {
        var cliff = new SceneObject("cliff") { Tag = Tags.Terrain, Components = { new MeshRenderer { Mesh = Shapes.Plane(20f) } } };
        cliff.Transform.SetLocalPose(new Vector3(3f, 0f, 1f), Rotations.About(Vector3.UnitX, 88f));
        _game.Scene.Add(cliff);
        SceneObject thing = AddThing("seen mesh");
        // The cliff is so steep that 0.2 m in z change its height by about 5.7 m (0.2 * tan 88°).
        thing.Transform.Position = new Vector3(3f, 60f, 1.2f);
        Assert.True(LevelItem.SnapToPlaneOriented(thing.Transform, default, 100f, LayerMask.Default, alignToNormal: false, createCollider: true));
        Assert.InRange(thing.Transform.Position.Y, -10f, 8f);
    }

    [Fact]
    public void OnlyGroundHoldsThings()
    {
        SceneObject thing = AddThing("box");
        _game.Scene.Add(new SceneObject("sensor") { Components = { new BoxCollider { Size = new Vector3(20f, 6f, 20f), IsTrigger = true } } });
        Assert.True(Snap(thing));
        // The sensor's top is at 3 m, so a thing that rested on it would end above this range.
        Assert.InRange(thing.Transform.Position.Y, -1f, 2f);

        // Land without colliders holds things, too.
        AddSeen("hill", Tags.Terrain, new Vector3(0f, 5f, 0f));
        thing.Transform.Position = new Vector3(3f, 10f, 1f);
        Assert.True(Snap(thing));
        // The hill's height, half the height of the thing and the gap add up to 5.51 m.
        Assert.Equal(5f + 0.5f + 0.01f, thing.Transform.Position.Y, 0.001f);

        // A cloud doesn't, and beside all ground nothing happens.
        AddSeen("cloud", "", new Vector3(0f, 8f, 0f));
        thing.Transform.Position = new Vector3(3f, 10f, 1f);
        Assert.True(Snap(thing));
        Assert.Equal(5.51f, thing.Transform.Position.Y, 0.001f);
        // Finding no ground must give false and leave the thing where it was.
        thing.Transform.Position = new Vector3(300f, 10f, 1f);
        Assert.False(Snap(thing));
        Assert.Equal(new Vector3(300f, 10f, 1f), thing.Transform.Position);
        // This thing hangs over the hill but has no collider, and createCollider isn't set, so
        // there is nothing to measure it with.
        Assert.False(LevelItem.SnapToPlaneOriented(AddThing("seen mesh").Transform, default, 100f, LayerMask.Default, alignToNormal: false));

        static bool Snap(SceneObject thing) => LevelItem.SnapToPlaneOriented(thing.Transform, default, float.PositiveInfinity, LayerMask.Default, alignToNormal: false);
    }

    private void AddSeen(string name, string tag, Vector3 place)
    {
        var thing = new SceneObject(name) { Tag = tag, Components = { new MeshRenderer { Mesh = Shapes.Plane(20f) } } };
        thing.Transform.LocalPosition = place;
        _game.Scene.Add(thing);
    }

    private SceneObject AddThing(string kind)
    {
        Mesh mesh = Shapes.Box(new Vector3(2f, 1f, 1f));
        // Any other name gives a thing that is seen but has no collider.
        Component part = kind switch
        {
            "box" => new BoxCollider { Size = new Vector3(2f, 1f, 1f) },
            "hollow mesh" => new MeshCollider { Mesh = mesh },
            _ => new MeshRenderer { Mesh = mesh },
        };
        var thing = new SceneObject(kind) { Components = { part } };
        thing.Transform.LocalPosition = new Vector3(3f, 20f, 1f);
        return _game.Scene.Add(thing);
    }

    /// <summary>
    /// The three lowest bits of i choose the sides in x, y and z: 5 is binary 101 and gives (1,
    /// -0.5, 0.5).
    /// </summary>
    private static IEnumerable<Vector3> Corners() =>
        Enumerable.Range(0, 8).Select(static i => new Vector3((i & 1) == 0 ? -1f : 1f, (i & 2) == 0 ? -0.5f : 0.5f, (i & 4) == 0 ? -0.5f : 0.5f));
}
