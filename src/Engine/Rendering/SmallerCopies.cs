using System.Runtime.InteropServices;

namespace Korvalo.Engine.Rendering;

/// <summary>
/// Shrinks a picture by half again and again, for surfaces in the distance. Drivers can do that, too, but only while the frame waits.
/// </summary>
internal static class SmallerCopies
{
    private const uint Evens = 0x00FF00FF;
    private const uint Halves = 0x00020002;

    /// <summary>The picture itself and all smaller ones, down to a single pixel.</summary>
    public static byte[][] Make(byte[] pixels, int width, int height)
    {
        var copies = new List<byte[]> { pixels };
        while (width > 1 || height > 1)
        {
            copies.Add(Halve(copies[^1], width, height));
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }

        return [.. copies];
    }

    /// <summary>Each pixel is the average of four. Where the picture is one pixel wide or high, those count twice.</summary>
    public static byte[] Halve(byte[] pixels, int width, int height)
    {
        int newWidth = Math.Max(1, width / 2);
        int newHeight = Math.Max(1, height / 2);
        var halved = new byte[newWidth * newHeight * 4];
        ReadOnlySpan<uint> from = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        Span<uint> to = MemoryMarshal.Cast<byte, uint>(halved.AsSpan());
        int right = width > 1 ? 1 : 0;
        for (int y = 0; y < newHeight; y++)
        {
            ReadOnlySpan<uint> lower = from.Slice(y * 2 * width, width);
            ReadOnlySpan<uint> upper = height > 1 ? from.Slice((y * 2 + 1) * width, width) : lower;
            Span<uint> row = to.Slice(y * newWidth, newWidth);
            for (int x = 0; x < row.Length; x++) row[x] = Average(lower[x * 2], lower[x * 2 + right], upper[x * 2], upper[x * 2 + right]);
        }

        return halved;
    }

    /// <summary>Two of the four bytes are added up at a time, each with room above it.</summary>
    private static uint Average(uint a, uint b, uint c, uint d)
    {
        uint evens = (((a & Evens) + (b & Evens) + (c & Evens) + (d & Evens) + Halves) >> 2) & Evens;
        uint odds = (((a >> 8) & Evens) + ((b >> 8) & Evens) + ((c >> 8) & Evens) + ((d >> 8) & Evens) + Halves) >> 2;
        return evens | ((odds & Evens) << 8);
    }
}
