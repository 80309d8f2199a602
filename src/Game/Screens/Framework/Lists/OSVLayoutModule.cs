using System.Collections;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework.Lists;

/// <summary>
/// On a scroll view whose content has a grid: holds a place for each entry of a list, of which only a few are filled at a time.
/// </summary>
public sealed class OSVLayoutModule : Component
{
    /// <summary>Shown until the list is there.</summary>
    public SceneObject? loadingIndicator;

    /// <summary>Shown in place of a list without entries.</summary>
    public SceneObject? noEntriesParent;

    /// <summary>What the names of the places begin with.</summary>
    public string elementNameBase = "ElementHolder";

    /// <summary>Units by which a place moves to the right for each that it stands above the middle of the screen: so a list runs along a slab.</summary>
    public float lean;

    private readonly List<UIElement> _osvTransforms = [];

    /// <summary>What fills each place. It lies over the places and not in them: giving it other parents would cost time and memory.</summary>
    private readonly List<UIElement?> _elements = [];

    private UIElement? _layer;
    private IOSVPoolSizeHandler? _poolSizeHandler;

    public ScrollView ScrollRect => (ScrollView)Object;

    /// <summary>How many elements the list needs; 0 while there is no list.</summary>
    public int PoolSize => _poolSizeHandler?.PoolSize ?? 0;

    private bool IsHorizontal => ScrollRect.Axes == ScrollAxes.Horizontal;

    /// <summary>Clears the list and makes places for so many entries, over two frames.</summary>
    public IEnumerator Init(int contentAmount)
    {
        loadingIndicator?.IsActiveItself = true;
        _poolSizeHandler = null;
        _osvTransforms.Clear();
        _elements.Clear();
        ScrollRect.Content.DestroyAllChildren();

        // Until the end of this frame the old places would still push the new ones down.
        yield return Wait.EndOfFrame;
        yield return null;
        if (IsDestroyed) yield break;

        loadingIndicator?.IsActiveItself = false;
        if (contentAmount <= 0)
        {
            OnNoEntries();
            yield break;
        }

        OnHasEntries();
        MakePlaces(contentAmount);
    }

    public UIElement GetOSVChild(int index) => _osvTransforms[index];

    /// <summary>Where a place stands in the content.</summary>
    public Vector3 GetPosition(int index) => _osvTransforms[index].Rect.LocalPosition;

    /// <summary>Puts an element into a place, which it fills.</summary>
    public void SetElement(UIElement element, int index)
    {
        if (element.Parent != _layer) element.Parent = _layer;
        int former = _elements.IndexOf(element);
        if (former >= 0) _elements[former] = null;
        _elements[index] = element;
        Fill(element, _osvTransforms[index].Rect);
    }

    /// <summary>Moves what stands in a place by its height on the screen.</summary>
    public void LeanElement(UIElement element, int index) => Fill(element, _osvTransforms[index].Rect);

    /// <summary>What stands in a place, if it is filled.</summary>
    public UIElement? GetElement(int index) => GetElementParent(index) is null ? null : _elements[index].OrNull();

    /// <summary>The place of an entry; none, and an error, if there is no such entry.</summary>
    public UIElement? GetElementParent(int index)
    {
        if (index >= 0 && index < _osvTransforms.Count) return _osvTransforms[index];
        D.LogError($"Trying to get element at index {index}, max content index: {_osvTransforms.Count - 1}", this);
        return null;
    }

    /// <summary>From the start of a line to that of the next, along the list.</summary>
    public float GetCellSizePlusSpacing()
    {
        int axis = IsHorizontal ? 0 : 1;
        return ScrollRect.Content.Layout is GridLayout grid ? grid.CellSize[axis] + grid.Spacing[axis] : 0f;
    }

    /// <summary>The places are others now.</summary>
    public void FillAll()
    {
        for (int i = 0; i < _elements.Count; i++)
        {
            if (_elements[i] is { IsDestroyed: false } element) Fill(element, _osvTransforms[i].Rect);
        }
    }

    public void OnNoEntries() => ShowEntries(false);

    public void OnHasEntries() => ShowEntries(true);

    protected override void OnWake() => ScrollRect.Content.SizeChanged += FillAll;

    private void Fill(UIElement element, RectTransform place)
    {
        Vector3 position = place.LocalPosition;
        Rectangle area = place.Area;
        element.Place = Place.TopLeft(position.X + area.X + FindLean(place), -position.Y - area.Top, area.Width, area.Height);
    }

    private float FindLean(RectTransform place)
    {
        float unit = lean == 0f ? 0f : place.Scale.Y;
        return unit <= 0f || ScrollRect.Canvas is not { } screen ? 0f : (place.ScreenArea.Centre.Y - screen.Rect.ScreenArea.Centre.Y) / unit * lean;
    }

    private void ShowEntries(bool areThere)
    {
        ScrollRect.Viewport.IsActiveItself = areThere;
        noEntriesParent?.IsActiveItself = !areThere;
    }

    private void MakePlaces(int count)
    {
        UIElement content = ScrollRect.Content;
        if (content.Layout is not GridLayout grid)
        {
            D.LogError("No layout component found in Content!", content);
            return;
        }

        for (int i = 0; i < count; i++) _osvTransforms.Add(Helpers.CreateUIElement($"{elementNameBase}{i}", content));
        _elements.AddRange(Enumerable.Repeat<UIElement?>(null, count));
        _layer = new UIElement("elements") { Place = Place.Fill() with { Pivot = Spot.TopLeft }, IgnoresLayout = true, Parent = content };
        content.LayoutNow();
        content.Get<OSVGridLayoutModule>()?.SetCellSize();
        content.LayoutNow();
        ScrollRect.Stop();
        ScrollRect.NormalisedPosition = new Vector2(0f, 1f);
        _poolSizeHandler = IsHorizontal
            ? new OSVPoolSizeGridHorizontal(ScrollRect, grid, count)
            : new OSVPoolSizeGridVertical(ScrollRect, grid, count);
    }
}
