namespace Korvalo.Engine.Tests.Rendering;

/// <summary>The pixels of a square picture.</summary>
internal sealed class Photograph(byte[] pixels, int size)
{
    /// <summary>Row by row, four bytes each.</summary>
    public byte[] Pixels => pixels;

    /// <summary>The colour at a place, (0, 0) at the lower left and (1, 1) at the upper right.</summary>
    public (int R, int G, int B, int A) At(float x, float y)
    {
        int first = ((int)(y * size) * size + (int)(x * size)) * 4;
        return (pixels[first], pixels[first + 1], pixels[first + 2], pixels[first + 3]);
    }

    public int Brightness(float x, float y)
    {
        (int r, int g, int b, _) = At(x, y);
        return r + g + b;
    }
}
