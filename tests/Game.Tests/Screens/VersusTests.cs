/*
 * Takes the versus screen from meeting an opponent through the race to its result. Greet opens it,
 * with a drive or with null while the opponent is still being looked for, and SetData can bring
 * him later. Play then loads the level of his drive, which the constructor registers as a made
 * level. Show skips the race and puts a result on the screen directly.
 */
using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Versus;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;

namespace Korvalo.Game.Tests.Screens;

public sealed class VersusTests : IDisposable
{
    private const int Level = 85;

    private readonly RunningGame _running = new();
    /// <summary>
    /// The name holds characters that look like markup, and labels have to show it unchanged.
    /// </summary>
    private readonly TrackData _drive = new()
    {
        LevelId = Level, Time = 38.19f, Bike = Bike.Trial, BikeSkin = -1, Data = [new TrackDataPoint(), new TrackDataPoint { Time = 38.19f }], Profile = new PlayerProfileSimple { Name = "Mira <b>", Flag = "SE", Items = [1] },
    };

    public VersusTests() => _running.Levels[$"{Level}"] = static () => RunningGame.MakeLevel();

    private static PVPUI Screen => PVPUI.Instance!;

    private static MainMenuUI Menu => MainMenuUI.Instance!;

    private static LevelController Run => LevelController.Instance!;

    private TestGame Game => _running.Game;

    public void Dispose() => _running.Dispose();

    [Fact]
    public void WhoeverMeetsAnOpponentRacesHim()
    {
        Screen.Greet(null, GameType.League);
        Game.RunFrames(3);
        // Without an opponent the button does nothing, and the player may still go back.
        Press("Play");
        Assert.Equal((MainMenuState.PvpScreen, false), (Menu.GetCurrentState(), _running.Flow.IsLevelLoaded));
        Menu.OnBackButtonClicked();
        Assert.NotEqual(MainMenuState.PvpScreen, Menu.GetCurrentState());

        // He is seen as soon as he is there, and there is no way back from him.
        Screen.Greet(null, GameType.League);
        Screen.SetData(_drive, GameType.League);
        Game.RunFrames(3);
        Assert.Contains("Mira <b>", Texts);
        Assert.Equal(2, Screen.Stage!.Object.GetAllInChildren<BikeVisualController>().Count);
        // Going back is refused now; otherwise there would be no Play button left for the next
        // line.
        Menu.OnBackButtonClicked();
        Press("Play");
        Game.RunUntil(static () => Run.IsGameRunning);
        Assert.Equal((GameType.League, _drive, true), (Run.GameType, Run.VersusOpponentData, Run.Ghost.IsAlive()));
    }

