using System.Globalization;
using System.Text;

namespace Korvalo.Engine.UI.Text;

/// <summary>Turns a text with marks into letters with their widths.</summary>
internal sealed class LetterReader
{
    /// <summary>Before it there are no signs that join the letter before them, and no letters that the typeface lacks.</summary>
    private const char FirstSign = '\u0300';

    private readonly Typeface _typeface = Typeface.Shared;
    private readonly List<Mark> _marks = [];
    private readonly List<GuestGlyph> _glyphs = [];
    private TextStyle _style;
    private TextLook _look;

    public List<Letter> Letters { get; } = [];

    public List<TextLook> Looks { get; } = [];

    /// <summary>Done when a font has been read that the last text lacked. Until then there is a gap in place of its letters.</summary>
    public Task? Awaited { get; private set; }

    /// <param name="size">Height of the type, which may be less than the style's own.</param>
    public void Read(ReadOnlySpan<char> text, in TextStyle style, float size)
    {
        _style = style;
        _marks.Clear();
        Letters.Clear();
        Looks.Clear();
        Awaited = null;
        SetLook(size);

        int at = 0;
        while (at < text.Length)
        {
            if (text[at] == '<' && style.ReadsMarks && MarkReader.TryRead(text[at..], out Mark mark, out int length))
            {
                Take(mark, size);
                at += length;
                continue;
            }

            if (!IsPlain(text, at) && FindGuest(text[at..], out int guests) is { } font)
            {
                AddGuests(text.Slice(at, guests), font);
                at += guests;
                continue;
            }

            Rune.DecodeFromUtf16(text[at..], out Rune rune, out int count);
            if (!IsInvisible(rune.Value)) Add(rune, EndsPart(text, at));
            at += count;
        }
    }

    /// <summary>The letter that shows that a text goes on, in the look of another.</summary>
    public Letter CreateEllipsis(in Letter after) => CreateLetter('…', after.Look);

    /// <summary>Latin letters without signs of their own, as most texts are made of.</summary>
    private static bool IsPlain(ReadOnlySpan<char> text, int at) => text[at] < FirstSign && (at + 1 == text.Length || text[at + 1] < FirstSign);

    /// <summary>The font that the first letters of a text ask for, if it isn't the game's own.</summary>
    /// <param name="length">How many characters ask for the same and lead the same way.</param>
    private static string? FindGuest(ReadOnlySpan<char> text, out int length)
    {
        length = StringInfo.GetNextTextElementLength(text);
        string? font = GuestFonts.FindName(text[..length]);
        if (font is null) return null;

        ReadingWay way = FindWay(text, font);
        while (length < text.Length)
        {
            int next = StringInfo.GetNextTextElementLength(text[length..]);
            if (GuestFonts.FindName(text.Slice(length, next)) != font || FindWay(text[length..], font) != way) break;
            length += next;
        }

        return font;
    }

    private static ReadingWay FindWay(ReadOnlySpan<char> letter, string font)
    {
        Rune.DecodeFromUtf16(letter, out Rune first, out _);
        ReadingWay way = FindWay(first);
        return way != ReadingWay.Number && GuestFonts.ReadsToLeft(font) ? ReadingWay.ToLeft : way;
    }

    private static ReadingWay FindWay(Rune letter) =>
        Rune.IsDigit(letter) ? ReadingWay.Number : Rune.IsLetter(letter) ? ReadingWay.ToRight : ReadingWay.Either;

    /// <summary>Joiners and choosers of letter forms, which are never seen.</summary>
    private static bool IsInvisible(int character) => character is 0x200B or 0x200C or 0x200D or 0xFEFF or (>= 0xFE00 and <= 0xFE0F) or (< ' ' and not '\n' and not '\t');

    /// <summary>Lines may end after the dash in "semi-final", but not after that in "-18".</summary>
    private static bool EndsPart(ReadOnlySpan<char> text, int at) =>
        text[at] is '-' or '–' or '—' or '/' && at > 0 && at + 1 < text.Length && char.IsLetter(text[at - 1]) && char.IsLetter(text[at + 1]);

    private void Take(in Mark mark, float size)
    {
        if (mark.Kind == MarkKind.Icon)
        {
            AddIcon(mark, size);
            return;
        }

        if (mark.IsEnd)
        {
            int last = _marks.Count - 1;
            while (last >= 0 && _marks[last].Kind != mark.Kind) last--;
            if (last >= 0) _marks.RemoveAt(last);
        }
        else
        {
            _marks.Add(mark);
        }

        SetLook(size);
    }

