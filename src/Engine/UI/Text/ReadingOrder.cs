namespace Korvalo.Engine.UI.Text;

/// <summary>
/// Gives the letters of a line their places from left to right. Letters keep the order in which they are read, also those of
/// Arabic and Hebrew, which are read to the left. Lines themselves begin on the left, whatever they hold.
/// </summary>
internal static class ReadingOrder
{
    public static void Place(Span<Letter> line, float x)
    {
        for (int i = 0; i < line.Length;)
        {
            int count = line[i].Way == ReadingWay.ToLeft ? CountTurned(line[i..]) : 1;
            if (count > 1) PlaceTurned(line.Slice(i, count), x);
            else line[i].Place.X = x + line[i].Shift.X;
            for (int end = i + count; i < end; i++) x += line[i].Width;
        }
    }

    /// <summary>How far writing to the left goes: what lies between its letters and numbers belongs to it.</summary>
    private static int CountTurned(ReadOnlySpan<Letter> letters)
    {
        int count = 1;
        for (int i = 1; i < letters.Length && letters[i].Way != ReadingWay.ToRight; i++)
        {
            if (letters[i].Way != ReadingWay.Either) count = i + 1;
        }

        return count;
    }

    private static void PlaceTurned(Span<Letter> letters, float left)
    {
        float x = left;
        foreach (ref readonly Letter letter in letters) x += letter.Width;
        for (int i = 0; i < letters.Length;)
        {
            int count = letters[i].Way == ReadingWay.Number ? CountNumber(letters[i..]) : 1;
            Span<Letter> part = letters.Slice(i, count);
            foreach (ref readonly Letter letter in part) x -= letter.Width;
            float at = x;
            foreach (ref Letter letter in part)
            {
                letter.Place.X = at + letter.Shift.X;
                at += letter.Width;
            }

            i += count;
        }
    }

    /// <summary>A number goes on behind a point or another sign, but not behind a space.</summary>
    private static int CountNumber(ReadOnlySpan<Letter> letters)
    {
        int count = 1;
        for (int i = 1; i < letters.Length && letters[i].Way != ReadingWay.ToLeft && !letters[i].IsSpace; i++)
        {
            if (letters[i].Way == ReadingWay.Number) count = i + 1;
        }

        return count;
    }
}
