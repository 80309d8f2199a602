using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering.Gpu;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.Rendering;

/// <summary>Draws a world's picture with the graphics card.</summary>
public sealed class Renderer : IDisposable
{
    private const int TidyFrames = 600;
    private const int QualityLevels = 3;

    private readonly GraphicsDevice _device;
    private readonly GL _gl;
    private readonly CameraPass _pass;
    private readonly Canvas _canvas;
    private readonly QualityPicker[] _pickers = new QualityPicker[QualityLevels];

    private Quality? _fixedQuality;
    private int _level = 1;
    private int _collections;
    private readonly Quality?[] _qualities = new Quality?[QualityLevels];
    private Quality? _qualityWanted;

    public Renderer(GraphicsDevice device)
    {
        _device = device;
        _gl = device.Gl;
        _pass = new CameraPass(device);
        _canvas = new Canvas(device);
        for (int i = 0; i < QualityLevels; i++) _pickers[i] = new QualityPicker(device.IsSoftware ? Quality.Low : Quality.High);
    }

    /// <summary>
    /// Raised when all cameras have drawn into the window or its picture, whose full width and height it tells: interfaces paint now.
    /// Tests of depth and faces are off then; all else is for the painter to set.
    /// </summary>
    public event Action<int, int>? PictureDrawn;

    /// <summary>What pictures may cost. Once set it stays; before, the machine's own speed decides.</summary>
    public Quality Quality
    {
        get => _fixedQuality ?? Picker.Quality;
        set => _fixedQuality = value;
    }

    /// <summary>Rides and menus have pickers of their own: what a small scene has time for makes a ride stutter.</summary>
    public QualityPicker Picker => _pickers[_level];

    /// <summary>Seconds that shaders animate by.</summary>
    public double Time { get; set; }

    /// <summary>Draw calls of the last frame.</summary>
    public int DrawCalls => _pass.Queue.Calls;

    /// <summary>Triangles of the last frame, those in shadow pictures included.</summary>
    public int Triangles => _pass.Queue.Triangles;

    /// <summary>Draws all cameras of a picture.</summary>
    /// <param name="framebuffer">0 for the window, or that of a <see cref="RenderTarget"/>.</param>
    public void Draw(Picture picture, uint framebuffer, int width, int height)
    {
        if (width <= 0 || height <= 0) return;
        _level = Math.Clamp(picture.QualityLevel, 0, QualityLevels - 1);
        BeginFrame();
        _pass.Prepare(picture);
        picture.IsRehearsing = false;
        for (int i = 0; i < picture.Stages.Count; i++)
        {
            DrawTargets(picture.Stages[i]);
            TellWhoIsInView(picture.Stages[i]);
        }

        DrawTargets(picture);
        var window = new DrawTarget(framebuffer, width, height);
        DrawWindow(picture, window);
        TellWhoIsInView(picture);

        window.Bind(_gl);
        _gl.Disable(EnableCap.DepthTest);
        _gl.Disable(EnableCap.CullFace);
        PictureDrawn?.Invoke(width, height);
        _device.Check("the frame");
    }

    /// <summary>Draws what one camera sees into its own target, now.</summary>
    public void Draw(Picture picture, Camera camera)
    {
        if (camera.Target is not { IsDestroyed: false } texture)
            throw new InvalidOperationException($"{camera} has no target to draw into.");
        Quality quality = QualityFor(picture);
        RenderTarget target = _device.Textures.TargetOf(texture);
        Canvas canvas = _device.Textures.CanvasOf(texture);
        DrawTarget place = canvas.Begin(new DrawTarget(target.FramebufferId, target.Width, target.Height), 1f, quality.Samples);
        _pass.Draw(picture, camera, place, quality, Time, isFirst: true);
        canvas.End();
    }

    /// <summary>Frees the room that a large picture takes on the graphics card, until it is shown again.</summary>
    public void SetAside(Texture texture) => _device.Textures.SetAside(texture);

    /// <summary>Reads back what cameras have drawn: four bytes a pixel, bottom row first, colours multiplied with opacity.</summary>
    public byte[] Read(RenderTexture texture) => _device.Textures.TargetOf(texture).Read();

    public void Dispose()
    {
        _canvas.Dispose();
        _pass.Dispose();
    }

    private void BeginFrame()
    {
        _pass.Queue.Calls = 0;
        _pass.Queue.Triangles = 0;
        _pass.Frame++;

        // Meshes and pictures that nobody holds are gone after a collection, and only then.
        int collections = GC.CollectionCount(0);
        if (collections == _collections && _pass.Frame % TidyFrames != 0) return;
        _collections = collections;
        _pass.Tidy();
        _device.Textures.Tidy();
    }

    private void DrawTargets(Picture picture)
    {
        for (int i = 0; i < picture.Cameras.Count; i++)
        {
            if (picture.Cameras[i].Target is { IsDestroyed: false }) Draw(picture, picture.Cameras[i]);
        }
    }

    private void DrawWindow(Picture picture, in DrawTarget window)
    {
        if (!HasCamera(picture))
        {
            window.Clear(_gl, Colour.Black);
            return;
        }

        Quality quality = QualityFor(picture);
        DrawTarget place = _canvas.Begin(window, quality.ResolutionScale * picture.ResolutionScale, quality.Samples);
        bool isFirst = true;
        for (int i = 0; i < picture.Cameras.Count; i++)
        {
            if (picture.Cameras[i].Target is not null) continue;
            _pass.Draw(picture, picture.Cameras[i], place, quality, Time, isFirst);
            isFirst = false;
        }

        _canvas.End();
    }

    private static bool HasCamera(Picture picture)
    {
        for (int i = 0; i < picture.Cameras.Count; i++)
        {
            if (picture.Cameras[i].Target is null) return true;
        }

        return false;
    }

    private Quality QualityFor(Picture picture)
    {
        if (_qualityWanted != Quality)
        {
            _qualityWanted = Quality;
            Array.Clear(_qualities);
        }

        int level = Math.Clamp(picture.QualityLevel, 0, QualityLevels - 1);
        return _qualities[level] ??= Quality.At(level);
    }

    private void TellWhoIsInView(Picture picture)
    {
        // Whoever hears of it may add or remove others.
        for (int i = 0; i < picture.Drawables.Count; i++)
            picture.Drawables[i].ShowInView(picture.Drawables[i].LastSeenFrame == _pass.Frame);
    }
}
