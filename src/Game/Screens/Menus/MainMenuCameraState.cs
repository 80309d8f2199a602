/*
 * Names the views that MainMenuFrame.Of picks for menu states and that MainMenuCameraHandler looks
 * up in its Cameras.
 */
namespace Korvalo.Game.Screens.Menus;

/// <summary>From where the menu's stage is seen.</summary>
public enum MainMenuCameraState
{
    /// <summary>
    /// Passed to SetCameraAccordingToState, it leaves the choice to the state's frame.
    /// </summary>
    Null = 0,
    Default = 1,
    Character = 2,
    Head = 3,
    Torso = 4,
    Legs = 5,
    Bike = 6,
    LevelUp = 7,
    Levels = 8,
    Settings = 9,
    Shop = 10,
    Tournament = 11,
    PVPScreen = 12,
    UpgradeBike = 13,
    UpgradeBikeCeremony = 14,
    PreviewShopPack = 15,
    HeadShop = 16,
    TorsoShop = 17,
    LegsShop = 18,
    Ranked = 19,
    Friends = 20,
    BoxCeremony = 21,
    League = 22,
    Event = 23,
    LevelPackSelection = 24,
    BrasshavenLevels = 25,
}
