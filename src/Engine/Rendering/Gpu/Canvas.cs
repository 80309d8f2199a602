namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>
/// Where cameras draw before their picture goes into a window or texture: with several samples a pixel, or at another size.
/// Where neither is asked for, they draw into the picture itself.
/// </summary>
internal sealed class Canvas(GraphicsDevice device) : IDisposable
{
    private RenderTarget? _sampled;
    private RenderTarget? _plain;
    private uint _framebuffer;

    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>The size that the picture has in the end.</summary>
    public int FullWidth { get; private set; }

    public int FullHeight { get; private set; }

    /// <summary>The framebuffer to draw into, of the size that the canvas now has.</summary>
    public uint Begin(uint framebuffer, int width, int height, float scale, int samples)
    {
        _framebuffer = framebuffer;
        (FullWidth, FullHeight) = (width, height);
        Width = Math.Max(1, (int)MathF.Round(width * scale));
        Height = Math.Max(1, (int)MathF.Round(height * scale));
        bool isSampled = samples > 1 && device.MostSamples > 1;
        bool isScaled = Width != width || Height != height;

        Fit(ref _sampled, isSampled, samples);
        Fit(ref _plain, isSampled || isScaled, 1);
        return _sampled?.FramebufferId ?? _plain?.FramebufferId ?? framebuffer;
    }

    /// <summary>Puts what has been drawn into its place.</summary>
    public void End()
    {
        // Drivers copy several samples into one only between pictures of one format and size.
        if (_sampled is not null) _sampled.CopyTo(_plain!.FramebufferId, Width, Height);
        _plain?.CopyTo(_framebuffer, FullWidth, FullHeight);
    }

    public void Dispose()
    {
        _sampled?.Dispose();
        _plain?.Dispose();
    }

    private void Fit(ref RenderTarget? target, bool isNeeded, int samples)
    {
        int allowed = Math.Min(samples, device.MostSamples);
        if (isNeeded && target is not null && target.Width == Width && target.Height == Height && target.Samples == allowed) return;
        target?.Dispose();
        target = isNeeded ? new RenderTarget(device, Width, Height, allowed) : null;
    }
}
