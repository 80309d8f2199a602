using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Shell.Input;

/// <summary>Draws the usual arrow, white with a dark outline.</summary>
public static class PlaceholderCursorSprite
{
    /// <summary>Pixels on each side.</summary>
    private const int SIZE = 64;

    private const int OUTLINE_WIDTH = 3;

    /// <summary>Its outline in pixels from the upper left corner, y downwards, beginning at the tip.</summary>
    private static readonly Vector2[] ARROW_POINTS = [new(6f, 4f), new(6f, 46f), new(18f, 34f), new(26f, 52f), new(34f, 48f), new(26f, 31f), new(42f, 29f)];

    /// <summary>The tip, in shares of the picture from its lower left corner.</summary>
    public static Vector2 Pivot => new(ARROW_POINTS[0].X / SIZE, (SIZE - ARROW_POINTS[0].Y) / SIZE);

    public static Texture Create()
    {
        var pixels = new byte[SIZE * SIZE * 4];
        for (int row = 0; row < SIZE; row++)
        {
            for (int column = 0; column < SIZE; column++)
            {
                // Pictures begin with their lowest row.
                Span<byte> pixel = pixels.AsSpan(((SIZE - 1 - row) * SIZE + column) * 4, 4);
                if (IsInside(column, row)) pixel.Fill(255);
                else if (IsNear(column, row)) (pixel[0], pixel[1], pixel[2], pixel[3]) = (18, 18, 20, 255);
            }
        }

        return new Texture("VirtualCursorPlaceholder", SIZE, SIZE, pixels) { Repeats = false };
    }

    private static bool IsNear(int column, int row)
    {
        for (int y = Math.Max(0, row - OUTLINE_WIDTH); y <= Math.Min(SIZE - 1, row + OUTLINE_WIDTH); y++)
        {
            for (int x = Math.Max(0, column - OUTLINE_WIDTH); x <= Math.Min(SIZE - 1, column + OUTLINE_WIDTH); x++)
            {
                if (IsInside(x, y)) return true;
            }
        }

        return false;
    }

    /// <summary>Whether a way from the pixel's middle to the right crosses the outline an odd number of times.</summary>
    private static bool IsInside(int column, int row)
    {
        var at = new Vector2(column + 0.5f, row + 0.5f);
        bool isInside = false;
        for (int i = 0, j = ARROW_POINTS.Length - 1; i < ARROW_POINTS.Length; j = i++)
        {
            Vector2 a = ARROW_POINTS[i], b = ARROW_POINTS[j];
            if (a.Y > at.Y != b.Y > at.Y && at.X < a.X + (b.X - a.X) * (at.Y - a.Y) / (b.Y - a.Y)) isInside = !isInside;
        }

        return isInside;
    }
}
