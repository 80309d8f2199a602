/*
 * Plays tournaments in a running game while a local service answers from the "online" content
 * folder. The constructor starts that service, initializes the manager and waits until tournament
 * 0 is available, so a test can go straight to the selection screen. Join takes the player into
 * the bracket, and Press works the screens by the text on their buttons. Races are either ridden
 * to the goal or reported directly to the tournament screen with OnRaceFinished. What was paid,
 * kept or shown is then read from the save, the menu and the screens.
 */
using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Tournaments;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Screens.Tournaments;
using Korvalo.Game.Screens.Versus;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;
using Korvalo.Game.Tests.Online;
using static Korvalo.Game.Screens.Tournaments.TournamentScreenUI;

namespace Korvalo.Game.Tests.Screens;

/// <summary>Tournaments on the drives that ship with the game.</summary>
public sealed class TournamentTests : IDisposable
{
    private readonly LocalService _service = new(ContentFolder.Find("online"));
    private readonly RunningGame _running = new();

    public TournamentTests()
    {
        _service.Serve();
        TournamentManager.Instance!.Initialize();
        TournamentManager.Instance.RefreshTournament();
        // The refresh is not answered at once, so frames have to run until the tournament is
        // there; a test that joined earlier would find nothing to join.
        Game.RunUntil(static () => TournamentManager.Instance.IsTournamentAvailable(0));
    }

    private TestGame Game => _running.Game;

    private static MainMenuUI Menu => MainMenuUI.Instance!;

    private static LocalDataManager Save => LocalDataManager.Instance!;

    private static LevelController Run => LevelController.Instance!;

    /// <summary>
    /// Looked up anew at each use, so that a test which destroys the screen and adds another one
    /// goes on with the new one.
    /// </summary>
    private static TournamentScreenUI Tournament => TournamentScreenUI.Instance!;

    public void Dispose()
    {
        // The game goes first, so that the service it asks outlives it.
        _running.Dispose();
        _service.Dispose();
    }

    [Fact]
    public void WhomThePlayerWillRaceHasWonUntilThenAndNobodyIsThereTwice()
    {
        for (int seed = 0; seed < 50; seed++)
        {
            // One rider has left two of the drives, and is among the others as well.
            TrackData[] drives = [Drive("Mira"), Drive("Jonas"), Drive("Mira")];
            TournamentBracket bracket = new(Rider("Robin"));
            // Seven riders and Robin fill eight seats. Mira is among the riders already and Jonas
            // is not, so one of the seven has to make way for him. Fifty seeds repeat this with
            // different draws.
            bracket.Seat(drives, [.. "Mira Pia Timo Aino Leo Sofia Emeka".Split(' ').Select(Rider)], new RandomSource(seed));
            Assert.Equal(8, bracket.Seats[0].Select(static seat => seat.Rider!.Name).Distinct().Count());
            for (int round = 0; round < TournamentBracket.Rounds; round++)
            {
                // A round is awaited before anyone joins it, and its places are then filled in
                // order from 0.
                bracket.Await(round);
                for (int place = 0; place < bracket.Seats[round].Count; place++) bracket.Join(round, place);
                // The player keeps place 0 and his opponent sits at place 1. The expected name is
                // read from the drive after Seat has run, not from the list above.
                Assert.Equal(("Robin", drives[round].Profile!.Name), (bracket.Seats[round][0].Rider!.Name, bracket.Seats[round][1].Rider!.Name));
                // Each seat of a round has to be matched by one loser in the round before: four
                // seats need four riders who are out.
                if (round > 0) Assert.Equal(bracket.Seats[round].Count, bracket.Seats[round - 1].Count(static seat => seat.IsLost));
            }
        }

        static PlayerProfileSimple Rider(string name) => new() { Name = name };

        static TrackData Drive(string name) => new() { Profile = Rider(name) };
    }

    [Fact]
    public void AWonTournamentLeadsFromItsCardToItsChest()
    {
        // Registers a made level under the number that tournaments fall back to, before the first
        // race asks for it.
        _running.Levels[$"{TournamentManager.Instance!.DefaultTournamentLevelIndex}"] = static () => RunningGame.MakeLevel();
        Join();
        for (int round = 0; round < TournamentBracket.Rounds; round++)
        {
            Press("Continue");
            Press("Play");
            Game.RunUntil(static () => Run.GameState == GameState.Running);
            Assert.Equal((GameType.Tournament, true), (Run.GameType, Run.Ghost is not null));
            Game.RunSeconds(0.2f);
            // Reaching the goal after 0.2 seconds of riding beats the ghost, so the round counts
            // as won.
            Run.PlayerBike!.EnterGoal(null);
            Press("Continue");
            Game.RunUntil(static () => Menu.GetCurrentState() == MainMenuState.PvpScreen);
            // The index has already moved on while the result is still on screen; after the third
            // win it equals the number of rounds.
            Assert.Equal(round + 1, Tournament.CurrentRoundIndex);
            Press("Continue");
            Game.RunUntil(static () => Menu.GetCurrentState() == MainMenuState.Tournament && Tournament.CanContinue);
        }

        Press("Claim your prize!");
        Game.RunUntil(static () => BoxCeremonyManager.Instance!.IsCeremonyOngoing);
        Assert.Equal(1000, Save.Coins);
    }

