namespace Korvalo.Engine.Rendering;

/// <summary>Makes a picture look as if it were far out of focus. What is left of it is small, and smooth at any size.</summary>
internal static class SoftCopy
{
    private const int MostWidth = 200;
    private const int Passes = 5;

    public static (int Width, int Height) GetSize(int width, int height)
    {
        while (width > MostWidth) (width, height) = (width / 2, Math.Max(1, height / 2));
        return (width, height);
    }

    public static byte[] Make(byte[] pixels, int width, int height)
    {
        while (width > MostWidth)
        {
            pixels = SmallerCopies.Halve(pixels, width, height);
            (width, height) = (width / 2, Math.Max(1, height / 2));
        }

        for (int i = 0; i < Passes; i++) pixels = Smooth(Smooth(pixels, width, height, 1, 0), width, height, 0, 1);
        return pixels;
    }

    /// <summary>Each pixel takes a quarter from both neighbours in one direction.</summary>
    private static byte[] Smooth(byte[] pixels, int width, int height, int right, int up)
    {
        var smooth = new byte[pixels.Length];
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
            {
                int here = (y * width + x) * 4;
                int before = (Math.Max(0, y - up) * width + Math.Max(0, x - right)) * 4;
                int after = (Math.Min(height - 1, y + up) * width + Math.Min(width - 1, x + right)) * 4;
                for (int i = 0; i < 4; i++) smooth[here + i] = (byte)((pixels[before + i] + 2 * pixels[here + i] + pixels[after + i] + 2) / 4);
            }
        }

        return smooth;
    }
}
