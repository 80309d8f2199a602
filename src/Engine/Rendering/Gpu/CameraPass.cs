using System.Numerics;
using Korvalo.Engine.Maths;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>Draws what one camera sees: shadow pictures first, then solid things, the sky, and what is see-through.</summary>
internal sealed class CameraPass : IDisposable
{
    private readonly GraphicsDevice _device;
    private readonly GL _gl;
    private readonly MeshStore _meshes;
    private readonly UploadAhead _ahead;
    private readonly Rehearsal _rehearsal = new();
    private readonly FrameWriter _frame;
    private readonly DrawList _list = new();
    private readonly uint _noMesh;
    private ShadowPictures? _shadows;
    private long _turn;
    private Frustum _view;

    public CameraPass(GraphicsDevice device)
    {
        _device = device;
        _gl = device.Gl;
        _meshes = new MeshStore(device);
        _ahead = new UploadAhead(_meshes);
        _frame = new FrameWriter(device);
        _noMesh = _gl.GenVertexArray();
        Queue = new DrawQueue(device, _meshes);
    }

    public DrawQueue Queue { get; }

    /// <summary>Marks those that are in view.</summary>
    public long Frame { get; set; }

    /// <param name="isFirst">Nothing has been drawn there yet.</param>
    public void Draw(Picture picture, Camera camera, in DrawTarget target, Quality quality, double time, bool isFirst)
    {
        ForgetOthers();
        camera.Aspect = (float)target.Width / target.Height;
        picture.BeginCamera(camera);
        _list.CameraToWorld = camera.Transform.LocalToWorld;
        _list.Magnification = camera.Projection.M22 * 0.5f;
        _list.Simplicity = quality.Simplicity;
        picture.ChooseDetails(_list, ++_turn);
        _frame.Describe(picture, camera, time);
        Matrix4x4 toScreen = camera.View * camera.Projection;
        _view = new Frustum(toScreen);
        if (picture.IsCovered && !_rehearsal.Choose(picture, camera, _view))
        {
            // Nobody would see the sky, either, and without a graphics card it takes the time that a level needs to load.
            if (isFirst) target.Clear(_gl, camera.Background);
            picture.EndCamera(camera);
            return;
        }

        ShaderFeatures features = DrawShadows(picture, camera, quality);
        if (quality.HasPixelLight) features |= ShaderFeatures.PixelLight;

        Begin(camera, target, isFirst);
        _frame.Send(toScreen);
        Gather(picture, camera.LayerMask, _view);
        Queue.Fill(_list, camera.Transform.Position);
        Queue.DrawSolid(features, camera.HasInvertedFaces);
        if (camera.Clearing == CameraClearing.Sky) DrawSky(picture.Atmosphere.Sky, camera);
        Queue.DrawSeeThrough(features, camera.HasInvertedFaces);

        // Behind a loading screen nothing is gathered anew, and whoever is on the list would hold the level that has gone.
        _list.Clear();
        picture.EndCamera(camera);
    }

    /// <summary>Sends meshes that will be seen soon.</summary>
    public void Prepare(Picture picture) => _ahead.Run(picture);

    /// <summary>Gives back the room of meshes that nobody holds any more.</summary>
    public void Tidy() => _meshes.Tidy();

    public void Dispose()
    {
        _shadows?.Dispose();
        _gl.DeleteVertexArray(_noMesh);
        _frame.Dispose();
        Queue.Dispose();
        _meshes.Dispose();
    }

    private static void AddTo(DrawList list, Drawable drawable)
    {
        try
        {
            drawable.Draw(list);
        }
        catch (Exception exception)
        {
            drawable.GiveUp(exception);
        }
    }

    /// <summary>Interfaces and overlays may have drawn since the last time, and leave the driver as they like.</summary>
    private void ForgetOthers()
    {
        _device.Textures.Forget();
        _gl.Disable(EnableCap.ScissorTest);
        _gl.Disable(EnableCap.StencilTest);
        _gl.ColorMask(true, true, true, true);
    }

    private void Begin(Camera camera, in DrawTarget target, bool isFirst)
    {
        if (isFirst || camera.Clearing == CameraClearing.Colour) target.Clear(_gl, camera.Background);
        else target.Bind(_gl);

        _gl.Enable(EnableCap.DepthTest);
        _gl.DepthFunc(DepthFunction.Lequal);
        _gl.DepthMask(true);
        if (!isFirst) _gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    /// <param name="shadow">The shadow picture that is drawn, if it is one.</param>
    private void Gather(Picture picture, int layers, in Frustum frustum, ShadowView? shadow = null)
    {
        _list.Clear();
        _list.IsForShadows = shadow is not null;
        for (int i = 0; i < picture.Drawables.Count; i++)
        {
            Drawable drawable = picture.Drawables[i];
            if ((layers & (1 << drawable.Object.Layer)) == 0 || drawable.HiddenIn == _turn) continue;
            if (Sees(picture, drawable, frustum, shadow)) AddTo(_list, drawable);

            // One that was switched off has left its place to another.
            if (drawable.PictureIndex < 0) i--;
        }
    }

    private bool Sees(Picture picture, Drawable drawable, in Frustum frustum, ShadowView? shadow)
    {
        if (shadow is not null && !drawable.CastsShadows) return false;
        Bounds room = drawable.FindRoom();
        if (!frustum.Overlaps(room) || (picture.IsCovered && !_rehearsal.Shows(drawable))) return false;
        if (shadow is { } thrown) return thrown.ShowsShadowOf(room, _view);
        drawable.LastSeenFrame = Frame;
        return true;
    }

    /// <summary>Answers what shaders have to do to show them.</summary>
    private ShaderFeatures DrawShadows(Picture picture, Camera camera, Quality quality)
    {
        if (quality.ShadowSize == 0 || !camera.ShowsShadows) return ShaderFeatures.None;
        if (picture.Sun is not { ShadowStrength: > 0f, Intensity: > 0f } sun) return ShaderFeatures.None;
        if (_shadows is null || _shadows.Size != quality.ShadowSize || _shadows.Count != quality.ShadowDistances.Count)
        {
            _shadows?.Dispose();
            _shadows = new ShadowPictures(_device, quality.ShadowSize, quality.ShadowDistances.Count);
        }

        _shadows.Begin();
        float from = 0f;
        for (int i = 0; i < _shadows.Count; i++)
        {
            var view = ShadowView.Of(camera, from, quality.ShadowDistances[i], -sun.Transform.Forward, _shadows.Size);
            _shadows.Views[i] = view;
            from = quality.ShadowDistances[i];
            Gather(picture, camera.LayerMask, new Frustum(view.ToLight, hasNear: false), view);
            _shadows.Bind(i);
            _frame.Send(view.ToLight);
            Queue.Fill(_list, camera.Transform.Position);
            Queue.DrawSolid(ShaderFeatures.DepthOnly, invertFaces: false);
        }

        _shadows.End();
        _frame.DescribeShadows(_shadows);
        return quality.HasSoftShadows ? ShaderFeatures.Shadows | ShaderFeatures.SoftShadows : ShaderFeatures.Shadows;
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
}
