namespace Korvalo.Game.Screens.Shop;

/// <summary>Cards as high as the department, each as wide as its kind asks for.</summary>
public sealed class ShopCategory_Horizontal_LayoutGroup(ShopCategoryLayoutGroup.Settings settings) : ShopCategoryLayoutGroup(settings)
{
    public override void Refresh()
    {
        ShopLayoutSettings sizes = Sizes;
        float x = sizes.categoryLeftPadding;
        foreach (ShopLayoutElement element in GetAllInChildren<ShopLayoutElement>(includeInactive: true))
        {
            float width = sizes.GetWidth(element.ElementType) * Rect.Size.Y;
            element.Set(x, width);
            x += width + sizes.itemSpacing;
        }

        Width = x - sizes.itemSpacing;
    }
}
