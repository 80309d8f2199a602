using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras.Garage;

namespace Korvalo.Game.Tests.Cameras;

public sealed class GarageCameraTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void LeftAloneItSwingsRoundTheBikeBetweenItsLimits()
    {
        Transform bike = Place(Vector3.Zero), view = Place(new Vector3(0f, 0f, -4f));
        GarageCameraHandler camera = _game.Add(new GarageCameraHandler { BikePosition = bike, CameraLookAtTransform = bike, CameraTransform = view });
        Assert.Equal((-15f, 2f), (camera.Theta, camera.Fii));

        var angles = new List<float>();
        for (int i = 0; i < 18 * 60; i++)
        {
            _game.RunFrames();
            angles.Add(camera.Theta);
            Assert.Equal(4f, view.Position.Length(), 0.01f);
        }

        int first = angles.IndexOf(-160f);
        Assert.True(first > 0 && angles.IndexOf(0f) > first && angles.Min() == -160f && angles[^1] < 0f);
    }

    [Fact]
    public void AFlickDoesNotMakeItSpinAndNoLimitHoldsItFast()
    {
        Transform parent = Place(Vector3.Zero);
        parent.LocalEulerAngles = new Vector3(0f, -90f, 0f);
        OneAxisGarageCameraHandler camera = _game.Add(new OneAxisGarageCameraHandler { CameraParent = parent });
        float[] yaws = [.. new[] { 500f, 500f, -500f }.Select(Turn)];
        Assert.Equal([-100f, -110f, -100f], yaws);
        for (int i = 0; i < 30; i++) Turn(-10f);
        Assert.Equal(0f, Turn(-10f), 0.01f);
        Assert.Equal(-7f, Turn(7f), 0.01f);

        float Turn(float degrees)
        {
            camera.RotateCamera(degrees, 0f);
            return MathF.Round(parent.LocalEulerAngles.Y > 180f ? parent.LocalEulerAngles.Y - 360f : parent.LocalEulerAngles.Y, 2);
        }
    }

    [Theory]
    [InlineData(20f, -160f, 0f, 0f)]
    [InlineData(190f, -160f, 0f, 200f)]
    [InlineData(350f, -160f, 0f, 350f)]
    [InlineData(50f, -30f, 30f, 30f)]
    [InlineData(-50f, -30f, 30f, 330f)]
    [InlineData(370f, -30f, 30f, 10f)]
    public void AnglesAreKeptWithinARangeThatMayLeadAcrossZero(float angle, float min, float max, float kept) =>
        Assert.Equal(kept, OneAxisCamera.ClampAngle(angle, min, max));

    [Fact]
    public void OrbitsFindTheShorterWayBack()
    {
        var orbit = new OrbitCameraHandler { autoRotate = true, returnToDefaultAngles = true, autoRotatingSpeed = 85f };
        _game.Add(orbit);
        _game.RunFrames();
        orbit.SetTarget(Place(new Vector3(1f, 0f, 0f)));
        Vector3 usual = orbit.Transform.Position;
        orbit.Rotate(190f, 0f);
        float farthest = orbit.Yaw;
        for (int i = 0; i < 130; i++)
        {
            _game.RunFrames();
            farthest = MathF.Max(farthest, orbit.Yaw);
        }

        Assert.Equal((-280f, -450f), (farthest, MathF.Round(orbit.Yaw, 2)));
        Assert.Equal(0f, Vector3.Distance(usual, orbit.Transform.Position), 0.01f);
    }

    private Transform Place(Vector3 position)
    {
        var place = new SceneObject("place");
        _game.Scene.Add(place);
        place.Transform.Position = position;
        return place.Transform;
    }
}
