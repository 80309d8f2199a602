using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.UI;

/// <summary>
/// What the layout knows of an element: what has changed since the last one, and what the element asks for.
/// Marks lead from the uppermost element down to all that has changed; what is switched off keeps its own until it is back.
/// </summary>
internal sealed class LayoutNode(UIElement element)
{
    private bool _isResized;

    /// <summary>Its own size or the places of its children have to be worked out again.</summary>
    public bool IsStale { get; private set; } = true;

    /// <summary>Somewhere below it something has.</summary>
    public bool HasStaleBelow { get; private set; } = true;

    private bool FollowsParentSize =>
        element.Rect.AnchorMin != element.Rect.AnchorMax || element.AspectFit is AspectFit.InsideParent or AspectFit.AroundParent;

    /// <summary>It needs another size than before, or its children have to be placed anew.</summary>
    public void Mark()
    {
        IsStale = true;
        if (element.Parent is not UIElement parent) return;

        // A layout above depends on what this element needs, and so on upwards.
        if (parent.Layout is not null && !element.IgnoresLayout && !parent.Node.IsStale) parent.Node.Mark();
        else parent.Node.MarkBelow();
    }

    public void MarkBelow()
    {
        for (UIElement? at = element; at is { Node.HasStaleBelow: false }; at = at.Parent as UIElement) at.Node.HasStaleBelow = true;
    }

    /// <summary>Its size is another one, and so is that of all below it that stretch with it.</summary>
    public void MarkResized()
    {
        IsStale = _isResized = true;
        foreach (SceneObject child in element.Children)
        {
            if (child is not UIElement { Node: { FollowsParentSize: true } node }) continue;
            HasStaleBelow = true;
            node.MarkResized();
        }
    }

    /// <summary>A layout has given it another size along an axis.</summary>
    public void MarkResized(int axis)
    {
        // Another width can mean another height, which those above must hear of before they settle heights.
        if (axis == 0) Mark();
        MarkResized();
    }

    /// <summary>All is laid out. Notes down the element if others have to hear of its size.</summary>
    public void Settle(List<UIElement> resized)
    {
        IsStale = HasStaleBelow = false;
        if (!_isResized) return;
        _isResized = false;
        if (element.HearsSizeChanges) resized.Add(element);

        // A width that follows a height was worked out before that height was settled.
        if (element.AspectFit is not (AspectFit.None or AspectFit.HeightFollowsWidth)) Mark();
    }

    public Demand GetDemand(int axis)
    {
        Demand? content = MeasureContent(axis);
        float best = element.BestSize[axis], share = element.Flexible[axis];
        bool fits = axis == 0 ? element.FitsWidth : element.FitsHeight;
        if (content is null && best <= 0f && share <= 0f) return Demand.Exactly(element.Rect.GetGivenSize(axis)) with { IsFixed = !fits };

        float least = MathF.Max(element.LeastSize[axis], content?.Least ?? 0f);
        if (best <= 0f) best = content?.Best ?? 0f;
        return new Demand(least, MathF.Max(least, best), MathF.Max(share, content?.Share ?? 0f));
    }

    private Demand? MeasureContent(int axis)
    {
        if (element.AspectFit == AspectFit.HeightFollowsWidth && axis == 1) return Demand.Exactly(element.Rect.Size.X / element.Aspect);
        if (element.AspectFit == AspectFit.WidthFollowsHeight && axis == 0) return Demand.Exactly(element.Rect.Size.Y * element.Aspect);
        return (axis == 0 ? element.FitsWidth : element.FitsHeight) ? element.Measure(axis) : null;
    }
}
