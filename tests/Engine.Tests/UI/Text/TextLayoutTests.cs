/*
 * Checks how TextLayout measures, breaks, orders and shrinks text. The tests call Set with a text,
 * a style and perhaps some room, and then read size, line count or letters. A further Set replaces
 * the result, so a width needed for comparison is taken before it. Scripts beyond the built-in
 * type need GuestFonts.Load first, or a second Set once the layout says it is outdated. The last
 * test runs a Label through a whole interface instead.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Engine.UI.Text;

namespace Korvalo.Engine.Tests.UI.Text;

public sealed class TextLayoutTests
{
    /// <summary>
    /// With this size and line height a line is 100 units high, so heights can be read as counts of
    /// lines.
    /// </summary>
    private static readonly TextStyle Plain = new() { Size = 100f, LineHeight = 1f, Spacing = 0f };

    private readonly TextLayout _layout = new();

    /// <summary>Measured in the pictures of the design: weights, pairs of letters and spacing all count in them.</summary>
    [Theory]
    [InlineData("12 - Red Ridge", 42f, 800, -0.02f, 281f)]
    [InlineData("New Personal Best!", 42f, 800, -0.02f, 386f)]
    [InlineData("WHEELIE (12m) :", 32f, 600, -0.01f, 250f)]
    [InlineData("VS", 210f, 900, -0.035f, 292f)]
    public void TextsAreAsWideAsDesigned(string text, float size, int weight, float spacing, float width)
    {
        _layout.Set(text, new TextStyle { Size = size, Weight = weight, Spacing = spacing });
        Assert.Equal(width, _layout.Size.X, 1f);
    }

    [Theory]
    [InlineData("one two three", float.PositiveInfinity, 1)]
    [InlineData("one two three", 400f, 2)]
    [InlineData("one two three", 260f, 3)]
    [InlineData("one two three", 190f, 4)]
    [InlineData("one\ntwo\n", float.PositiveInfinity, 3)]
    [InlineData("semi-final", 300f, 2)]
    [InlineData("at -18", 180f, 2)]
    [InlineData("", 100f, 1)]
    public void LinesBreakBetweenWordsAndWithinThemOnlyWhereTheyMust(string text, float width, int lines)
    {
        // A break at the end opens an empty line, and an empty text still has one. At 190 a word
        // has to be broken as well, which makes four lines of three words.
        _layout.Set(text, Plain, width);
        Assert.Equal(lines, _layout.LineCount);
        Assert.Equal(lines * 100f, _layout.Size.Y, 0.01f);
        Assert.True(_layout.Size.X <= width);
    }

    /// <summary>Each text with marks takes the room of a plain one in another style.</summary>
    [Theory]
    [InlineData("<size=50%>ab</size>", "ab", 50f, 600)]
    [InlineData("<size=30>ab", "ab", 30f, 600)]
    [InlineData("<b>ab</b>", "ab", 100f, 700)]
    [InlineData("<uppercase>ab</uppercase>", "AB", 100f, 600)]
    [InlineData("<color=#FF0000><alpha=#88>a</color>b</alpha>", "ab", 100f, 600)]
    [InlineData("<size=50%><b></size>ab</b>", "ab", 100f, 700)]
    [InlineData("<wrong>", "<wrong>", 100f, 600)]
    [InlineData("a < b <size=big> <sprite name=Nothing>", "a < b <size=big> <sprite name=Nothing>", 100f, 600)]
    public void MarksChangeOnlyWhatTheyEnclose(string marked, string plain, float size, int weight)
    {
        // Marks are not read here, so the wrong ones count as the letters they consist of, which
        // is how the marked text must show them too.
        _layout.Set(plain, Plain with { Size = size, Weight = weight, ReadsMarks = false });
        float width = _layout.Size.X;
        // A mark left open holds to the end of the text. Closing the size doesn't close a bold
        // mark opened inside it, so weight and size end independently.
        _layout.Set(marked, Plain);
        Assert.Equal(width, _layout.Size.X, 0.01f);
    }

    [Fact]
    public void IconsAreAsHighAsTheTypeAndTextsOfOthersHaveNone()
    {
        _layout.Set("<sprite name=\"Coin\" color=#FF0000><sprite name=Gem>", Plain);
        // Two icons, 100 wide apiece at this type size. The name may stand in quotes or without.
        Assert.Equal(200f, _layout.Size.X, 0.01f);
        _layout.Set("<sprite name=Gem>", Plain with { ReadsMarks = false });
        Assert.True(_layout.Size.X > 500f);
    }

    /// <summary>Digits tell which letter stands at each place, from left to right.</summary>
    [Theory]
    [InlineData("ab", "01")]
    [InlineData("אבג", "210")]
    [InlineData("a אב b", "013245")]
    [InlineData("אב 12.5 ג!", "87345621 0 9")]
    [InlineData("محمد ١٢", "5643210")]
    public async Task WritingToTheLeftTurnsButItsNumbersDoNot(string text, string order)
    {
        // Loaded before Set, so that the letters are found at the first attempt.
        await GuestFonts.Load("hebrew");
        await GuestFonts.Load("arabic");
        _layout.Set(text, Plain);
        Letter[] letters = _layout.Letters.ToArray();
        // Sorts the letters' numbers, spaces included, by where they stand. In the Hebrew text
        // with 12.5 the words run to the left, the number keeps its order 3456, and the mark at
        // the end, number 9, stands at the far right because the line as a whole runs to the
        // right.
        IEnumerable<int> seen = Enumerable.Range(0, letters.Length).OrderBy(i => letters[i].Place.X);
        Assert.Equal(order.Replace(" ", ""), string.Concat(seen));
    }

    [Fact]
    public async Task NamesShowAsSoonAsTheirLettersAreRead()
    {
        foreach (string name in new[] { "王さくら김", "فاطمة", "שרה", "น้ำ", "प्रिया", "রহিম", "தமிழ்", "Արամ", "გიორგი", "🔥" })
        {
            // Set before the font is loaded, so that the layout itself has to notice what came in
            // later.
            _layout.Set(name, Plain);
            await GuestFonts.Load(GuestFonts.FindName(name)!);
            // If the font had been loaded earlier, the first layout is already complete and this
            // is skipped.
            if (_layout.IsOutdated) _layout.Set(name, Plain);
            Assert.False(_layout.IsOutdated);
            Assert.All(_layout.Letters.ToArray(), letter => Assert.False(letter.Outline!.IsEmpty));
        }
    }

    [Fact]
    public void WhatHasNoRoomShrinksAndThenIsCut()
    {
        TextStyle style = Plain with { LeastSize = 40f, MostLines = 2 };
        _layout.Set("Lean back before the gap", style, 500f, 130f);
        // Two lines have to fit into a height of 130, so the type shrinks from 100 to 65 at most.
        Assert.InRange(_layout.TypeSize, 55f, 65f);
        Assert.False(_layout.IsCut);

        _layout.Set("Lean back before the gap, then forward to land", style, 250f, 130f);
        // Three lines of 40 would fit into 130, but MostLines allows two, so the rest is cut.
        Assert.Equal(40f, _layout.TypeSize);
        Assert.True(_layout.IsCut);
        Assert.Equal(2, _layout.LineCount);
        Assert.InRange(_layout.Size.X, 200f, 250f);

        // An empty text has nothing to cut, even where the room is less than nothing.
        _layout.Set("", style, -10f);
        Assert.False(_layout.IsCut);
    }

    [Fact]
    public void AClockAlwaysTakesTheSameRoomAndNoMemory()
    {
        using var bench = new InterfaceBench();
        var painter = new Painter();
        var clock = new Label("", TextStyles.Title with { HasEvenFigures = true, Gradient = new TextGradient(Colour.White, Palette.Sun) });
        bench.Add(new Shape(Surfaces.Plate) { Place = Place.Top(26f), Layout = new RowLayout(), Children = { new IconImage("Stopwatch", 48f), clock } });
        clock.Write("0:11.11 <sprite name=Coin>");
        bench.Frame();
        // Measured with ones, which are narrow in many typefaces. If figures weren't even, the
        // other digits would change the width.
        float width = clock.Rect.Size.X;

        int time = 0;
        Steady.AllocatesNothing(() =>
        {
            Span<char> written = stackalloc char[32];
            // Both numbers come from the same time, because the increment takes effect after its
            // value is read. The text has 26 characters and fits into the 32 on the stack; a
            // string would itself be an allocation.
            Assert.True(written.TryWrite($"0:{time % 60:00}.{time++ % 100:00} <sprite name=Coin>", out int length));
            clock.Write(written[..length]);
            // The frame and the painting below are inside the measured part, so layout and drawing
            // may not allocate either.
            bench.Frame();
            painter.Clear();
            bench.World.UI.Paint(painter);
        });
        Assert.Equal(width, clock.Rect.Size.X, 0.01f);
    }
}
