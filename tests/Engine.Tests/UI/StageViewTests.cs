/*
 * Checks that a StageView keeps what it shows in a scene of its own and lets the player turn it.
 * The constructor puts a box on the stage and runs three frames, and both tests start from there.
 * One follows the box as the canvas is switched, as it moves into the world and as the view is
 * destroyed. The other reads Heading while the view spins by itself and while it is dragged.
 */
using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Engine.Tests.UI;

public sealed class StageViewTests : IDisposable
{
    private readonly InterfaceBench _bench = new();
    private readonly StageView _view;

    public StageViewTests()
    {
        _view = _bench.Add(new StageView { Place = Place.BottomLeft(0f, 0f, 800f, 600f), CanBeTurned = true });
        _view.Show(new SceneObject("thing") { Components = { new MeshRenderer { Mesh = Shapes.Box(Vector3.One), Material = new Material() } } });
        _bench.Frame(3);
    }

    public void Dispose() => _bench.Dispose();

    [Fact]
    public void AStageIsSeenNowhereElseAndLeavesNothingBehind()
    {
        SceneObject thing = _view.Stage.Children[0];
        Picture world = _bench.World.Picture;
        int scenes = _bench.World.Scenes.Loaded.Count;
        // The box is active, yet the world's picture holds no drawable, camera or sun from the
        // stage.
        Assert.Equal((true, 0, 0, null), (thing.IsActive, world.Drawables.Count, world.Cameras.Count, world.Sun));
        _bench.Canvas.IsActiveItself = false;
        Assert.False(thing.IsActive);
        _bench.Canvas.IsActiveItself = true;
        Assert.True(thing.IsActive);

        // What moves on into the world is seen there.
        _bench.Scene.Add(thing);
        Assert.Same(thing.Get<MeshRenderer>(), Assert.Single(world.Drawables));
        _view.Destroy();
        _bench.Frame();
        // The stage's scene was among those counted above and goes with its view.
        Assert.Equal(scenes - 1, _bench.World.Scenes.Loaded.Count);
    }

    [Fact]
    public void ThePlayerTurnsWhatStandsThere()
    {
        _view.Spin = 90f;
        _bench.Frame(60);
        // Sixty frames at a Spin of 90 turn it by about 90 degrees.
        Assert.Equal(90f, _view.Heading, 2f);

        _bench.MoveMouse(500f, 300f);
        _bench.PressMouse();
        float before = _view.Heading;
        for (int x = 500; x >= 300; x -= 20) _bench.MoveMouse(x, 300f);
        // Dragging 200 to the left raises the heading.
        Assert.InRange(_view.Heading - before, 40f, 90f);
        _bench.ReleaseMouse();
        _bench.Frame(240);
        float rested = _view.Heading;
        _bench.Frame(60);
        // Spin would add about 90 degrees in these sixty frames. A change within 0.5 shows that
        // turning by hand has ended it and that the swing after release has died down.
        Assert.Equal(rested, _view.Heading, 0.5f);
    }
}
