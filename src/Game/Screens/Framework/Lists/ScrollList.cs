using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Lists;

/// <summary>
/// A list of any length that the player scrolls. It is told what to show, at any time, and makes only as many rows as are seen.
/// </summary>
/// <typeparam name="T">What a row shows.</typeparam>
public sealed class ScrollList<T> : ScrollView
{
    /// <summary>Beside and above the rows, where the ring of the focus and shadows are still seen.</summary>
    private const float SideRoom = 60f;

    private const float RingRoom = 14f;

    private readonly GridLayout _grid = new() { ConstraintCount = 1 };
    private readonly OSVGridLayoutModule _cells = new();
    private readonly OSVLayoutModule _places = new();
    private readonly Template _row;
    private OSVEngine? _engine;
    private bool _isStale;
    private int _first;

    /// <param name="makeRow">Makes one more row or card.</param>
    public ScrollList(Func<ListRow<T>> makeRow, ScrollAxes axes = ScrollAxes.Vertical, string name = "list")
        : base(axes, name)
    {
        _row = new Template(name, makeRow);
        var input = new DetectUserInput();
        Content.Layout = _grid;
        Content.Components.Add(_cells);
        Components.Add(_places);
        Components.Add(input);
        if (axes == ScrollAxes.Horizontal) _cells.SetGridLayoutHorizontal();
        else _cells.SetGridLayoutVertical();
        input.SetOnCancelCallback(() => _engine?.StopScroll());
        SizeChanged += Clip;
        Clip();
    }

    /// <summary>Raised once the entries can be seen, unless there are none.</summary>
    public Action? Ready { get; set; }

    /// <summary>
    /// Of a row or card. With 0 for the side across the list it is that long along the list, and takes its share across.
    /// With both it keeps its shape, as large as fits.
    /// </summary>
    public Vector2 CellSize
    {
        get => _cells.elementReferenceSize;
        init
        {
            _cells.elementReferenceSize = value;
            (_cells.fixedWidth, _cells.fixedHeight) = (value.X, value.Y);
            (_cells.useFixedWidth, _cells.useFixedHeight) = (value.Y == 0f, value.X == 0f);
            _cells.useReferenceSize = value is { X: > 0f, Y: > 0f };
        }
    }

    /// <summary>How many stand side by side across the list.</summary>
    public int Lines { get => _grid.ConstraintCount; init => _grid.ConstraintCount = value; }

    public Vector2 Spacing { get => _grid.Spacing; init => _grid.Spacing = value; }

    /// <summary>Room around all rows, which scrolls with them.</summary>
    public Insets Padding { get => _grid.Padding; set => _grid.Padding = value; }

    /// <summary>The rows run along the edge of a slab, the upper ones more to the right.</summary>
    public bool IsLeaning
    {
        get => _places.lean != 0f;
        set
        {
            _places.lean = value ? MathF.Tan(float.DegreesToRadians(Surfaces.Lean)) : 0f;
            Clip();
            if (IsReady) _places.FillAll();
        }
    }

    /// <summary>Shown in place of a list without entries.</summary>
    public UIElement? Empty
    {
        get => (UIElement?)_places.noEntriesParent;
        init
        {
            _places.noEntriesParent = value;
            value?.IsActiveItself = false;
            Children.Add(value);
        }
    }

    public IReadOnlyList<T> Entries { get; private set; } = [];

    /// <summary>All that was to be shown is there.</summary>
    public bool IsReady => _engine is { IsInitialized: true };

    /// <summary>It takes a few frames to make the rows.</summary>
    public bool IsBuilding => _engine is { IsInitializing: true };

    /// <summary>Shows other entries, or the same ones if their number has changed, within a few frames.</summary>
    /// <param name="first">The one that stands at the start of the view, as far as the list goes.</param>
    public void Show(IReadOnlyList<T> entries, int first = 0)
    {
        _engine?.Dispose();
        _engine = null;
        (Entries, _first) = (entries, first);
        _isStale = true;
        if (IsActive) Build();
    }

    /// <summary>Shows the entries anew that are seen: something about them has changed.</summary>
    public void Refresh()
    {
        if (IsReady) _engine!.Refresh();
    }

    /// <summary>Shows one of them anew.</summary>
    public void Refresh(int index) => GetRow(index)?.Refresh();

    /// <summary>What shows an entry; none while that is far out of sight.</summary>
    public ListRow<T>? GetRow(int index) => IsReady ? (ListRow<T>?)_engine!.GetElementByIndex(index) : null;

    /// <summary>Shows an entry at the start of the view.</summary>
    /// <param name="before">Room for so many is left before it.</param>
    public void JumpTo(int index, int before = 0)
    {
        if (IsReady) _engine!.JumpToIndex(Math.Clamp(index, 0, Math.Max(0, Entries.Count - 1)), before);
        else _first = index - before;
    }

    /// <summary>Scrolls an entry to the middle.</summary>
    public void ScrollTo(int index)
    {
        if (IsReady) _engine!.ScrollToIndex(index);
        else _first = index;
    }

    /// <summary>What was to be shown while nobody could see it is made now.</summary>
    protected override void OnEnabled()
    {
        if (_isStale) Build();
    }

    /// <summary>Out of sight nothing gets its size, so a list that is still being made begins anew.</summary>
    protected override void OnDisabled()
    {
        if (_engine is not { IsInitializing: true }) return;
        _engine.Dispose();
        _engine = null;
        _isStale = true;
    }

    private void Clip()
    {
        if (Axes == ScrollAxes.Horizontal)
        {
            Viewport.ClipInsets = new Insets(0f, -SideRoom);
            return;
        }

        float side = SideRoom + (Canvas?.Rect.Size.Y ?? 0f) * 0.5f * _places.lean;
        Viewport.ClipInsets = new Insets(-side, -RingRoom, -side, 0f);
    }

    private void Build()
    {
        _isStale = false;
        _engine = new OSVEngine(_places, Entries.Count, _row, GetEntries, OnBuilt);
    }

    /// <summary>A row finds its own entry there: so even numbers needn't be packed into objects.</summary>
    private object GetEntries(int index) => Entries;

    private void OnBuilt()
    {
        if (_first > 0) JumpTo(_first);
        Callbacks.Raise(Ready, this);
    }
}
