/*
 * Maps a menu state to the bars, the view and the air that go with it. MainMenuUI.SetMainMenuState
 * stores the new state, asks Of for its frame, and tests that with Has to switch the bars and to
 * decide whether a changed state syncs the save. The camera handler reads only Camera, while
 * ClearAir and Welcome read Air. Nothing is kept between calls.
 */
using Korvalo.Game.Data;
using Korvalo.Game.Shell;
using static Korvalo.Game.Screens.Menus.MainMenuFrame.Parts;

namespace Korvalo.Game.Screens.Menus;

/// <summary>What the menu itself shows around the screen of each of its states, and from where its stage is seen then.</summary>
internal readonly record struct MainMenuFrame(MainMenuFrame.Parts Shown, MainMenuCameraState Camera)
{
    private const Parts Bars = TopBar | NavigationBar;

    /// <summary>The light and the sky over the stage.</summary>
    public Theme Air { get; init; } = Theme.Menu;

    /// <summary>
    /// One bit for each part lets them be combined: Bars | Continue | Safe is 3 + 4 + 8 = 15.
    /// </summary>
    [Flags]
    public enum Parts
    {
        None = 0,
        TopBar = 1,
        NavigationBar = 2,
        Continue = 4,

        /// <summary>Nothing is under way in this state that progress from elsewhere could disturb.</summary>
        Safe = 8,
    }

    /// <summary>
    /// A new state needs an arm here, or SetMainMenuState throws with _state already changed.
    /// Callers can override the view: SetMainMenuToLeagueState first gets Ranked from here and then
    /// switches to League, while a plain SetMainMenuState(League) stays on Ranked.
    /// </summary>
    public static MainMenuFrame Of(MainMenuState state) => state switch
    {
        MainMenuState.Null => new(Continue, MainMenuCameraState.Null),
        MainMenuState.Garage => new(TopBar | Continue | Safe, MainMenuCameraState.Default),
        MainMenuState.Levels => new(Bars | Continue | Safe, MainMenuCameraState.Levels),
        MainMenuState.CustomizeCharacter => new(Bars | Continue, MainMenuCameraState.Head),
        MainMenuState.CustomizeBike => new(Bars | Continue | Safe, MainMenuCameraState.Bike),
        MainMenuState.Tournament => new(None, MainMenuCameraState.Tournament),
        MainMenuState.PvpScreen => new(None, MainMenuCameraState.PVPScreen),
        MainMenuState.GameModeSelection => new(Bars | Safe, MainMenuCameraState.Tournament),
        MainMenuState.Shop => new(Bars | Safe, MainMenuCameraState.Shop),
        MainMenuState.UpgradeBike => new(TopBar | Safe, MainMenuCameraState.UpgradeBike),
        MainMenuState.UpgradeBikeCeremony => new(None, MainMenuCameraState.UpgradeBikeCeremony),
        MainMenuState.PreviewShopPack => new(Safe, MainMenuCameraState.PreviewShopPack),
        MainMenuState.TournamentSelection => new(Bars | Safe, MainMenuCameraState.Tournament),
        MainMenuState.Ranked => new(Bars, MainMenuCameraState.Ranked) { Air = Theme.Canyon },
        MainMenuState.Friends => new(Bars, MainMenuCameraState.Friends),
        MainMenuState.Level_Challenge => new(Continue, MainMenuCameraState.Levels),
        MainMenuState.Events => new(Bars, MainMenuCameraState.Event),
        MainMenuState.BoxCeremony => new(None, MainMenuCameraState.BoxCeremony),
        MainMenuState.WorldSpacePreview => new(Safe, MainMenuCameraState.Null),
        MainMenuState.League => new(Bars | Continue | Safe, MainMenuCameraState.Ranked) { Air = Theme.Canyon },
        MainMenuState.LevelPackSelection => new(Bars | Safe, MainMenuCameraState.LevelPackSelection),
        MainMenuState.BrasshavenLevels => new(Bars | Continue | Safe, MainMenuCameraState.BrasshavenLevels),
        _ => throw new ArgumentOutOfRangeException(nameof(state), $"State {state} not defined in MainMenuCameraHandler"),
    };

    /// <summary>
    /// Needs all the parts asked for, not just one: Garage shows 1 + 4 + 8 = 13, and 13 &amp; Bars
    /// (3) is 1, so Has(Bars) is false.
    /// </summary>
    public bool Has(Parts parts) => (Shown & parts) == parts;
}
