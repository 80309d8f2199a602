/*
 * Builds one counter for each given currency and keeps them in step with the player's amounts
 * while the row is enabled. The constructor fills a map from currency to counter, and nearly all
 * other methods hand that map to ResourceContainerHelpers. A currency without a counter is passed
 * over there, whereas AddWay and ShowWay index the map directly and throw for it.
 */
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>A row of counters that follow what the player has, for any screen.</summary>
public class ResourceCounters : UIElement
{
    private readonly Dictionary<Currency, ResourceContainerUI> _containerMap = [];

    public ResourceCounters(params ReadOnlySpan<Currency> currencies)
        : base("counters")
    {
        Layout = new RowLayout(14f) { Alignment = Spot.TopRight };
        foreach (Currency currency in currencies)
        {
            var container = new ResourceContainerUI(currency);
            // Add throws if a currency is given twice, so each may be named only once.
            _containerMap.Add(currency, container);
            Children.Add(container);
        }
    }

    /// <inheritdoc cref="ResourceContainerUI.AddWay"/>
    protected void AddWay(Currency currency, Action open) => _containerMap[currency].AddWay(open);

    /// <inheritdoc cref="ResourceContainerUI.ShowWay"/>
    protected void ShowWay(Currency currency, bool isShown) => _containerMap[currency].ShowWay(isShown);

    /// <inheritdoc cref="ResourceContainerHelpers.FlashNoResources"/>
    public void FlashNoResources(Currency currency) => ResourceContainerHelpers.FlashNoResources(currency, _containerMap);

    /// <inheritdoc cref="ResourceContainerHelpers.HoldGain"/>
    public void HoldGain(Currency currency, int gain) => ResourceContainerHelpers.HoldGain(currency, gain, _containerMap);

    /// <inheritdoc cref="ResourceContainerHelpers.ShowGain"/>
    public void ShowGain(Currency currency, int gain, float delay) => ResourceContainerHelpers.ShowGain(currency, gain, delay, _containerMap);

    /// <inheritdoc cref="ResourceContainerHelpers.GetCurrencyTarget"/>
    public Transform? GetCurrencyTarget(Currency currency) => ResourceContainerHelpers.GetCurrencyTarget(currency, _containerMap);

    /// <inheritdoc cref="ResourceContainerHelpers.ForceQuitResourceGotAnimation"/>
    public void ForceQuitResourceGotAnimation() => ResourceContainerHelpers.ForceQuitResourceGotAnimation(_containerMap);

    /// <inheritdoc cref="ResourceContainerHelpers.RefreshContainers"/>
    public void ResetContainers() => ResourceContainerHelpers.RefreshContainers(_containerMap);

    protected override void OnEnabled()
    {
        // Changes made while the row was disabled went unheard, so the amounts are read anew,
        // without counting.
        ResetContainers();
        LocalDataManager.CurrencyChanged += OnCurrencyChanged;
        LocalDataManager.ResetContainers += ResetContainers;
    }

    protected override void OnDisabled()
    {
        // Must mirror OnEnabled: a handler left behind would be joined by a second one at the next
        // enabling, and one change would then start the count twice.
        LocalDataManager.CurrencyChanged -= OnCurrencyChanged;
        LocalDataManager.ResetContainers -= ResetContainers;
    }

    /// <summary>
    /// A change to 55 with a delta of 15 counts from 40 to 55.
    /// </summary>
    private void OnCurrencyChanged(LocalDataManager.CurrencyChangeArgs change) => ResourceContainerHelpers.OnCurrencyChanged(change, _containerMap);
}
