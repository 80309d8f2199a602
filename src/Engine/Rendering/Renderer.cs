using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering.Gpu;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.Rendering;

/// <summary>Draws a world's picture with the graphics card.</summary>
public sealed class Renderer : IDisposable
{
    private const int TidyFrames = 600;

    private readonly GraphicsDevice _device;
    private readonly GL _gl;
    private readonly MeshStore _meshes;
    private readonly DrawQueue _queue;
    private readonly FrameWriter _frame;
    private readonly DrawList _list = new();
    private readonly Canvas _canvas;
    private readonly uint _noMesh;

    private Quality? _fixedQuality;
    private Quality _wantedQuality;
    private int _wantedLevel = 1;
    private Quality _quality;
    private ShadowPictures? _shadows;
    private long _frameCount;

    public Renderer(GraphicsDevice device)
    {
        _device = device;
        _gl = device.Gl;
        _meshes = new MeshStore(device);
        _queue = new DrawQueue(device, _meshes);
        _frame = new FrameWriter(device);
        _canvas = new Canvas(device);
        _noMesh = _gl.GenVertexArray();
        Picker = new QualityPicker(device.IsSoftware ? 1 : Quality.Steps.Count - 1);
        _quality = _wantedQuality = Picker.Quality;
    }

    /// <summary>Raised when all cameras have drawn into the window or its picture, at full size: interfaces paint now.</summary>
    public event Action<int, int>? PictureDrawn;

    /// <summary>What pictures may cost. Once set it stays; before, the machine's own speed decides.</summary>
    public Quality Quality
    {
        get => _fixedQuality ?? Picker.Quality;
        set => _fixedQuality = value;
    }

    public QualityPicker Picker { get; }

    /// <summary>Seconds that shaders animate by.</summary>
    public double Time { get; set; }

    /// <summary>Draw calls of the last frame.</summary>
    public int DrawCalls => _queue.Calls;

    /// <summary>Triangles of the last frame, those in shadow pictures included.</summary>
    public int Triangles => _queue.Triangles;

    /// <summary>Draws all cameras of a picture.</summary>
    /// <param name="framebuffer">0 for the window, or that of a <see cref="RenderTarget"/>.</param>
    public void Draw(Picture picture, uint framebuffer, int width, int height)
    {
        if (width <= 0 || height <= 0) return;
        _queue.Calls = 0;
        _queue.Triangles = 0;
        if (++_frameCount % TidyFrames == 0) Tidy();

        for (int i = 0; i < picture.Cameras.Count; i++)
        {
            if (picture.Cameras[i].Target is { IsDestroyed: false }) Draw(picture, picture.Cameras[i]);
        }

        DrawWindow(picture, framebuffer, width, height);
        TellWhoIsInView(picture);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        _gl.Viewport(0, 0, (uint)width, (uint)height);
        _gl.Disable(EnableCap.DepthTest);
        _gl.Disable(EnableCap.CullFace);
        PictureDrawn?.Invoke(width, height);
        _device.Check("the frame");
    }

    /// <summary>Draws what one camera sees into its own target, now.</summary>
    public void Draw(Picture picture, Camera camera)
    {
        if (camera.Target is not { IsDestroyed: false } texture) throw new InvalidOperationException($"{camera} has no target to draw into.");
        ChooseQuality(picture);
        Canvas canvas = _device.Textures.CanvasOf(texture);
        RenderTarget target = _device.Textures.TargetOf(texture);
        uint framebuffer = canvas.Begin(target.FramebufferId, target.Width, target.Height, 1f, _quality.Samples);
        DrawCamera(picture, camera, framebuffer, target.Width, target.Height, isFirst: true);
        canvas.End();
    }

    /// <summary>Reads back what cameras have drawn: four bytes a pixel, bottom row first, colours multiplied with opacity.</summary>
    public byte[] Read(RenderTexture texture) => _device.Textures.TargetOf(texture).Read();

    public void Dispose()
    {
        _shadows?.Dispose();
        _canvas.Dispose();
        _gl.DeleteVertexArray(_noMesh);
        _frame.Dispose();
        _queue.Dispose();
        _meshes.Dispose();
    }

    private void Tidy()
    {
        _meshes.Tidy();
        _device.Textures.Tidy();
    }

    private void DrawWindow(Picture picture, uint framebuffer, int width, int height)
    {
        ChooseQuality(picture);
        uint canvas = _canvas.Begin(framebuffer, width, height, _quality.ResolutionScale, _quality.Samples);
        bool isFirst = true;
        for (int i = 0; i < picture.Cameras.Count; i++)
        {
            if (picture.Cameras[i].Target is not null) continue;
            DrawCamera(picture, picture.Cameras[i], canvas, _canvas.Width, _canvas.Height, isFirst);
            isFirst = false;
        }

        if (isFirst) Clear(canvas, _canvas.Width, _canvas.Height, Colour.Black);
        _canvas.End();
    }

