/*
 * Splits a list of letters into runs that follow each other without gaps, one TextLine for each.
 * Break takes the length of the next line from FindEnd, measures it with WidthOf and goes on
 * behind it. It works on a span over the list's own storage, so the list must not grow or shrink
 * meanwhile.
 */
using System.Runtime.InteropServices;

namespace Korvalo.Engine.UI.Text;

/// <summary>Cuts letters into lines of a width.</summary>
internal static class LineBreaker
{
    /// <summary>Rounding must not push a letter down that has just enough room.</summary>
    private const float Tolerance = 0.01f;

    /// <returns>False where a word had to be cut in two.</returns>
    public static bool Break(List<Letter> list, float width, List<TextLine> lines)
    {
        Span<Letter> letters = CollectionsMarshal.AsSpan(list);
        bool hasWholeWords = true;
        lines.Clear();
        int first = 0;
        // Runs once even for an empty list, which so gets one line of 0 letters.
        do
        {
            int count = FindEnd(letters[first..], width, out bool isCut);
            lines.Add(new TextLine(first, count, WidthOf(letters.Slice(first, count))));
            hasWholeWords &= !isCut;
            first += count;
        }
        while (first < letters.Length);

        // The loop ends with the last letter, so the empty line behind a closing line end is added
        // here.
        if (letters.Length > 0 && letters[^1].EndsLine) lines.Add(new TextLine(letters.Length, 0, 0f));
        return hasWholeWords;
    }

    /// <summary>Without the spaces at the end.</summary>
    public static float WidthOf(ReadOnlySpan<Letter> line)
    {
        float width = 0f;
        float seen = 0f;
        foreach (ref readonly Letter letter in line)
        {
            width += letter.Width;
            if (!letter.IsSpace) seen = width;
        }

        return seen;
    }

    private static int FindEnd(ReadOnlySpan<Letter> letters, float width, out bool isCut)
    {
        isCut = false;
        float used = 0f;
        int mayEnd = 0;
        for (int i = 0; i < letters.Length; i++)
        {
            used += letters[i].Width;
            if (letters[i].EndsLine) return i + 1;
            // Spaces may hang over the edge. The first letter stays however wide it is, or Break
            // would never advance.
            if (used > width + Tolerance && !letters[i].IsSpace && i > 0)
            {
                isCut = mayEnd == 0;
                return isCut ? i : mayEnd;
            }

            if (letters[i].MayBreak || (i + 1 < letters.Length && letters[i + 1].Icon is not null)) mayEnd = i + 1;
        }

        return letters.Length;
    }
}
