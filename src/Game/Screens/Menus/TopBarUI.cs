using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>What the player owns, and the ways to more of it and to the settings.</summary>
public sealed class TopBarUI : ResourceCounters
{
    private static readonly ButtonSize Square = ButtonSize.SmallSquare with { Height = 78f, LeastWidth = 72f, Tread = 6f };

    private readonly GenericButton _settingsButton = new("", static () => MainMenuUI.Instance?.OpenSettingsScreen()) { Icon = "Gear", Size = Square };

    public TopBarUI()
        : base(Currency.Coins, Currency.Gems, Currency.BikeParts)
    {
        Name = "top bar";
        Place = Place.TopRight(40f, 32f);
        Children.Add(_settingsButton);

        // Gems can only be won.
        AddWay(Currency.Coins, static () => ConfirmableTemplateProvider.OpenShop(Currency.Coins));
        AddWay(Currency.BikeParts, static () => ConfirmableTemplateProvider.OpenShop(Currency.BikeParts));
    }

    /// <summary>The lists of levels have no room for the settings.</summary>
    public void OnMainMenuStateChanged(MainMenuState state) =>
        _settingsButton.IsActiveItself = state is not (MainMenuState.Levels or MainMenuState.BrasshavenLevels);
}
