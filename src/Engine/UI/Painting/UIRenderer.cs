using System.Numerics;
using System.Runtime.CompilerServices;
using Korvalo.Engine.Rendering.Gpu;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.UI.Painting;

/// <summary>Draws what a painter has gathered over the finished picture.</summary>
public sealed unsafe class UIRenderer : IDisposable
{
    private const int Corners = 4;
    private const int PictureUnit = 0;
    private const int OutlineUnit = 1;

    /// <summary>By <see cref="PaintKind"/>.</summary>
    private static readonly string[] Shaders = ["interface/shape", "interface/shadow", "interface/picture", "interface/outline"];

    private readonly GraphicsDevice _device;
    private readonly GL _gl;
    private readonly uint _layout;
    private readonly uint _buffer;
    private readonly OutlineTexture _outlines;

    public UIRenderer(GraphicsDevice device)
    {
        _device = device;
        _gl = device.Gl;
        _layout = _gl.GenVertexArray();
        _buffer = _gl.GenBuffer();
        _outlines = new OutlineTexture(_gl);
        _gl.BindVertexArray(_layout);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _buffer);
        for (uint i = 0; i < 8; i++)
        {
            _gl.EnableVertexAttribArray(i);
            _gl.VertexAttribDivisor(i, 1);
        }

        _gl.BindVertexArray(0);
    }

    /// <summary>Draws over all of the framebuffer that is bound.</summary>
    /// <param name="screen">The size that the painter took for the whole picture.</param>
    public void Draw(Painter painter, Vector2 screen)
    {
        _gl.Disable(EnableCap.DepthTest);
        Matrix4x4 toScreen = Matrix4x4.CreateScale(2f / screen.X, 2f / screen.Y, 1f);
        toScreen.Translation = new Vector3(-1f, -1f, 0f);
        Draw(painter, toScreen, grain: 1f);
    }

    /// <summary>Draws onto a flat place in the picture of a camera, behind what stands before it.</summary>
    /// <param name="toScreen">From painted pixels to the screen, -1 to 1 each way.</param>
    /// <param name="grain">How many painted pixels one of the screen takes there.</param>
    public void DrawInWorld(Painter painter, in Matrix4x4 toScreen, float grain)
    {
        _gl.Enable(EnableCap.DepthTest);
        _gl.DepthMask(false);
        Draw(painter, toScreen, grain);
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_layout);
        _gl.DeleteBuffer(_buffer);
        _outlines.Dispose();
    }

    private void Draw(Painter painter, in Matrix4x4 toScreen, float grain)
    {
        ReadOnlySpan<PaintItem> items = painter.List.Sort();
        if (items.Length == 0) return;
        _gl.Enable(EnableCap.Blend);
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        _gl.Disable(EnableCap.CullFace);
        _gl.BindVertexArray(_layout);
        Send(items);

        _outlines.Bind(OutlineUnit);
        _device.Textures.Forget();
        foreach (ref readonly PaintBatch batch in painter.List.Batches)
        {
            ShaderProgram program = _device.Shaders.Get(Shaders[(int)batch.Kind]);
            program.Use();
            program.Set("toScreen", toScreen);
            program.Set("grain", grain);
            program.Set("outlines", OutlineUnit);
            if (batch.Texture is not null) _device.Textures.Bind(batch.Texture, PictureUnit);
            PointAt(batch.First);
            _gl.DrawArraysInstanced(PrimitiveType.TriangleStrip, 0, Corners, (uint)batch.Count);
        }

        _gl.BindVertexArray(0);
        _gl.Disable(EnableCap.Blend);
    }

    private void Send(ReadOnlySpan<PaintItem> items)
    {
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _buffer);
        fixed (PaintItem* first = items) _gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(items.Length * Unsafe.SizeOf<PaintItem>()), first, BufferUsageARB.StreamDraw);
    }

    /// <summary>Drivers of OpenGL 3.3 know no first instance, so the layout begins at the batch.</summary>
    private void PointAt(int firstItem)
    {
        uint stride = (uint)Unsafe.SizeOf<PaintItem>();
        byte* at = (byte*)(firstItem * stride);
        for (uint i = 0; i < 6; i++, at += sizeof(Vector4)) _gl.VertexAttribPointer(i, 4, VertexAttribPointerType.Float, false, stride, at);
        for (uint i = 6; i < 8; i++, at += sizeof(Vector4)) _gl.VertexAttribIPointer(i, 4, VertexAttribIType.UnsignedInt, stride, at);
    }
}
