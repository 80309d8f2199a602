/*
 * Starts the whole game up to its menu with a purse of known size, and offers steps that change
 * counters, notices and pages. Begin does the starting and is also used by LeagueExhibit; Open
 * calls it and then goes to the bike page. The steps work on the one menu and save, so coins add
 * up when a step is repeated.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Storage;
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Pools;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The menu of the whole game, in the hands of a player who has some coins.</summary>
public sealed class MenuExhibit : Exhibit
{
    public override string Description => "The menu: its first screen, the levels, and counters that change.";

    /// <summary>Starts the game for a player who has some coins, up to the menu.</summary>
    internal static MainMenuUI Begin(Host host)
    {
        // Must be set before the menu opens, so that the game reads and writes its save in a new,
        // empty directory.
        DataFolder.Path = Directory.CreateTempSubdirectory("showroom").FullName;
        MainMenuUI menu = Career.OpenMenu(host.World);
        Career.Earn(coins: 12480, gems: 86, parts: 34);
        return menu;
    }

    public override void Open(Host host)
    {
        MainMenuUI menu = Begin(host);
        LocalDataManager save = LocalDataManager.Instance!;
        menu.OpenBikeCustomization();
        Step("levels", menu.OnSideBarLevelSelectionClicked);
        Step("start", menu.OpenBikeCustomization);
        Step("gain", () => save.ModifyCurrency(1500, Currency.Coins));
        // The amount is given twice, once for the purse and once as text for the effect, and the
        // two must agree.
        Step("reward", () => save.ModifyCurrency(250, Currency.Coins, particleData: new ObjectPool.ParticleEffectData
        {
            Parent = menu.Transform,
            Currency = Currency.Coins,
            Amount = Helpers.GetCurrencyAmountText(Currency.Coins, 250),
            Title = "Level Reward",
        }));
        // The purse starts with 86 gems and no step here adds any, so 500 is too much and the
        // counter flashes. Only that effect is wanted, not the answer.
        Step("poor", () => LocalDataManager.CanAfford(Currency.Gems, 500, flashNoResource: true));
        Step("news", () => menu.ShowSidebarNotification(true, MainMenuState.Levels));
        Step("back", () => menu.SetBackButtonCallback(menu.OpenBikeCustomization));
        Step("round", () => menu.SetTimeLeftTillNextRoundTo(64f, activate: true));
        Step("settings", menu.OpenSettingsScreen);
    }
}
