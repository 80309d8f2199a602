using System.Numerics;
using System.Runtime.InteropServices;
using Korvalo.Engine.UI.Text;

namespace Korvalo.Engine.UI;

/// <summary>Text broken into lines with every letter in its place. Keep it and set it anew only when the text changes.</summary>
public sealed class TextLayout
{
    /// <summary>How near the search for a height of the type comes to what would just fit.</summary>
    private const float SizeStep = 0.5f;

    private readonly LetterReader _reader = new();
    private readonly List<TextLine> _lines = [];
    private char[] _text = [];
    private int _length = -1;
    private TextStyle _style;
    private Vector2 _room;

    /// <summary>What the text takes, in units of the canvas.</summary>
    public Vector2 Size { get; private set; }

    public int LineCount => _lines.Count;

    /// <summary>The height of the type, which may be less than the style asks for.</summary>
    public float TypeSize { get; private set; }

    /// <summary>Some of the text is left out for lack of room.</summary>
    public bool IsCut { get; private set; }

    /// <summary>Letters have become known that had to be left out so far. Set the text again to see them.</summary>
    public bool IsOutdated => _reader.Awaited is { IsCompleted: true };

    internal TextStyle Style => _style;

    internal ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(_reader.Letters);

    internal ReadOnlySpan<TextLook> Looks => CollectionsMarshal.AsSpan(_reader.Looks);

    /// <summary>Lays out a text within a width, and a height if the type may shrink; the same again costs nothing.</summary>
    public void Set(ReadOnlySpan<char> text, in TextStyle style, float width = float.PositiveInfinity, float height = float.PositiveInfinity)
    {
        var room = new Vector2(width, height);
        if (!IsOutdated && _length == text.Length && room == _room && text.SequenceEqual(_text.AsSpan(0, _length)) && style == _style) return;
        if (_text.Length < text.Length) _text = new char[Math.Max(text.Length, _text.Length * 2)];
        text.CopyTo(_text);
        _length = text.Length;
        _style = style;
        _room = room;
        Arrange();
    }

    private void Arrange()
    {
        TypeSize = _style.Size;
        bool fits = TryBreak(TypeSize);
        if (!fits && _style.LeastSize > 0f && _style.LeastSize < _style.Size) Shrink();
        Cut();
        PlaceLines();
    }

    /// <summary>Looks for the largest type that fits.</summary>
    private void Shrink()
    {
        float fitting = _style.LeastSize;
        float tooLarge = _style.Size;
        while (tooLarge - fitting > SizeStep)
        {
            float middle = (fitting + tooLarge) * 0.5f;
            if (TryBreak(middle)) fitting = middle;
            else tooLarge = middle;
        }

        TypeSize = fitting;
        TryBreak(fitting);
    }

    /// <returns>Whether the text has enough room.</returns>
    private bool TryBreak(float size)
    {
        _reader.Read(_text.AsSpan(0, _length), _style, size);
        bool fits = LineBreaker.Break(_reader.Letters, _style.Wraps ? _room.X : float.PositiveInfinity, _lines);
        if (_style.MostLines > 0 && _lines.Count > _style.MostLines) return false;
        MeasureLines();
        return fits && Size.X <= _room.X && Size.Y <= _room.Y;
    }

    private void MeasureLines()
    {
        Span<TextLine> lines = CollectionsMarshal.AsSpan(_lines);
        float ascent = Typeface.Shared.Ascent - Typeface.Shared.Descent;
        float top = 0f;
        float width = 0f;
        foreach (ref TextLine line in lines)
        {
            float size = LargestSizeIn(line);
            line.Baseline = top + (_style.LineHeight + ascent) * size * 0.5f;
            top += _style.LineHeight * size;
            width = MathF.Max(width, line.Width);
        }

        Size = new Vector2(width, top);
    }

    private float LargestSizeIn(in TextLine line)
    {
        float size = 0f;
        foreach (ref readonly Letter letter in Letters.Slice(line.First, line.Count)) size = MathF.Max(size, Looks[letter.Look].Size);
        return size > 0f ? size : TypeSize;
    }

    /// <summary>Leaves out what has no room and puts "…" in its place.</summary>
    private void Cut()
    {
        IsCut = false;
        int most = _style.MostLines;
        if (most <= 0 || Letters.IsEmpty) return;
        bool isTooLong = _lines.Count > most;
        if (!isTooLong && _lines[^1].Width <= _room.X) return;

        IsCut = true;
        if (isTooLong) _lines.RemoveRange(most, _lines.Count - most);
        int first = _lines[^1].First;
        Letter ellipsis = _reader.CreateEllipsis(Letters[Math.Min(first, Letters.Length - 1)]);
        int end = FindCut(first, _room.X - ellipsis.Width);
        _reader.Letters.RemoveRange(end, _reader.Letters.Count - end);
        _reader.Letters.Add(ellipsis);
        _lines[^1] = new TextLine(first, end + 1 - first, LineBreaker.WidthOf(Letters[first..]));
        MeasureLines();
    }

    /// <summary>The end of what has room on the last line, whole words or not.</summary>
    private int FindCut(int first, float room)
    {
        int end = first;
        float width = 0f;
        while (end < Letters.Length && !Letters[end].EndsLine && width + Letters[end].Width <= room) width += Letters[end++].Width;
        while (end > first && Letters[end - 1].IsSpace) end--;
        return end;
    }

    private void PlaceLines()
    {
        float room = float.IsFinite(_room.X) ? _room.X : Size.X;
        Span<Letter> letters = CollectionsMarshal.AsSpan(_reader.Letters);
        foreach (TextLine line in _lines)
        {
            float x = _style.Alignment switch
            {
                TextAlignment.Centre => (room - line.Width) * 0.5f,
                TextAlignment.Right => room - line.Width,
                _ => 0f,
            };
            Span<Letter> part = letters.Slice(line.First, line.Count);
            ReadingOrder.Place(part, x);
            foreach (ref Letter letter in part) letter.Place.Y = Looks[letter.Look].Lift - line.Baseline + letter.Shift.Y;
        }
    }
}
