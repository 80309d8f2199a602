/*
 * Keeps the Vector4 entries of OutlineBook in a floating-point texture, 1024 to a row. Bind
 * creates the texture on first use, enlarges it once the entries outgrow it, and sends rows from
 * the first uncopied entry on. _rows and _copied remember between calls what the texture has room
 * for and what it holds.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.UI.Painting;

/// <summary>A graphics card's copy of the <see cref="OutlineBook"/>, in rows of a picture.</summary>
internal sealed unsafe class OutlineTexture(GL gl) : IDisposable
{
    private const int Width = 1024;
    private const int FirstRows = 64;

    private uint _texture;
    private int _rows;
    private int _copied;

    /// <summary>Copies what is new and binds it.</summary>
    public void Bind(int unit)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        if (_texture == 0) Create();
        gl.BindTexture(TextureTarget.Texture2D, _texture);
        int count = OutlineBook.Count;
        if (count == _copied) return;

        if (count > _rows * Width) Grow(count);
        // A partly filled row is sent again from its start: with 1500 copied and 2100 in the book,
        // 2 rows go out from row 1. This has to follow Grow, which resets _copied.
        int firstRow = _copied / Width;
        int rows = (count + Width - 1) / Width - firstRow;
        Copy(firstRow, rows);
        _copied = count;
    }

    public void Dispose() => gl.DeleteTexture(_texture);

    private void Create()
    {
        _texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, _texture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Nearest);
    }

    private void Grow(int count)
    {
        _rows = Math.Max(FirstRows, _rows);
        while (count > _rows * Width) _rows *= 2;
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba32f, Width, (uint)_rows, 0, PixelFormat.Rgba, PixelType.Float, null);
        // The new storage holds none of the old rows, so Bind must send everything again.
        _copied = 0;
    }

    private void Copy(int firstRow, int rows)
    {
        fixed (Vector4* first = OutlineBook.From(firstRow * Width))
        {
            gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, firstRow, Width, (uint)rows, PixelFormat.Rgba, PixelType.Float, first);
        }
    }
}
