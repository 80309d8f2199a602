/*
 * Checks where rows, columns, grids and aspect rules put elements, and when a layout is worked out
 * again. Most tests build a small tree on an InterfaceBench, run a frame so that it is laid out,
 * and compare sizes or the "x,y,width,height" texts that Describe makes. FlowingText and
 * Unmeasurable stand in for content whose height depends on its width and for content that throws
 * when measured.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Engine.Tests.UI;

public sealed class LayoutTests : IDisposable
{
    private readonly InterfaceBench _bench = new();

    /// <summary>
    /// Each row holds a rule, a layout, the owner's width and the expected areas of its first and
    /// last child, 50 and at best 110 wide. In the first, 50 + 10 + 110 is 170, so the children
    /// start at (400 - 170) / 2 = 115. Spreading out divides the spare 240 into two parts of 120,
    /// which makes the places 170 and 230 wide; with a third place counted, each part is 80 and one
    /// stays empty. With a width of 100, the second child shrinks from 110 to the 50 that are left.
    /// </summary>
    public static TheoryData<string, Layout, float, string> Lines => new()
    {
        { "fixed sizes stay and are centred across", new RowLayout(10f) { Alignment = Spot.Centre }, 400f, "115,25,50,50 175,25,110,50" },
        { "content and shares take what is left", new RowLayout(10f) { Padding = new Insets(20f, 0f) }, 400f, "20,25,50,50 80,25,300,50" },
        { "spread out, fixed ones stand in their part", new RowLayout { SpreadsOut = true, Alignment = Spot.Centre }, 400f, "60,25,50,50 170,25,230,50" },
        { "one place more than children stays free", new RowLayout { SpreadsOut = true, PreferredChildCount = 3, Alignment = Spot.Centre }, 400f, "40,25,50,50 130,25,190,50" },
        { "filling goes across only", new RowLayout { FillsAcross = true }, 160f, "0,25,50,50 50,0,110,100" },
        { "too little room is taken from the best sizes", new RowLayout(), 100f, "0,25,50,50 50,25,50,50" },
        { "columns go down", new ColumnLayout(10f) { Alignment = Spot.TopRight }, 400f, "350,50,50,50 290,0,110,40" },
    };

    public void Dispose() => _bench.Dispose();

    [Theory]
    [MemberData(nameof(Lines))]
    public void LinesPlaceTheirChildren(string rule, Layout layout, float width, string expected)
    {
        // The rule's text also decides whether the last child takes a share of the spare room.
        // Only the second rule contains "share", so rewording a rule can change its result.
        bool sharesSpare = rule.Contains("share", StringComparison.Ordinal);
        UIElement owner = _bench.Add(new UIElement
        {
            Place = Place.BottomLeft(0f, 0f, width, 100f),
            Layout = layout,
            Children =
            {
                new UIElement { Place = Place.TopLeft(999f, 999f, 50f, 50f) },
                new UIElement { Place = Place.Fill(), IgnoresLayout = true },
                new UIElement { IsActiveItself = false, BestSize = new Vector2(500f) },
                new UIElement { LeastSize = new Vector2(30f, 0f), BestSize = new Vector2(110f, 50f), Flexible = new Vector2(sharesSpare ? 1f : 0f, 0f) },
            },
        });
        _bench.Frame();

        // The two children between these ignore the layout or are inactive. They must take neither
        // room nor spacing.
        Assert.Equal(expected, Describe(owner.Children[0]) + " " + Describe(owner.Children[3]));
        Assert.Equal($"0,0,{width},100", Describe(owner.Children[1]));
    }

    /// <summary>
    /// Cells are 110 apart across and 60 down, and the first one's lower edge is at 200 - 50 = 150.
    /// The flexible grid fits three columns, since 3 * 100 + 2 * 10 = 320 is within 330, and pays
    /// no heed to the count of 9.
    /// </summary>
    [Theory]
    [InlineData(GridConstraint.FixedColumnCount, 2, false, "0,150,100,50 110,150,100,50 0,90,100,50 110,90,100,50 0,30,100,50")]
    [InlineData(GridConstraint.FixedRowCount, 2, true, "0,150,100,50 0,90,100,50 110,150,100,50 110,90,100,50 220,150,100,50")]
    [InlineData(GridConstraint.Flexible, 9, false, "0,150,100,50 110,150,100,50 220,150,100,50 0,90,100,50 110,90,100,50")]
    public void GridsFillRowsOrColumns(GridConstraint constraint, int count, bool columnsFirst, string expected)
    {
        UIElement owner = _bench.Add(new UIElement
        {
            Place = Place.BottomLeft(0f, 0f, 330f, 200f),
            Layout = new GridLayout
            {
                CellSize = new Vector2(100f, 50f),
                Spacing = new Vector2(10f),
                Constraint = constraint,
                ConstraintCount = count,
                FillsColumnsFirst = columnsFirst,
            },
        });
        for (int i = 0; i < 5; i++) owner.Children.Add(new UIElement());
        _bench.Frame();
        Assert.Equal(expected, string.Join(' ', owner.Children.Select(Describe)));
    }

    [Fact]
    public void ContentGrowsItsHolderAndThoseAboveUpToAFixedSize()
    {
        var item = new UIElement { BestSize = new Vector2(100f, 40f) };
        var inner = new UIElement { Layout = new RowLayout { Padding = new Insets(5f) }, Children = { item } };
        UIElement list = _bench.Add(new UIElement
        {
            Place = Place.TopLeft(0f, 0f, 500f),
            Layout = new ColumnLayout(10f),
            Children = { inner, new UIElement { Place = Place.Centre(20f, 20f) } },
        });
        _bench.Frame();
        // The padding makes the inner row 40 + 2 * 5 = 50 high, and the list adds a spacing of 10
        // and the 20 of its second child. Its width of 500 was given and stays.
        Assert.Equal(new Vector2(500f, 80f), list.Rect.Size);
        Assert.Equal(new Vector2(110f, 50f), inner.Rect.Size);

        // A change deep inside is laid out at once where that is asked for, and at the end of the frame otherwise.
        item.BestSize = new Vector2(200f, 60f);
        item.LayoutNow();
        // LayoutNow on the item reaches up to the list: 60 + 10 for the row, then 10 and 20, make
        // 100.
        Assert.Equal(new Vector2(500f, 100f), list.Rect.Size);
        inner.IsActiveItself = false;
        Assert.Equal(100f, list.Rect.Size.Y);
        _bench.Frame();
        // With the inner row inactive its spacing goes too, so just the 20 of the other child
        // remain.
        Assert.Equal(20f, list.Rect.Size.Y);
        item.BestSize = new Vector2(10f, 10f);
        inner.IsActiveItself = true;
        _bench.Frame();
        // The size changed while the row was inactive and must be picked up on its return: 10 +
        // 10, then 10 and 20.
        Assert.Equal(50f, list.Rect.Size.Y);
    }

    [Fact]
    public void NarrowerTextMakesEverythingAroundItHigher()
    {
        var text = new FlowingText { Flexible = new Vector2(1f, 0f) };
        var row = new UIElement { Layout = new RowLayout(), Flexible = new Vector2(1f, 0f), Children = { text } };
        UIElement list = _bench.Add(new UIElement { Place = Place.TopLeft(0f, 0f, 1000f), Layout = new ColumnLayout(), Children = { row } });
        _bench.Frame();
        Assert.Equal(10f, list.Rect.Size.Y, 0.01f);
        // At a quarter of the width the text needs 1000 / 250 = 4 lines, so the new height of 40
        // has to pass through the row up to the list.
        list.Rect.SizeDelta = list.Rect.SizeDelta with { X = 250f };
        _bench.Frame();
        Assert.Equal(40f, list.Rect.Size.Y, 0.01f);
    }

    [Theory]
    [InlineData(AspectFit.HeightFollowsWidth, 100f, 50f)]
    [InlineData(AspectFit.WidthFollowsHeight, 600f, 300f)]
    [InlineData(AspectFit.InsideParent, 400f, 200f)]
    [InlineData(AspectFit.AroundParent, 600f, 300f)]
    public void AspectIsKept(AspectFit fit, float width, float height)
    {
        UIElement parent = _bench.Add(new UIElement { Place = Place.Centre(100f, 300f) });
        var child = new UIElement { Parent = parent, Place = Place.Centre(100f, 300f), AspectFit = fit, Aspect = 2f };
        _bench.Frame();
        // The child is laid out once before its parent grows, so the last two cases also show that
        // it follows a change of the parent. Inside 400 x 300 an aspect of 2 gives 400 x 200, and
        // around it 600 x 300.
        parent.Rect.SizeDelta = new Vector2(400f, 300f);
        _bench.Frame();
        Assert.Equal(new Vector2(width, height), child.Rect.Size);
    }

    [Fact]
    public void AnUnchangedInterfaceIsLeftAlone()
    {
        var text = new FlowingText();
        _bench.Add(new UIElement { Layout = new RowLayout(), Children = { text } });
        _bench.Frame();
        // Counts the calls so far. A new neighbour on the same canvas must not cause this text to
        // be measured again.
        int asked = text.TimesAsked;
        _bench.Add(new UIElement { Layout = new RowLayout(), Children = { new FlowingText() } });
        _bench.Frame(3);
        Assert.Equal(asked, text.TimesAsked);

        Steady.AllocatesNothing(() => _bench.Frame(1));
    }

    [Fact]
    public void WhatCantBeMeasuredKeepsNobodyElseFromItsSize()
    {
        // Added first, so that its exception comes up in the same layout as the element after it.
        _bench.Add(new Unmeasurable());
        var other = _bench.Add(new UIElement { BestSize = new Vector2(70f, 30f) });
        _bench.Frame();
        Assert.Equal(new Vector2(70f, 30f), other.Rect.Size);
    }

    /// <summary>
    /// Rounds the area, so small float errors don't matter, and formats it the same way in every
    /// culture, as the expected texts are fixed.
    /// </summary>
    private static string Describe(Engine.Scenes.SceneObject child)
    {
        Rectangle area = RectTransformTests.Rounded(((UIElement)child).Rect.ScreenArea);
        return FormattableString.Invariant($"{area.X},{area.Y},{area.Width},{area.Height}");
    }

    private sealed class Unmeasurable : UIElement
    {
        protected internal override Demand? Measure(int axis) => throw new InvalidOperationException("on purpose");
    }

    /// <summary>1000 units long and 10 high in one line.</summary>
    private sealed class FlowingText : UIElement
    {
        public int TimesAsked { get; private set; }

        /// <summary>
        /// The height is worked out from the current width, so the width has to be laid out first.
        /// At 250 units it is 10 * 4 = 40.
        /// </summary>
        protected internal override Demand? Measure(int axis)
        {
            TimesAsked++;
            return axis == 0 ? new Demand(0f, 1000f) : Demand.Exactly(10f * MathF.Ceiling(1000f / Rect.Size.X));
        }
    }
}
