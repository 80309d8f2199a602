/*
 * Shows the world's debug panels in ImGui windows and adds two of its own, for frame costs and for
 * the log. The constructor creates the ImGui context first, because the painter and the input both
 * work on the current one. ReadKey then toggles IsOpen before frames, and the host calls Draw
 * after the picture is rendered. Draw builds the menu and panels between NewFrame and Render and
 * hands the triangles to the painter.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using ImGuiNET;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering.Gpu;

namespace Korvalo.Engine.Hosting;

/// <summary>Shows developers what frames cost and what was logged, with the panels that a world holds. F1 opens and closes it.</summary>
public sealed class DebugOverlay : IDisposable
{
    private static readonly Vector4 Problem = new(1f, 0.45f, 0.35f, 1f);
    private static readonly Vector4 Quiet = new(0.75f, 0.8f, 0.85f, 1f);

    private readonly World _world;
    private readonly FrameStatistics _frames;
    private readonly DebugOverlayInput _input;
    private readonly DebugOverlayPainter _painter;
    private readonly List<LogEntry> _log = [];
    private readonly nint _context;

    private DebugOverlay(World world, GraphicsDevice device, FrameStatistics frames)
    {
        _world = world;
        _frames = frames;
        _context = ImGui.CreateContext();
        ImGui.SetCurrentContext(_context);
        ImGui.GetStyle().ScaleAllSizes(world.Application.Screen.Scale);
        // Set after the scaling, so it stays 6 pixels at any scale.
        ImGui.GetStyle().WindowRounding = 6f;
        _painter = new DebugOverlayPainter(device, world.Application.Screen.Scale);
        _input = new DebugOverlayInput(world);
        world.BeforeFrameCalls += ReadKey;
        world.DebugPanels.Insert(0, new DebugPanel("Frames", DrawFrames) { IsOpen = true });
        world.DebugPanels.Insert(1, new DebugPanel("Log", DrawLog) { IsOpen = true });
    }

    public bool IsOpen { get; set; }

    /// <summary>The overlay, or nothing on a system that can't run its library.</summary>
    public static DebugOverlay? TryCreate(World world, GraphicsDevice device, FrameStatistics frames)
    {
        // CreateContext is the constructor's first call into the native library, so a missing
        // library throws before anything is subscribed or inserted.
        try
        {
            return new DebugOverlay(world, device, frames);
        }
        catch (DllNotFoundException exception)
        {
            Log.Warning($"There is no developers' overlay: {exception.Message.Split('\n')[0]}");
            return null;
        }
    }

    public void Dispose()
    {
        _input.Dispose();
        _painter.Dispose();
        ImGui.DestroyContext(_context);
    }

    internal void Draw(int width, int height)
    {
        // Comes before the early return, because closing must reach the setter that releases the
        // pointers.
        _input.IsListening = IsOpen;
        if (!IsOpen) return;

        ImGui.SetCurrentContext(_context);
        ImGuiIOPtr io = ImGui.GetIO();
        io.DisplaySize = new Vector2(width, height);
        // ImGui demands a time step above zero, so a frame of length 0 counts as 0.0001 seconds.
        io.DeltaTime = MathF.Max(_world.Clock.UnscaledFrameTime, 1e-4f);
        ImGui.NewFrame();
        DrawMenu();
        DrawPanels();
        ImGui.Render();
        _painter.Draw(ImGui.GetDrawData());
    }

    private void ReadKey()
    {
        if (_world.Input.Keyboard is { } keyboard && keyboard[Key.F1].WentDown) IsOpen = !IsOpen;
    }

    private void DrawMenu()
    {
        if (!ImGui.BeginMainMenuBar()) return;
        foreach (DebugPanel panel in _world.DebugPanels)
        {
            if (ImGui.MenuItem(panel.Name, "", panel.IsOpen)) panel.IsOpen = !panel.IsOpen;
        }

        ImGui.EndMainMenuBar();
    }

    private void DrawPanels()
    {
        float scale = _world.Application.Screen.Scale;
        for (int i = 0; i < _world.DebugPanels.Count; i++)
        {
            DebugPanel panel = _world.DebugPanels[i];
            if (!panel.IsOpen) continue;

            bool isOpen = true;
            // A panel without a width is staggered by its index: index 2 starts at 80, 380, which
            // a scale of 2 turns into 160, 760. FirstUseEver keeps later moves by the developer.
            Rectangle area = panel.Area.Width > 0f ? panel.Area : new Rectangle(20f + i * 30f, 40f + i * 170f, 520f, 150f);
            ImGui.SetNextWindowPos(new Vector2(area.X, area.Y) * scale, ImGuiCond.FirstUseEver);
            ImGui.SetNextWindowSize(area.Size * scale, ImGuiCond.FirstUseEver);
            // Begin answers false for a collapsed window, but End must follow either way, unlike
            // EndMainMenuBar.
            if (ImGui.Begin(panel.Name, ref isOpen)) Callbacks.Raise(panel.Draw, panel.Name);
            ImGui.End();
            panel.IsOpen = isOpen;
        }
    }

    private void DrawFrames()
    {
        // Of the 240 sorted values these are the ones at index 119 and 236. Until 240 frames have
        // run, the unused zeros pull both down.
        string work = $"work {_frames.GetWork(0.5f):0.0} ms, 99% below {_frames.GetWork(0.99f):0.0} ms";
        ImGui.TextUnformatted($"{work}; allocated {_frames.Allocated} bytes");
        ref float first = ref MemoryMarshal.GetReference(_frames.Work);
        // The plot starts at Next, the oldest entry of the ring, so time runs from left to right.
        ImGui.PlotLines("", ref first, _frames.Work.Length, _frames.Next, "", 0f, 33.3f, ImGui.GetContentRegionAvail());
    }

    private void DrawLog()
    {
        Log.Recent.CopyTo(_log);
        foreach (LogEntry entry in _log)
        {
            ImGui.PushStyleColor(ImGuiCol.Text, entry.Level == LogLevel.Information ? Quiet : Problem);
            ImGui.PushTextWrapPos();
            ImGui.TextUnformatted(entry.ToString());
            ImGui.PopTextWrapPos();
            ImGui.PopStyleColor();
        }

        // Follows new entries only while the view is at the end; whoever has scrolled up keeps
        // their place.
        if (ImGui.GetScrollY() >= ImGui.GetScrollMaxY()) ImGui.SetScrollHereY(1f);
    }
}
