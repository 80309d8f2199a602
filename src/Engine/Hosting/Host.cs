using System.Diagnostics;
using System.Numerics;
using System.Runtime;
using System.Runtime.InteropServices;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Gpu;
using Korvalo.Engine.UI;
using Korvalo.Engine.UI.Painting;
using Korvalo.Engine.Windowing;
using SDL;

namespace Korvalo.Engine.Hosting;

/// <summary>
/// Gives a world a window and a sound device. A frame reads what the player does, runs the world and shows it at once,
/// so that nothing is older than it must be.
/// </summary>
public sealed class Host : IDisposable
{
    /// <summary>Looks a second for the player's return while the window is minimised.</summary>
    private const double PausedRate = 20d;

    /// <summary>Frames a second while the game loads. Only some of them are shown, and no step of the loading waits for those.</summary>
    private const double HurriedRate = 1000d;

    /// <summary>Seconds in which a world may still bring something to see before its empty picture is shown.</summary>
    private const double EmptyPatience = 0.25d;

    private readonly FramePacer _pacer = new();
    private readonly DeviceReader _devices;
    private readonly WindowedApplication _application;
    private readonly Painter _painter = new();
    private readonly UIRenderer _interfaces;
    private readonly bool _isStepped;
    private string _lastFailure = "";
    private long _shownAt;
    private bool _isCovered;

    /// <summary>Set beside the game when the system or a terminal asks the program to end.</summary>
    private volatile bool _isToldToEnd;

    /// <exception cref="WindowException">There can be no window on this machine.</exception>
    public Host(HostOptions options)
    {
        NativeHeap.KeepWhole();
        Task<AssetStore>? assets = options.OpenAssets is null ? null : Task.Run(options.OpenAssets);
        Window = new Window(options.Title, options.Width, options.Height, options.IsHidden);
        Device = new GraphicsDevice();
        Renderer = new Renderer(Device);
        Renderer.PictureDrawn += PaintInterfaces;
        _interfaces = new UIRenderer(Device);
        _application = new WindowedApplication(Window) { LaunchLink = options.LaunchLink };
        _isStepped = options.IsStepped;
        World = new World(options.IsStepped)
        {
            Application = _application,
            Assets = assets?.Result ?? new AssetStore(),
        };
        World.Picture.Renderer = Renderer;
        _ = new PanelPainter(World, _interfaces);
        if (!options.IsHidden) World.Sound.OpenSpeakers();

        if (options.HasDebugOverlay) Overlay = DebugOverlay.TryCreate(World, Device, Statistics);

        _devices = new DeviceReader(World.Input, Window);
        _devices.FindDevices();
        _application.FocusLost += _devices.Release;
        _application.Refresh();
        World.FrameBegins += ReadSystem;
    }

    public Window Window { get; }

    public GraphicsDevice Device { get; }

    public Renderer Renderer { get; }

    public World World { get; }

    public FrameStatistics Statistics { get; } = new();

    /// <summary>None in builds for players.</summary>
    public DebugOverlay? Overlay { get; }

    private double PictureRate => Math.Max(1, _application.TargetFrameRate);

    private bool IsEmpty => World.Picture.Cameras.Count == 0 && World.UI.Layers.Count == 0;

    /// <summary>There is nothing to see yet, or only what covers the rest.</summary>
    private bool IsHurried => IsEmpty || World.Picture.IsCovered;

    /// <summary>
    /// Runs frames, no more than the application aims for, until the player or the game ends the program.
    /// While the window is minimised the world stands still.
    /// </summary>
    public void Run()
    {
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
        _shownAt = Stopwatch.GetTimestamp();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndInOrder);
        using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndInOrder);
        using var hangup = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndInOrder);
        while (!_application.IsQuitting)
        {
            if (_isToldToEnd) _application.Quit();
            float seconds = _pacer.WaitForNextFrame();
            if (_application.IsPaused) ReadSystem();
            else TryRunFrame(seconds);

            World.Sound.IsSuspended = _application.IsPaused;
            _pacer.Rate = _application.IsPaused ? PausedRate : IsHurried ? HurriedRate : PictureRate;
        }
    }

    /// <summary>Runs one frame of a given length and shows it.</summary>
    public void RunFrame(float seconds)
    {
        Statistics.Begin();
        World.RunFrame(seconds);
        GiveMemoryBack();
        long began = Stopwatch.GetTimestamp();
        Draw(0, Window.Width, Window.Height);
        Statistics.End();
        Window.Present();
        _shownAt = Stopwatch.GetTimestamp();

        // Empty scenes and those behind a loading screen say nothing about how fine a ride may look.
        if (!_isStepped && !World.Picture.IsCovered && Renderer.Triangles > 0) Renderer.Picker.Note((float)Stopwatch.GetElapsedTime(began).TotalMilliseconds);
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
        _application.Quit();
        Overlay?.Dispose();
        World.Dispose();
        _interfaces.Dispose();
        Renderer.Dispose();
        Device.Dispose();
        Window.Dispose();
    }

    /// <summary>Lets the game save what it has to. Who asks twice is obeyed at once.</summary>
    private void EndInOrder(PosixSignalContext request)
    {
        request.Cancel = !_isToldToEnd;
        _isToldToEnd = true;
    }

    private void TryRunFrame(float seconds)
    {
        try
        {
            double patience = IsEmpty ? EmptyPatience : 1d / PictureRate;
            bool isShown = !IsHurried || Stopwatch.GetElapsedTime(_shownAt).TotalSeconds >= patience;
            if (isShown) RunFrame(seconds);
            else World.RunFrame(seconds);
        }
        catch (Exception exception)
        {
            // What fails in every frame is told once.
            string failure = exception.ToString();
            if (failure != _lastFailure) Log.Exception(exception, this, "A frame could not be finished; the next one goes on.");
            _lastFailure = failure;
        }
    }

    private void ReadSystem()
    {
        while (Window.TryRead(out SDL_Event next))
        {
            if (next.Type is SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED) _application.Quit();
            else if (IsFullScreenKey(next)) Window.IsFullScreen = !Window.IsFullScreen;
            else _devices.Read(next);
        }

        _application.Refresh();
    }

    /// <summary>The keys that do so in all programs. The game doesn't hear of them.</summary>
    private static bool IsFullScreenKey(in SDL_Event next)
    {
        if (next.Type != SDL_EventType.SDL_EVENT_KEY_DOWN || next.key.repeat) return false;
        bool hasAlt = (next.key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        return next.key.key == SDL_Keycode.SDLK_F11 || (next.key.key == SDL_Keycode.SDLK_RETURN && hasAlt);
    }

    /// <summary>They are laid out for the window, whatever size the picture has.</summary>
    private void PaintInterfaces(int width, int height)
    {
        Screen screen = _application.Screen;
        _painter.Clear();
        World.UI.Paint(_painter);
        _interfaces.Draw(_painter, new Vector2(screen.Width, screen.Height));
    }

    /// <summary>What drivers needed for loading is not carried through the ride.</summary>
    private void GiveMemoryBack()
    {
        bool isOpening = _isCovered && !World.Picture.IsCovered;
        _isCovered = World.Picture.IsCovered;
        if (!isOpening) return;
        Device.Shaders.Rest();
        NativeHeap.GiveBack();
    }

    private void Draw(uint framebuffer, int width, int height)
    {
        Renderer.Time = World.Clock.Time;
        Renderer.Draw(World.Picture, framebuffer, width, height);
        Overlay?.Draw(width, height);
    }
}
