using Korvalo.Engine.Content;
using StbImageSharp;

namespace Korvalo.Engine.Rendering;

/// <summary>Reads PNG and JPEG files. A missing one shows as a chequered square.</summary>
public sealed class TextureLoader : AssetLoader<Texture>
{
    public override IReadOnlyList<string> Endings => [".png", ".jpg", ".jpeg"];

    protected override Texture Read(AssetFile file)
    {
        ImageResult picture = ImageResult.FromMemory(file.ReadBytes(), ColorComponents.RedGreenBlueAlpha);
        return new Texture(file.Name, picture.Width, picture.Height, TurnOver(picture.Data, picture.Width * 4));
    }

    protected override Texture CreateFallback(AssetFile file)
    {
        byte[] pixels = [255, 0, 255, 255, 20, 20, 20, 255, 20, 20, 20, 255, 255, 0, 255, 255];
        return new Texture(file.Name, 2, 2, pixels) { IsSmooth = false };
    }

    /// <summary>Files begin with the top row, textures with the bottom one.</summary>
    private static byte[] TurnOver(byte[] pixels, int stride)
    {
        var turned = new byte[pixels.Length];
        for (int from = 0, to = pixels.Length - stride; to >= 0; from += stride, to -= stride) Array.Copy(pixels, from, turned, to, stride);
        return turned;
    }
}
