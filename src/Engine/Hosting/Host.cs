using System.Diagnostics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Gpu;
using Korvalo.Engine.Windowing;

namespace Korvalo.Engine.Hosting;

/// <summary>Gives a world a window: reads its devices, runs its frames and shows them.</summary>
public sealed class Host : IDisposable
{
    private const double FrameSeconds = 1d / 60d;

    private long _lastFrame = Stopwatch.GetTimestamp();

    public Host(HostOptions options)
    {
        Window = new Window(options.Title, options.Width, options.Height, options.IsHidden);
        Device = new GraphicsDevice();
        Renderer = new Renderer(Device);
        World = new World(options.IsStepped);
        World.Picture.Renderer = Renderer;
    }

    public Window Window { get; }

    public GraphicsDevice Device { get; }

    public Renderer Renderer { get; }

    public World World { get; }

    /// <summary>Runs frames, sixty a second at most, until the window is closed.</summary>
    public void Run()
    {
        while (!Window.IsClosing)
        {
            double passed = Stopwatch.GetElapsedTime(_lastFrame).TotalSeconds;
            if (passed < FrameSeconds) Thread.Sleep(TimeSpan.FromSeconds(FrameSeconds - passed));

            float seconds = (float)Stopwatch.GetElapsedTime(_lastFrame).TotalSeconds;
            _lastFrame = Stopwatch.GetTimestamp();
            RunFrame(seconds);
        }
    }

    /// <summary>Runs one frame of a given length and shows it.</summary>
    public void RunFrame(float seconds)
    {
        Window.ReadEvents();
        World.RunFrame(seconds);
        Draw(0, Window.Width, Window.Height);
        Window.Present();
    }

    /// <summary>Saves what the world looks like now as a PNG file.</summary>
    public void SavePicture(string path, int width, int height)
    {
        using var target = new RenderTarget(Device, width, height);
        Draw(target.FramebufferId, width, height);
        PngWriter.Write(path, target.Read(), width, height);
    }

    public void Dispose()
    {
        World.Dispose();
        Renderer.Dispose();
        Device.Dispose();
        Window.Dispose();
    }

    private void Draw(uint framebuffer, int width, int height)
    {
        Renderer.Time = World.Clock.Time;
        Renderer.Draw(World.Picture, framebuffer, width, height);
    }
}
