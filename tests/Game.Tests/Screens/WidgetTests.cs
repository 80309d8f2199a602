/*
 * Checks how GenericButton shows prices, refuses presses and rejects wrong settings, and how
 * UIColorsSO darkens a colour. The constructor puts one button on a canvas in a fresh TestGame and
 * counts its clicks, so a test can tell a swallowed press from one that arrived. The price test
 * adds GameData and LocalDataManager itself, since the button's colour depends on both.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Screens;

public sealed class WidgetTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly GenericButton _button = new("Go");
    private int _clicks;

    public WidgetTests()
    {
        _game.Scene.Add(new Canvas { Children = { _button } });
        _button.AddListener(() => _clicks++);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void PricesFollowWhatThePlayerCanPay()
    {
        Colour red = _game.Add(new GameData()).UIColorsSO.ResourceTextNegative;
        LocalDataManager save = _game.Add(new LocalDataManager());
        // The player has exactly the price, and that is enough: the text is white at 500 and turns
        // red at 499.
        save.SetCurrency(500, Currency.Coins);
        _button.SetPrice(Currency.Coins, 500, "Buy ");
        Assert.Equal(("Buy <sprite name=Coin> 500", Colour.White), (_button.Text, _button.TextColour));

        save.ModifyCurrency(-1, Currency.Coins);
        Assert.Equal(red, _button.TextColour);
        // The balance changes while the button is inactive, so the right colour must be found when
        // it becomes active again.
        _button.IsActiveItself = false;
        save.ModifyCurrency(1, Currency.Coins);
        _button.IsActiveItself = true;
        Assert.Equal(Colour.White, _button.TextColour);

        // Two prices share one text, so each amount carries its own colour tag instead of using
        // the button's text colour.
        _button.SetDualPrice(Currency.Gems, 100, Currency.Tickets, 2);
        Assert.Equal("<sprite name=Gem> <color=#FF6C9CFF>100</color> OR <sprite name=Ticket> <color=#FFFFFFFF>2</color>", _button.Text);
    }

    [Fact]
    public void DisabledAndBlockedButtonsKeepStill()
    {
        _button.SetText(GenericButtonType.Disabled, "Locked");
        _button.Press();
        Assert.Equal(0, _clicks);

        // A disabled look need not stop presses. The first press counts, the blocked one does not,
        // hence one click in all.
        _button.SetText(GenericButtonType.Disabled, "Locked", keepPressable: true);
        _button.Press();
        _button.SetPressBlocked(true);
        _button.Press();
        Assert.Equal((1, ButtonLook.Off), (_clicks, _button.Look));
    }

    [Fact]
    public void WrongPricesAndTypesChangeNothing()
    {
        // Each of these two calls is refused with a logged error, and text and type stay as they
        // were.
        _button.SetPrice(Currency.None, 5);
        _button.Type = GenericButtonType.Currency;
        Assert.Equal(("Go", GenericButtonType.Default, 2), (_button.Text, _button.Type, _game.Errors.Count()));
    }

    /// <summary>
    /// Each colour channel is halved, FF (255) becoming 80 (128), and the result is opaque even
    /// where the input alpha was 80.
    /// </summary>
    [Theory]
    [InlineData("#FF000080", "800000FF")]
    [InlineData("#FFFFFFFF", "808080FF")]
    public void DisabledColoursAreDarker(string colour, string disabled) =>
        Assert.Equal(disabled, new UIColorsSO().GetDisabledColor(Colour.FromHex(colour)).ToHex());
}
