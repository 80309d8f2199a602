using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Events;
using Korvalo.Game.Screens.Garage;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Menus.Friends;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Screens.Modes;
using Korvalo.Game.Screens.Races.League;
using Korvalo.Game.Screens.Races.Ranked;
using Korvalo.Game.Screens.Shop;
using Korvalo.Game.Screens.Tournaments;
using Korvalo.Game.Screens.Versus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>
/// All screens of the menu, and the states in which each is shown. The menu makes them once and switches them on and off: a new screen is
/// one more line here.
/// </summary>
internal static class MenuScreens
{
    /// <summary>The choice of ways to race, and where they lead.</summary>
    private static readonly MainMenuState[] Races =
    [
        MainMenuState.GameModeSelection, MainMenuState.Friends, MainMenuState.Level_Challenge, MainMenuState.Events, MainMenuState.League, MainMenuState.TournamentSelection,
        MainMenuState.Ranked,
    ];

    public static List<(UIElement Screen, MainMenuState[] States)> Make() =>
    [
        (new StartScreen(), [MainMenuState.CustomizeBike]),
        (new GaragePage(), [MainMenuState.Garage]),
        (new BikeUpgradeUI1(), [MainMenuState.UpgradeBike, MainMenuState.UpgradeBikeCeremony]),
        (new RiderPage(), [MainMenuState.CustomizeCharacter]),
        (new ShopPage(), [MainMenuState.Shop]),
        (new ShopPackPreviewUI(), [MainMenuState.PreviewShopPack]),
        (new PrizePage(), [MainMenuState.WorldSpacePreview]),
        (new LevelScreens(), [MainMenuState.Levels, MainMenuState.Level_Challenge]),
        (new FriendsScreenUI(), [MainMenuState.Friends]),
        (new LeagueUI(), [MainMenuState.League]),
        (new RankedUI(), [MainMenuState.Ranked]),
        (new TournamentSelectionUI(), [MainMenuState.TournamentSelection]),
        (new TournamentPage(), [MainMenuState.Tournament]),
        (new VersusPage(), [MainMenuState.PvpScreen]),
        (new EventScreenUI(), [MainMenuState.Events]),
        (new GameModeSelectionUI(), [MainMenuState.GameModeSelection]),
        (new LevelPackSelectionUI(), [MainMenuState.LevelPackSelection]),
        (new LevelSelectionPackScrollView(LevelPackManager.LevelPack.Brasshaven), [MainMenuState.BrasshavenLevels]),
    ];

    /// <summary>The tabs at the foot of the menu. Those whose screen doesn't exist are left out.</summary>
    public static NavigationBarButtonUI.Args[] Tabs(MainMenuUI menu) =>
    [
        new("Home", "Bike", menu.OpenBikeCustomization, MainMenuState.CustomizeBike),
        new("Levels", "Levels", menu.OnSideBarLevelSelectionClicked, MainMenuState.Levels, MainMenuState.LevelPackSelection, MainMenuState.BrasshavenLevels),
        new("Race", "Trophy", menu.SetMainMenuToGameModeSelectionScreen, Races),
        new("Garage", "Tools", menu.OpenGarage, MainMenuState.Garage),
        new("Rider", "Rider", menu.OpenWardrobe, MainMenuState.CustomizeCharacter),
        new("Shop", "Shop", menu.OpenShopUI, MainMenuState.Shop),
    ];
}
