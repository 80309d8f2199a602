/*
 * Tests ScrollList with entries that are plain numbers, so that each row tells which entry it
 * shows. The list holds two columns in a view of 600 by 500, which fits five lines or ten entries,
 * and reuses a few rows for thousands of entries. Tests move the content or call JumpTo and
 * ScrollTo, let frames pass and compare Seen with the numbers computed from the scrolled distance.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Lists;

namespace Korvalo.Game.Tests.Screens;

public sealed class ListTests : IDisposable
{
    private const int Many = 5000;
    /// <summary>
    /// The height of a cell, 80, plus the spacing of 20. It has to change along with those two.
    /// </summary>
    private const float Line = 100f;

    private readonly TestGame _game = new();
    private readonly UIElement _empty = new("nothing here");
    private readonly ScrollList<int> _list;

    public ListTests()
    {
        _list = new ScrollList<int>(static () => new Row())
        {
            Place = Place.TopLeft(0f, 0f, 600f, 500f),
            CellSize = new Vector2(290f, 80f),
            Lines = 2,
            Spacing = new Vector2(20f),
            Empty = _empty,
        };
        _game.Scene.Add(new Canvas { Children = { _list } });
    }

    /// <summary>
    /// Runs anew each time it is read. It is sorted because reused rows don't stand in the order of
    /// their entries.
    /// </summary>
    private IEnumerable<int> Seen => _list.GetAllInChildren<Row>().Where(IsInView).Select(static row => row.Number).Order();

    private float Top => _list.Rect.ScreenArea.Top;

    private float Bottom => _list.Rect.ScreenArea.Y;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0, 0)]
    [InlineData(9, 9)]
    [InlineData(Many, 16)]
    public void AFewElementsShowAllEntries(int count, int elements)
    {
        Show(count);
        Assert.Equal((elements, count == 0), (_list.GetAllInChildren<Row>().Count, _empty.IsActive));
        Assert.Equal(Enumerable.Range(0, Math.Min(count, 10)), Seen);

        Show(3);
        // Shrinking the list takes surplus rows away, and an index past the end has no row.
        Assert.Equal((3, null), (_list.GetAllInChildren<Row>().Count, _list.GetRow(3)));
    }

    [Fact]
    public void EveryWayOfScrollingShowsTheRightEntries()
    {
        Show(Many);
        // Goes by small steps, far jumps and back. 249480 is the very end: 2500 lines of 100, less
        // the last gap of 20 and the view of 500.
        foreach (int hidden in new[] { 130, 1210, 900, 90_000, 89_950, 0, 249_480, 249_000 })
        {
            _list.Content.Rect.AnchoredPosition = new Vector2(0f, hidden);
            _game.RunFrames();
            int first = hidden / 100 * 2;
            int last = Math.Min(Many, (int)Math.Ceiling((hidden + 500) / Line) * 2);
            Assert.Equal(Enumerable.Range(first, last - first), Seen.Where(index => index >= first && index < last));
        }

        _list.JumpTo(2001);
        // No frame has passed since the jump, so the rows must be right at once.
        Assert.Equal([2000, 2001], Seen.Take(2));
        _list.JumpTo(Many - 1);
        _game.RunFrames(2);
        Assert.Equal(Many - 1, Seen.Last());
        _list.ScrollTo(Many - 101);
        // The later call replaces the scroll that has just begun, and its entry ends up in the
        // middle of the view.
        _list.ScrollTo(Many - 200);
        _game.RunSeconds(0.6f);
        Assert.Equal(Middle(_list), Middle(_list.GetRow(Many - 200)!), 1f);
        Assert.Null(_list.GetRow(0));
        // An index below zero leads to the start.
        _list.ScrollTo(-5);
        _game.RunSeconds(0.6f);
        Assert.Equal(0, Seen.First());
    }

    [Theory]
    [InlineData(600f, 1000f)]
    [InlineData(300f, 500f)]
    public void AViewOfAnotherSizeIsFilledAsWell(float width, float height)
    {
        _list.Padding = new Insets(0f, 60f, 0f, 60f);
        Show(Many);
        foreach (float hidden in new[] { 0f, 90_050f })
        {
            _list.Content.Rect.AnchoredPosition = new Vector2(0f, hidden);
            _list.Place = Place.TopLeft(0f, 0f, width, height);
            _game.RunFrames(2);
            int[] seen = [.. Seen];
            // Counting on from the first visible entry shows that there are no gaps, whatever
            // number fits the new size.
            Assert.Equal(Enumerable.Range(seen[0], seen.Length), seen);

            // Below the last one there is no more room than between two of them.
            Assert.InRange(_list.GetRow(seen[^1])!.Rect.ScreenArea.Y, 0f, Bottom + 20f);
        }
    }

    [Fact]
    public void LongListsScrollWithoutTakingMemory()
    {
        Show(Many);

        // The runtime takes a little itself while it recompiles what runs often.
        long taken = 1;
        for (int tries = 0; taken != 0 && tries < 40; tries++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 50; i++)
            {
                _list.Content.Rect.AnchoredPosition += new Vector2(0f, 37f);
                _game.World.RunFrame(TestGame.FrameTime);
            }

            taken = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Assert.Equal(0, taken);
    }

    [Fact]
    public void WhatIsShownLastCountsWheneverItIsSaid()
    {
        // With the clock at a standstill the list must still become ready and its rows fully
        // opaque.
        _game.World.Clock.Scale = 0f;
        _list.Show([1, 2, 3]);
        _list.IsActiveItself = false;
        _list.Show([4, 5]);
        _game.RunFrames(5);
        Assert.Empty(Seen);

        _list.IsActiveItself = true;
        _list.Show([.. Enumerable.Range(0, Many)]);
        // Comes before the list has had a frame to build its rows, and must be remembered until
        // then.
        _list.JumpTo(2000);
        _game.RunSeconds(1f);
        Assert.Equal(Enumerable.Range(2000, 10), Seen.Take(10));
        Assert.All(_list.GetAllInChildren<Row>(), static row => Assert.Equal(1f, row.Alpha));

        // Another list begins where it is told, whatever was shown before.
        foreach (int count in new[] { 30, Many, 400 })
        {
            _list.Show([.. Enumerable.Range(0, count)], first: 12);
            _game.RunSeconds(1f);
            Assert.Equal(Enumerable.Range(12, 10), Seen.Take(10));
        }

        // Aims past the end of the 400 entries and loses its list straight away. Neither may raise
        // an error.
        _list.ScrollTo(500);
        _list.Show([]);
        _game.RunSeconds(1f);
        Assert.True(_empty.IsActive);
        Assert.Empty(_list.GetAllInChildren<Row>());
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void RowsCanRunAlongASlab()
    {
        _list.IsLeaning = true;
        Show(Many);
        foreach (float hidden in new[] { 0f, 733f })
        {
            _list.Content.Rect.AnchoredPosition = new Vector2(0f, hidden);
            _game.RunFrames(2);
            Row[] column = [.. _list.GetAllInChildren<Row>().Where(static row => row.Number % 2 == 0)];
            float middle = _list.Canvas!.Rect.ScreenArea.Centre.Y;
            // Takes the lean back out: a row 100 units higher stands 17.63 further right. What
            // remains must be the same for the whole left column, which holds the even numbers.
            Assert.All(column, row => Assert.Equal(Left(row) - 0.1763f * (Middle(row) - middle), Left(column[0]) - 0.1763f * (Middle(column[0]) - middle), 0.1f));
        }

        static float Left(UIElement element) => element.Rect.ScreenArea.X;
    }

    /// <summary>
    /// A row that is partly visible counts, one that merely touches the edge doesn't.
    /// </summary>
    private bool IsInView(UIElement element) => element.Rect.ScreenArea is var area && area.Top > Bottom && area.Y < Top;

    private static float Middle(UIElement element) => element.Rect.ScreenArea.Centre.Y;

    private void Show(int count)
    {
        _list.Show([.. Enumerable.Range(0, count)]);
        // Being ready comes first, then half a second for the rows to finish appearing.
        _game.RunUntil(() => _list.IsReady);
        _game.RunSeconds(0.5f);
    }

    private sealed class Row : ListRow<int>
    {
        private readonly Label _number = new("") { Place = Place.Fill() };

        public Row() => Children.Add(_number);

        public int Number => Entry;

        protected override void Show(int entry)
        {
            // Written on the stack, because a string for each entry would spoil the test of
            // memory. The longest int takes 11 characters.
            Span<char> text = stackalloc char[12];
            entry.TryFormat(text, out int length);
            _number.Write(text[..length]);
        }
    }
}
