/*
 * Tests which picture GameData picks for a country's flag and for an amount of currency. Each
 * picture is a tiny texture known by its name, so comparing names shows which one was chosen.
 */
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Data;

public sealed class GameDataTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Codes are matched without regard to case, and an empty or unknown one gives the first flag,
    /// de. The Russian flag is counted and found when the player's own country is RU; for a player
    /// from FI, asking for RU gives de.
    /// </summary>
    [Theory]
    [InlineData("RU", "Ru", "ru", 3)]
    [InlineData("FI", "RU", "de", 2)]
    [InlineData("FI", "FR", "fr", 2)]
    [InlineData("FI", "", "de", 2)]
    [InlineData("FI", "xx", "de", 2)]
    public void FlagsGoByTheCodesOfCountries(string country, string asked, string found, int count)
    {
        GameData data = _game.Add(new GameData { FlagSprites = [Make("de"), Make("fr")], RussianFlag = Make("ru") });
        // Set after GameData was added, so the flags must look up the country when they are asked
        // for.
        _game.Add(new LocalDataManager()).CountryCode = country;
        Assert.Equal((found, count), (data.GetFlagSprite(asked)?.Name, data.GetFlags().Count));
    }

    /// <summary>
    /// The coin heaps change at 100 and 1000, and anything lower, even -1, gives the small one.
    /// Five gems are still the middle heap, six the large one. Tickets show small coins even at
    /// 500.
    /// </summary>
    [Theory]
    [InlineData(-1, Currency.Coins, "small coins")]
    [InlineData(99, Currency.Coins, "small coins")]
    [InlineData(100, Currency.Coins, "coins")]
    [InlineData(1000, Currency.Coins, "many coins")]
    [InlineData(2, Currency.Gems, "small gems")]
    [InlineData(5, Currency.Gems, "gems")]
    [InlineData(6, Currency.Gems, "many gems")]
    [InlineData(100, Currency.BikeParts, "many parts")]
    [InlineData(500, Currency.Tickets, "small coins")]
    public void HeapsGrowWithTheirAmounts(int amount, Currency currency, string heap)
    {
        var heaps = new GameData.CurrencySpriteProvider
        {
            smallCoinStack = Make("small coins"),
            mediumCoinStack = Make("coins"),
            bigCoinStack = Make("many coins"),
            smallGemStack = Make("small gems"),
            mediumGemStack = Make("gems"),
            bigGemStack = Make("many gems"),
            bigPartStack = Make("many parts"),
        };
        Assert.Equal(heap, heaps.GetCurrencySprite(amount, currency)?.Name);
    }

    private static Texture Make(string name) => new(name, 1, 1, new byte[4]);
}
