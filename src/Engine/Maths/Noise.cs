using System.Numerics;

namespace Korvalo.Engine.Maths;

/// <summary>Smooth random landscapes: the same place always gives the same value, at any distance from the origin.</summary>
public static class Noise
{
    /// <summary>How far a corner of a triangle or tetrahedron reaches, squared.</summary>
    private const float Reach = 0.5f;

    private static readonly Vector2[] Slopes2 = MakeCircle(16);

    private static readonly Vector3[] Slopes3 =
    [
        new(1, 1, 0), new(-1, 1, 0), new(1, -1, 0), new(-1, -1, 0),
        new(1, 0, 1), new(-1, 0, 1), new(1, 0, -1), new(-1, 0, -1),
        new(0, 1, 1), new(0, -1, 1), new(0, 1, -1), new(0, -1, -1),
        new(1, 1, 0), new(-1, 1, 0), new(0, -1, 1), new(0, -1, -1),
    ];

    /// <summary>From 0 to 1 around 0.5, with hills about one unit wide.</summary>
    public static float Perlin(float x, float y)
    {
        float floorX = MathF.Floor(x);
        float floorY = MathF.Floor(y);
        int column = (int)floorX;
        int row = (int)floorY;
        var inside = new Vector2(x - floorX, y - floorY);

        float lower = Row(column, row, inside);
        float upper = Row(column, row + 1, inside - Vector2.UnitY);

        // The four slopes together reach the root of one half at most.
        const float Highest = 0.70710678f;
        return Math.Clamp(0.5f + float.Lerp(lower, upper, Fade(inside.Y)) * (0.5f / Highest), 0f, 1f);
    }

    /// <summary>From -1 to 1 around 0.</summary>
    public static float Simplex(float x, float y)
    {
        // The plane is cut into even triangles; skewed, they are the halves of squares.
        const float Skew = 0.36602540f;
        const float Unskew = 0.21132487f;
        float skew = (x + y) * Skew;
        float floorX = MathF.Floor(x + skew);
        float floorY = MathF.Floor(y + skew);
        float unskew = (floorX + floorY) * Unskew;
        var first = new Vector2(x - floorX + unskew, y - floorY + unskew);

        int column = (int)floorX;
        int row = (int)floorY;
        (int stepX, int stepY) = first.X > first.Y ? (1, 0) : (0, 1);
        Vector2 second = first - new Vector2(stepX - Unskew, stepY - Unskew);
        Vector2 third = first - new Vector2(1f - 2f * Unskew);
        return 99.2f * (Bump(column, row, first) + Bump(column + stepX, row + stepY, second) + Bump(column + 1, row + 1, third));
    }

    /// <summary>From -1 to 1 around 0.</summary>
    public static float Simplex(float x, float y, float z) => Simplex(new Vector3(x, y, z));

    /// <summary>From -1 to 1 around 0.</summary>
    public static float Simplex(Vector3 point)
    {
        const float Skew = 1f / 3f;
        const float Unskew = 1f / 6f;
        float skew = (point.X + point.Y + point.Z) * Skew;
        var cell = new Vector3(MathF.Floor(point.X + skew), MathF.Floor(point.Y + skew), MathF.Floor(point.Z + skew));
        Vector3 first = point - cell + new Vector3((cell.X + cell.Y + cell.Z) * Unskew);

        // The way through the cube's corners takes the longest side first.
        Vector3 toSecond = first.X >= first.Y && first.X >= first.Z ? Vector3.UnitX : first.Y >= first.Z ? Vector3.UnitY : Vector3.UnitZ;
        Vector3 shortest = first.Z <= first.X && first.Z <= first.Y ? Vector3.UnitZ : first.Y <= first.X ? Vector3.UnitY : Vector3.UnitX;
        Vector3 toThird = Vector3.One - shortest;
        return 76.88f * (Bump(cell, Vector3.Zero, first)
            + Bump(cell, toSecond, first - toSecond + new Vector3(Unskew))
            + Bump(cell, toThird, first - toThird + new Vector3(2f * Unskew))
            + Bump(cell, Vector3.One, first - Vector3.One + new Vector3(3f * Unskew)));
    }

    private static float Row(int column, int row, Vector2 offset) =>
        float.Lerp(Corner(column, row, offset), Corner(column + 1, row, offset - Vector2.UnitX), Fade(offset.X));

    private static float Corner(int column, int row, Vector2 offset) => Vector2.Dot(Slopes2[Mix(column, row, 0) & 15], offset);

    private static float Bump(int column, int row, Vector2 offset)
    {
        float strength = Reach - offset.LengthSquared();
        return strength <= 0f ? 0f : strength * strength * strength * strength * Corner(column, row, offset);
    }

    private static float Bump(Vector3 cell, Vector3 step, Vector3 offset)
    {
        float strength = Reach - offset.LengthSquared();
        if (strength <= 0f) return 0f;
        int slope = Mix((int)cell.X + (int)step.X, (int)cell.Y + (int)step.Y, (int)cell.Z + (int)step.Z) & 15;
        return strength * strength * strength * strength * Vector3.Dot(Slopes3[slope], offset);
    }

    private static float Fade(float t) => t * t * t * (t * (t * 6f - 15f) + 10f);

    /// <summary>Scrambles the numbers of a corner, so that neighbours share nothing.</summary>
    private static int Mix(int x, int y, int z)
    {
        uint bits = (uint)x * 0x9E3779B1 ^ (uint)y * 0x85EBCA77 ^ (uint)z * 0xC2B2AE3D;
        bits = (bits ^ (bits >> 15)) * 0x2C1B3C6D;
        bits = (bits ^ (bits >> 12)) * 0x297A2D39;
        return (int)(bits ^ (bits >> 15));
    }

    private static Vector2[] MakeCircle(int count)
    {
        var slopes = new Vector2[count];
        for (int i = 0; i < count; i++) slopes[i] = new Vector2(MathF.Cos(i * MathF.Tau / count), MathF.Sin(i * MathF.Tau / count));
        return slopes;
    }
}
