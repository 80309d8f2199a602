/*
 * Checks the parts that place, aim and shake a virtual camera, by looking at where the real camera
 * ends up. Open builds a world with a bike, a virtual camera that follows and looks at it, and a
 * real camera with a brain; a test then sets Body, Aim or Noise and runs frames. With a single
 * virtual camera in the scene, the real one shows it without a blend from another. Ride throws
 * that world away and builds a new one for each frame rate, so objects taken from the fields
 * before a ride must not be used after it.
 */
using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Cameras;

public sealed class VirtualCameraTests : IDisposable
{
    /// <summary>
    /// These fields cannot be readonly, since Open replaces all four together. They belong to one
    /// world and must be exchanged as a set.
    /// </summary>
    private World _world = new(isStepped: true);
    private SceneObject _bike = new("bike");
    private VirtualCamera _camera = new();
    private CameraBrain _brain = new();

    public VirtualCameraTests() => Open();

    public void Dispose() => _world.Dispose();

    /// <summary>Slow and fast machines must see the same ride: a bike that speeds up and climbs, filmed from behind and beside.</summary>
    [Fact]
    public void DampingIsTheSameAtEveryFrameRate()
    {
        (Vector3 position, Vector3 forward) = Ride(frames: 240);
        // The ride at 240 frames a second is the measure for the coarser ones. Damping that took a
        // fixed share of the gap per frame would trail further at 30 than at 144.
        foreach (int frames in new[] { 30, 60, 144 })
        {
            (Vector3 otherPosition, Vector3 otherForward) = Ride(frames);
            Assert.Equal(0f, Vector3.Distance(position, otherPosition), 0.02f);
            Assert.Equal(0f, Vectors.AngleBetween(forward, otherForward), 0.1f);
        }

        // It does trail: about a fifth of a second behind at 20 m/s.
        Assert.InRange(position.X, 20f - 6f, 20f - 3f);
    }

    [Fact]
    public void ANewTargetIsThereAtOnceAndNoneLeavesTheCameraWhereItIs()
    {
        _camera.Body = new FollowBody { Offset = Vector3.UnitY };
        _camera.Aim = new CameraAim();
        _world.RunFrame(0.1f);

        var next = new SceneObject("next");
        next.Transform.Position = new Vector3(50f, 0f, 0f);
        _bike.Scene!.Add(next);
        // The jump of 50 units has to be done within this one frame, with no damping from the old
        // target. The camera then hangs straight above the new one and looks down.
        _camera.Follow = _camera.LookAt = next;
        _world.RunFrame(0.1f);
        Assert.Equal(new Vector3(50f, 1f, 0f), _brain.Transform.Position);
        Assert.Equal(0f, Vectors.AngleBetween(-Vector3.UnitY, _brain.Transform.Forward), 0.1f);

        next.Destroy();
        _world.RunFrame(0.1f);
        _world.RunFrame(0.1f);
        Assert.Equal(new Vector3(50f, 1f, 0f), _brain.Transform.Position);
    }

    /// <summary>
    /// The whole rotation carries the offset of 2 along the bike's own upward axis, to z = -2. The
    /// heading leaves out the lean, so the offset still points up in the world.
    /// </summary>
    [Theory]
    [InlineData(FollowFrame.Target, 0f, 0f, -2f)]
    [InlineData(FollowFrame.TargetHeading, 0f, 2f, 0f)]
    public void TheOffsetTurnsWithItsFrame(FollowFrame frame, float x, float y, float z)
    {
        // Turned to the right and laid on its side: its upward axis now points against z.
        _bike.Transform.Rotation = Rotations.FromEuler(new Vector3(0f, 90f, -90f));
        _camera.Body = new FollowBody { Offset = new Vector3(0f, 2f, 0f), Frame = frame };
        _world.RunFrame(0.1f);
        Assert.Equal(0f, Vector3.Distance(new Vector3(x, y, z), _brain.Transform.Position), 1e-4f);
    }

    [Fact]
    public void AnotherUpTiltsThePicture()
    {
        var slope = new SceneObject("slope");
        slope.Transform.Rotation = Rotations.About(Vector3.UnitZ, 30f);
        _bike.Scene!.Add(slope);
        _camera.Aim = new CameraAim();
        // From here the camera looks along z, the axis the slope is turned about, so its tilt of
        // 30 degrees appears in full as a roll of the picture.
        _camera.Transform.Position = new Vector3(0f, 0f, -5f);
        _brain.WorldUpOverride = slope;
        _world.RunFrame(0.1f);
        Assert.Equal(0f, Vectors.AngleBetween(slope.Transform.Up, _brain.Transform.Up), 0.1f);

        _brain.WorldUpOverride = null;
        // The way back is given 3 s, so this check does not ask for an upright picture at once.
        for (int i = 0; i < 30; i++) _world.RunFrame(0.1f);
        Assert.Equal(0f, Vectors.AngleBetween(Vector3.UnitY, _brain.Transform.Up), 0.1f);
    }

