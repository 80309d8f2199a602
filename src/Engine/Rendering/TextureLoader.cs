/*
 * Turns picture files into textures in two stages. Read takes only the size and gives the texture
 * a callback; ReadPixels decodes the file when the pixels are needed, perhaps on another thread,
 * and turns its rows over. The texture has announced its size by then, so ReadPixels returns width
 * * height * 4 bytes even on failure, which it logs instead of passing on.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using StbImageSharp;

namespace Korvalo.Engine.Rendering;

/// <summary>Reads PNG and JPEG files, at first only how large they are. A missing one shows as a chequered square.</summary>
public sealed class TextureLoader : AssetLoader<Texture>
{
    /// <summary>
    /// Four pixels of four bytes. The fallback textures all hold this same array, so nothing may
    /// write to it.
    /// </summary>
    private static readonly byte[] Missing = [255, 0, 255, 255, 20, 20, 20, 255, 20, 20, 20, 255, 255, 0, 255, 255];

    public override IReadOnlyList<string> Endings => [".png", ".jpg", ".jpeg"];

    protected override Texture Read(AssetFile file)
    {
        using FileStream stream = File.OpenRead(file.FullPath);
        ImageInfo picture = ImageInfo.FromStream(stream) ?? throw new InvalidDataException("It is neither a PNG nor a JPEG file.");
        return new Texture(file.Name, picture.Width, picture.Height, () => ReadPixels(file, picture.Width, picture.Height));
    }

    protected override Texture CreateFallback(AssetFile file) => new(file.Name, 2, 2, Missing) { IsSmooth = false };

    protected override void Prepare(Texture asset) => asset.Prepare();

    /// <summary>
    /// Decodes the pixels as well, since Read alone would not notice a file with a readable size
    /// but broken content.
    /// </summary>
    protected override void Check(Texture asset) => asset.Prepare();

    private static byte[] ReadPixels(AssetFile file, int width, int height)
    {
        try
        {
            ImageResult picture = ImageResult.FromMemory(file.ReadBytes(), ColorComponents.RedGreenBlueAlpha);
            if (picture.Width == width && picture.Height == height) return TurnOver(picture.Data, width * 4);
            Log.Error("This picture was replaced by one of another size; it shows after the next start.", file);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, file, "This picture can't be read and stays pink.");
        }

        var pixels = new byte[width * height * 4];
        // Both failures above end here: the first pixel of the chequered square is repeated over
        // the whole announced size.
        for (int i = 0; i < pixels.Length; i += 4) Missing.AsSpan(0, 4).CopyTo(pixels.AsSpan(i));
        return pixels;
    }

    /// <summary>Files begin with the top row, textures with the bottom one.</summary>
    private static byte[] TurnOver(byte[] pixels, int stride)
    {
        var row = new byte[stride];
        // Swaps rows within the given array, from both ends inwards. Of three rows the middle one
        // stays, as top and bottom meet there.
        for (int top = 0, bottom = pixels.Length - stride; top < bottom; top += stride, bottom -= stride)
        {
            Span<byte> upper = pixels.AsSpan(top, stride);
            Span<byte> lower = pixels.AsSpan(bottom, stride);
            upper.CopyTo(row);
            lower.CopyTo(upper);
            row.CopyTo(lower);
        }

        return pixels;
    }
}
