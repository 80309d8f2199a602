using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Shell;

/// <summary>Makes pictures of things in 3D: icons, portraits. Whoever asks for one destroys it when it is no longer needed.</summary>
public static class TransparentRender
{
    /// <param name="transparent">
    /// Lets everything shine through where nothing stands, also behind glass and glow whose shaders leave no opacity: it looks twice, and
    /// what differs between a black and a white background is see-through.
    /// </param>
    public static Texture Render(Camera camera, RenderTexture renderTexture, bool transparent)
    {
        if (!transparent) return RenderAndRead(camera, renderTexture, camera.Background);
        (CameraClearing clearing, Colour background) = (camera.Clearing, camera.Background);
        try
        {
            camera.Clearing = CameraClearing.Colour;
            Texture onBlack = RenderAndRead(camera, renderTexture, Colour.Black);
            Texture onWhite = RenderAndRead(camera, renderTexture, Colour.White);
            ExtractAlpha(onBlack, onWhite);
            onWhite.Destroy();
            return onBlack;
        }
        finally
        {
            (camera.Clearing, camera.Background) = (clearing, background);
        }
    }

    /// <summary>Turns the first of two pictures, of the same things on black and on white, into one of the things alone.</summary>
    public static void ExtractAlpha(Texture onBlack, Texture onWhite)
    {
        byte[] black = onBlack.Pixels, white = onWhite.Pixels;
        byte[] things = new byte[black.Length];
        for (int i = 0; i < black.Length; i += 4)
        {
            int difference = Math.Min(white[i] - black[i], Math.Min(white[i + 1] - black[i + 1], white[i + 2] - black[i + 2]));
            int alpha = Math.Min(255, 255 - difference);
            for (int part = i; part < i + 3; part++) things[part] = Unpremultiply(black[part], alpha);
            things[i + 3] = (byte)alpha;
        }

        onBlack.Write(onBlack.Width, onBlack.Height, things);
    }

    private static Texture RenderAndRead(Camera camera, RenderTexture renderTexture, Colour background)
    {
        camera.Background = background;
        return new Texture(renderTexture.Name, renderTexture.Width, renderTexture.Height, camera.Read(renderTexture));
    }

    private static byte Unpremultiply(byte value, int alpha) => alpha == 0 ? (byte)0 : (byte)Math.Min(255, (value * 255 + alpha / 2) / alpha);
}
