using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Framework.Lists;

/// <summary>On the content of a list, which has a grid: gives the cells the size at which they fill the list from side to side.</summary>
public sealed class OSVGridLayoutModule : Component
{
    /// <summary>Keeps the shape of an element, as large as fits.</summary>
    public bool useReferenceSize;

    public Vector2 elementReferenceSize = new(100f);

    /// <summary>Cells of a certain width, which fill the list from top to bottom.</summary>
    public bool useFixedWidth;

    public float fixedWidth = 100f;

    /// <summary>Cells of a certain height, which fill the list from side to side.</summary>
    public bool useFixedHeight;

    public float fixedHeight = 100f;

    private UIElement Content => (UIElement)Object;

    private GridLayout? Grid => Content.Layout as GridLayout;

    public void SetCellSize()
    {
        if (Grid is not { } grid) return;
        if (grid.Constraint == GridConstraint.Flexible) D.LogError("The size of cells can't be set while their number in a line is open.", this);
        if (useReferenceSize) SetCellSizeWithReferenceSize();
        else if (useFixedWidth) SetCellSizeWithFixedWidth();
        else if (useFixedHeight) SetCellSizeWithFixedHeight();
    }

    public void SetCellSizeWithReferenceSize()
    {
        if (Grid is not { Constraint: not GridConstraint.Flexible } grid) return;
        int across = grid.Constraint == GridConstraint.FixedColumnCount ? 0 : 1;
        grid.CellSize = elementReferenceSize * (Share(grid, across) / elementReferenceSize[across]);
    }

    public void SetCellSizeWithFixedWidth() => Grid?.CellSize = new Vector2(fixedWidth, Share(Grid, 1));

    public void SetCellSizeWithFixedHeight() => Grid?.CellSize = new Vector2(Share(Grid, 0), fixedHeight);

    /// <summary>Lets the list run sideways, with a fixed number of rows.</summary>
    public void SetGridLayoutHorizontal() => SetGrid(ScrollAxes.Horizontal, GridConstraint.FixedRowCount);

    /// <summary>Lets the list run downwards, with a fixed number of columns.</summary>
    public void SetGridLayoutVertical() => SetGrid(ScrollAxes.Vertical, GridConstraint.FixedColumnCount);

    protected override void OnEnabled()
    {
        Content.SizeChanged += SetCellSize;
        SetCellSize();
    }

    protected override void OnDisabled() => Content.SizeChanged -= SetCellSize;

    /// <summary>What a cell may take across the list, so that a line of them fills it exactly.</summary>
    private float Share(GridLayout grid, int across)
    {
        int count = grid.Constraint == GridConstraint.Flexible ? 1 : grid.ConstraintCount;
        return (Content.Rect.Size[across] - grid.Padding.Size[across] - grid.Spacing[across] * (count - 1)) / count;
    }

    private void SetGrid(ScrollAxes axes, GridConstraint constraint)
    {
        if (Grid is not { } grid) return;
        grid.StartCorner = grid.Alignment = Spot.TopLeft;
        grid.FillsColumnsFirst = axes == ScrollAxes.Horizontal;
        grid.Constraint = constraint;
        Content.GetInParents<ScrollView>()?.SetAxes(axes);
    }
}
