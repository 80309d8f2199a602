using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>What the player owns, and the way to the settings.</summary>
public sealed class TopBarUI : UIElement
{
    private static readonly ButtonSize Square = ButtonSize.SmallSquare with { Height = 78f, LeastWidth = 72f, Tread = 6f };

    private readonly ResourceContainerUI[] _resourceContainers = [new(Currency.Coins), new(Currency.Gems), new(Currency.BikeParts)];
    private readonly GenericButton _settingsButton = new("", static () => MainMenuUI.Instance?.OpenSettingsScreen()) { Icon = "Gear", Size = Square };

    public TopBarUI()
        : base("top bar")
    {
        Place = Place.TopRight(40f, 32f);
        Layout = new RowLayout(14f) { Alignment = Spot.TopRight };
        Children.Add([.. _resourceContainers, _settingsButton]);
    }

    /// <summary>The lists of levels have no room for the settings.</summary>
    public void OnMainMenuStateChanged(MainMenuState state) =>
        _settingsButton.IsActiveItself = state is not (MainMenuState.Levels or MainMenuState.BrasshavenLevels);

    /// <summary>Says that there is too little of a currency.</summary>
    public void FlashNoResources(Currency currency) => Find(currency)?.FlashNotEnough();

    /// <summary>Holds back a gain that is paid already, until it is shown.</summary>
    public void HoldGain(Currency currency, int gain) => Find(currency)?.HoldGain(AmountOf(currency), gain);

    /// <param name="delay">Seconds of game time until it is counted.</param>
    public void ShowGain(Currency currency, int gain, float delay) => Find(currency)?.ShowGain(AmountOf(currency), gain, delay);

    /// <summary>Where gains of a currency fly to, if it is shown here.</summary>
    public UIElement? GetCurrencyTarget(Currency currency) => Find(currency)?.Target;

    protected override void OnEnabled()
    {
        RefreshContainers();
        LocalDataManager.CurrencyChanged += OnCurrencyChanged;
        LocalDataManager.ResetContainers += RefreshContainers;
    }

    protected override void OnDisabled()
    {
        LocalDataManager.CurrencyChanged -= OnCurrencyChanged;
        LocalDataManager.ResetContainers -= RefreshContainers;
    }

    private static int AmountOf(Currency currency) => LocalDataManager.Instance?.GetCurrencyAmount(currency) ?? 0;

    private ResourceContainerUI? Find(Currency currency) => Array.Find(_resourceContainers, container => container.Currency == currency);

    private void RefreshContainers()
    {
        foreach (ResourceContainerUI container in _resourceContainers) container.SetAmount(AmountOf(container.Currency), animate: false);
    }

    private void OnCurrencyChanged(LocalDataManager.CurrencyChangeArgs change) =>
        Find(change.Currency)?.SetAmount(change.newTotal, animate: true, change.delta);
}