    /// <summary>
    /// A league match leads back to the league. A friendly challenge leads to the ranked screen
    /// once all levels are unlocked, and to the friends before that.
    /// </summary>
    [Theory]
    [InlineData(GameType.League, true, MainMenuState.League)]
    [InlineData(GameType.FriendlyChallenge, true, MainMenuState.Ranked)]
    [InlineData(GameType.FriendlyChallenge, false, MainMenuState.Friends)]
    public void WhoeverTurnsBackSeesWhatHeMaySee(GameType type, bool hasAllLevels, MainMenuState back)
    {
        if (hasAllLevels) LevelDataManager.Instance!.UnlockAllLevels();
        Screen.Greet(null, type);
        Game.RunFrames(3);
        Menu.OnBackButtonClicked();
        Assert.Equal(back, Menu.GetCurrentState());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARoundBeginsWhenBothAreThere(bool isOpponentFirst)
    {
        // The opponent may report before the screen is opened. Greet must keep that, so that Play
        // loads at once instead of waiting.
        if (isOpponentFirst) Screen.OtherPlayerReady();
        Screen.Greet(_drive, GameType.Tournament);
        Game.RunFrames(3);
        Press("Play");
        Assert.Equal(isOpponentFirst, SceneIsLoading);
        // In the second row he is reported twice, which must not disturb the loading. Once the
        // race runs, the note that he is ready has been used up.
        Screen.OtherPlayerReady();
        Game.RunUntil(static () => Run.IsGameRunning);
        Assert.Equal((GameType.Tournament, false), (Run.GameType, Screen.IsPendingOtherPlayerReady()));
    }

    /// <summary>
    /// A real time is shown as it is, with seconds such as 65.40 turned into 1:05.400. Without one,
    /// the clock runs from current to goal: from 37.19 it reaches 38.19 within the 1.1 seconds,
    /// from 20 it is still far off and "--" stays, and from 40 the goal is already passed. A goal
    /// of 0 leaves "DNF" standing.
    /// </summary>
    [Theory]
    [InlineData("0:37.406", 50f, 38.19f, "0:37.406", "0:37.406")]
    [InlineData("65.40", 0f, 0f, "1:05.400", "1:05.400")]
    [InlineData("DNF", 37.19f, 38.19f, "0:37.", "0:38.190")]
    [InlineData("DNF", 0f, 0f, "DNF", "DNF")]
    [InlineData("--", 20f, 38.19f, "--", "--")]
    [InlineData("--", 40f, 38.19f, "0:38.190", "0:38.190")]
    public void AnOpponentWhoIsStillOnTheWayArrivesAfterAll(string time, float current, float goal, string atFirst, string inTheEnd)
    {
        Show(GameType.League, PVPUI.PVPUIState.Won, time, current, goal);
        Game.RunFrames(2);
        Assert.Contains(Texts, text => text.StartsWith(atFirst, StringComparison.Ordinal));
        Game.RunSeconds(1.1f);
        Assert.Contains(inTheEnd, Texts);
    }

    [Fact]
    public void AWonRoundGoesOnByItself()
    {
        Show(GameType.Tournament, PVPUI.PVPUIState.Won, "0:40.000", 0f, 0f);
        Game.RunFrames(2);
        // The countdown starts at 15 and is rounded down, so 14 shows after two frames. It is
        // still open at 14.5 seconds and gone at 15.1.
        Assert.Contains("Auto Continue In: 14<size=75%>s</size>", Texts);
        Game.RunSeconds(14.5f);
        Assert.Equal(MainMenuState.PvpScreen, Menu.GetCurrentState());
        Game.RunSeconds(0.6f);
        Assert.NotEqual(MainMenuState.PvpScreen, Menu.GetCurrentState());
    }

    [Fact]
    public void ALevelThatCannotBeLoadedCostsNoMatch()
    {
        // Replaces the level from the constructor with an object that has nothing of a level in
        // it, so loading has to fail and lead back to the league.
        _running.Levels[$"{Level}"] = static () => new SceneObject("damaged");
        LocalDataManager.Instance!.HasUnfinishedLeagueMatch = true;
        Screen.Greet(_drive, GameType.League);
        Game.RunFrames(3);
        Press("Play");
        Game.RunUntil(static () => Menu.GetCurrentState() == MainMenuState.League);
        Assert.False(LocalDataManager.Instance.HasUnfinishedLeagueMatch);
    }

    [Fact]
    public void OnlyTheBikeThatIsChangedIsReplaced()
    {
        LocalDataManager.Instance!.PlayerBikes = [(int)Bike.Motocross, (int)Bike.Trial];
        Screen.Greet(_drive, GameType.FriendlyChallenge);
        Game.RunFrames(3);
        (SceneObject player, SceneObject opponent) = (FindBike(Screen.Stage!.PlayerBikeSpot!), FindBike(Screen.Stage!.OpponentBikeSpot!));
        // The opponent rides a Trial too, yet his bike has to stay the same object while the
        // player's is built anew.
        BikeDataManager.Instance!.SetCurrentBike(Bike.Trial);
        Game.RunFrames();
        Assert.Equal((false, true), (player.IsAlive(), opponent.IsAlive()));
        Assert.NotNull(FindBike(Screen.Stage!.PlayerBikeSpot!));
    }

    private static SceneObject FindBike(SceneObject spot) => spot.GetInChildren<BikeVisualController>()!.Object;

    private bool SceneIsLoading => LoadingScreenUI.Instance!.IsOn;

    private IEnumerable<string> Texts => Game.World.Scenes.GetAll<Label>().Where(static label => label.IsActive).Select(static label => label.Text);

    /// <summary>
    /// The player's own 0:36.842 differs from the times the tests look for, so a match can only
    /// come from the opponent's label. Everything is set before the menu opens the screen.
    /// </summary>
    private void Show(GameType type, PVPUI.PVPUIState state, string opponentTime, float current, float goal)
    {
        Screen.SetData(_drive, type);
        Screen.SetState(state);
        Screen.SetPlayerTimes("0:36.842", opponentTime, show: true, current, goal);
        Menu.SetMainMenuToPVPState();
    }

    /// <summary>
    /// Does not wait and throws when no such button is active, so frames have to run before it. No
    /// frame runs afterwards either, which lets a test see the direct effect of the press.
    /// </summary>
    private void Press(string text) => Game.World.Scenes.GetAll<GenericButton>().Last(button => button.IsActive && button.Text == text).Press();
}
