using System.Globalization;

namespace Korvalo.Engine.UI;

/// <summary>One line of text that is being written, with a caret and a selection. It knows nothing of keys and pictures.</summary>
public sealed class TextEditor
{
    public string Text { get; private set; } = "";

    /// <summary>Where the next letter goes.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection.</summary>
    public int Anchor { get; private set; }

    /// <summary>How many letters there can be, whatever each is made of; 0 for no limit.</summary>
    public int Limit { get; set; }

    public int Start => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public string Selection => Text[Start..End];

    /// <summary>A text's first letters. What a reader calls a letter can be several characters.</summary>
    public static string Cut(string text, int letters)
    {
        int end = 0;
        for (int i = 0; i < letters && end < text.Length; i++) end += StringInfo.GetNextTextElementLength(text, end);
        return text[..end];
    }

    /// <summary>Replaces everything. The caret keeps its place if there still is one.</summary>
    public void Set(string text)
    {
        Text = text;
        Caret = Math.Min(Caret, text.Length);
        Anchor = Math.Min(Anchor, text.Length);
    }

    /// <summary>Puts text in place of the selection: as much of it as there is room for, and no line breaks.</summary>
    public void Insert(string text)
    {
        string line = string.Concat(text.Where(letter => !char.IsControl(letter)));
        int start = Start;
        string rest = Text.Remove(start, End - start);
        if (Limit > 0) line = CutToRoom(line, rest, start);
        Text = rest.Insert(start, line);
        Caret = Anchor = start + line.Length;
    }

    /// <summary>Deletes the selection, or else the letter or word before or after the caret.</summary>
    public void Delete(int direction, bool wholeWord)
    {
        if (Start == End) Anchor = Step(Caret, direction, wholeWord);
        Insert("");
    }

    public void Move(int direction, bool wholeWord, bool extends)
    {
        // A step off a selection goes to its end and no further.
        if (!extends && !wholeWord && Start != End) MoveTo(direction < 0 ? Start : End, extends: false);
        else MoveTo(Step(Caret, direction, wholeWord), extends);
    }

    public void MoveTo(int place, bool extends)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!extends) Anchor = Caret;
    }

    public void SelectAll()
    {
        Anchor = 0;
        Caret = Text.Length;
    }

    public void SelectWordAt(int place)
    {
        Anchor = place < Text.Length ? Step(place + 1, -1, wholeWord: true) : Step(place, -1, wholeWord: true);
        Caret = Anchor;
        while (Caret < Text.Length && !char.IsWhiteSpace(Text[Caret])) Caret++;
    }

    /// <summary>Signs that join a letter which is there already always have room.</summary>
    private string CutToRoom(string line, string rest, int place)
    {
        line = Cut(line, Limit);
        while (line.Length > 0 && Cut(rest.Insert(place, line), Limit).Length < rest.Length + line.Length) line = line[..LastLetterOf(line)];
        return line;
    }

    private static int LastLetterOf(string text) => StringInfo.ParseCombiningCharacters(text)[^1];

    private int Step(int from, int direction, bool wholeWord)
    {
        if (!wholeWord) return direction < 0 ? Before(from) : After(from);

        int at = from;
        if (direction < 0)
        {
            while (at > 0 && char.IsWhiteSpace(Text[at - 1])) at--;
            while (at > 0 && !char.IsWhiteSpace(Text[at - 1])) at--;
        }
        else
        {
            while (at < Text.Length && !char.IsWhiteSpace(Text[at])) at++;
            while (at < Text.Length && char.IsWhiteSpace(Text[at])) at++;
        }

        return at;
    }

    private int After(int place) => place < Text.Length ? place + StringInfo.GetNextTextElementLength(Text, place) : place;

    /// <summary>What looks like one letter can be several characters.</summary>
    private int Before(int place)
    {
        int at = 0;
        for (int next = 0; next < place; next += StringInfo.GetNextTextElementLength(Text, next)) at = next;
        return at;
    }
}
