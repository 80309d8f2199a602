/*
 * Checks how a camera maps the world to its picture and back, in which order cameras draw, and how
 * the shadow picture is fitted to the view. Picture places run from 0 to 1, with x to the right
 * and y upwards, and the third number is the depth. The tests share one camera with an upright
 * view of 90 degrees, made anew for each test along with its world.
 */
using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Gpu;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Rendering;

public sealed class CameraTests : IDisposable
{
    private readonly World _world = new(isStepped: true);
    private readonly Camera _camera = new() { FieldOfView = 90f };

    public CameraTests() => _world.Scenes.Create("test").Add(new SceneObject("eye") { Components = { _camera } });

    /// <summary>
    /// At 90 degrees half the picture's height equals the depth, so y = 10 at depth 10 lies on the
    /// upper edge. With the usual 16:9 shape half the width is 17.78 there, so x = 16 lands at 0.5
    /// + 0.5 × 16 / 17.78 = 0.95.
    /// </summary>
    [Theory]
    [InlineData(0f, 0f, 0.5f, 0.5f)]
    [InlineData(16f, 0f, 0.95f, 0.5f)]
    [InlineData(0f, 10f, 0.5f, 1f)]
    public void RightIsRightAndUpIsUp(float x, float y, float pictureX, float pictureY)
    {
        var point = new Vector3(x, y, 10f);
        Vector3 seen = _camera.ToPicture(point);
        Assert.Equal(pictureX, seen.X, 0.001f);
        Assert.Equal(pictureY, seen.Y, 0.001f);
        Assert.Equal(10f, seen.Z, 0.001f);

        (Vector3 origin, Vector3 direction) = _camera.RayThrough(new Vector2(seen.X, seen.Y));
        // The way back has to give a direction of length 1 that leads through the same point.
        Assert.True(Vector3.Distance(Vector3.Normalize(point - origin), direction) < 1e-3f);
    }

    /// <summary>
    /// A narrower picture keeps the usual width and gains height: at 4:3, y = 10 moves from 1 to
    /// 0.5 + 0.5 × 0.75 = 0.875. A wider one keeps the height and gains width.
    /// </summary>
    [Theory]
    [InlineData(4f / 3f, 0.95f, 0.875f)]
    [InlineData(21f / 9f, 0.843f, 1f)]
    public void EveryScreenShowsAllThatAUsualOneDoes(float aspect, float pictureX, float pictureY)
    {
        _camera.Aspect = aspect;
        Vector3 seen = _camera.ToPicture(new Vector3(16f, 10f, 10f));
        Assert.Equal(pictureX, seen.X, 0.001f);
        Assert.Equal(pictureY, seen.Y, 0.001f);
    }

    [Fact]
    public void AProjectionOfItsOwnStaysUntilReset()
    {
        Matrix4x4 usual = _camera.Projection;
        // Turning the sign of M11 mirrors the picture, so what was at 0.95 comes to 0.05.
        _camera.Projection = usual with { M11 = -usual.M11 };
        Assert.Equal(0.05f, _camera.ToPicture(new Vector3(16f, 0f, 10f)).X, 0.001f);
        _camera.ResetProjection();
        Assert.Equal(usual, _camera.Projection);
    }

    [Fact]
    public void CamerasDrawInOrder()
    {
        var back = new Camera { Order = -1 };
        _world.Scenes.Loaded[^1].Add(new SceneObject("back") { Components = { back } });
        Assert.Equal([back, _camera], _world.Picture.Cameras);
        // The order changes after the camera has joined the world, so the list has to be sorted by
        // its present value.
        back.Order = 1;
        Assert.Equal([_camera, back], _world.Picture.Cameras);
    }

    [Fact]
    public void ShadowPicturesCoverTheViewAndMoveByWholePixels()
    {
        const int size = 1024;
        var toSun = Vector3.Normalize(new Vector3(0.5f, 0.6f, -0.4f));
        Vector2? first = null;
        for (int i = 0; i < 100; i++)
        {
            _camera.Transform.Position += new Vector3(0.013f, 0.004f, 0.037f);
            var view = ShadowView.Of(_camera, 5f, 20f, toSun, size);
            // ToLight gives -1 to 1 across the picture, so half the size turns that into pixels. A
            // fixed point must keep its fraction of a pixel while the camera moves, or shadow
            // edges would shimmer.
            Vector3 still = Vector3.Transform(new Vector3(1f, 2f, 3f), view.ToLight) * (size / 2f);
            var part = new Vector2(still.X - MathF.Floor(still.X), still.Y - MathF.Floor(still.Y));
            first ??= part;
            Assert.True(Vector2.Distance(first.Value, part) < 0.02f);

            foreach (Vector2 corner in (Vector2[])[new(0f, 0f), new(1f, 0f), new(0f, 1f), new(1f, 1f)])
            {
                (Vector3 origin, Vector3 direction) = _camera.RayThrough(corner);
                // The ray has length 1, so dividing by its share along the view puts the point at
                // the wanted depth. A corner ray of a 16:9 picture has a share of 0.44 and needs
                // about 45.4 m to reach a depth of 20.
                float ahead = Vector3.Dot(direction, _camera.Transform.Forward);
                foreach (float far in (float[])[5f, 20f])
                {
                    Vector3 seen = Vector3.Abs(Vector3.Transform(origin + direction * (far / ahead), view.ToLight));
                    Assert.True(MathF.Max(seen.X, MathF.Max(seen.Y, seen.Z)) <= 1.001f);
                }
            }
        }
    }

    public void Dispose() => _world.Dispose();
}
