using System.Diagnostics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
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
        MostSamples = Math.Max(1, Gl.GetInteger(GLEnum.MaxSamples));
        Textures = new TextureStore(this);
        Shaders = new ShaderLibrary(this, ContentFolder.Find("shaders"));
    }

    public GL Gl { get; }

    /// <summary>What the driver calls itself.</summary>
    public string Name { get; }

    /// <summary>True where the processor draws, so that quality has to give way.</summary>
    public bool IsSoftware =>
        Name.Contains("llvmpipe", StringComparison.OrdinalIgnoreCase) || Name.Contains("software", StringComparison.OrdinalIgnoreCase);

    /// <summary>The most samples that a pixel can have.</summary>
    public int MostSamples { get; }

    public TextureStore Textures { get; }

    public ShaderLibrary Shaders { get; }

    /// <summary>In builds for developers, logs what the driver has complained about since the last call.</summary>
    [Conditional("DEBUG")]
    public void Check(string during)
    {
        for (GLEnum error = Gl.GetError(); error != GLEnum.NoError; error = Gl.GetError())
            Log.Error($"The graphics driver reports {error}.", during);
    }

    public void Dispose()
    {
        Shaders.Dispose();
        Textures.Dispose();
        Gl.Dispose();
    }
}
