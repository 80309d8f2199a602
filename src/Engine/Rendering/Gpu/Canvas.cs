namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>
/// Where cameras draw before their picture goes into a window or texture: with several samples a pixel, or at another size.
/// Where neither is asked for, they draw into the picture itself.
/// </summary>
internal sealed class Canvas(GraphicsDevice device) : IDisposable
{
    private RenderTarget? _sampled;
    private RenderTarget? _plain;
    private DrawTarget _final;
    private DrawTarget _place;

    /// <summary>Answers where to draw what is to end up in a target.</summary>
    /// <param name="scale">Share of the target's pixels, each way, that are drawn.</param>
    public DrawTarget Begin(in DrawTarget target, float scale, int samples)
    {
        _final = target;
        int width = Math.Max(1, (int)MathF.Round(target.Width * scale));
        int height = Math.Max(1, (int)MathF.Round(target.Height * scale));
        bool isSampled = samples > 1 && device.MostSamples > 1;
        bool isScaled = width != target.Width || height != target.Height;

        Fit(ref _sampled, isSampled, width, height, samples);
        Fit(ref _plain, isSampled || isScaled, width, height, 1);
        return _place = new DrawTarget(_sampled?.FramebufferId ?? _plain?.FramebufferId ?? target.Framebuffer, width, height);
    }

    /// <summary>Puts what has been drawn into its target.</summary>
    public void End()
    {
        // Drivers copy several samples into one only between pictures of one format and size.
        if (_sampled is not null) _sampled.CopyTo(_plain!.FramebufferId, _place.Width, _place.Height);
        _plain?.CopyTo(_final.Framebuffer, _final.Width, _final.Height);
    }

    public void Dispose()
    {
        _sampled?.Dispose();
        _plain?.Dispose();
    }

    private void Fit(ref RenderTarget? target, bool isNeeded, int width, int height, int samples)
    {
        int allowed = Math.Min(samples, device.MostSamples);
        if (isNeeded && target is not null && target.Width == width && target.Height == height && target.Samples == allowed) return;
        target?.Dispose();
        target = isNeeded ? new RenderTarget(device, width, height, allowed) : null;
    }
}
