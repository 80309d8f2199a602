/*
 * Tests how LocalDataManager books currencies and when it tells displays about it. The save
 * changes at once, while the CurrencyChanged event may come later, after a delay and a particle
 * effect. The constructor subscribes a list to that event, and the tests compare the list with the
 * balance after letting game time run.
 */
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Data;

public sealed class CurrencyTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly List<LocalDataManager.CurrencyChangeArgs> _told = [];
    private readonly LocalDataManager _save;

    public CurrencyTests()
    {
        _save = _game.Add(new LocalDataManager());
        LocalDataManager.CurrencyChanged += _told.Add;
    }

    public void Dispose()
    {
        // The event is static and would otherwise keep this list and go on filling it during later
        // tests. Removing works with a fresh method group, since delegates with the same target
        // and method are equal.
        LocalDataManager.CurrencyChanged -= _told.Add;
        _game.Dispose();
    }

    [Theory]
    [InlineData(Currency.Coins, 50, 50, 0)]
    [InlineData(Currency.Gems, 50, 50, 50)]
    [InlineData(Currency.BikeParts, 50, 50, 50)]
    [InlineData(Currency.Tickets, 50, 0, 0)]
    public void AGainIsTold(Currency currency, int gain, int toldGain, int totalGain)
    {
        _save.ModifyCurrency(gain, currency);
        // Spending with animate off raises no event and leaves the totals of all gains at 50.
        // Tickets do raise one for their gain, but with a delta of 0.
        _save.ModifyCurrency(-10, currency, animate: false);
        Assert.Equal(gain - 10, _save.GetCurrencyAmount(currency));
        Assert.Equal(totalGain, _save.TotalGemsGained + _save.TotalBlueprintsGained);
        Assert.Equal((currency, gain, toldGain), (Assert.Single(_told).Currency, _told[0].newTotal, _told[0].delta));
    }

    [Fact]
    public void DisplaysWaitForTheEffect()
    {
        bool isWanted = true;
        var effect = new ObjectPool.ParticleEffectData { RunCondition = () => isWanted };
        _save.ModifyCurrency(5, Currency.Coins, animDelay: 1f, particleData: effect);
        // The coins are saved at once, but the event waits for the delay of 1 second and then for
        // the effect, coming between 1.7 and 1.9 seconds.
        _game.RunSeconds(1.7f);
        Assert.Equal((5, 0), (_save.Coins, _told.Count));
        _game.RunSeconds(0.2f);
        Assert.Single(_told);

        // When the condition fails the event is dropped for good, while the coins still count.
        isWanted = false;
        _save.ModifyCurrency(5, Currency.Coins, particleData: effect);
        _game.RunSeconds(2f);
        Assert.Equal((10, 1), (_save.Coins, _told.Count));
    }

    [Fact]
    public void WhatIsSpentWhileAGainIsOnItsWayIsGone()
    {
        _save.SetCurrency(100, Currency.Coins);
        _save.ModifyCurrency(50, Currency.Coins, particleData: new ObjectPool.ParticleEffectData());
        _save.ModifyCurrency(-80, Currency.Coins);
        _game.RunSeconds(2f);
        // Spending is told at once without the gain under way: 100 - 80 = 20. The arriving effect
        // then tells the true balance, 100 + 50 - 80 = 70.
        Assert.Equal([100, 20, 70], _told.Select(static change => change.newTotal));
    }

    [Fact]
    public void WhatCostsNothingCanAlwaysBePaid()
    {
        _save.SetCurrency(99, Currency.Coins);
        Assert.True(LocalDataManager.CanAfford(Currency.Coins, 99));
        Assert.False(LocalDataManager.CanAfford(Currency.Coins, 100, flashNoResource: true));
        // A price of 0 is accepted before the currency is looked at; any other price in None
        // throws.
        Assert.True(LocalDataManager.CanAfford(Currency.None, 0));
        Assert.Throws<NotImplementedException>(() => LocalDataManager.CanAfford(Currency.None, 1));
    }

    [Fact]
    public void TicketsTurnIntoCoins()
    {
        _save.SetCurrency(3, Currency.Tickets);
        _save.ExchangeTicketsToCoins();
        // Each ticket brings 200 coins.
        Assert.Equal((0, 600), (_save.TournamentTickets, _save.Coins));
    }

    [Fact]
    public void NoCurrencyChangesNothing()
    {
        _save.ModifyCurrency(5, Currency.None);
        Assert.Empty(_told);
        Assert.Contains(_game.Errors, static error => error.Contains("Unsupported currency in ModifyCurrency: None", StringComparison.Ordinal));
    }
}