    private void DrawCamera(Picture picture, Camera camera, uint framebuffer, int width, int height, bool isFirst)
    {
        // Others may have drawn since the last time.
        _device.Textures.Forget();
        camera.Aspect = (float)width / height;
        picture.BeginCamera(camera);

        _list.CameraToWorld = camera.Transform.LocalToWorld;
        _frame.Describe(picture, camera, Time);
        bool hasShadows = DrawShadows(picture, camera);

        Matrix4x4 toScreen = camera.View * camera.Projection;
        Gather(picture, camera.LayerMask, new Frustum(toScreen), isForShadows: false);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        _gl.Viewport(0, 0, (uint)width, (uint)height);
        _gl.Enable(EnableCap.DepthTest);
        _gl.DepthFunc(DepthFunction.Lequal);
        _gl.DepthMask(true);
        if (camera.Clearing == CameraClearing.Colour || isFirst) Clear(framebuffer, width, height, camera.Background);
        else _gl.Clear(ClearBufferMask.DepthBufferBit);

        _frame.Send(toScreen);
        _queue.Fill(_list, camera.Transform.Position);
        _queue.DrawSolid(FeaturesFor(hasShadows), camera.HasInvertedFaces);
        if (camera.Clearing == CameraClearing.Sky) DrawSky(picture.Atmosphere.Sky, camera);
        _queue.DrawSeeThrough(FeaturesFor(hasShadows), camera.HasInvertedFaces);
        picture.EndCamera(camera);
    }

    private void ChooseQuality(Picture picture)
    {
        if (_wantedQuality == Quality && _wantedLevel == picture.QualityLevel) return;
        _wantedQuality = Quality;
        _wantedLevel = picture.QualityLevel;
        _quality = Quality.At(picture.QualityLevel);
    }

    private ShaderFeatures FeaturesFor(bool hasShadows)
    {
        ShaderFeatures features = _quality.HasPixelLight ? ShaderFeatures.PixelLight : ShaderFeatures.None;
        if (hasShadows) features |= _quality.HasSoftShadows ? ShaderFeatures.Shadows | ShaderFeatures.SoftShadows : ShaderFeatures.Shadows;
        return features;
    }

    private void Clear(uint framebuffer, int width, int height, Colour colour)
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        _gl.Viewport(0, 0, (uint)width, (uint)height);
        _gl.DepthMask(true);
        _gl.ClearColor(colour.R, colour.G, colour.B, colour.A);
        _gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    private bool DrawShadows(Picture picture, Camera camera)
    {
        if (picture.Sun is not { ShadowStrength: > 0f, Intensity: > 0f } sun || _quality.ShadowSize == 0) return false;
        if (_shadows is null || _shadows.Size != _quality.ShadowSize || _shadows.Count != _quality.ShadowDistances.Count)
        {
            _shadows?.Dispose();
            _shadows = new ShadowPictures(_device, _quality.ShadowSize, _quality.ShadowDistances.Count);
        }

        _gl.Enable(EnableCap.DepthTest);
        _gl.Enable(EnableCap.DepthClamp);
        _gl.Enable(EnableCap.PolygonOffsetFill);
        _gl.PolygonOffset(1.5f, 2f);
        _gl.DepthMask(true);
        float from = 0f;
        for (int i = 0; i < _shadows.Count; i++)
        {
            _shadows.Fit(i, camera, from, _quality.ShadowDistances[i], -sun.Transform.Forward);
            from = _quality.ShadowDistances[i];
            Gather(picture, camera.LayerMask, new Frustum(_shadows.ToLight(i), hasNear: false), isForShadows: true);
            _shadows.Begin(i);
            _frame.Send(_shadows.ToLight(i));
            _queue.Fill(_list, camera.Transform.Position);
            _queue.DrawSolid(ShaderFeatures.DepthOnly, invertFaces: false);
        }

        _gl.Disable(EnableCap.DepthClamp);
        _gl.Disable(EnableCap.PolygonOffsetFill);
        _frame.DescribeShadows(_shadows);
        _shadows.Bind();
        return true;
    }

    private void Gather(Picture picture, int layers, in Frustum frustum, bool isForShadows)
    {
        _list.Clear();
        _list.IsForShadows = isForShadows;
        for (int i = 0; i < picture.Drawables.Count; i++)
        {
            Drawable drawable = picture.Drawables[i];
            if ((layers & (1 << drawable.Object.Layer)) == 0 || (isForShadows && !drawable.CastsShadows)) continue;
            if (!frustum.Overlaps(drawable.WorldBounds)) continue;
            if (!isForShadows) drawable.LastSeenFrame = _frameCount;
            AddTo(_list, drawable);

            // One that was switched off has left its place to another.
            if (drawable.PictureIndex < 0) i--;
        }
    }

    private static void AddTo(DrawList list, Drawable drawable)
    {
        try
        {
            drawable.Draw(list);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, drawable, "It can't be drawn and is switched off.");
            drawable.IsEnabled = false;
        }
    }

    private void DrawSky(Material sky, Camera camera)
    {
        ShaderProgram program = _device.Shaders.Get(sky.Shader);
        program.Use();
        program.Bind(sky, null, _device.Textures);
        Matrix4x4 turn = camera.View with { Translation = Vector3.Zero };
        if (Matrix4x4.Invert(turn * camera.Projection, out Matrix4x4 toWay)) program.Set("toWorldWay", toWay);
        _gl.Disable(EnableCap.Blend);
        _gl.Disable(EnableCap.CullFace);
        _gl.DepthMask(false);
        _gl.BindVertexArray(_noMesh);
        _gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    private void TellWhoIsInView(Picture picture)
    {
        // Whoever hears of it may add or remove others.
        for (int i = 0; i < picture.Drawables.Count; i++) picture.Drawables[i].ShowInView(picture.Drawables[i].LastSeenFrame == _frameCount);
    }
}
