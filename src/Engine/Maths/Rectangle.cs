using System.Numerics;

namespace Korvalo.Engine.Maths;

/// <summary>A flat rectangle by its lower left corner and size. y grows upwards.</summary>
public readonly record struct Rectangle(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;

    public float Top => Y + Height;

    public Vector2 Size => new(Width, Height);

    public Vector2 Centre => new(X + Width * 0.5f, Y + Height * 0.5f);

    public static Rectangle Between(Vector2 lowerLeft, Vector2 upperRight) =>
        new(lowerLeft.X, lowerLeft.Y, upperRight.X - lowerLeft.X, upperRight.Y - lowerLeft.Y);

    /// <summary>The left and lower edges belong to it, the right and upper ones don't.</summary>
    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < Right && point.Y < Top;

    public bool Overlaps(Rectangle other) => X < other.Right && Y < other.Top && other.X < Right && other.Y < Top;

    public Rectangle Grow(float margin) => new(X - margin, Y - margin, Width + margin * 2f, Height + margin * 2f);
}
