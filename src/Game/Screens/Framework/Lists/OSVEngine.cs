using System.Collections;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Framework.Lists;

/// <summary>
/// Runs a list of any length with as many elements as are seen at a time: whatever scrolls out at one end comes in again at the other.
/// </summary>
public class OSVEngine : IDisposable
{
    private const float ScrollSeconds = 0.5f;

    private readonly OSVLayoutModule _layoutModule;
    private readonly int _contentAmount;
    private readonly Template _element;
    private readonly Func<int, object?> _getData;
    private readonly Action? _onComplete;

    /// <summary>In the order of their entries, which are neighbours.</summary>
    private readonly List<OSVElement> _contents = [];

    /// <summary>The entry that the first of them shows.</summary>
    private int _firstIndex;

    private Vector2 _previousScrollRectPos;
    private Routine? _initRoutine;
    private Routine? _scrollToIndexRoutine;

    /// <param name="element">Makes an <see cref="OSVElement"/>.</param>
    /// <param name="getData">Answers what an entry shows.</param>
    /// <param name="onComplete">Called once the list is there, unless it is empty.</param>
    public OSVEngine(OSVLayoutModule layoutModule, int contentAmount, Template element, Func<int, object?> getData, Action? onComplete = null)
    {
        (_layoutModule, _contentAmount, _element, _getData, _onComplete) = (layoutModule, contentAmount, element, getData, onComplete);
        SetInitializing(true);
        _initRoutine = CoroutineRunner.Run(Init());
    }

    public bool IsInitializing { get; private set; }

    public bool IsInitialized { get; private set; }

    private ScrollView ScrollRect => _layoutModule.ScrollRect;

    private RectTransform Content => ScrollRect.Content.Rect;

    private bool Horizontal => ScrollRect.Axes == ScrollAxes.Horizontal;

    private int Axis => Horizontal ? 0 : 1;

    public void SetInitializing(bool initializing) => (IsInitializing, IsInitialized) = (initializing, !initializing);

    /// <summary>Shows an entry at the start of the view, at once.</summary>
    /// <param name="before">Room for so many is left before it.</param>
    public void JumpToIndex(int targetIndex, int before = 0)
    {
        if (_contents.Count == 0) return;
        StopScroll();
        ScrollRect.Stop();
        Content.LocalPosition = GetTargetPosition(targetIndex, isCentred: false, before);
        BindVisible();
    }

    /// <summary>Scrolls an entry to the middle. Beyond the ends it is the first or last one.</summary>
    public void ScrollToIndex(int targetIndex)
    {
        if (_contents.Count == 0) return;
        Vector3 target = GetTargetPosition(Math.Clamp(targetIndex, 0, _contentAmount - 1), isCentred: true);
        _scrollToIndexRoutine = CoroutineRunner.StopAndRun(_scrollToIndexRoutine, ScrollTo(target));
    }

    /// <summary>Ends such a scroll, because the player has touched the list.</summary>
    public void StopScroll()
    {
        CoroutineRunner.Stop(_scrollToIndexRoutine);
        _scrollToIndexRoutine = null;
    }

    /// <summary>Lets all elements show their entries anew.</summary>
    public void Refresh()
    {
        foreach (OSVElement element in _contents) element.Refresh();
    }

    /// <summary>Shows what has changed about an entry, if it is there to be seen.</summary>
    public void UpdateContentData(int index, object? data) => GetElementByIndex(index)?.SetContent(index, data);

    /// <summary>What shows an entry; none while that is far out of sight.</summary>
    public OSVElement? GetElementByIndex(int index) =>
        index >= _firstIndex && index < _firstIndex + _contents.Count ? _contents[index - _firstIndex] : null;

    /// <summary>Where some neighbouring entries begin and end, in shares of a list that runs sideways.</summary>
    public Vector2 GetMinMaxVecFromIndexes(int startIndex, int endIndex)
    {
        float half = _contents[0].Rect.Size.X * 0.5f;
        return new Vector2(_layoutModule.GetPosition(startIndex).X - half, _layoutModule.GetPosition(endIndex).X + half) / Content.Size.X;
    }

    public virtual void Dispose()
    {
        CoroutineRunner.Stop(_initRoutine);
        StopScroll();
        if (!_layoutModule.IsDestroyed)
        {
            ScrollRect.Changed -= OnScrollRectValueChanged;
            ScrollRect.Viewport.SizeChanged -= OnResized;
            ScrollRect.Content.SizeChanged -= OnResized;
        }

        foreach (OSVElement element in _contents) element.Destroy();
        _contents.Clear();
        GC.SuppressFinalize(this);
    }

    private IEnumerator Init()
    {
        yield return _layoutModule.Init(_contentAmount);
        if (_contentAmount >= 1)
        {
            if (_layoutModule.IsDestroyed || _layoutModule.PoolSize == 0) yield break;
            ScrollRect.Changed += OnScrollRectValueChanged;
            ScrollRect.Viewport.SizeChanged += OnResized;
            ScrollRect.Content.SizeChanged += OnResized;
            Fill();
            _previousScrollRectPos = Content.AnchoredPosition;
        }

        SetInitializing(false);
        if (_contentAmount >= 1) Callbacks.Raise(_onComplete, _layoutModule);
    }

