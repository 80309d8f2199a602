using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Shop;

/// <content>What is where on the shelf, and what of it is in sight.</content>
public sealed partial class ShopController
{
    /// <summary>The department that the player looks at is the last one that begins before this share of the view.</summary>
    private const float ViewportLeftEdgeOffsetPercentage = 0.15f;

    /// <summary>Before the first department, and before each one that the player jumps to.</summary>
    private const float Margin = 52f;

    /// <summary>Wide enough that nothing of the one before is seen then.</summary>
    private const float CategorySpacing = 110f;

    /// <summary>Cards end so far before the edge of the slab.</summary>
    private const float EdgeMargin = 14f;

    /// <summary>How far cards lean out of their department.</summary>
    private const float LeanRoom = 50f;

    private readonly List<ShopCategoryType> _visible = [];
    private Vector2 _fittedTo;

    private ScrollView ScrollRect => _page!.ScrollRect;

    private RectTransform Content => _page!.ScrollRect.Content.Rect;

    /// <summary>Where the view begins, from the start of the shelf.</summary>
    private float ViewLeft => -Content.AnchoredPosition.X;

    /// <summary>Puts a department at the start of the view, at once.</summary>
    public void JumpToCategory(ShopCategoryType type)
    {
        if (_page is null || Find(type) is not { } target) return;
        MoveTo(target);
        if (target != _currentCategory)
        {
            _currentCategory = target;
            AnnounceCurrent();
        }

        RefreshCategoryVisibility();
    }

    private ShopCategoryUI? Find(ShopCategoryType type) => _categories.Find(category => category.Type == type) ?? _categories.FirstOrDefault();

    private void MoveTo(ShopCategoryUI category)
    {
        ScrollRect.Stop();
        float hidden = MathF.Max(0f, Content.Size.X - ScrollRect.Rect.Size.X);
        Content.AnchoredPosition = Content.AnchoredPosition with { X = -Math.Clamp(category.Left - Margin, 0f, hidden) };
    }

    private void PlaceCategories()
    {
        _fittedTo = FindSize();
        float end = Margin;
        foreach (ShopCategoryUI category in _categories)
        {
            category.PlaceAt(end);
            end = category.Right + CategorySpacing;
        }

        // The last one can come to the start of the view, too.
        float spare = _categories.Count == 0 ? 0f : _page!.Rect.Size.X - Margin - (_categories[^1].Right - _categories[^1].Left) - CategorySpacing;
        ScrollRect.Content.FitsWidth = false;
        Content.SetSize(0, end + MathF.Max(0f, spare));
    }

    private Vector2 FindSize() => new(_page!.Rect.Size.X, ScrollRect.Rect.Size.Y);

    /// <summary>The slab's edge has moved, or the screen has another shape.</summary>
    private void OnFitted()
    {
        if (FindSize() != _fittedTo)
        {
            PlaceCategories();
            if (_currentCategory is not null) MoveTo(_currentCategory);
        }

        RefreshCategoryVisibility();
    }

    private void OnContentMoved(Vector2 position)
    {
        float line = ViewLeft + ViewportLeftEdgeOffsetPercentage * ScrollRect.Rect.Size.X;
        ShopCategoryUI? candidate = null;
        for (int i = 0; i < _categories.Count && _categories[i].Left <= line; i++) candidate = _categories[i];
        if (candidate is not null && candidate != _currentCategory)
        {
            _currentCategory = candidate;
            AnnounceCurrent();
        }

        RefreshCategoryVisibility();
    }

    private void RefreshCategoryVisibility()
    {
        if (_page is null) return;
        float left = ViewLeft, right = left + ScrollRect.Rect.Size.X;
        float edge = _page.IsUpright ? float.PositiveInfinity : left + _page.EdgeAt - EdgeMargin;
        bool isChanged = false;
        int count = 0;
        for (int i = 0; i < _categories.Count; i++)
        {
            ShopCategoryUI category = _categories[i];
            category.AreCardsActive = category == _currentCategory || (category.Right + LeanRoom > left && category.Left < right);
            if (!category.AreCardsActive) continue;
            category.CoverBeyond(edge);
            if (count == _visible.Count) _visible.Add(ShopCategoryType.Default);
            isChanged |= _visible[count] != category.Type;
            _visible[count++] = category.Type;
        }

        isChanged |= count < _visible.Count;
        _visible.RemoveRange(count, _visible.Count - count);
        if (isChanged) Callbacks.Raise<IReadOnlyList<ShopCategoryType>>(CategoryVisibilityChanged, _visible, this);
    }

    private void AnnounceCurrent()
    {
        if (_currentCategory is null) return;
        _page!.Tabs.SelectTab(CurrentCategoryType);
        Callbacks.Raise(CategoryChanged, CurrentCategoryType, this);
    }
}
