/*
 * Walks a running game through the page where a player picks a way to play, and through the menus
 * around it. xUnit builds the class anew for each test, so each starts with its own RunningGame
 * and keyboard. A test sets progress in the save, opens a page through MainMenuUI and lets game
 * time pass before it reads the result. Texts and Find see active controls alone, so what they
 * return depends on the page that is open at that moment.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;
using Korvalo.Game.Tests.Online;

namespace Korvalo.Game.Tests.Screens;

public sealed class GameModeTests : IDisposable
{
    private readonly RunningGame _running = new();
    private readonly Keyboard _keyboard = new();

    public GameModeTests() => Game.World.Input.Add(_keyboard);

    private static MainMenuUI Menu => MainMenuUI.Instance!;

    private TestGame Game => _running.Game;

    public void Dispose() => _running.Dispose();

    [Fact]
    public void ANewPlayerReadsWhatOpensEachWayAndIsNotAskedForAName()
    {
        Menu.SetMainMenuToGameModeSelectionScreen();
        Game.RunFrames(5);
        // Texts is evaluated anew on each reading, so the labels are copied once and all five
        // levels are sought in the same picture of the page.
        string[] texts = [.. Texts];
        foreach (int level in (ReadOnlySpan<int>)[10, 30, 50, 70, 90]) Assert.Contains($"Complete track {level} to unlock", texts);
        // No name has been set in this test, so a popup here would be the question for one. A way
        // that is still locked must neither open nor ask.
        Find("Events").Press();
        Game.RunSeconds(0.5f);
        Assert.Equal((MainMenuState.GameModeSelection, false), (Menu.GetCurrentState(), PopupController.Instance!.IsAnyOpen()));
    }

    [Fact]
    public void KeysAloneLeadToEachWayAndBackToItAfterANameIsChosen()
    {
        LevelDataManager.Instance!.UnlockAllLevels();
        Menu.SetMainMenuToGameModeSelectionScreen();
        Game.RunSeconds(0.5f);
        Assert.True(PopupController.Instance!.IsAnyOpen());
        // The flag is set by hand, so no name has to be typed before the popup goes.
        PlayerPrefsHelper.HasSetName = true;
        PopupController.Instance.EnqueueRequestCloseAll(fromCustomContent: false);
        Game.RunSeconds(0.5f);

        // The first press only shows where the focus is.
        foreach (Key key in (ReadOnlySpan<Key>)[Key.RightArrow, Key.RightArrow, Key.RightArrow, Key.Enter]) Press(key);
        // Of the three arrows one shows the focus and two move it, which ends on the tournament;
        // Enter then opens it.
        Assert.Equal(MainMenuState.TournamentSelection, Menu.GetCurrentState());
        Press(Key.Escape);
        // Escape has to restore the focus as well as the page: the selected control must be the
        // very one that was entered.
        Assert.Equal((MainMenuState.GameModeSelection, Find("Tournament")), (Menu.GetCurrentState(), Game.World.UI.Selected));

        // The menu's bars lie over both ends of what is as high as the screen.
        Press(Key.UpArrow);
        Assert.True(Game.World.UI.Selected!.IsWithin(Menu.TopBarUI));
        Press(Key.DownArrow);
        Press(Key.DownArrow);
        // It takes two presses: the first leads from the top bar back into the page, the second on
        // to the bar below.
        Assert.IsType<NavigationBarButtonUI>(Game.World.UI.Selected);
    }

    [Fact]
    public void RankedPlayersAreLoggedInOrAskedToTryAgain()
    {
        using var service = new LocalService(ContentFolder.Find("online"));
        CutLine line = service.Serve();
        // The line is cut before the page opens, so the first login fails and the retry can be
        // tried on the same service.
        line.IsCut = true;
        LevelDataManager.Instance!.UnlockAllLevels();
        PlayerPrefsHelper.HasSetName = true;
        Menu.SetMainMenuToGameModeSelectionScreen();
        Game.RunFrames(5);
        Find("Ranked").Press();
        Game.RunUntil(static () => PopupController.Instance!.IsAnyOpen());
        Game.RunSeconds(0.5f);
        Assert.Contains("Failed to connect", Texts);
        Assert.Equal(MainMenuState.GameModeSelection, Menu.GetCurrentState());
        line.IsCut = false;
        Game.World.Scenes.GetAll<GenericButton>().Single(static button => button.IsActive && button.Text == "Retry").Press();
        Game.RunUntil(static () => Menu.GetCurrentState() == MainMenuState.Ranked);
        Game.RunUntil(() => Texts.Contains("Pedro"));
    }

    [Fact]
    public void WhoWasAloneAtFirstLearnsLaterWhatHoldsForAllPlayers()
    {
        Assert.False(SharedSettings.IsFirebaseDbSuccess);
        using var service = new LocalService();
        service.Serve();
        Menu.OpenMainMenu(toLevels: false);
        Game.RunUntil(static () => SharedSettings.IsFirebaseDbSuccess);
    }

    [Fact]
    public void OpenedWaysAreToldOnceUnlessThePlayerFindsThem()
    {
        LevelDataManager.Instance!.UnlockAllLevels();
        PlayerPrefsHelper.HasSetName = true;
        LocalDataManager.Instance!.UpgradeTutorialHasBeenSeen = true;
        // Each call tells one piece of news, in this order, and the popup must be closed before
        // the next.
        foreach (string text in (ReadOnlySpan<string>)["League mode unlocked, try it out?", "Tournaments unlocked, try them out?", "New event with rewards available, try it now?"])
        {
            Menu.HandlePopUpsAfterLevel();
            Game.RunSeconds(0.5f);
            Assert.Contains(text, Texts);
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            Game.RunSeconds(0.5f);
        }

        Menu.HandlePopUpsAfterLevel();
        Game.RunSeconds(0.5f);
        Assert.False(PopupController.Instance!.IsAnyOpen());
        // This makes the league news due again. The visit to the page then counts as finding it,
        // so the last call stays silent.
        PlayerPrefsHelper.IsLeagueModeUnlockedShown = false;
        Menu.SetMainMenuToGameModeSelectionScreen();
        Game.RunFrames(2);
        Menu.OpenBikeCustomization();
        Menu.HandlePopUpsAfterLevel();
        Game.RunSeconds(0.5f);
        Assert.False(PopupController.Instance.IsAnyOpen());
    }

    private IEnumerable<string> Texts => Game.World.Scenes.GetAll<Label>().Where(static label => label.IsActive).Select(static label => label.Text);

    /// <summary>
    /// Single throws when no active control, or more than one, bears the name.
    /// </summary>
    private Control Find(string way) => Game.World.Scenes.GetAll<Control>().Single(control => control.IsActive && control.Name == way);

    private void Press(Key key) => Game.Press(_keyboard[key], secondsAfter: 0.3f);
}