    /// <summary>Makes as many elements as the view needs now, which may have grown.</summary>
    private void Fill()
    {
        int count = _layoutModule.PoolSize;
        for (int i = _contents.Count; i < count; i++)
        {
            OSVElement element = _element.Create().Get<OSVElement>() ?? throw new InvalidOperationException($"{_element} makes no element of a list.");
            element.Name = $"Element {i}";
            element.SetEngineReference(this);
            if (_firstIndex + i < _contentAmount)
            {
                _contents.Add(element);
                Show(element, _firstIndex + i);
            }
            else
            {
                _contents.Insert(0, element);
                Show(element, --_firstIndex);
            }

            element.OnReveal(i);
        }
    }

    private void Show(OSVElement element, int index)
    {
        element.SetContent(index, _getData(index));
        _layoutModule.SetElement(element, index);
    }

    /// <summary>Lets the elements show the entries from one on, or the last ones.</summary>
    private void Bind(int startIndex)
    {
        _firstIndex = Math.Clamp(startIndex, 0, _contentAmount - _contents.Count);
        for (int i = 0; i < _contents.Count; i++) Show(_contents[i], _firstIndex + i);
        _previousScrollRectPos = Content.AnchoredPosition;
    }

    /// <summary>There is more to be seen, or the cells have become smaller.</summary>
    private void OnResized()
    {
        Fill();
        BindVisible();
    }

    private void OnScrollRectValueChanged(Vector2 normalisedPosition)
    {
        if (_contents.Count == 0) return;
        Vector2 position = Content.AnchoredPosition;
        Vector2 way = position - _previousScrollRectPos;

        // Over a long way it would show entry after entry that nobody sees.
        if (MathF.Abs(way[Axis]) > ScrollRect.Viewport.Rect.Size[Axis]) BindVisible();
        bool isTowardsLower = Horizontal ? way.X > 0f : way.Y < 0f;
        while (isTowardsLower ? TryMoveLastToFront() : TryMoveFirstToEnd())
        {
        }

        _previousScrollRectPos = position;
        if (_layoutModule.lean == 0f) return;
        for (int i = 0; i < _contents.Count; i++) _layoutModule.LeanElement(_contents[i], _firstIndex + i);
    }

    /// <summary>From the first line that is seen, whole lines.</summary>
    private void BindVisible()
    {
        float line = _layoutModule.GetCellSizePlusSpacing();
        if (_contents.Count == 0 || line <= 0f || ScrollRect.Content.Layout is not GridLayout grid) return;
        float hidden = MathF.Max(0f, Horizontal ? -Content.LocalPosition.X - grid.Padding.Left : Content.LocalPosition.Y - grid.Padding.Top);
        Bind((int)(hidden / line) * grid.ConstraintCount);
    }

    private bool TryMoveLastToFront()
    {
        OSVElement last = _contents[^1];
        if (_firstIndex == 0 || IsSeen(last)) return false;
        _contents.RemoveAt(_contents.Count - 1);
        _contents.Insert(0, last);
        Show(last, --_firstIndex);
        return true;
    }

    private bool TryMoveFirstToEnd()
    {
        OSVElement first = _contents[0];
        int next = _firstIndex + _contents.Count;
        if (next >= _contentAmount || IsSeen(first)) return false;
        _contents.RemoveAt(0);
        _contents.Add(first);
        _firstIndex++;
        Show(first, next);
        return true;
    }

    private bool IsSeen(OSVElement element) => Helpers.IsPartiallyVisibleByDirection(element.Rect, ScrollRect.Viewport.Rect, Horizontal);

    private IEnumerator ScrollTo(Vector3 target)
    {
        for (float elapsed = 0f; elapsed < ScrollSeconds;)
        {
            if (_layoutModule.IsDestroyed || ScrollRect.IsDragged) yield break;
            elapsed += _layoutModule.World.Clock.UnscaledFrameTime;
            ScrollRect.Stop();
            Content.LocalPosition = Vector3.Lerp(Content.LocalPosition, target, MathF.Min(1f, elapsed / ScrollSeconds));
            yield return null;
        }
    }

    /// <summary>Where the content has to be to show an entry at the start or in the middle of the view, as far as it goes.</summary>
    private Vector3 GetTargetPosition(int index, bool isCentred, int before = 0)
    {
        float place = MathF.Abs(_layoutModule.GetPosition(index)[Axis]);
        float view = ScrollRect.Viewport.Rect.Size[Axis];
        float hidden = place - (isCentred ? view : _contents[0].Rect.Size[Axis] * (1 + 2 * before)) * 0.5f;
        hidden = Math.Clamp(hidden, 0f, MathF.Max(0f, Content.Size[Axis] - view));
        return Horizontal ? new Vector3(-hidden, Content.LocalPosition.Y, 0f) : new Vector3(Content.LocalPosition.X, hidden, 0f);
    }
}
