using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Rendering;

/// <summary>A picture for surfaces and interfaces: four bytes a pixel (sRGB and opacity), bottom row first.</summary>
public class Texture : IMortal
{
    private static int lastId;

    private readonly Lock _gate = new();
    private readonly Func<byte[]>? _read;
    private byte[]? _pixels;
    private byte[][]? _copies;
    private Task? _preparing;

    /// <summary>Its pixels are on the graphics card, and can be read again.</summary>
    private volatile bool _isTaken;

    public Texture(string name, int width, int height, byte[] pixels)
    {
        Name = name;
        (Width, Height, _pixels) = (width, height, pixels);
    }

    /// <summary>A picture that nobody may ever look at: its pixels are only read when they are needed.</summary>
    /// <param name="read">Any thread may call it, and it must not fail.</param>
    internal Texture(string name, int width, int height, Func<byte[]> read)
    {
        Name = name;
        (Width, Height, _read) = (width, height, read);
    }

    /// <summary>A number that no other picture of this run has.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);

    public string Name { get; }

    public int Width { get; private set; }

    public int Height { get; private set; }

    public byte[] Pixels
    {
        get
        {
            lock (_gate) return _pixels ??= _read!();
        }
    }

    /// <summary>It can be shown without a wait. Asking has it read on another thread where that is still to be done.</summary>
    public bool IsPrepared
    {
        get
        {
            if (_read is null || _isTaken || Volatile.Read(ref _copies) is not null) return true;
            _preparing ??= Task.Run(Prepare);
            return false;
        }
    }

    /// <summary>Repeats beyond its edges instead of holding the last pixel.</summary>
    public bool Repeats { get; init; } = true;

    /// <summary>Smooth between pixels, and smaller copies for the distance.</summary>
    public bool IsSmooth { get; init; } = true;

    /// <summary>Grows with each change of the pixels.</summary>
    public int Version { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>The same picture out of focus, to lie behind what is to be read. It is made when somebody first shows it.</summary>
    public Texture MakeSoft()
    {
        (int width, int height) = SoftCopy.GetSize(Width, Height);
        return new Texture($"{Name}, soft", width, height, () => SoftCopy.Make(_read?.Invoke() ?? Pixels, Width, Height)) { Repeats = false };
    }

    /// <summary>Replaces the picture.</summary>
    public void Write(int width, int height, byte[] pixels)
    {
        bool fits = pixels.Length == width * height * 4 || this is RenderTexture;
        if (!fits) throw new ArgumentException($"{Name}: {pixels.Length} bytes are no picture of {width} x {height}.");
        lock (_gate) (Width, Height, _pixels, _copies) = (width, height, pixels, null);
        Version++;
    }

    public void Destroy()
    {
        IsDestroyed = true;
        lock (_gate) (_pixels, _copies) = ([], null);
        Version++;
    }

    public override string ToString() => Name;

    /// <summary>Does ahead what the frame that first shows it would have to do. Any thread may call it.</summary>
    internal void Prepare()
    {
        lock (_gate)
        {
            if (!_isTaken && !IsDestroyed) _copies ??= MakeCopies();
        }
    }

    /// <summary>
    /// Hands the picture, and smaller copies of it if it is smooth, to whoever takes them to the graphics card. What can be read again
    /// is not kept here besides.
    /// </summary>
    internal byte[][] TakeCopies()
    {
        lock (_gate)
        {
            byte[][] copies = _copies ?? MakeCopies();
            _copies = null;

            // What was written or destroyed since can't be read again.
            if (_read is null || Version > 0) return copies;
            _isTaken = true;
            _pixels = null;
            return copies;
        }
    }

    /// <summary>Hears that the graphics card holds it no longer, so that its file is read again should somebody show it.</summary>
    internal void LetGo()
    {
        lock (_gate) (_isTaken, _preparing) = (false, null);
    }

    private byte[][] MakeCopies() => IsSmooth ? SmallerCopies.Make(Pixels, Width, Height) : [Pixels];
}
