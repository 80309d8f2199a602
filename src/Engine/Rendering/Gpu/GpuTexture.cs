namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>A picture's copy on the graphics card, and which state of the picture it shows.</summary>
internal sealed class GpuTexture(Texture source, uint id)
{
    public WeakReference<Texture> Source { get; } = new(source);

    public uint Id { get; set; } = id;

    public int Version { get; set; } = -1;

    /// <summary>What cameras draw into, for a <see cref="RenderTexture"/>.</summary>
    public RenderTarget? Target { get; set; }

    /// <summary>Where cameras draw before that.</summary>
    public Canvas? Canvas { get; set; }
}
