using Korvalo.Engine.Rendering.Gpu;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.Rendering;

/// <summary>Draws a world's picture with the graphics card.</summary>
public sealed class Renderer(GraphicsDevice device) : IDisposable
{
    /// <summary>Draws all cameras of a picture.</summary>
    /// <param name="framebuffer">0 for the window, or that of a <see cref="RenderTarget"/>.</param>
    public void Draw(Picture picture, uint framebuffer, int width, int height)
    {
        GL gl = device.Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.Viewport(0, 0, (uint)width, (uint)height);
        gl.ClearColor(0.04f, 0.1f, 0.13f, 1f);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    public void Dispose()
    {
    }
}
