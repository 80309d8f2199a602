/*
 * Buys a bike through the purchase popup, with gems or with blueprints, and checks that a player
 * without means is shown the popup about insufficient funds. The constructor gives one bike both
 * prices, OpenPurchase opens the popup, and Press picks the way of paying by the text on its
 * button.
 */
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Data;

namespace Korvalo.Game.Tests.Screens;

public sealed class PurchaseTests : IDisposable
{
    private readonly PlayersGame _players = new("1");
    private readonly BikeDataSO _bike;

    public PurchaseTests()
    {
        _players.Game.Add(new PopupController());
        _bike = _players.Bikes.GetBikeDataForBike(Bike.Trial);
        (_bike.Price, _bike.CurrencyUsedToUnlock, _bike.BlueprintPrice) = (80, Currency.Gems, 12);
    }

    public void Dispose() => _players.Dispose();

    /// <summary>
    /// The bike costs 80 gems or 12 parts, so 100 - 80 leaves 20 and 15 - 12 leaves 3. The currency
    /// not chosen stays at 0.
    /// </summary>
    [Theory]
    [InlineData(100, 0, "<sprite name=Gem> 80", 20, 0)]
    [InlineData(0, 15, "<sprite name=Blueprint> 12", 0, 3)]
    public void ABikeIsPaidInEitherWay(int gems, int parts, string button, int gemsLeft, int partsLeft)
    {
        int purchases = 0;
        _players.Save.SetCurrency(gems, Currency.Gems);
        _players.Save.SetCurrency(parts, Currency.BikeParts);
        BikeConfirmable.OpenPurchase(_bike, () => purchases++);
        Press(button);
        Assert.Equal((gemsLeft, partsLeft), (_players.Save.GetCurrencyAmount(Currency.Gems), _players.Save.GetCurrencyAmount(Currency.BikeParts)));
        Assert.Equal((1, true), (purchases, _players.Bikes.IsBikeOpen(Bike.Trial)));
    }

    [Fact]
    public void WhoCannotPayIsToldWhatIsMissing()
    {
        BikeConfirmable.OpenPurchase(_bike);
        _players.Game.RunSeconds(1f);
        Assert.True(PopupController.Instance!.IsOpen(CustomContentType.InsufficientFunds));
    }

    private void Press(string text)
    {
        // The popup gets a second to open, because Single throws unless exactly one button has the
        // text.
        _players.Game.RunSeconds(1f);
        _players.Game.World.Scenes.GetAll<GenericButton>().Single(button => button.Text == text).Press();
    }
}
