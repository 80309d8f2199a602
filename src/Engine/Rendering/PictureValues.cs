using System.Runtime.InteropServices;
using StbImageSharp;

namespace Korvalo.Engine.Rendering;

/// <summary>What a picture says in numbers, from 0 to 1, for tools that read heights and amounts from it. Files of 16 bits keep all of their steps.</summary>
public sealed class PictureValues
{
    private readonly ushort[] _values;

    private PictureValues(int width, int height, int channels, ushort[] values) => (Width, Height, Channels, _values) = (width, height, channels, values);

    public int Width { get; }

    public int Height { get; }

    /// <summary>1 for grey pictures, 3 for coloured ones, and one more with opacity.</summary>
    public int Channels { get; }

    /// <param name="row">Counted from the bottom one.</param>
    public float this[int row, int column, int channel = 0] => _values[((Height - 1 - row) * Width + column) * Channels + channel] / (float)ushort.MaxValue;

    /// <exception cref="InvalidDataException">It is no picture.</exception>
    public static unsafe PictureValues Read(byte[] file)
    {
        int width, height, channels;
        ushort* pixels = StbImage.stbi__load_and_postprocess_16bit(new StbImage.stbi__context(new MemoryStream(file)), &width, &height, &channels, 0);
        if (pixels == null) throw new InvalidDataException("It is neither a PNG nor a JPEG file.");
        var values = new ReadOnlySpan<ushort>(pixels, width * height * channels).ToArray();
        Marshal.FreeHGlobal((nint)pixels);
        return new PictureValues(width, height, channels, values);
    }
}
