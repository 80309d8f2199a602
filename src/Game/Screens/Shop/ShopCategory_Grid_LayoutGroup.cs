using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Shop;

/// <summary>Square cards in rows.</summary>
public sealed class ShopCategory_Grid_LayoutGroup(ShopCategoryLayoutGroup.Settings settings) : ShopCategoryLayoutGroup(settings)
{
    /// <summary>Where a department is higher than usual, it has a row more for each of these.</summary>
    private const float UsualRow = 300f;

    /// <summary>Four of them fit on the slab.</summary>
    private const float MostCell = 268f;

    public override void Refresh()
    {
        ShopLayoutSettings sizes = Sizes;
        float height = Rect.Size.Y, spacing = sizes.itemSpacing;
        int rows = Math.Max(LayoutSettings.RowCount, (int)MathF.Round(height / UsualRow));
        int columns = (Children.Count + rows - 1) / rows;
        float cell = MathF.Min(MostCell, (height - spacing * (rows - 1)) / rows);
        for (int i = 0; i < Children.Count; i++)
        {
            (int column, int row) = LayoutSettings.FillsColumnsFirst ? (i / rows, i % rows) : (i % columns, i / columns);
            float left = sizes.categoryLeftPadding + column * (cell + spacing), top = row * (cell + spacing);
            ((UIElement)Children[i]).Place = Place.TopLeft(left + LeanShare * (height * 0.5f - top - cell * 0.5f), top, cell, cell);
        }

        Width = cell * columns + spacing * (columns - 1) + sizes.categoryLeftPadding;
    }
}
