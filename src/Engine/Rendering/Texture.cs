using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Rendering;

/// <summary>A picture for surfaces and interfaces: four bytes a pixel (sRGB and opacity), bottom row first.</summary>
public class Texture(string name, int width, int height, byte[] pixels) : IMortal
{
    private static int lastId;

    /// <summary>A number that no other picture of this run has.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);

    public string Name { get; } = name;

    public int Width { get; private set; } = width;

    public int Height { get; private set; } = height;

    public byte[] Pixels { get; private set; } = pixels;

    /// <summary>Repeats beyond its edges instead of holding the last pixel.</summary>
    public bool Repeats { get; init; } = true;

    /// <summary>Smooth between pixels, and smaller copies for the distance.</summary>
    public bool IsSmooth { get; init; } = true;

    /// <summary>Grows with each change of the pixels.</summary>
    public int Version { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Replaces the picture.</summary>
    public void Write(int width, int height, byte[] pixels)
    {
        bool fits = pixels.Length == width * height * 4 || this is RenderTexture;
        if (!fits) throw new ArgumentException($"{Name}: {pixels.Length} bytes are no picture of {width} x {height}.");
        (Width, Height, Pixels) = (width, height, pixels);
        Version++;
    }

    public void Destroy()
    {
        IsDestroyed = true;
        Pixels = [];
        Version++;
    }

    public override string ToString() => Name;
}
