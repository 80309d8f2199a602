/*
 * Checks which virtual camera the brain shows and how it moves the real camera from one to the
 * next. The constructor sets up a scene with the real camera and its brain, Place adds virtual
 * cameras along the x axis, and the position of the real camera then tells how far a blend has
 * come. AssertShown runs a frame of 0.1 s before it looks, so the order and number of its calls
 * are the timeline of a test.
 */
using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Cameras;

public sealed class CameraBrainTests : IDisposable
{
    private readonly World _world = new(isStepped: true);
    private readonly Scene _scene;
    private readonly CameraBrain _brain = new() { DefaultBlendTime = 0.4f };

    public CameraBrainTests()
    {
        _scene = _world.Scenes.Create("test");
        _scene.Add(new SceneObject("eye") { Components = { new Camera(), _brain } });
    }

    public void Dispose() => _world.Dispose();

    [Fact]
    public void TheHighestPriorityIsShownAfterABlend()
    {
        VirtualCamera bike = Place(0f, 15, fieldOfView: 40f);
        VirtualCamera zone = Place(10f, 0, fieldOfView: 60f);
        // The first camera is shown at once, as there is nothing to blend from.
        AssertShown(bike, 0f);

        zone.Priority = 20;
        AssertShown(zone, 0f, isBlending: true);

        // The time is the one of the switch.
        _brain.DefaultBlendTime = 9f;
        // The blend eases in and out by 3t² - 2t³. After 0.1 of 0.4 s, t = 0.25 gives 0.15625,
        // which is 1.5625 of the 10 units; 0.5 gives 5 and 0.75 gives 8.4375.
        AssertShown(zone, 1.5625f, isBlending: true);
        AssertShown(zone, 5f, isBlending: true);
        Assert.Equal(50f, _brain.Object.Get<Camera>()!.FieldOfView, 1e-3f);
        AssertShown(zone, 8.4375f, isBlending: true);
        AssertShown(zone, 10f);

        // A camera that is gone is left from where it stood.
        _brain.DefaultBlendTime = 0.2f;
        zone.Object.Destroy();
        // The switch begins in the second frame after Destroy: the picture is still at 10 there,
        // and with a blend of 0.2 s it reaches 5 and then 0.
        _world.RunFrame(0.1f);
        AssertShown(bike, 10f, isBlending: true);
        AssertShown(bike, 5f, isBlending: true);
        AssertShown(bike, 0f);
    }

    [Fact]
    public void ABlendThatIsOvertakenGoesOnWithoutALeap()
    {
        Place(0f, 1);
        _world.RunFrame(0.1f);
        Place(10f, 1);
        // At equal priority the camera placed last wins. The first of these frames starts the
        // blend and the other two bring it halfway, so the third camera interrupts it at about x =
        // 5.
        for (int i = 0; i < 3; i++) _world.RunFrame(0.1f);
        float before = _brain.Transform.Position.X;

        VirtualCamera last = Place(-10f, 1);
        _world.RunFrame(0.001f);
        Assert.Equal(before, _brain.Transform.Position.X, 0.1f);
        for (int i = 0; i < 4; i++) _world.RunFrame(0.1f);
        AssertShown(last, -10f);
    }

    [Fact]
    public void BlendsCanBeCut()
    {
        VirtualCamera first = Place(0f, 1);
        _world.RunFrame(0.1f);
        VirtualCamera second = Place(10f, 2);
        // Zero seconds is a cut, done within the frame of the switch. The way back is not matched
        // here and keeps the default 0.4 s.
        _brain.BlendOverride = (from, to, seconds) => from == first && to == second ? 0f : seconds;
        AssertShown(second, 10f);

        second.Object.IsActiveItself = false;
        AssertShown(first, 10f, isBlending: true);
    }

    [Fact]
    public void WhoListensMayMoveTheRealCameraEachFrame()
    {
        Place(3f, 1);
        // The brain sets the position anew each frame, so the step does not add up: after three
        // frames it is 3 + 1, not 3 + 3.
        _brain.Updated += () => _brain.Transform.Position += Vector3.UnitX;
        for (int i = 0; i < 3; i++) _world.RunFrame(0.1f);
        Assert.Equal(4f, _brain.Transform.Position.X);
    }

    [Fact]
    public void WhatBothCamerasLookAtStaysInThePicture()
    {
        var bike = new SceneObject("bike");
        bike.Transform.Position = new Vector3(0f, 0f, 5f);
        _scene.Add(bike);
        foreach (float x in new[] { -8f, 8f })
        {
            VirtualCamera camera = Place(x, 1);
            camera.LookAt = bike;
            camera.Aim = new CameraAim();
            _world.RunFrame(0.1f);
        }

        // Blending the two rotations would not be enough. A quarter of the way through, the camera
        // is at x = -5.5 and the bike lies 47.7 degrees to the side, while the blended turn would
        // be 39.9 degrees.
        for (int i = 0; i < 4; i++)
        {
            _world.RunFrame(0.1f);
            Vector3 way = Vector3.Normalize(bike.Transform.Position - _brain.Transform.Position);
            Assert.Equal(1f, Vector3.Dot(way, _brain.Transform.Forward), 1e-4f);
        }
    }

    private VirtualCamera Place(float x, int priority, float fieldOfView = 40f)
    {
        var camera = new VirtualCamera { Priority = priority, Lens = new Lens { FieldOfView = fieldOfView } };
        var thing = new SceneObject("camera") { Components = { camera } };
        thing.Transform.Position = new Vector3(x, 0f, 0f);
        _scene.Add(thing);
        return camera;
    }

    private void AssertShown(VirtualCamera live, float x, bool isBlending = false)
    {
        _world.RunFrame(0.1f);
        Assert.Same(live, _brain.LiveCamera);
        Assert.Equal(x, _brain.Transform.Position.X, 1e-3f);
        Assert.Equal(isBlending, _brain.IsBlending);
    }
}