    /// <summary>Works out the look from the style and all marks that are open.</summary>
    private void SetLook(float size)
    {
        _look = new TextLook { Size = size, Weight = _style.Weight, Alpha = 1f, Gradient = _style.Gradient };
        foreach (Mark mark in _marks)
        {
            switch (mark.Kind)
            {
                case MarkKind.Bold: _look.Weight = Math.Max(_look.Weight + 100, 700); break;
                case MarkKind.Size: _look.Size = mark.IsShare ? size * mark.Number : mark.Number; break;
                case MarkKind.Colour: _look.Colour = mark.Colour; break;
                case MarkKind.Alpha: _look.Alpha = mark.Number; break;
                case MarkKind.Uppercase: _look.IsUppercase = true; break;
                case MarkKind.Lift: _look.Lift = mark.IsShare ? _look.Size * mark.Number : mark.Number; break;
                case MarkKind.Gradient: _look.Gradient = mark.Gradient; break;
            }
        }

        Looks.Add(_look);
    }

    private void AddIcon(in Mark mark, float size)
    {
        if (mark.Colour is not null) Looks.Add(_look with { Colour = mark.Colour });
        Letters.Add(new Letter { Icon = mark.Icon, Look = Looks.Count - 1, Width = _look.Size * mark.Icon!.Aspect, MayBreak = true });
        if (mark.Colour is not null) SetLook(size);
    }

    /// <summary>Adds letters that the game's typeface lacks.</summary>
    private void AddGuests(ReadOnlySpan<char> text, string fontName)
    {
        Task<GuestFont?> reading = GuestFonts.Load(fontName);
        ReadingWay way = FindWay(text, fontName);
        if (!reading.IsCompleted)
        {
            Awaited ??= reading;
            Letters.Add(new Letter { Look = Looks.Count - 1, Way = way, Width = _look.Size * new StringInfo(text.ToString()).LengthInTextElements });
            return;
        }

        if (reading.Result is not { } font)
        {
            foreach (Rune rune in text.EnumerateRunes()) Letters.Add(CreateLetter(rune.Value, Looks.Count - 1));
            return;
        }

        _glyphs.Clear();
        font.Shape(text, way == ReadingWay.ToLeft, _glyphs);
        float rim = _style.OutlineWidth / _look.Size;
        for (int i = 0; i < _glyphs.Count; i++)
        {
            GuestGlyph glyph = _glyphs[i];
            Letters.Add(new Letter
            {
                Outline = font.OutlineOf(glyph.Glyph),
                Rim = rim > 0f ? font.OutlineOf(glyph.Glyph, rim) : null,
                Look = Looks.Count - 1,
                Width = glyph.Width * _look.Size,
                Shift = glyph.Shift * _look.Size,
                Way = way,
                MayBreak = GuestFonts.BreaksAnywhere(fontName),
            });
        }
    }

    private void Add(Rune rune, bool mayBreak)
    {
        if (_look.IsUppercase) rune = Rune.ToUpperInvariant(rune);
        Letter letter = CreateLetter(rune.Value, Looks.Count - 1);
        letter.MayBreak |= mayBreak;
        letter.Way = FindWay(rune);
        if (Letters.Count > 0) CloseGap(letter);
        Letters.Add(letter);
    }

    private Letter CreateLetter(int character, int lookIndex)
    {
        TextLook look = Looks[lookIndex];
        bool isSpace = character is ' ' or '\t' or '\n' or 0x3000 or (>= 0x2000 and <= 0x200A);
        int glyph = _typeface.FindGlyph(isSpace ? ' ' : character, _style.HasEvenFigures && character is >= '0' and <= '9');
        return new Letter
        {
            Glyph = glyph,
            Look = lookIndex,
            Width = character == '\n' ? 0f : (_typeface.WidthOf(glyph, look.Weight) + _style.Spacing) * look.Size,
            Outline = isSpace ? null : _typeface.OutlineOf(glyph, look.Weight),
            Rim = isSpace || _style.OutlineWidth <= 0f ? null : _typeface.OutlineOf(glyph, look.Weight, _style.OutlineWidth / look.Size),
            IsSpace = isSpace,
            MayBreak = isSpace,
            EndsLine = character == '\n',
        };
    }

    /// <summary>Moves the letter before a new one nearer to it or away.</summary>
    private void CloseGap(in Letter next)
    {
        Letter last = Letters[^1];
        TextLook look = Looks[next.Look];
        if (last.Glyph == 0 || last.EndsLine || next.EndsLine || Looks[last.Look].Weight != look.Weight || Looks[last.Look].Size != look.Size) return;
        last.Width += _typeface.GapBetween(last.Glyph, next.Glyph, look.Weight) * look.Size;
        Letters[^1] = last;
    }
}
