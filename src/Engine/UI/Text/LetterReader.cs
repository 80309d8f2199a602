using System.Text;

namespace Korvalo.Engine.UI.Text;

/// <summary>Turns a text with marks into letters with their widths.</summary>
internal sealed class LetterReader
{
    private readonly Typeface _typeface = Typeface.Shared;
    private readonly List<Mark> _marks = [];
    private TextStyle _style;
    private TextLook _look;

    public List<Letter> Letters { get; } = [];

    public List<TextLook> Looks { get; } = [];

    /// <param name="size">Height of the type, which may be less than the style's own.</param>
    public void Read(ReadOnlySpan<char> text, in TextStyle style, float size)
    {
        _style = style;
        _marks.Clear();
        Letters.Clear();
        Looks.Clear();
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

            Rune.DecodeFromUtf16(text[at..], out Rune rune, out int count);
            if (!IsInvisible(rune.Value)) Add(rune, EndsPart(text, at));
            at += count;
        }
    }

    /// <summary>The letter that shows that a text goes on, in the look of another.</summary>
    public Letter CreateEllipsis(in Letter after) => CreateLetter('…', after.Look);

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

    private void Add(Rune rune, bool mayBreak)
    {
        if (_look.IsUppercase) rune = Rune.ToUpperInvariant(rune);
        Letter letter = CreateLetter(rune.Value, Looks.Count - 1);
        letter.MayBreak |= mayBreak;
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
        if (last.Icon is not null || last.EndsLine || next.EndsLine || Looks[last.Look].Weight != look.Weight || Looks[last.Look].Size != look.Size) return;
        last.Width += _typeface.GapBetween(last.Glyph, next.Glyph, look.Weight) * look.Size;
        Letters[^1] = last;
    }
}
