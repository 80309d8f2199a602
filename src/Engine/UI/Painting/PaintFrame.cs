using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI.Painting;

/// <summary>The space that something is painted in: its axes and origin in pixels of the screen.</summary>
internal readonly record struct PaintFrame(Vector2 X, Vector2 Y, Vector2 Origin)
{
    public PaintFrame(in Matrix4x4 toScreen)
        : this(new Vector2(toScreen.M11, toScreen.M12), new Vector2(toScreen.M21, toScreen.M22), new Vector2(toScreen.M41, toScreen.M42))
    {
    }

    /// <summary>Neither turned nor leaning nor mirrored.</summary>
    public bool IsUpright => X.Y == 0f && Y.X == 0f && X.X > 0f && Y.Y > 0f;

    /// <summary>The way back from pixels, for upright ones.</summary>
    public Vector2 FromPixels(Vector2 pixel) => new((pixel.X - Origin.X) / X.X, (pixel.Y - Origin.Y) / Y.Y);

    public Vector2 ToPixels(Vector2 point) => Origin + X * point.X + Y * point.Y;

    /// <summary>What a rectangle covers, in pixels: left, bottom, right, top.</summary>
    public Vector4 BoundsOf(in Rectangle area)
    {
        Vector2 middle = ToPixels(area.Centre);
        Vector2 reach = (Vector2.Abs(X) * area.Width + Vector2.Abs(Y) * area.Height) * 0.5f;
        return new Vector4(middle - reach, middle.X + reach.X, middle.Y + reach.Y);
    }

    /// <param name="degrees">How far upright lines lean to the right.</param>
    /// <param name="middle">The height that stays in its place.</param>
    public PaintFrame Lean(float degrees, float middle)
    {
        if (degrees == 0f) return this;
        Vector2 slope = X * MathF.Tan(float.DegreesToRadians(degrees));
        return this with { Y = Y + slope, Origin = Origin - slope * middle };
    }
}
