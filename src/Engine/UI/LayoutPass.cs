/*
 * Repeats rounds of layout until the root carries no mark or the rounds run out. Each round walks
 * the marked branches for x, then for y, and clears marks only afterwards, as both walks find
 * their way by them. Clearing also gathers elements that were resized; they are told last, so what
 * they mark falls to the next round.
 */
using System.Numerics;
using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.UI;

/// <summary>
/// Works out sizes and places of what has changed below an element: all widths first, from the top down, then all heights,
/// as text in narrower lines is higher.
/// </summary>
internal static class LayoutPass
{
    /// <summary>Those who hear of new sizes may ask for others, but not for ever.</summary>
    private const int MaxRounds = 4;

    [ThreadStatic]
    private static List<UIElement>? resized;

    public static void Run(UIElement root)
    {
        for (int round = 0; round < MaxRounds && IsStale(root); round++)
        {
            ArrangeBelow(root, axis: 0);
            ArrangeBelow(root, axis: 1);
            RaiseSizeChanges(root);
        }
    }

    private static bool IsStale(UIElement element) => element.Node.IsStale || element.Node.HasStaleBelow;

    private static void ArrangeBelow(UIElement element, int axis)
    {
        if (element.Node.IsStale) Arrange(element, axis);
        for (int i = 0; i < element.Children.Count; i++)
        {
            if (element.Children[i] is not UIElement { IsActiveItself: true } child || !IsStale(child)) continue;
            if (child.Node.IsStale && (element.Layout is null || child.IgnoresLayout)) Fit(child, axis);
            ArrangeBelow(child, axis);
        }
    }

    private static void Arrange(UIElement element, int axis)
    {
        try
        {
            element.Layout?.Arrange(element, axis);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, element, "Its children could not be placed and stay where they are.");
        }
    }

    /// <summary>Gives an element that no layout places the size that its content asks for.</summary>
    private static void Fit(UIElement element, int axis)
    {
        try
        {
            if (element.AspectFit is AspectFit.InsideParent or AspectFit.AroundParent)
            {
                // Both sizes hang on the parent's, so the walk for x sets them together. If the
                // parent's height changes after that, LayoutNode.Settle marks the element for
                // another round.
                if (axis == 0) FitParent(element);
                return;
            }

            Demand demand = element.GetDemand(axis);
            if (!demand.IsFixed) element.Rect.SetSize(axis, demand.Best);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, element, "It could not be measured and keeps its size.");
        }
    }

    private static void FitParent(UIElement element)
    {
        if (element.Parent is not UIElement parent) return;
        Vector2 room = parent.Rect.Size;
        // In room of 200 by 100 with an aspect of 1, InsideParent takes the height and gives 100
        // by 100, AroundParent the width and gives 200 by 200.
        bool takesWidth = (room.X < room.Y * element.Aspect) == (element.AspectFit == AspectFit.InsideParent);
        element.Rect.SetSize(0, takesWidth ? room.X : room.Y * element.Aspect);
        element.Rect.SetSize(1, takesWidth ? room.X / element.Aspect : room.Y);
    }

    private static void RaiseSizeChanges(UIElement root)
    {
        resized ??= [];
        // A pass started by one of those told shares this list: it begins behind the entries
        // already there and removes only its own.
        int first = resized.Count;
        Settle(root, resized);
        for (int i = first; i < resized.Count; i++) resized[i].RaiseSizeChanged();
        resized.RemoveRange(first, resized.Count - first);
    }

    private static void Settle(UIElement element, List<UIElement> resized)
    {
        // Goes before the children: one that marks itself again while settling also marks those
        // above, and clearing them later would lose that.
        element.Node.Settle(resized);
        for (int i = 0; i < element.Children.Count; i++)
        {
            if (element.Children[i] is UIElement { IsActiveItself: true } child && IsStale(child)) Settle(child, resized);
        }
    }
}