    [Fact]
    public void ADollyStaysNearestToTheBike()
    {
        var track = new SplineContainer();
        foreach (float x in new[] { 0f, 10f, 20f }) track.Spline!.Add(new Knot(new Vector3(x, 3f, -4f)), TangentMode.AutoSmooth);
        _bike.Scene!.Add(new SceneObject("track") { Components = { track } });
        var dolly = new DollyBody { Track = track };
        _camera.Body = dolly;
        _bike.Transform.Position = new Vector3(7f, 0f, 0f);

        dolly.Position = dolly.FindNearest(_bike.Transform.Position);
        _world.RunFrame(0.1f);
        // The track is straight and starts at x = 0, so a position of 7 equals x = 7. That shows
        // it counts units of length, not knots or a share of the whole.
        Assert.Equal(7f, dolly.Position, 1e-3f);
        Assert.Equal(0f, Vector3.Distance(new Vector3(7f, 3f, -4f), _brain.Transform.Position), 1e-3f);
    }

    [Fact]
    public void AGroupIsSeenWhole()
    {
        var far = new SceneObject("far");
        far.Transform.Position = new Vector3(10f, 0f, 0f);
        // The group's middle is at x = 5, right in front of the camera. The far member reaches 5 +
        // 2 = 7 from there and the bike 5, so 7 is the radius to be seen; the empty member must
        // not disturb this.
        var group = new TargetGroup { Members = { new(_bike), new(far, 1f, 2f), new(null) } };
        var middle = new SceneObject("group") { Components = { group } };
        _bike.Scene!.Add(far);
        _bike.Scene!.Add(middle);
        _camera.Transform.Position = new Vector3(5f, 0f, -10f);
        _camera.LookAt = middle;
        _camera.Aim = new CameraAim();
        _camera.Lens.FieldOfView = 20f;

        _world.RunFrame(0.1f);
        Assert.Equal(0f, Vectors.AngleBetween(Vector3.UnitZ, _brain.Transform.Forward), 0.1f);
        float half = _brain.Object.Get<Camera>()!.FieldOfView * 0.5f * Rotations.ToRadians;
        // The edge of the picture touches a ball of radius 7 at a distance of 10, so the sine of
        // half the angle is 0.7. That is about 89 degrees in full, which means the lens was
        // widened from its 20.
        Assert.Equal(7f, 10f * MathF.Sin(half), 0.01f);
    }

    [Fact]
    public void ShakesEndWhereTheyBegan()
    {
        _camera.Object.Add<ImpulseListener>();
        var source = _bike.Add<ImpulseSource>();
        _camera.Noise = new CameraNoise { Gain = 10f };
        // The virtual camera itself stays put while the noise moves just the picture, which is why
        // the distance between the two measures the shake.
        Assert.InRange(MeasureShake(), 0.02f, 0.2f);
        _camera.Noise.Gain = 0f;
        Assert.Equal(0f, MeasureShake());

        // Impulses go on while the game stands still.
        _world.Clock.Scale = 0f;
        source.Fire(new Vector3(0f, -0.1f, 0f));
        // Each measurement also lets 0.4 s pass. The push of 0.1 must be felt in the first and be
        // over by the second.
        Assert.InRange(MeasureShake(), 0.05f, 0.1f);
        Assert.Equal(0f, MeasureShake());

        // The listener was left on its default channel, so even this far stronger push must not
        // reach it.
        source.Channel = 2;
        source.Fire(Vector3.One);
        Assert.Equal(0f, MeasureShake());
    }

    [Fact]
    public void SteadyFramesAllocateNothing()
    {
        _camera.Body = new FollowBody();
        _camera.Aim = new CameraAim();
        _camera.Noise = new CameraNoise { Gain = 1f };
        Steady.AllocatesNothing(() => _world.RunFrame(0.01f));
    }

    private void Open()
    {
        _world = new World(isStepped: true);
        _bike = new SceneObject("bike");
        _camera = new VirtualCamera { Follow = _bike, LookAt = _bike };
        _brain = new CameraBrain();
        Scene scene = _world.Scenes.Create("test");
        scene.Add(_bike);
        scene.Add(new SceneObject("virtual camera") { Components = { _camera } });
        scene.Add(new SceneObject("eye") { Components = { new Camera(), _brain } });
    }

    /// <summary>Two seconds from standstill to 20 m/s.</summary>
    private (Vector3 Position, Vector3 Forward) Ride(int frames)
    {
        Dispose();
        Open();
        _camera.Body = new FollowBody { Offset = new Vector3(0f, 2f, -6f), Damping = new Vector3(1f, 0.5f, 0.2f) };
        _camera.Aim = new CameraAim { HorizontalDamping = 0.3f, VerticalDamping = 0.6f };
        // A frame without any time lets the camera settle behind the resting bike, so that the
        // ride starts without a gap to close.
        _world.RunFrame(0f);
        for (int i = 1; i <= frames * 2; i++)
        {
            // The time is worked out from the frame's number, not summed up, so each rate ends at
            // exactly t = 2. There x = 5 * 2² = 20 and the speed is 10 * 2 = 20 m/s.
            float time = (float)i / frames;
            _bike.Transform.Position = new Vector3(time * time * 5f, MathF.Sin(time * 2f), 0f);
            _world.RunFrame(1f / frames);
        }

        return (_brain.Transform.Position, _brain.Transform.Forward);
    }

    private float MeasureShake()
    {
        float most = 0f;
        for (int i = 0; i < 40; i++)
        {
            _world.RunFrame(0.01f);
            // The largest distance is kept, since a shake swings back through zero and a single
            // frame could miss it.
            most = MathF.Max(most, Vector3.Distance(_camera.Transform.Position, _brain.Transform.Position));
        }

        return most;
    }
}
