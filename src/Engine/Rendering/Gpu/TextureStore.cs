using Silk.NET.OpenGL;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>Keeps pictures on the graphics card for as long as they live, and binds them for shaders.</summary>
public sealed unsafe class TextureStore : IDisposable
{
    /// <summary>Pictures are sent to the card through this texture unit. No shader reads it, so none loses what it was given a moment before.</summary>
    public const TextureUnit Sending = TextureUnit.Texture0 + Units;

    private const int Units = 16;

    private readonly GraphicsDevice _device;
    private readonly GL _gl;
    private readonly Dictionary<int, GpuTexture> _textures = [];
    private readonly List<int> _gone = [];
    private readonly uint[] _bound = new uint[Units];
    private readonly Texture _white = new("white", 1, 1, [255, 255, 255, 255]);

    public TextureStore(GraphicsDevice device)
    {
        _device = device;
        _gl = device.Gl;
    }

    /// <summary>Makes a texture unit show a picture; none is plain white.</summary>
    public void Bind(Texture? texture, int unit)
    {
        uint id = IdOf(texture is { IsDestroyed: false } ? texture : _white);
        if (_bound[unit] == id) return;
        _gl.ActiveTexture(TextureUnit.Texture0 + unit);
        _gl.BindTexture(TextureTarget.Texture2D, id);
        _bound[unit] = id;
    }

    /// <summary>Forgets what is bound. Call it after binding textures without this store.</summary>
    public void Forget() => Array.Clear(_bound);

    /// <summary>What cameras draw into for a picture of theirs.</summary>
    public RenderTarget TargetOf(RenderTexture texture)
    {
        IdOf(texture);
        return _textures[texture.Id].Target!;
    }

    internal Canvas CanvasOf(RenderTexture texture)
    {
        IdOf(texture);
        return _textures[texture.Id].Canvas!;
    }

    /// <summary>Gives back the room of a picture until it is shown again.</summary>
    internal void SetAside(Texture texture)
    {
        if (!_textures.Remove(texture.Id, out GpuTexture? known)) return;
        Free(known);
        Forget();
        texture.LetGo();
    }

    /// <summary>Gives back the room of pictures that nobody holds any more.</summary>
    internal void Tidy()
    {
        foreach ((int key, GpuTexture known) in _textures)
        {
            if (!known.Source.TryGetTarget(out Texture? source) || source.IsDestroyed) _gone.Add(key);
        }

        foreach (int key in _gone)
        {
            Free(_textures[key]);
            _textures.Remove(key);
        }

        if (_gone.Count > 0) Forget();
        _gone.Clear();
    }

    public void Dispose()
    {
        foreach (GpuTexture texture in _textures.Values) Free(texture);
        _textures.Clear();
    }

    private uint IdOf(Texture texture)
    {
        if (!_textures.TryGetValue(texture.Id, out GpuTexture? known)) _textures[texture.Id] = known = new GpuTexture(texture, 0);
        if (known.Version != texture.Version) Refresh(texture, known);
        return known.Id;
    }

    private void Refresh(Texture texture, GpuTexture known)
    {
        known.Version = texture.Version;
        if (texture is RenderTexture)
        {
            known.Target?.Dispose();
            known.Target = new RenderTarget(_device, texture.Width, texture.Height);
            known.Id = known.Target.TextureId;
            known.Canvas ??= new Canvas(_device);
            Forget();
            return;
        }

        if (known.Id == 0) known.Id = _gl.GenTexture();
        _gl.ActiveTexture(Sending);
        _gl.BindTexture(TextureTarget.Texture2D, known.Id);

        // Before the picture itself, so that the driver makes room for the smaller copies, too.
        SetSampling(texture);
        byte[][] copies = texture.TakeCopies();
        for (int i = 0; i < copies.Length; i++)
        {
            fixed (byte* first = copies[i])
            {
                _gl.TexImage2D(TextureTarget.Texture2D, i, InternalFormat.Rgba8, (uint)Math.Max(1, texture.Width >> i), (uint)Math.Max(1, texture.Height >> i),
                    0, PixelFormat.Rgba, PixelType.UnsignedByte, first);
            }
        }
    }

    private void SetSampling(Texture texture)
    {
        GLEnum edge = texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge;
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)edge);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)edge);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter,
            (int)(texture.IsSmooth ? GLEnum.LinearMipmapLinear : GLEnum.Nearest));
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter,
            (int)(texture.IsSmooth ? GLEnum.Linear : GLEnum.Nearest));
    }

    private void Free(GpuTexture texture)
    {
        texture.Canvas?.Dispose();
        if (texture.Target is { } target) target.Dispose();
        else _gl.DeleteTexture(texture.Id);
    }
}
