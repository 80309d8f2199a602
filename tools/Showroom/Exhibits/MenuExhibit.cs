using Korvalo.Engine.Hosting;
using Korvalo.Engine.Storage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Flow;
using Korvalo.Game.Pools;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The menu of the whole game, in the hands of a player who has some coins.</summary>
public sealed class MenuExhibit : Exhibit
{
    private const float FrameTime = 1f / 60f;

    public override string Description => "The menu: its first screen, the levels, and counters that change.";

    /// <summary>Starts the game for a player who has some coins, up to the menu.</summary>
    internal static MainMenuUI Begin(Host host)
    {
        DataFolder.Path = Directory.CreateTempSubdirectory("showroom").FullName;
        GameStart.Begin(host.World);
        PlayerPrefsHelper.IsFirstStart = false;
        while (MainMenuUI.Instance is null || LoadingScreenUI.Instance is not { IsOn: false })
        {
            host.World.RunFrame(FrameTime);
            Thread.Sleep(1);
        }

        LocalDataManager save = LocalDataManager.Instance!;
        save.SetCurrency(12480, Currency.Coins);
        save.SetCurrency(86, Currency.Gems);
        save.SetCurrency(34, Currency.BikeParts);
        return MainMenuUI.Instance;
    }

    public override void Open(Host host)
    {
        MainMenuUI menu = Begin(host);
        LocalDataManager save = LocalDataManager.Instance!;
        menu.OpenBikeCustomization();
        Step("levels", menu.OnSideBarLevelSelectionClicked);
        Step("start", menu.OpenBikeCustomization);
        Step("gain", () => save.ModifyCurrency(1500, Currency.Coins));
        Step("reward", () => save.ModifyCurrency(250, Currency.Coins, particleData: new ObjectPool.ParticleEffectData
        {
            Parent = menu.Transform,
            Currency = Currency.Coins,
            Amount = CurrencyRewardEffect.GetCurrencyAmountText(Currency.Coins, 250),
            Title = "Level Reward",
        }));
        Step("poor", () => LocalDataManager.CanAfford(Currency.Gems, 500, flashNoResource: true));
        Step("news", () => menu.ShowSidebarNotification(true, MainMenuState.Levels));
        Step("back", () => menu.SetBackButtonCallback(menu.OpenBikeCustomization));
        Step("round", () => menu.SetTimeLeftTillNextRoundTo(64f, activate: true));
        Step("settings", menu.OpenSettingsScreen);
    }
}
