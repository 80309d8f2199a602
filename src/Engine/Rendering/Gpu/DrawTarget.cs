using Korvalo.Engine.Maths;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>A framebuffer, 0 for the window, and its size.</summary>
internal readonly record struct DrawTarget(uint Framebuffer, int Width, int Height)
{
    /// <summary>Sends all drawing that follows there.</summary>
    public void Bind(GL gl)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    public void Clear(GL gl, Colour colour)
    {
        Bind(gl);
        gl.DepthMask(true);
        gl.ClearColor(colour.R, colour.G, colour.B, colour.A);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }
}
