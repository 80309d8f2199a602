using Silk.NET.OpenGL;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>
/// A picture on the graphics card that can be drawn into and then used as a texture. Row 0 is the bottom one.
/// With several samples a pixel its edges are smooth; it is then no texture itself, but can be copied to one.
/// </summary>
public sealed unsafe class RenderTarget : IDisposable
{
    private readonly GL _gl;
    private readonly uint _depth;
    private readonly uint _colour;

    public RenderTarget(GraphicsDevice device, int width, int height, int samples = 1)
    {
        _gl = device.Gl;
        Width = width;
        Height = height;
        Samples = Math.Min(samples, device.MostSamples);

        FramebufferId = _gl.GenFramebuffer();
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, FramebufferId);
        if (Samples > 1) _colour = AttachBuffer(FramebufferAttachment.ColorAttachment0, InternalFormat.Rgba8);
        else TextureId = AttachTexture();
        _depth = AttachBuffer(FramebufferAttachment.DepthStencilAttachment, InternalFormat.Depth24Stencil8);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Samples of each pixel; 1 for a plain picture.</summary>
    public int Samples { get; }

    /// <summary>0 for a picture of several samples.</summary>
    public uint TextureId { get; }

    public uint FramebufferId { get; }

    /// <summary>Sends all drawing that follows into this picture.</summary>
    public void Bind()
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, FramebufferId);
        _gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Copies the picture into another framebuffer, stretched to its size. Only pictures of one sample can be stretched.</summary>
    public void CopyTo(uint framebuffer, int width, int height)
    {
        bool isStretched = width != Width || height != Height;
        _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, FramebufferId);
        _gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, framebuffer);
        _gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, width, height, ClearBufferMask.ColorBufferBit,
            isStretched ? BlitFramebufferFilter.Linear : BlitFramebufferFilter.Nearest);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
    }

    /// <summary>Reads the picture back: four bytes a pixel, bottom row first.</summary>
    public byte[] Read()
    {
        var pixels = new byte[Width * Height * 4];
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, FramebufferId);
        fixed (byte* first = pixels) _gl.ReadPixels(0, 0, (uint)Width, (uint)Height, PixelFormat.Rgba, PixelType.UnsignedByte, first);
        return pixels;
    }

    public void Dispose()
    {
        _gl.DeleteFramebuffer(FramebufferId);
        _gl.DeleteRenderbuffer(_depth);
        if (_colour != 0) _gl.DeleteRenderbuffer(_colour);
        if (TextureId != 0) _gl.DeleteTexture(TextureId);
    }

    private uint AttachTexture()
    {
        uint texture = _gl.GenTexture();
        _gl.ActiveTexture(TextureStore.Sending);
        _gl.BindTexture(TextureTarget.Texture2D, texture);
        _gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)Width, (uint)Height, 0, PixelFormat.Rgba,
            PixelType.UnsignedByte, null);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        _gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture,
            0);
        return texture;
    }

    private uint AttachBuffer(FramebufferAttachment place, InternalFormat format)
    {
        uint buffer = _gl.GenRenderbuffer();
        _gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        if (Samples > 1)
            _gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)Samples, format, (uint)Width, (uint)Height);
        else _gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, format, (uint)Width, (uint)Height);
        _gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }
}
