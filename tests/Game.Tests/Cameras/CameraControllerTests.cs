using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Terrain;
using Korvalo.Game.Tests.Bikes;

namespace Korvalo.Game.Tests.Cameras;

public sealed class CameraControllerTests : IDisposable
{
    private readonly RideStage _stage = new();

    private CameraController Camera => _stage.Camera;

    private FollowBody Body => (FollowBody)_stage.BikeCam.Body!;

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(0f, 40f, 4.5f, 1.6f)]
    [InlineData(50f, 50f, 6.75f, 2.8f)]
    [InlineData(130f, 60f, 9f, 4f)]
    public void TheFasterTheRideTheMoreIsSeen(float speed, float fieldOfView, float side, float ahead)
    {
        _stage.Run.StartTheGame();
        _stage.Roll(speed, 6f);
        Assert.Equal(fieldOfView, _stage.BikeCam.Lens.FieldOfView, 0.1f);
        Assert.Equal(side, Body.Offset.X, 0.05f);
        Assert.Equal(ahead, _stage.BikeCam.Aim!.Offset.Z, 0.05f);
    }

    [Fact]
    public void LensAndDistanceChangeLittleByLittle()
    {
        _stage.Run.StartTheGame();
        (float fieldOfView, float side) = (_stage.BikeCam.Lens.FieldOfView, Body.Offset.X);
        for (int i = 0; i < 10; i++) _stage.Roll(100f, TestGame.FrameTime);
        Assert.Equal(fieldOfView + 5f, _stage.BikeCam.Lens.FieldOfView, 0.01f);
        Assert.Equal(side + 10f / 60f, Body.Offset.X, 0.01f);
    }

    /// <summary>Thrown up from level ground, which the bend of the second route leaves behind.</summary>
    [Theory]
    [InlineData(PathPiece.PieceType.Straight)]
    [InlineData(PathPiece.PieceType.Circle)]
    public void LongFlightsHaveTheirLandingInThePicture(PathPiece.PieceType way)
    {
        using var stage = new RideStage(new PiecePath { PathPieces = [new PathPiece { Length = 30f }, new PathPiece { Type = way, Length = 200f, Radius = 120f, Angle = 90f }] });
        stage.Run.StartTheGame();
        stage.Roll(90f, 3f);
        Vector3 usual = ((FollowBody)stage.BikeCam.Body!).Offset;
        stage.Bike.Body.Velocity += new Vector3(0f, 14f, 0f);

        var views = new List<Matrix4x4>();
        do
        {
            stage.Game.RunFrames();
            views.Add(stage.Camera.Camera.View * stage.Camera.Camera.Projection);
        }
        while (views.Count < 30 || !stage.Bike.IsAnyWheelOnGround);

        var landing = new Vector4(stage.Bike.Position with { Y = 0f }, 1f);
        Assert.InRange(views.Count, 90, 180);
        int blind = views.Skip(30).Count(view => Vector4.Transform(landing, view) is var seen && (MathF.Abs(seen.X) > seen.W || MathF.Abs(seen.Y) > seen.W));
        Assert.Equal(0, blind);

        stage.Roll(90f, 3f);
        Assert.Equal(usual.Z, ((FollowBody)stage.BikeCam.Body!).Offset.Z, 0.1f);
    }

    [Fact]
    public void ThePictureStaysCalmWhileABikeGoesRoundALoop()
    {
        const int frames = 90;
        var loop = new RoundRoad();
        _stage.Game.Add(loop);
        _stage.Spawn();
        _stage.Run.StartTheGame();
        _stage.Roll(70f, 1f);
        loop.Middle = _stage.Bike.Position + Vector3.UnitY * loop.Radius;
        _stage.Roll(0f, 1f);

        var heights = new List<float>();
        for (int i = 0; i < frames; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / frames);
            _stage.Bike.Body.SetPose(loop.Middle + new Vector3(0f, -cosine, sine) * loop.Radius, Quaternion.Identity);
            _stage.Game.RunFrames();
            heights.Add(_stage.Bike.Position.Y + _stage.BikeCam.Aim!.Offset.Y);
        }

        // The bike itself goes up and down by ten metres.
        Assert.InRange(heights.Max() - heights.Min(), 1f, 7.5f);
    }

    [Fact]
    public void TheCameraKeepsAboveTheLandWhateverElseIsGrownThere()
    {
        foreach (MeshGenerator.GeneratorType type in (ReadOnlySpan<MeshGenerator.GeneratorType>)[default, MeshGenerator.GeneratorType.Terrain])
        {
            var surface = new MeshGenerator { generatorType = type, terrainWidth = 300f, terrainDepth = 300f, generateCollider = false, customData = { Material = new Material() } };
            _stage.Game.Scene.Add(new SceneObject("surface") { Components = { surface }, Transform = { LocalPosition = new Vector3(150f, 30f, -150f) } });
        }

        _stage.Game.RunFrames();
        _stage.Spawn();
        Assert.Equal(31f, Camera.Transform.Position.Y, 0.1f);
    }

    [Fact]
    public void WinnersAreSeenFromTheSideAlsoBehindBends()
    {
        using var stage = new RideStage(new PiecePath { UseAsPlayerPath = true, PathPieces = [new PathPiece { Length = 10f }, new PathPiece { Type = PathPiece.PieceType.Circle, Length = 40f, Radius = 25f, Angle = 90f }, new PathPiece { Length = 200f }] });
        stage.Run.StartTheGame();
        stage.Roll(50f, 6f);
        VirtualCamera goal = stage.Camera.GoalCam = stage.Game.Add(new VirtualCamera { Body = new FollowBody { Offset = new Vector3(9f, 1f, -2f), Damping = default } });
        stage.Camera.OnGoalReached();
        stage.Game.RunFrames(3);

        Assert.Equal(90f, MathF.Abs(stage.Bike.YRotation), 5f);
        Vector3 seenFrom = goal.Transform.Position - stage.Bike.Position;
        Assert.Equal(-2f, Vector3.Dot(seenFrom, stage.Bike.LevelForward), 0.5f);
    }

    [Fact]
    public void ExtraCamerasTakeThePictureByRankAndGiveItBack()
    {
        VirtualCamera zone = AddCamera(), goal = AddCamera();
        _stage.Game.RunFrames(3);
        Camera.SetVirtualCamera(goal, VirtualCameraType.Goal, customEnterTime: 0.5f);
        Assert.Equal(0.5f, _stage.Brain.DefaultBlendTime);
        Camera.SetVirtualCamera(zone, VirtualCameraType.CameraZone, customEnterTime: 9f);
        Assert.Equal(0.5f, _stage.Brain.DefaultBlendTime);
        _stage.Game.RunSeconds(1f);
        Assert.Equal((goal, 1.5f), (_stage.Brain.LiveCamera, _stage.Brain.DefaultBlendTime));

        // Switched on again while it is still leaving the picture, a camera stays.
        Camera.DisableVirtualCamera(goal);
        Camera.DisableVirtualCamera(zone);
        _stage.Game.RunSeconds(0.5f);
        Camera.SetVirtualCamera(zone, VirtualCameraType.CameraZone);
        _stage.Game.RunSeconds(2f);
        Assert.Equal((zone, false, true), (_stage.Brain.LiveCamera, goal.Object.IsActive, zone.Object.IsActive));
    }

    [Fact]
    public void ANewBikeIsSeenAtOnceAndZonesThatHoldItMaySwitchOnAgain()
    {
        VirtualCamera zone = AddCamera();
        Camera.SetVirtualCamera(zone, VirtualCameraType.CameraZone);
        _stage.Game.RunSeconds(2f);
        Camera.ZoneCamerasReset += () => Assert.False(zone.Object.IsActiveItself);
        Camera.DisableVirtualCamera(zone);
        _stage.Game.RunSeconds(0.5f);
        Assert.True(_stage.Brain.IsBlending);
        Camera.ShakeCamera01(0.5f, time: 9f);
        _stage.Bike.Body.Position += new Vector3(0f, 0f, 300f);
        _stage.Game.RunFrames(2);
        _stage.Spawn();

        Assert.Equal((_stage.BikeCam, false), (_stage.Brain.LiveCamera, _stage.Brain.IsBlending));
        Assert.True(MathF.Abs(Camera.Transform.Position.Z) < 0.1f, $"The camera is still at {Camera.Transform.Position}.");
        Assert.Equal((0f, 0f), (_stage.Brain.DefaultBlendTime, _stage.BikeCam.Noise!.Gain));
        _stage.Game.RunFrames(3);
        Assert.Equal(1.5f, _stage.Brain.DefaultBlendTime);
    }

    [Theory]
    [InlineData(20f, 20f)]
    [InlineData(120f, 50f)]
    public void NobodyLooksFartherAfterACrashedRiderThanTheNeckAllows(float flown, float seen)
    {
        Transform? target = null;
        Camera.OnNewTargetSet += dead => target = dead;
        _stage.Run.StartTheGame();
        _stage.Game.RunSeconds(1f);
        Vector3 eye = _stage.BikeCam.Transform.Position, way = _stage.BikeCam.Transform.Forward;
        var rider = new SceneObject("rider");
        _stage.Game.Scene.Add(rider);
        Camera.SetNewTarget(rider.Transform);
        rider.Transform.Position = eye + Vector3.Transform(way * 9f, Rotations.About(_stage.BikeCam.Transform.Up, flown));
        _stage.Game.RunFrames();

        Vector3 shown = target!.Position - eye;
        Assert.Equal((seen, 9f), (MathF.Round(Vectors.AngleBetween(way, shown), 1), MathF.Round(shown.Length(), 2)));
        Assert.Equal(eye, _stage.BikeCam.Transform.Position);
        _stage.Spawn();
        Assert.True(target.Object.IsDestroyed);
    }

    [Fact]
    public void ThePictureStaysOnTheLandWhenARiderFallsOffIt()
    {
        Transform? target = null;
        Camera.OnNewTargetSet += dead => target = dead;
        _stage.Run.StartTheGame();
        _stage.Game.RunSeconds(1f);
        var rider = new SceneObject("rider");
        _stage.Game.Scene.Add(rider);
        Camera.SetNewTarget(rider.Transform);
        Vector3 eye = _stage.BikeCam.Transform.Position, way = _stage.BikeCam.Transform.Forward;
        rider.Transform.Position = eye + (way * 9f) - (Vector3.UnitY * 15f);
        _stage.Game.RunFrames();
        Assert.InRange(eye.Y - target!.Position.Y, 1f, 5f);
    }

    /// <summary>A watched rider comes back without a new bike for the player.</summary>
    [Fact]
    public void AReplayGoesOnBehindACrash()
    {
        Camera.DeadCam = AddCamera();
        _stage.Run.StartTheGame();
        Camera.SetNewTarget(_stage.Bike.Transform);
        _stage.Game.RunSeconds(1f);
        Assert.Equal(Camera.DeadCam, _stage.Brain.LiveCamera);

        Camera.SetReplayBike(_stage.Bike.Transform);
        _stage.Game.RunFrames(2);
        Assert.Equal((_stage.BikeCam, false), (_stage.Brain.LiveCamera, _stage.Brain.IsBlending));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnOffsetZoneMovesTheCameraForAsLongAsItIsThere(bool isDestroyed)
    {
        var zone = _stage.Game.Add(new CameraOffsetZone { FollowOffsetX = 2f, FovOffset = 5f, EnterTime = 0f, ExitTime = 0f, ShouldOverrideOffsetChangeSpeed = true });
        _stage.Run.StartTheGame();
        Camera.SetCameraOffsetZoneEnter(zone);
        _stage.Game.RunSeconds(1f);
        Assert.Equal((6.5f, 45f), (MathF.Round(Body.Offset.X, 1), MathF.Round(_stage.BikeCam.Lens.FieldOfView)));

        if (isDestroyed) zone.Object.Destroy();
        else zone.Object.IsActiveItself = false;
        _stage.Game.RunSeconds(3f);
        Assert.Equal((4.5f, 40f), (MathF.Round(Body.Offset.X, 1), MathF.Round(_stage.BikeCam.Lens.FieldOfView)));
    }

    [Fact]
    public void AnotherBikeElsewhereLeavesTheOffsetZoneOfTheLastOne()
    {
        var zone = new CameraOffsetZone { FollowOffsetX = 2f, EnterTime = 0f, ExitTime = 0f, ShouldOverrideOffsetChangeSpeed = true };
        _stage.Game.Scene.Add(new SceneObject("view") { Components = { new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 4f, 200f) }, zone }, Transform = { LocalPosition = new Vector3(0f, 0f, 110f) } });
        _stage.Run.StartTheGame();
        _stage.Roll(50f, 2f);
        Assert.Equal(8.75f, Body.Offset.X, 0.1f);

        _stage.Spawn();
        _stage.Game.RunSeconds(1f);
        Assert.Equal(4.5f, Body.Offset.X, 0.1f);
    }

    private VirtualCamera AddCamera()
    {
        VirtualCamera camera = _stage.Game.Add(new VirtualCamera());
        camera.Object.IsActiveItself = false;
        return camera;
    }

    private sealed class RoundRoad : Component, ILoop
    {
        public Vector3 Middle { get; set; } = new(0f, 1000f, 0f);

        public float Radius => 5f;
    }
}
