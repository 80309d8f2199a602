namespace Korvalo.Game.Data.Garage;

/// <content>How prices are worked out when they are made.</content>
public sealed partial class BikeUpgradeCosts
{
    /// <summary>
    /// The price from a level of a stat to the next: it grows evenly from the lowest to the highest, each time by the same factor.
    /// </summary>
    public static int CalculateStatUpgradePrice(int index, int minPrice, int maxPrice, int roundTo)
    {
        if (minPrice <= 0) return Math.Max(maxPrice, 0);
        if (minPrice >= maxPrice) return SnapPrice(minPrice, roundTo);

        float share = Math.Clamp(index / (UpgradesPerStat - 1f), 0f, 1f);
        float price = minPrice * MathF.Pow((float)maxPrice / minPrice, share);
        return Math.Max(minPrice, SnapPrice(price, roundTo));
    }

    /// <summary>Rounds a price to three digits, or more roughly to a multiple.</summary>
    public static int SnapPrice(float price, int roundTo)
    {
        if (price <= 0f) return 0;
        float digits = MathF.Pow(10f, MathF.Max(0f, MathF.Floor(MathF.Log10(price)) - 2f));
        float step = MathF.Max(digits, Math.Max(1, roundTo));
        return (int)MathF.Round(step * MathF.Round(price / step));
    }
}
