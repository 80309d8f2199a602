using System.Numerics;
using Korvalo.Engine.Maths;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>
/// How far things lie from the sun, in one picture for what is near a camera and one for what is farther. Each covers a ball around a slice of
/// the view; it moves by whole pixels only, so that shadow edges stand still while the camera moves.
/// </summary>
internal sealed unsafe class ShadowPictures : IDisposable
{
    /// <summary>The texture unit of the pictures, out of the way of those of materials.</summary>
    public const int Unit = 15;

    /// <summary>In metres towards the sun: what stands there still throws shadows into the view.</summary>
    private const float ReachToSun = 120f;

    private readonly GL _gl;
    private readonly uint _texture;
    private readonly uint _framebuffer;
    private readonly Matrix4x4[] _toLight = new Matrix4x4[2];
    private readonly float[] _pixelSizes = new float[2];

    public ShadowPictures(GraphicsDevice device, int size, int count)
    {
        _gl = device.Gl;
        Size = size;
        Count = count;

        _texture = _gl.GenTexture();
        _gl.ActiveTexture(TextureUnit.Texture0 + Unit);
        _gl.BindTexture(TextureTarget.Texture2DArray, _texture);
        _gl.TexImage3D(TextureTarget.Texture2DArray, 0, InternalFormat.DepthComponent24, (uint)size, (uint)size, (uint)count, 0, PixelFormat.DepthComponent, PixelType.UnsignedInt, null);
        _gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        _gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        _gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        _gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        _gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        _gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureCompareFunc, (int)GLEnum.Lequal);
        _framebuffer = _gl.GenFramebuffer();
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _framebuffer);
        _gl.DrawBuffer(DrawBufferMode.None);
        _gl.ReadBuffer(ReadBufferMode.None);
    }

    public int Size { get; }

    public int Count { get; }

    /// <summary>Metres in the world that one pixel covers.</summary>
    public float PixelSize(int picture) => _pixelSizes[picture];

    /// <summary>From the world to what a picture covers, -1 to 1 each way.</summary>
    public ref readonly Matrix4x4 ToLight(int picture) => ref _toLight[picture];

    /// <summary>From the world to a place in a picture and a depth, 0 to 1 each.</summary>
    public Matrix4x4 ToPicture(int picture) => _toLight[picture] * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(new Vector3(0.5f));

    /// <summary>Lays a picture around the part of a camera's view between two distances.</summary>
    public void Fit(int picture, Camera camera, float from, float to, Vector3 towardsSun)
    {
        Vector2 opening = OpeningOf(camera);
        float wide2 = opening.LengthSquared();

        // The smallest ball through the corners of the slice, its centre on the line of sight.
        float middle = MathF.Min(to, (from + to) * 0.5f * (1f + wide2));
        float radius = MathF.Sqrt(MathF.Max(Square(to - middle) + wide2 * to * to, Square(middle - from) + wide2 * from * from));

        // A lens that opens slowly must not change the size of the pixels all the time.
        radius = MathF.Pow(1.1f, MathF.Ceiling(MathF.Log(radius, 1.1f)));
        float pixel = radius * 2f / Size;

        Quaternion toLight = Quaternion.Conjugate(Rotations.Look(-towardsSun));
        Vector3 centre = Vector3.Transform(camera.Transform.Position + camera.Transform.Forward * middle, toLight);
        centre = new Vector3(MathF.Round(centre.X / pixel) * pixel, MathF.Round(centre.Y / pixel) * pixel, MathF.Round(centre.Z));

        float depth = radius + ReachToSun;
        Matrix4x4 pose = Matrix4x4.CreateFromQuaternion(toLight) * Matrix4x4.CreateTranslation(-centre);
        var flat = new Matrix4x4(
            1f / radius, 0f, 0f, 0f,
            0f, 1f / radius, 0f, 0f,
            0f, 0f, 2f / (depth + radius), 0f,
            0f, 0f, (depth - radius) / (depth + radius), 1f);
        _toLight[picture] = pose * flat;
        _pixelSizes[picture] = pixel;
    }

    /// <summary>Readies the device for drawing depths alone.</summary>
    public void Begin()
    {
        _gl.Enable(EnableCap.DepthTest);
        _gl.Enable(EnableCap.DepthClamp);
        _gl.Enable(EnableCap.PolygonOffsetFill);
        _gl.PolygonOffset(1.5f, 2f);
        _gl.DepthFunc(DepthFunction.Lequal);
        _gl.DepthMask(true);
    }

    /// <summary>Sends all drawing that follows into an emptied picture.</summary>
    public void Bind(int picture)
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _framebuffer);
        _gl.FramebufferTextureLayer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, _texture, 0, picture);
        _gl.Viewport(0, 0, (uint)Size, (uint)Size);
        _gl.DepthMask(true);
        _gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    /// <summary>Lets shaders look into the pictures.</summary>
    public void End()
    {
        _gl.Disable(EnableCap.DepthClamp);
        _gl.Disable(EnableCap.PolygonOffsetFill);
        _gl.ActiveTexture(TextureUnit.Texture0 + Unit);
        _gl.BindTexture(TextureTarget.Texture2DArray, _texture);
    }

    public void Dispose()
    {
        _gl.DeleteFramebuffer(_framebuffer);
        _gl.DeleteTexture(_texture);
    }

    /// <summary>How far to the side and up the view opens for each metre ahead.</summary>
    private static Vector2 OpeningOf(Camera camera)
    {
        Matrix4x4 projection = camera.Projection;
        return new Vector2(1f / MathF.Max(0.01f, MathF.Abs(projection.M11)), 1f / MathF.Max(0.01f, MathF.Abs(projection.M22)));
    }

    private static float Square(float x) => x * x;
}
