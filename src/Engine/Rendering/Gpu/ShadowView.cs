using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>
/// What one shadow picture covers: a ball around a slice of a camera's view, as the sun sees it. It moves by whole pixels only, so that the
/// edges of shadows stand still while the camera moves.
/// </summary>
/// <param name="ToLight">From the world to what it covers, -1 to 1 each way.</param>
/// <param name="PixelSize">Metres in the world that one pixel covers.</param>
/// <param name="Way">Where shadows fall.</param>
internal readonly record struct ShadowView(Matrix4x4 ToLight, float PixelSize, Vector3 Way)
{
    /// <summary>Pixels that a thing must reach across to throw a shadow worth its while.</summary>
    private const float LeastPixels = 8f;

    /// <summary>In metres towards the sun: what stands there still throws shadows into the view.</summary>
    private const float ReachToSun = 120f;

    /// <summary>From the world to a place in the picture and a depth, 0 to 1 each.</summary>
    public Matrix4x4 ToPicture => ToLight * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(new Vector3(0.5f));

    /// <summary>Covers what a camera sees between two distances.</summary>
    /// <param name="size">Pixels of the picture each way.</param>
    public static ShadowView Of(Camera camera, float from, float to, Vector3 towardsSun, int size)
    {
        (float middle, float radius) = BallAround(camera.Projection, from, to);

        // A lens that opens slowly must not change the size of the pixels all the time.
        radius = MathF.Pow(1.1f, MathF.Ceiling(MathF.Log(radius, 1.1f)));
        float pixel = radius * 2f / size;

        Quaternion toLight = Quaternion.Conjugate(Rotations.Look(-towardsSun));
        Vector3 centre = Vector3.Transform(camera.Transform.Position + camera.Transform.Forward * middle, toLight);
        centre = new Vector3(MathF.Round(centre.X / pixel) * pixel, MathF.Round(centre.Y / pixel) * pixel, MathF.Round(centre.Z));

        Matrix4x4 pose = Matrix4x4.CreateFromQuaternion(toLight) * Matrix4x4.CreateTranslation(-centre);
        float depth = radius * 2f + ReachToSun;
        var flat = new Matrix4x4(
            1f / radius, 0f, 0f, 0f,
            0f, 1f / radius, 0f, 0f,
            0f, 0f, 2f / depth, 0f,
            0f, 0f, 1f - 2f * radius / depth, 1f);
        return new ShadowView(pose * flat, pixel, -towardsSun);
    }

    /// <summary>Whether a thing throws a shadow that is seen in this view.</summary>
    public bool ShowsShadowOf(in Bounds thing, in Frustum view)
    {
        Vector3 size = thing.Size;
        return MathF.Max(size.X, MathF.Max(size.Y, size.Z)) > PixelSize * LeastPixels && view.OverlapsShadow(thing, Way);
    }

    /// <summary>The smallest ball through the corners of a slice of the view: how far ahead its middle lies, and its radius.</summary>
    private static (float Middle, float Radius) BallAround(in Matrix4x4 projection, float from, float to)
    {
        // How far to the side and up the view opens for each metre ahead.
        var opening = new Vector2(1f / MathF.Max(0.01f, MathF.Abs(projection.M11)), 1f / MathF.Max(0.01f, MathF.Abs(projection.M22)));
        float wide = opening.LengthSquared();
        float middle = MathF.Min(to, (from + to) * 0.5f * (1f + wide));
        float radius = MathF.Sqrt(MathF.Max((to - middle) * (to - middle) + wide * to * to,
            (middle - from) * (middle - from) + wide * from * from));
        return (middle, radius);
    }
}