    /// <summary>
    /// The payment follows the rounds that were won: none gives 200, one 400, two 700 and three
    /// 1000 with a chest. Quitting after two wins still pays 700, but quitting before any race pays
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData("l", 200, false)]
    [InlineData("wl", 400, false)]
    [InlineData("wwq", 700, false)]
    [InlineData("www", 1000, true)]
    [InlineData("q", 0, false)]
    public void EachPlaceIsPaidOnce(string results, int coins, bool hasChest)
    {
        Join();
        foreach (char result in results)
        {
            if (result == 'q')
            {
                Press("Quit");
                Press("Yes");
                continue;
            }

            Tournament.OnRaceFinished(isWon: result == 'w');
            // The same race is reported a second time, as won, and must not count. If it did, the
            // row "l" would be paid 400 instead of 200.
            Tournament.OnRaceFinished(isWon: true);
            // Leaving for the bikes and coming back takes the player from the finished race to the
            // bracket, where the next round can begin.
            Menu.OpenBikeCustomization();
            Menu.OnTournamentButtonPressed();
            Game.RunSeconds(1f);
        }

        if (coins > 0) Press("Claim your prize!");
        // Right after the claim the coins are in the save and the tournament is open to be started
        // again; a chest is only waiting here and is opened later.
        Assert.Equal((coins, TournamentState.NotStarted, hasChest ? 1 : 0), (Save.Coins, Tournament.CurrentTournamentState, Save.WaitingChests.Count));
        Game.RunSeconds(1f);
        Assert.Equal(hasChest, RewardCeremonyUI.Instance!.IsOpen);

        // A chest may hold coins as well.
        Menu.OnSideBarLevelSelectionClicked();
        Game.RunSeconds(6f);
        // The label is compared with the save and not with the row's coins, in the number format
        // of the current culture.
        Assert.Equal($"{Save.Coins:N0}", Menu.TopBarUI.GetCurrencyTarget(Currency.Coins)!.Parent!.Object.GetInChildren<Label>()!.Text);
    }

    /// <summary>
    /// A reward noted for today or for tomorrow still blocks another one, so setting the clock back
    /// by a day gains nothing. A date 90 days ahead is not believed, or the player would be locked
    /// out for months.
    /// </summary>
    [Theory]
    [InlineData(-1, true)]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(90, true)]
    public void AClockThatWasSetBackBringsNoSecondChest(int daysAhead, bool isThere)
    {
        Save.DailyTournamentRewardsReceived = [DateTime.Now.AddDays(daysAhead)];
        // The list holds one date, for tournament 0. Tournament 1 has no entry and has to count as
        // not yet received.
        Assert.Equal((isThere, true), (TournamentManager.IsDailyTournamentWinRewardAvailable(0), TournamentManager.IsDailyTournamentWinRewardAvailable(1)));
    }

    [Fact]
    public void ATicketIsFreeOnceADayAndAThingThatWasWonIsWornAtOnce()
    {
        Assert.True(TournamentManager.IsFreeTicketAvailable());
        TournamentManager.GetFreeTicket();
        Assert.Equal((1, false), (Save.TournamentTickets, TournamentManager.IsFreeTicketAvailable()));
        // This is 23:59 of yesterday. A new ticket depends on the calendar day and not on 24 hours
        // having passed, so it is there even shortly after midnight.
        Save.LastFreeTicketReceivedTime = DateTime.Today.AddMinutes(-1);
        Assert.True(TournamentManager.IsFreeTicketAvailable());

        // The reward of tournament 0 is head item 29, which has to be both owned and put on.
        TournamentManager.ClaimTournamentItemReward(0);
        Assert.Equal(29, Save.PlayerWornItems[(int)ItemEquipmentSlot.Head]);
        Assert.Contains(29, Save.PlayerOwnedHeadItems!);
    }

    [Fact]
    public void WhoLeavesTheGameFindsWhatHeHasWon()
    {
        Join();
        Tournament.OnRaceFinished(isWon: true);

        // The game has ended and begins anew.
        Menu.OpenBikeCustomization();
        Tournament.Object.DestroyNow();
        // The new screen has seen none of the races, so what it knows about the win must come from
        // what was kept outside the old one.
        Menu.Object.Components.Add(new TournamentScreenUI());
        Assert.Equal((TournamentState.Ended, 1), (Tournament.CurrentTournamentState, Tournament.CurrentRoundIndex));
        Menu.SetMainMenuState(MainMenuState.TournamentSelection);
        // Joining a tournament that has ended leads to its prize instead of a new bracket; one win
        // is worth 400.
        Press("Join");
        Press("Claim your prize!");
        Game.RunSeconds(1f);
        Assert.Equal((400, TournamentState.NotStarted, false), (Save.Coins, Tournament.CurrentTournamentState, Find("Claim your prize!") is not null));
    }

    [Fact]
    public void WithoutAnAnswerThePlayerCanTryAgain()
    {
        using LocalService nobody = new();
        // Serving again takes over from the service started in the constructor, and this one has
        // no content to answer with. Further down the first service takes over again, before Retry
        // is pressed.
        nobody.Serve();
        Menu.SetMainMenuState(MainMenuState.TournamentSelection);
        Press("Join");
        Game.RunUntil(() => Find("Retry") is not null);
        _service.Serve();
        Press("Retry");
        Game.RunUntil(static () => Tournament.CanContinue);
        Assert.Equal(TournamentState.OnGoing, Tournament.CurrentTournamentState);
    }

    [Fact]
    public void RidersWhoJoinLateLeaveThePlayerToAnotherRace()
    {
        Menu.SetMainMenuState(MainMenuState.TournamentSelection);
        Press("Join");
        // Join is not used here because it waits until the player can continue. Only the first
        // seat is taken at this point, so other riders are still arriving when the league opponent
        // is greeted.
        Game.RunUntil(static () => Tournament.Bracket!.Seats[0][0].HasJoined);
        PVPUI.Instance!.Greet(null, GameType.League);
        Game.RunSeconds(2f);
        Assert.Equal(GameType.League, PVPUI.Instance.gameType);
        Menu.OnTournamentButtonPressed();
        Press("Continue");
        Assert.Equal((GameType.Tournament, true), (PVPUI.Instance.gameType, PVPUI.Instance.data is not null));
    }

    [Fact]
    public void AChestBetweenRoundsLeadsBackToTheRoundThatWasWon()
    {
        Join();
        Press("Continue");
        Menu.OpenBikeCustomization();
        Tournament.OnRaceFinished(isWon: true);
        PVPUI.Instance!.SetState(PVPUI.PVPUIState.Won);
        for (int visit = 0; visit < 2; visit++)
        {
            Menu.SetMainMenuToPVPState();
            // The index counts from 0 and already points to the second round, while the title
            // still names the first, whose result is being shown. The second visit checks that
            // looking at it changes nothing.
            Assert.Equal((1, "Round 1/3"), (Tournament.CurrentRoundIndex, Menu.Object.GetInChildren<VersusPage>()!.Title));
            Menu.OpenBikeCustomization();
        }
    }

    [Fact]
    public void TheNextRoundCallsWhoeverWaitsButNobodyFromAChest()
    {
        _running.Levels[$"{TournamentManager.Instance!.DefaultTournamentLevelIndex}"] = static () => RunningGame.MakeLevel();
        Join();
        // -1 means that no countdown is running, as is the case before the first round.
        Assert.Equal(-1f, Menu.GetTimeLeftTillNextRound());
        Menu.OpenBikeCustomization();
        Tournament.OnRaceFinished(isWon: true);
        Menu.OnTournamentButtonPressed();
        Assert.InRange(Menu.GetTimeLeftTillNextRound(), 50f, 60f);
        // Only the question is opened; it is left unanswered and has to be gone once the race
        // begins.
        Press("Quit");
        Menu.SetMainMenuState(MainMenuState.BoxCeremony);
        // Longer than the 60 seconds a countdown can have left, so it runs out during the
        // ceremony, which must not be interrupted.
        Game.RunSeconds(62f);
        Assert.Equal((MainMenuState.BoxCeremony, TournamentState.OnGoing), (Menu.GetCurrentState(), Tournament.CurrentTournamentState));

        Menu.OnTournamentButtonPressed();
        // Nothing is pressed: with the time used up, returning to the tournament is enough to
        // start the race.
        Game.RunUntil(static () => Run.GameState == GameState.Running);
        Assert.Equal((GameType.Tournament, -1f, false), (Run.GameType, Menu.GetTimeLeftTillNextRound(), Find("Yes") is not null));
    }

    private void Join()
    {
        Menu.SetMainMenuState(MainMenuState.TournamentSelection);
        Press("Join");
        Game.RunUntil(static () => Tournament.CanContinue);
    }

    /// <summary>
    /// Takes the last active button whose text matches exactly, or null when there is none.
    /// </summary>
    private GenericButton? Find(string text) => Game.World.Scenes.GetAll<GenericButton>().LastOrDefault(button => button.IsActive && button.Text == text);

    private void Press(string text)
    {
        Game.RunUntil(() => Find(text) is not null);
        // The button is looked up again after this half second, since the screen may have changed
        // meanwhile.
        Game.RunSeconds(0.5f);
        Find(text)!.Press();
        Game.RunFrames(2);
    }
}
