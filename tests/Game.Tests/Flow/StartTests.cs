/*
 * Runs starts of the game in a TestGame and checks where the player lands: in the menu, in a level
 * or in the shop. The first two tests call GameStart.Begin and run frames until the menu exists
 * and the loading screen is off, and only then read SceneController and MainMenuUI. The last two
 * leave GameStart out and add components by hand, so that the order of loading and the rule of one
 * SceneController can be seen alone.
 */
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Flow;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Flow;

public sealed class StartTests
{
    /// <summary>
    /// An invitation counts only with an id in it: the third case has an empty id and is treated
    /// like no link, so the new player goes straight into a level.
    /// </summary>
    [Theory]
    [InlineData(true, "", false)]
    [InlineData(true, "https://example.com/invitebike.html?id=7F3A&name=Mira", true)]
    [InlineData(true, "https://example.com/invitebike.html?id=&event=shop", false)]
    [InlineData(false, "", true)]
    public void OnlyNewPlayersWithoutAnInvitationSkipTheMenu(bool isNew, string link, bool seesMenu)
    {
        using var game = new TestGame(launchLink: link);
        PlayerPrefsHelper.IsFirstStart = isNew;
        GameStart.Begin(game.World);
        game.RunUntil(static () => MainMenuUI.Instance is not null && LoadingScreenUI.Instance is { IsOn: false });
        Assert.Empty(game.Errors);
        // IsFirstStart is used up by the start, while WasInitialFirstLaunch still tells what it
        // was.
        Assert.Equal((isNew, false), (SceneController.Instance!.WasInitialFirstLaunch, PlayerPrefsHelper.IsFirstStart));
        bool isMenuOpen = MainMenuUI.Instance!.GetCurrentState() != MainMenuState.Null;
        Assert.Equal((!seesMenu, seesMenu), (SceneController.Instance.IsLevelLoaded, isMenuOpen));
    }

    [Fact]
    public void WhoBringsStarsToANewMachineIsNotNew()
    {
        using var game = new TestGame(launchLink: "korvalo://play/?event=shop");
        GameStart.Begin(game.World);
        game.RunUntil(static () => LocalDataManager.IsReady);
        // The stars must come after the data is ready but before the menu is reached, hence the
        // two waits.
        LocalDataManager.Instance!.LevelStars = [0, 2];
        game.RunUntil(static () => MainMenuUI.Instance is not null && LoadingScreenUI.Instance is { IsOn: false });
        Assert.Equal((false, false), (SceneController.Instance!.WasInitialFirstLaunch, SceneController.Instance.IsLevelLoaded));
        Assert.Equal(MainMenuState.Shop, MainMenuUI.Instance!.GetCurrentState());
    }

    [Fact]
    public void ManagersLoadOneAfterTheOther()
    {
        using var game = new TestGame();
        var started = new List<string>();
        Manager quick = game.Add(new Manager("quick", started) { IsLoaded = true });
        Manager slow = game.Add(new Manager("slow", started));
        Manager last = game.Add(new Manager("last", started) { IsLoaded = true });
        // Neither the null entry nor the SceneController may stop the chain; slow does, until its
        // IsLoaded is set.
        game.Add(new AsyncStartupLoader { managers = [quick, game.Add(new SceneController()), slow, null, last] });

        game.RunFrames(5);
        Assert.Equal(["quick", "slow"], started);
        slow.IsLoaded = true;
        Assert.False(AsyncStartupLoader.IsReady);
        game.RunFrames();
        Assert.Equal(["quick", "slow", "last"], started);
        Assert.True(AsyncStartupLoader.IsReady);
    }

    [Fact]
    public void ASecondSceneFlowGoes()
    {
        using var game = new TestGame();
        SceneController first = game.Add(new SceneController());
        SceneController second = game.Add(new SceneController());
        game.RunFrames();
        Assert.Equal((first, true), (SceneController.Instance, second.Object.IsDestroyed));
        Assert.Contains(game.Errors, static error => error.Contains("------ ERHE: N?IT? PIT?IS OLLA VAIN 1!!!!! ------"));
    }

    private sealed class Manager(string name, List<string> started) : Component, IAsyncLoadable
    {
        public bool IsLoaded { get; set; }

        public void StartLoading() => started.Add(name);
    }
}
