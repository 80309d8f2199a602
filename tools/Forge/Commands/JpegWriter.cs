using StbImageWriteSharp;

namespace Korvalo.Forge.Commands;

/// <summary>Writes pictures that nobody sees through. As PNG files they would be six times as large.</summary>
internal static class JpegWriter
{
    /// <summary>In percent. From here on nobody sees a difference.</summary>
    private const int Sharpness = 88;

    /// <param name="pixels">From the lower left corner, with four bytes each.</param>
    public static void Write(string path, byte[] pixels, int width, int height)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, Encode(pixels, width, height));
    }

    /// <summary>What such a file holds.</summary>
    public static byte[] Encode(byte[] pixels, int width, int height)
    {
        int stride = width * 4;
        byte[] fromTop = [.. Enumerable.Range(1, height).SelectMany(row => pixels.AsSpan((height - row) * stride, stride).ToArray())];
        using var file = new MemoryStream();
        new ImageWriter().WriteJpg(fromTop, width, height, ColorComponents.RedGreenBlueAlpha, file, Sharpness);
        return file.ToArray();
    }
}
