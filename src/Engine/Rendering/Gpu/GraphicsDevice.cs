using Korvalo.Engine.Windowing;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>The graphics driver of one window. All calls come from the thread that opened it.</summary>
public sealed class GraphicsDevice : IDisposable
{
    public GraphicsDevice()
    {
        Gl = GL.GetApi(Window.FindGlFunction);
        Name = Gl.GetStringS(StringName.Renderer);
    }

    public GL Gl { get; }

    /// <summary>What the driver calls itself.</summary>
    public string Name { get; }

    /// <summary>True where the processor draws, so that quality has to give way.</summary>
    public bool IsSoftware => Name.Contains("llvmpipe", StringComparison.OrdinalIgnoreCase) || Name.Contains("software", StringComparison.OrdinalIgnoreCase);

    public void Dispose() => Gl.Dispose();
}
