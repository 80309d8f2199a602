using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Lists;

namespace Korvalo.Game.Tests.Screens;

public sealed class ListTests : IDisposable
{
    private const int Many = 5000;
    private const float Line = 100f;

    private readonly TestGame _game = new();
    private readonly UIElement _empty = new("nothing here");
    private readonly ScrollView _view = new() { Place = Place.TopLeft(0f, 0f, 600f, 500f) };
    private readonly OSVLayoutModule _layout;
    private OSVEngine? _list;

    public ListTests()
    {
        _layout = new OSVLayoutModule { noEntriesParent = _empty };
        _view.Components.Add(_layout);
        _view.Content.Layout = new GridLayout { Spacing = new Vector2(20f) };
        var grid = new OSVGridLayoutModule { useReferenceSize = true, elementReferenceSize = new Vector2(290f, 80f) };
        _view.Content.Components.Add(grid);
        grid.SetGridLayoutVertical();
        _game.Scene.Add(new Canvas { Children = { _view, _empty } });
    }

    private IEnumerable<int> Seen => _view.GetAllInChildren<Row>().Where(IsInView)
        .Select(static row => row.Index).Order();

    private float Top => _view.Rect.ScreenArea.Top;

    private float Bottom => _view.Rect.ScreenArea.Y;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0, 0)]
    [InlineData(9, 9)]
    [InlineData(Many, 16)]
    public void AFewElementsShowAllEntries(int count, int elements)
    {
        Show(count);
        Assert.Equal((elements, count == 0), (_view.GetAllInChildren<Row>().Count, _empty.IsActive));
        Assert.Equal(Enumerable.Range(0, Math.Min(count, 10)), Seen);

        Show(3);
        Assert.Equal((3, null), (_view.GetAllInChildren<Row>().Count, _layout.GetElementParent(3)));
    }

    [Fact]
    public void EveryWayOfScrollingShowsTheRightEntries()
    {
        OSVEngine list = Show(Many);
        foreach (int hidden in new[] { 130, 1210, 900, 90_000, 89_950, 0, 249_480, 249_000 })
        {
            _view.Content.Rect.AnchoredPosition = new Vector2(0f, hidden);
            _game.RunFrames();
            int first = hidden / 100 * 2;
            int last = Math.Min(Many, (int)Math.Ceiling((hidden + 500) / Line) * 2);
            Assert.Equal(Enumerable.Range(first, last - first), Seen.Where(index => index >= first && index < last));
        }

        list.JumpToIndex(2001);
        Assert.Equal([2000, 2001], Seen.Take(2));
        list.JumpToIndex(Many - 1);
        _game.RunFrames(2);
        Assert.Equal(Many - 1, Seen.Last());
        list.ScrollToIndex(Many - 101);
        list.ScrollToIndex(Many - 200);
        _game.RunSeconds(0.6f);
        Assert.Equal(Middle(_view), Middle(list.GetElementByIndex(Many - 200)!), 1f);
        Assert.Null(list.GetElementByIndex(0));
        list.ScrollToIndex(-5);
        _game.RunSeconds(0.6f);
        Assert.Equal(0, Seen.First());
    }

    [Theory]
    [InlineData(600f, 1000f)]
    [InlineData(300f, 500f)]
    public void AViewOfAnotherSizeIsFilledAsWell(float width, float height)
    {
        _view.Content.Layout!.Padding = new Insets(0f, 60f, 0f, 60f);
        Show(Many);
        foreach (float hidden in new[] { 0f, 90_050f })
        {
            _view.Content.Rect.AnchoredPosition = new Vector2(0f, hidden);
            _view.Place = Place.TopLeft(0f, 0f, width, height);
            _game.RunFrames(2);
            Assert.Equal(Enumerable.Range(0, Many).Where(index => IsInView(_layout.GetOSVChild(index))), Seen);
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
                _view.Content.Rect.AnchoredPosition += new Vector2(0f, 37f);
                _game.World.RunFrame(TestGame.FrameTime);
            }

            taken = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Assert.Equal(0, taken);
    }

    [Fact]
    public void ADisposedListStopsWorking()
    {
        Show(Many).ScrollToIndex(500);
        _list!.Dispose();
        new OSVEngine(_layout, Many, new Template("row", static () => new Row()), static index => null).Dispose();
        _view.Content.Rect.AnchoredPosition = new Vector2(0f, 5000f);
        _game.RunSeconds(1f);
        Assert.Empty(_view.GetAllInChildren<Row>());
        Assert.Empty(_game.Errors);
    }

    private bool IsInView(UIElement element) => element.Rect.ScreenArea is var area && area.Top > Bottom && area.Y < Top;

    private static float Middle(UIElement element) => element.Rect.ScreenArea.Centre.Y;

    private OSVEngine Show(int count)
    {
        _list?.Dispose();
        _list = new OSVEngine(_layout, count, new Template("row", static () => new Row()), static index => null);
        _game.RunUntil(() => _list.IsInitialized);
        _game.RunSeconds(0.5f);
        return _list;
    }

    private sealed class Row : OSVElement
    {
        private readonly Label _number = new("") { Place = Place.Fill() };

        public Row() => Children.Add(_number);

        public override void SetContent(int index, object? data)
        {
            base.SetContent(index, data);
            Span<char> text = stackalloc char[12];
            index.TryFormat(text, out int length);
            _number.Write(text[..length]);
        }
    }
}
