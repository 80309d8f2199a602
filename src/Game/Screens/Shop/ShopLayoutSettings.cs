using Korvalo.Engine.Content;

namespace Korvalo.Game.Screens.Shop;

/// <summary>How much room things take on the shelf of the shop.</summary>
public sealed class ShopLayoutSettings : DataAsset
{
    /// <summary>From where a department begins to its first card.</summary>
    public int categoryLeftPadding = 40;

    /// <summary>Between two cards.</summary>
    public float itemSpacing = 10f;

    /// <summary>Widths of elements, by their heights.</summary>
    public Dictionary<ShopLayoutElement.Type, float> widths = [];

    public float GetWidth(ShopLayoutElement.Type type) => widths[type];
}
