namespace Korvalo.Game.Screens.Shop;

public abstract partial class ShopCategoryLayoutGroup
{
    public sealed class Settings
    {
        /// <summary>Where a department is higher than usual, it has more of them.</summary>
        public int RowCount = 1;

        /// <summary>Fills one column after another, instead of rows.</summary>
        public bool FillsColumnsFirst = true;
    }
}
