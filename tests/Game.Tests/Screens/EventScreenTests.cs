/*
 * Plays the weekly event from its menu screen: races won and lost, lives refilled, prizes claimed
 * and weeks that change. The constructor serves the event data locally, gives the existing levels
 * a simple scene, waits until the event manager has taken the current week and opens the screen,
 * so a test starts with "Play" in view. Race goes through a whole ride and back to the menu; where
 * the ride itself doesn't matter, the tests report wins and losses straight to the manager.
 * Progress lives in the save, which is how it outlasts a manager that is replaced.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Events;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;
using Korvalo.Game.Tests.Flow;
using Korvalo.Game.Tests.Online;

namespace Korvalo.Game.Tests.Screens;

/// <summary>The event of the week, for who has come so far, against the drives that ship with the game.</summary>
public sealed class EventScreenTests : IDisposable
{
    private readonly LocalService _service = new(ContentFolder.Find("online"));
    private readonly RunningGame _running = new();

    public EventScreenTests()
    {
        // The event chooses the level, so any that exists must be loadable.
        foreach (LevelData level in LevelDataManager.Instance!.NormalLevels.Where(static level => !level.IsMissing)) _running.Levels[$"{level.ID}"] = static () => RunningGame.MakeLevel();
        _service.Serve();
        LevelDataManager.Instance.UnlockAllLevels();

        // The screen's patience is counted in frames, of which a busy machine runs hundreds before anybody answers.
        Events.RefreshLevelAmounts();
        // Both conditions are needed: the manager has to be ready and the current week already
        // taken up, or opening the screen would deal with a new event first.
        Game.RunUntil(static () => Events.IsInitialized && !Events.IsNewEventAvailable());
        Menu.OpenEvents();
        Game.RunUntil(() => FindButton("Play") is not null);
    }

    /// <summary>
    /// Looked up on each use, because one test destroys the manager and puts another in its place.
    /// </summary>
    private static EventDataManager Events => EventDataManager.Instance!;

    private static EventProgressData Progress => LocalDataManager.Instance!.EventProgressData;

    private static LevelController Run => LevelController.Instance!;

    private static MainMenuUI Menu => MainMenuUI.Instance!;

    private TestGame Game => _running.Game;

    /// <summary>
    /// The game goes first, so that it doesn't ask a service that is already gone.
    /// </summary>
    public void Dispose()
    {
        _running.Dispose();
        _service.Dispose();
    }

    [Fact]
    public void AWeekLeadsFromTheFirstRaceToTheGrandPrizeAndGivesItOnce()
    {
        EventRewardLadderData week = Events.GetCurrentEvent()!;
        int steps = week.rewards.Count;
        Race(isWon: true);
        Race(isWon: false);
        // One win and one loss are both counted, and either ride leads back to the event screen.
        Assert.Equal((1, 1, MainMenuState.Events), (Progress.CurrentWins, Progress.CurrentLosses, Menu.GetCurrentState()));

        while (Progress.CurrentWins < steps - 1) Events.OnEventRaceWon();
        // The steps between were counted without riding. The last one is raced, so that the screen
        // is reached with the grand prize just won.
        Race(isWon: true);
        Assert.Null(FindButton("Play"));
        RewardData prize = week.rewards[^1].Rewards[0];
        Assert.False(IsOwned(prize));
        GenericButton claim = FindButton("Claim")!;
        claim.Press();
        // The second press hits the same button again, as an impatient player would, and must not
        // claim twice.
        claim.Press();
        Assert.Equal((true, true), (IsOwned(prize), Events.IsGrandPrizeClaimed()));
        Assert.Null(FindButton("Claim"));
    }

    [Fact]
    public void WhoHasNoLivesLeftPaysForNewOnesOnce()
    {
        for (int i = 0; i < 6; i++) Events.OnEventRaceWon();
        while (Events.CanPlayEvent()) Events.OnEventRaceLost();
        // Losses also take back progress, here from 6 wins to 4, while the highest number stays at
        // 6.
        Assert.Equal((4, 6), (Progress.CurrentWins, Progress.HighestWins));

        LocalDataManager.Instance!.SetCurrency(25, Currency.Gems);
        Press("Play");
        Game.RunSeconds(1f);
        Assert.Equal("Refill lives", PopupController.Instance!.Object.GetAllInChildren<Engine.UI.Label>().First(static label => label.IsActive && label.Text.Length > 0).Text);
        // The popup's price button is the last active one of the currency type.
        GenericButton price = Game.World.Scenes.GetAll<GenericButton>().Last(static button => button is { IsActive: true, Type: GenericButtonType.Currency });
        price.Press();
        price.Press();
        // Two presses pay once: 25 gems less a price of 10 leave 15. Paying twice would leave 5.
        Assert.Equal((0, 15), (Progress.CurrentLosses, LocalDataManager.Instance.Gems));
    }

    [Fact]
    public void ARaceThatTheGameWasEndedInCostsOneLife()
    {
        Press("Play");
        Game.RunUntil(() => Run.GameState == GameState.Running);
        for (int start = 0; start < 2; start++)
        {
            // A new manager with the same calendar acts like a restart of the game during the
            // race. The first start counts the unfinished race as lost, and the second must not
            // count it again.
            var calendar = Events.EventData;
            Events.Object.DestroyNow();
            Game.World.Scenes.Lasting.Add(new SceneObject("events") { Components = { new EventDataManager { EventData = calendar } } });
            Game.RunFrames(2);
            Assert.Equal(1, Progress.CurrentLosses);
        }
    }

    [Fact]
    public void WhoRacesForClothesSeesARiderInAllThatTheWeekGives()
    {
        RewardData[] clothes;
        // Weeks are skipped until one gives at least two pieces of clothing, the last of them in
        // its final step, so that both the ladder and the grand prize are covered.
        do
        {
            Events.CheatNewEvent(addDays: true);
            clothes = Events.GetCurrentEvent()!.GetAllItemPrizes();
        }
        while (clothes.Length < 2 || !Events.GetCurrentEvent()!.rewards[^1].Rewards.Contains(clothes[^1]));
        // The open screen was built for an earlier week, so it is left and entered again.
        Menu.OpenBikeCustomization();
        Menu.OpenEvents();
        Game.RunUntil(() => FindButton("Play") is not null);
        // Worn items are indexed by slot, and one rider has to wear all the pieces at the same
        // time.
        Assert.Contains(Game.World.Scenes.GetAll<CharacterVisualController>(), rider => clothes.All(thing => rider.WornItems[(int)thing.equipSlot] == thing.id));
    }

    [Fact]
    public void ANewWeekIsThereAtOnceForWhoHasLeftTheGameOpen()
    {
        int last = Progress.FridaysSince;
        Events.OnEventRaceWon();
        Menu.SetMainMenuState(MainMenuState.Levels);
        // Seven days on is exactly the next week, so the week's number grows by one. The win
        // before it leaves a reward behind that hasn't been taken.
        DateTimeProvider.OverrideCurrentTime(DateTimeProvider.GetCurrentTime().AddDays(7));
        Menu.OpenEvents();
        Game.RunSeconds(8f);
        Assert.Equal((last + 1, false), (Progress.FridaysSince, PopupController.Instance!.IsAnyOpen()));

        // What he had won and not taken is seen at once.
        LocalDataManager save = LocalDataManager.Instance!;
        // The second half compares the counter with the save; the first makes sure that the two
        // don't agree merely at zero.
        Assert.Equal((true, save.Coins), (save.Coins > 0, Menu.TopBarUI.GetAllInChildren<ResourceContainerUI>().Single(static counter => counter.Currency == Currency.Coins).CurrentAmount));
    }

    [Fact]
    public void AClockThatHasLostItsTimeEndsNoWeek()
    {
        Events.OnEventRaceWon();
        Menu.SetMainMenuState(MainMenuState.Levels);
        // A date before the current week must not pass for a new one: the win stays and the event
        // can still be played.
        DateTimeProvider.OverrideCurrentTime(new DateTime(2000, 1, 1));
        Menu.OpenEvents();
        Game.RunSeconds(1f);
        Assert.Equal((1, true), (Progress.CurrentWins, FindButton("Play") is not null));
    }

    [Fact]
    public void ALeftScreenStartsNoRace()
    {
        Press("Play");
        // The screen is left before the race has begun to load, and the pending start has to be
        // dropped with it.
        Menu.OpenBikeCustomization();
        Game.RunSeconds(1f);
        Assert.Equal((MainMenuState.CustomizeBike, GameType.SinglePlayer), (Menu.GetCurrentState(), Run.GameType));
    }

    [Fact]
    public void AfterARideThePlayerIsLedToTheGarageOnceAndThenAskedToTheEventOnce()
    {
        // The other two announcements count as seen, so that they don't come in between.
        PlayerPrefsHelper.IsLeagueModeUnlockedShown = PlayerPrefsHelper.IsTournamentModeUnlockedShown = true;
        Assert.Equal(MainMenuState.Garage, ComeBack());
        Assert.Equal(MainMenuState.CustomizeBike, ComeBack());
        Press("Yes");
        Assert.Equal(MainMenuState.Events, Menu.GetCurrentState());
        Game.RunSeconds(1f);
        ComeBack();
        Assert.False(PopupController.Instance!.IsAnyOpen());

        MainMenuState ComeBack()
        {
            Menu.OpenBikeCustomization();
            Menu.HandlePopUpsAfterLevel();
            // The state is read at once, before anything that is opened can lead elsewhere. The
            // first return goes to the garage, the second stays and asks about the event, the
            // third does neither.
            MainMenuState state = Menu.GetCurrentState();
            Game.RunSeconds(1f);
            return state;
        }
    }

    /// <summary>
    /// A bike item is looked up in the skin slot of bikes, while the rider's things carry their own
    /// slot.
    /// </summary>
    private static bool IsOwned(RewardData prize) => prize.storeItemType == RewardData.Type.BikeItem
        ? ItemDataManager.Instance!.DoesPlayerOwnTheItem(prize.id, ItemEquipmentSlotBike.Skin)
        : ItemDataManager.Instance!.DoesPlayerOwnTheItem(prize.id, prize.equipSlot);

    private void Race(bool isWon)
    {
        Game.RunUntil(() => FindButton("Play") is not null);
        Press("Play");
        Game.RunUntil(() => Run.GameState == GameState.Running);
        // The race is marked as unfinished in the save while it runs. The mark has to be gone
        // after "Continue", or the next start would count a loss.
        Assert.True(Run.Ghost is not null && LocalDataManager.Instance!.HasUnfinishedEventRace);
        Game.RunSeconds(0.2f);
        if (isWon) Run.ForceWinGame();
        else Run.ForceLoseGame();
        Game.RunUntil(() => FindButton("Continue") is not null);
        Press("Continue");
        Game.RunSeconds(0.1f);
        Assert.False(LocalDataManager.Instance!.HasUnfinishedEventRace);
    }

    /// <summary>
    /// Takes the last match, and null if there is none, so that it can also serve to wait for a
    /// button or to show that it is absent.
    /// </summary>
    private GenericButton? FindButton(string text) => Game.World.Scenes.GetAll<GenericButton>().LastOrDefault(button => button.IsActive && button.Text == text);

    private void Press(string text) => FindButton(text)!.Press();
}
