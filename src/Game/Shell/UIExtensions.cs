using System.Numerics;
using System.Text.RegularExpressions;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Shell;

/// <summary>Scrolls to elements, sets their edges, and fits grids. An axis is 0 for x or 1 for y.</summary>
public static partial class UIExtensions
{
    /// <summary>The box around an element in the space of another object; an empty one at its origin for none.</summary>
    public static Bounds TransformBoundsTo(this RectTransform? source, Transform target)
    {
        if (source is null) return default;
        Span<Vector3> corners = stackalloc Vector3[4];
        source.GetWorldCorners(corners);
        Matrix4x4 toTarget = target.WorldToLocal;
        foreach (ref Vector3 corner in corners) corner = Vector3.Transform(corner, toTarget);
        return Bounds.Of(corners);
    }

    /// <summary>A distance as a share of what is hidden along an axis; nothing where all is seen.</summary>
    public static float NormalizeScrollDistance(this ScrollView scrollRect, int axis, float distance)
    {
        RectTransform view = scrollRect.Viewport.Rect;
        float hidden = scrollRect.Content.Rect.TransformBoundsTo(view).Size[axis] - view.Size[axis];
        return hidden > 0f ? distance / hidden : 0f;
    }

    /// <summary>Scrolls so that an element is in the middle, as far as the content goes.</summary>
    public static void ScrollToCenter(this ScrollView scrollRect, RectTransform target, int axis) =>
        scrollRect.SetPosition(axis, scrollRect.FindPosition(target.TransformBoundsTo(scrollRect.Viewport.Rect).Centre, axis));

    /// <summary>Goes a part of the way from a starting position to where an element is in the middle.</summary>
    public static void ScrollToCenterUsingLerp(this ScrollView scrollRect, float startingScrollPosition, float lerpAmount, RectTransform target, int axis)
    {
        float end = scrollRect.FindPosition(target.TransformBoundsTo(scrollRect.Viewport.Rect).Centre, axis);
        scrollRect.SetPosition(axis, float.Lerp(startingScrollPosition, end, lerpAmount.Clamp01()));
    }

    /// <summary>Scrolls so that a place of the view comes to its middle.</summary>
    public static void ScrollToPosition(this ScrollView scrollRect, Vector2 targetPosition, int axis) =>
        scrollRect.SetPosition(axis, scrollRect.FindPosition(new Vector3(targetPosition, 0f), axis));

    public static float GetCurrentScrollPosition(this ScrollView scrollRect, int axis) => scrollRect.NormalisedPosition[axis];

    public static void SetLeft(this RectTransform rt, float left) => rt.LowerLeftOffset = rt.LowerLeftOffset with { X = left };

    public static void SetBottom(this RectTransform rt, float bottom) => rt.LowerLeftOffset = rt.LowerLeftOffset with { Y = bottom };

    public static void SetRight(this RectTransform rt, float right) => rt.UpperRightOffset = rt.UpperRightOffset with { X = -right };

    public static void SetTop(this RectTransform rt, float top) => rt.UpperRightOffset = rt.UpperRightOffset with { Y = -top };

    public static float GetLeft(this RectTransform rt) => rt.LowerLeftOffset.X;

    public static float GetBottom(this RectTransform rt) => rt.LowerLeftOffset.Y;

    public static float GetRight(this RectTransform rt) => -rt.UpperRightOffset.X;

    public static float GetTop(this RectTransform rt) => -rt.UpperRightOffset.Y;

    /// <summary>Writes a name from the code as words: "PageLeft" as "Page Left".</summary>
    public static string WithSpaces(this string s) => Splitter.Replace(s, " ");

    /// <summary>Gives a grid cells of the size at which so many elements fill it.</summary>
    public static void FitElements(this GridLayout gridLayout, int elementCount)
    {
        if (gridLayout.Owner is not { } owner) return;
        Vector2 size = owner.Rect.Size;
        (int columns, int rows) = CountCells(gridLayout, size, Math.Max(1, elementCount));
        var cells = new Vector2(columns, rows);
        gridLayout.CellSize = (size - gridLayout.Spacing * (cells - Vector2.One) - gridLayout.Padding.Size) / cells;
    }

    [GeneratedRegex("(?<=.)(?=[A-Z][a-z])|(?<=[a-z0-9])(?=[A-Z])|_+")]
    private static partial Regex Splitter { get; }

    /// <summary>As many columns and rows as the grid wants; where it has no wish, so that the cells come out nearly square.</summary>
    private static (int Columns, int Rows) CountCells(GridLayout grid, Vector2 size, int count)
    {
        if (grid.Constraint == GridConstraint.FixedRowCount) return (DivideUp(count, grid.ConstraintCount), grid.ConstraintCount);
        int columns = grid.Constraint == GridConstraint.FixedColumnCount
            ? grid.ConstraintCount
            : Math.Max(1, (int)MathF.Ceiling(MathF.Sqrt(size.X / MathF.Max(size.Y, 0.0001f) * count)));
        return (columns, DivideUp(count, columns));

        static int DivideUp(int count, int by) => (count + by - 1) / by;
    }

    /// <summary>The scroll position, from 0 to 1, at which a place that is now somewhere in the view is in its middle.</summary>
    private static float FindPosition(this ScrollView scrollRect, Vector3 place, int axis)
    {
        float offset = scrollRect.Viewport.Rect.Area.Centre[axis] - place[axis];
        return (scrollRect.NormalisedPosition[axis] - scrollRect.NormalizeScrollDistance(axis, offset)).Clamp01();
    }

    private static void SetPosition(this ScrollView scrollRect, int axis, float position)
    {
        Vector2 both = scrollRect.NormalisedPosition;
        both[axis] = position;
        scrollRect.NormalisedPosition = both;
    }
}
