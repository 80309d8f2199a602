using Korvalo.Engine.Maths;

namespace Korvalo.Game.Terrain.Lofts;

/// <summary>Lets a side bulge smoothly by a few numbers that lie on it as a net. At its border it stays where it is.</summary>
public static class WebLattice
{
    private const int WEB_MIN_ACCURACY = 3;
    private const int WEB_MAX_ACCURACY = 8;

    /// <summary>How many numbers count at each place, less one.</summary>
    private const int MostDegree = 3;

    public static int LimitAccuracy(int accuracy) => Math.Clamp(accuracy, WEB_MIN_ACCURACY, WEB_MAX_ACCURACY);

    /// <summary>The same form with another number of numbers.</summary>
    public static float[] ResampleWebGrid(float[]? old, int accuracy)
    {
        int count = Numbers.Round(MathF.Sqrt(old?.Length ?? 0));
        var grid = new float[accuracy * accuracy];
        if (old is not null && count > 1 && count * count == old.Length)
        {
            for (int i = 0; i < grid.Length; i++)
            {
                (int row, int column) = Math.DivRem(i, accuracy);
                grid[i] = Read(old, count, row * (count - 1f) / (accuracy - 1f), column * (count - 1f) / (accuracy - 1f));
            }
        }

        PinWebGridBoundary(grid, accuracy);
        return grid;
    }

    /// <summary>Metres that a side is pulled outwards at a place on it, both from 0 to 1.</summary>
    public static float WebDisplacementAt(WebFace face, float u, float v)
    {
        int accuracy = face.Accuracy;
        if (!face.Enabled || face.Offsets is not { } offsets || offsets.Length != accuracy * accuracy) return 0f;
        Span<float> across = stackalloc float[MostDegree + 1], along = stackalloc float[MostDegree + 1];
        int column = WebBasisAt(accuracy, u, across), row = WebBasisAt(accuracy, v, along);
        float sum = 0f;
        for (int i = 0; i <= Degree(accuracy); i++)
        {
            for (int j = 0; j <= Degree(accuracy); j++) sum += across[i] * along[j] * offsets[(column + i) * accuracy + row + j];
        }

        return sum;
    }

    private static void PinWebGridBoundary(float[] grid, int accuracy)
    {
        for (int i = 0; i < accuracy; i++) grid[i] = grid[^(i + 1)] = grid[i * accuracy] = grid[i * accuracy + accuracy - 1] = 0f;
    }

    private static float Read(float[] grid, int count, float row, float column)
    {
        (int i, int j) = (Math.Min((int)row, count - 2), Math.Min((int)column, count - 2));
        float At(int of) => float.Lerp(grid[of * count + j], grid[of * count + j + 1], column - j);
        return float.Lerp(At(i), At(i + 1), row - i);
    }

    private static int Degree(int count) => Math.Min(count - 1, MostDegree);

    /// <summary>Where the curve of one number ends and that of another one begins, from 0 to 1.</summary>
    private static float WebKnot(int i, int count, int degree) => i <= degree ? 0f : i >= count ? 1f : (i - degree) / (float)(count - degree);

    /// <summary>How much each number counts at a place: those of a uniform B-spline that ends at its first and last number.</summary>
    /// <returns>The first number that does.</returns>
    private static int WebBasisAt(int count, float u, Span<float> weights)
    {
        u = Numbers.Clamp01(u);
        int degree = Degree(count), span = degree;
        while (span < count - 1 && u >= WebKnot(span + 1, count, degree) - 1e-7f) span++;
        weights[0] = 1f;
        for (int j = 1; j <= degree; j++)
        {
            float saved = 0f;
            for (int r = 0; r < j; r++)
            {
                float right = WebKnot(span + r + 1, count, degree) - u, left = u - WebKnot(span + 1 - (j - r), count, degree);
                float term = right + left <= 1e-9f ? 0f : weights[r] / (right + left);
                weights[r] = saved + right * term;
                saved = left * term;
            }

            weights[j] = saved;
        }

        return span - degree;
    }
}
