using System.Numerics;

namespace Korvalo.Engine.UI;

/// <summary>Cells of one size in rows and columns. Every child is as large as its cell.</summary>
public sealed class GridLayout : Layout
{
    /// <summary>So that sizes which add up to the room but for rounding still fit.</summary>
    private const float Hair = 0.001f;

    public Vector2 CellSize { get; set => Change(ref field, value); } = new(100f);

    public Vector2 Spacing { get; set => Change(ref field, value); }

    public GridConstraint Constraint { get; set => Change(ref field, value); }

    /// <summary>How many columns or rows there are, where that is fixed.</summary>
    public int ConstraintCount { get; set => Change(ref field, Math.Max(1, value)); } = 2;

    /// <summary>The corner of the first child.</summary>
    public Vector2 StartCorner { get; set => Change(ref field, value); } = Spot.TopLeft;

    /// <summary>Fills one column after another, instead of rows.</summary>
    public bool FillsColumnsFirst { get; set => Change(ref field, value); }

    protected internal override Demand Measure(UIElement owner, int axis)
    {
        int count = CountChildren(owner);
        if (axis == 1) return Demand.Exactly(Extent(1, CountAlong(owner, count).Rows));

        int least = Constraint == GridConstraint.Flexible ? 1 : CountAlong(owner, count).Columns;
        int best = Constraint == GridConstraint.Flexible ? (int)MathF.Ceiling(MathF.Sqrt(count)) : least;
        return new Demand(Extent(0, least), Extent(0, best));
    }

    protected internal override void Arrange(UIElement owner, int axis)
    {
        int count = CountChildren(owner);
        if (count == 0) return;

        // Columns depend on the width alone, so both axes see the same ones.
        (int columns, int rows) = CountAlong(owner, count);
        int perLine = FillsColumnsFirst ? rows : columns;
        int lines = FillsColumnsFirst ? Math.Min(columns, DivideUp(count, rows)) : Math.Min(rows, DivideUp(count, columns));
        int used = FillsColumnsFirst == (axis == 1) ? Math.Min(perLine, count) : lines;

        float step = CellSize[axis] + Spacing[axis];
        float before = PaddingBefore(axis) + (owner.Rect.Size[axis] - Extent(axis, used)) * ShareBefore(axis);
        bool isTurned = axis == 0 ? StartCorner.X > 0.5f : StartCorner.Y < 0.5f;
        int index = 0;
        for (int i = 0; i < owner.Children.Count; i++)
        {
            if (owner.Children[i] is not UIElement child || !Counts(child)) continue;
            int cell = FillsColumnsFirst == (axis == 1) ? index % perLine : index / perLine;
            child.Rect.Place(axis, before + (isTurned ? used - 1 - cell : cell) * step, CellSize[axis]);
            index++;
        }
    }

    private static int DivideUp(int count, int by) => (count + by - 1) / by;

    private static int CountChildren(UIElement owner)
    {
        int count = 0;
        for (int i = 0; i < owner.Children.Count; i++)
        {
            if (owner.Children[i] is UIElement child && Counts(child)) count++;
        }

        return count;
    }

    private (int Columns, int Rows) CountAlong(UIElement owner, int count)
    {
        if (Constraint == GridConstraint.FixedColumnCount) return (ConstraintCount, Math.Max(1, DivideUp(count, ConstraintCount)));
        if (Constraint == GridConstraint.FixedRowCount) return (Math.Max(1, DivideUp(count, ConstraintCount)), ConstraintCount);

        float room = owner.Rect.Size.X - Padding.Size.X + Spacing.X + Hair;
        int columns = Math.Max(1, (int)(room / MathF.Max(Hair, CellSize.X + Spacing.X)));
        return (columns, Math.Max(1, DivideUp(count, columns)));
    }

    /// <summary>Room for so many cells, padding included.</summary>
    private float Extent(int axis, int cells) => Padding.Size[axis] + cells * CellSize[axis] + (cells - 1) * Spacing[axis];
}
