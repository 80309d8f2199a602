using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>What one does with all counters of a screen. Currencies without a counter are passed over.</summary>
public static class ResourceContainerHelpers
{
    /// <summary>Shows at once what the player has. What is still on its way is counted when it arrives.</summary>
    public static void RefreshContainers(IReadOnlyDictionary<Currency, ResourceContainerUI> map)
    {
        foreach ((Currency currency, ResourceContainerUI container) in map) container.SetAmount(LocalDataManager.Instance?.GetShownAmount(currency) ?? 0, animate: false);
    }

    public static void OnCurrencyChanged(LocalDataManager.CurrencyChangeArgs args, IReadOnlyDictionary<Currency, ResourceContainerUI> map) =>
        map.GetValueOrDefault(args.Currency)?.SetAmount(args.newTotal, animate: true, args.delta);

    /// <summary>Says that there is too little.</summary>
    public static void FlashNoResources(Currency currency, IReadOnlyDictionary<Currency, ResourceContainerUI> map) =>
        map.GetValueOrDefault(currency)?.FlashNotEnough();

    /// <summary>Counts up a gain that is paid already.</summary>
    /// <param name="delay">Seconds of game time until then.</param>
    public static void ShowGain(Currency currency, int gain, float delay, IReadOnlyDictionary<Currency, ResourceContainerUI> map)
    {
        if (LocalDataManager.Instance is not null) map.GetValueOrDefault(currency)?.ShowGain(GetAmount(currency), gain, delay);
    }

    /// <summary>Holds back a gain that is paid already, until it is shown.</summary>
    public static void HoldGain(Currency currency, int gain, IReadOnlyDictionary<Currency, ResourceContainerUI> map)
    {
        if (LocalDataManager.Instance is not null) map.GetValueOrDefault(currency)?.HoldGain(GetAmount(currency), gain);
    }

    /// <summary>Lets all that counts be at its end.</summary>
    public static void ForceQuitResourceGotAnimation(IReadOnlyDictionary<Currency, ResourceContainerUI> map)
    {
        foreach (ResourceContainerUI container in map.Values) container.CancelAnimation();
    }

    /// <summary>Where gains of a currency fly to, if it has a counter.</summary>
    public static Transform? GetCurrencyTarget(Currency currency, IReadOnlyDictionary<Currency, ResourceContainerUI> map) =>
        map.GetValueOrDefault(currency)?.Target.Transform;

    private static int GetAmount(Currency currency) => LocalDataManager.Instance?.GetCurrencyAmount(currency) ?? 0;
}
