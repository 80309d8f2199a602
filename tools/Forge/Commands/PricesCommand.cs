/*
 * Loads each bike's file, lets the storage from data/bikes.json fill in its prices, and writes it
 * back to the same path.
 */
using Korvalo.Engine.Content;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Commands;

/// <summary>Writes the price lists of all bikes anew after their tiers have changed.</summary>
internal sealed class PricesCommand : Command
{
    /// <summary>
    /// The slash at the end keeps data/bikes.json itself, which holds the storage and no single
    /// bike, out of the loop.
    /// </summary>
    private const string Bikes = "data/bikes/";

    public override string Description => "Works out the upgrade prices of all bikes from the tiers in data/bikes.json.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        var assets = new AssetStore();
        var writer = new ContentWriter(assets);
        var storage = assets.Load<BikeDataStorageSO>("data/bikes.json");
        // The list is complete before the first file is written, so writing can't disturb the
        // listing.
        foreach (string path in assets.ListFiles().Where(static path => path.StartsWith(Bikes, StringComparison.Ordinal)).ToList())
        {
            var bike = assets.Load<BikeDataSO>(path);
            storage.FillPrices(bike);
            writer.WriteData(path, bike);
            Console.WriteLine($"{bike.Name,-12} {bike.UpgradeCosts.GetTotalStatUpgradeCost(Currency.Coins),9} coins for all levels");
        }

        return 0;
    }
}
