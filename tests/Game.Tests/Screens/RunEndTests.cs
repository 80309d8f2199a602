/*
 * Plays runs to a win or a crash and checks the pages that follow: results, rewards, experience,
 * jackpots, ways on, and help for players who are stuck. Most tests start the whole game with
 * GameStart.Begin and wait until a bike exists and the SceneController is ready, since the
 * singletons they use next depend on that start. They then force a result, advance the game by set
 * times and read labels, buttons or the selected control. The tests of single parts, such as
 * LevelRewardView or GameWonStar, build only what they need. Texts and Read reduce the pages to
 * strings that can be compared.
 */
using System.Numerics;
using Korvalo.Common.Drives;
using Korvalo.Engine.Input;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Flow;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Screens;

/// <summary>The pages that a run ends with.</summary>
public sealed class RunEndTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AnyPressShowsTheWholeResultAtOnce()
    {
        var keyboard = new Keyboard();
        _game.World.Input.Add(keyboard);
        GameStart.Begin(_game.World);
        _game.RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance!.IsReady);
        LevelController run = LevelController.Instance!;
        LevelExperienceManager experience = LevelExperienceManager.Instance!;
        // The player is one point short of the next level, so whatever this run earns must lead to
        // level 2. This is set before the reset and the start, so that the run begins with it.
        LocalDataManager.Instance!.PlayerExperience = experience.GetExperienceRequiredForNextLevel() - 1;
        experience.OnLevelReset();
        run.StartTheGame();
        run.ForceSetGameTime(36.75f);
        run.ForceWinGame();

        // Who jumps over the finish, or has a thumb on the gas, must not jump over the stars.
        Press(Key.Space);
        InGameUIController.Instance!.Object.GetAllInChildren<GenericButton>().Single(static button => button.Text == "Continue").Press();
        Assert.NotNull(run.PlayerBike);
        Assert.Contains("Time: 0:00.000", Texts());
        // Half a second later a press counts, but only to show the whole result. It takes a second
        // press, further down, to leave the page.
        _game.RunSeconds(0.5f);
        Press(Key.Enter);
        int coins = LevelDataManager.Instance!.LastLevelRewards.CoinsTotal;
        List<string> texts = Texts();
        Assert.Contains("Time: 0:36.750", texts);
        Assert.Contains("New Personal Best!", texts);
        // The level must have changed in the data and also be on the page as a label of its own.
        Assert.Equal((2, "2"), (experience.GetCurrentLevel(), texts.Find(static text => text == "2")));
        // The "<" after the number keeps +12 from matching +120.
        Assert.Contains(texts, text => text.Contains($"+{coins}<", StringComparison.Ordinal));
        Assert.Equal(run.GetStarsGot(), _game.World.Scenes.GetAll<InGameUI_Won>().Single().Object.GetAllInChildren<GameWonStar>().Count(static star => star.IsWon));
        Assert.Empty(_game.Errors);

        // The disk is full: nobody rides on without knowing.
        PlayerNotices.Add("Nothing can be saved.");
        Assert.True(PopupController.Instance!.IsAnyOpen());
        // The notice has to be closed first, and gets a second to disappear, so that the next
        // Enter reaches the result page.
        PopupController.Instance.Object.GetAllInChildren<GenericButton>().Single(static button => button.Text == "Ok").Press();
        _game.RunSeconds(1f);

        Press(Key.Enter);
        // The bike is gone once the ride has been left, which shows that the second press led on.
        Assert.Null(run.PlayerBike);

        void Press(Key key) => _game.Press(keyboard[key], heldFrames: 1, TestGame.FrameTime);
    }

    [Fact]
    public void PointsAreCountedUpToWhatThePlayerHasByNow()
    {
        GameStart.Begin(_game.World);
        _game.RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance!.IsReady);
        LevelController run = LevelController.Instance!;
        LevelExperienceManager experience = LevelExperienceManager.Instance!;
        LocalDataManager.Instance!.PlayerExperience = experience.GetExperienceRequiredForNextLevel() - 1;
        experience.OnLevelReset();
        run.StartTheGame();
        // Ten backflips earn enough to pass more than one level, so the page has to count across a
        // level change.
        for (int i = 0; i < 10; i++) run.Tricks.Combo.Add(1f, TrickTypes.BACKFLIP);
        run.ForceSetGameTime(15f);
        run.ForceWinGame();
        // The count is read at 4.7 seconds, 9.3 seconds and 21.3 seconds. The first reading proves
        // that the points do not appear at once, the last that the count has come to rest.
        _game.RunSeconds(4.7f);
        Assert.DoesNotContain("200 XP", Texts());
        _game.RunSeconds(4.6f);
        Assert.Contains("200 XP", Texts());
        Assert.Contains("1000 XP", Texts());
        _game.RunSeconds(12f);
        Assert.Equal(3, experience.GetCurrentLevel());
        // Superset takes the expected part first: these three texts must be among those shown,
        // whatever else is there.
        Assert.Superset(new HashSet<string> { "3", "TOTAL: <color=#FFC933><b>1750 XP</b></color>", Helpers.GetGainString(Currency.Gems, 4) }, Texts().ToHashSet());
        // The cast avoids integer division, which would give 0 for a level only partly filled. The
        // one active bar must agree with the stored experience to within 0.001.
        Assert.Equal(experience.GetCurrentExperience() / (float)experience.GetExperienceRequiredForNextLevel(), InGameUIController.Instance!.Object.GetAllInChildren<ProgressBar>().Single(static bar => bar.IsActive).Value, 0.001f);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void WhoLeavesEarlySeesANewLevelFirst()
    {
        GameStart.Begin(_game.World);
        _game.RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance!.IsReady);
        LevelController run = LevelController.Instance!;
        LocalDataManager.Instance!.PlayerExperience = LevelExperienceManager.Instance!.GetExperienceRequiredForNextLevel() - 1;
        LevelExperienceManager.Instance.OnLevelReset();
        run.StartTheGame();
        run.Tricks.Combo.Add(1f, TrickTypes.BACKFLIP);
        run.ForceWinGame();
        _game.RunSeconds(4f);
        // After 4 seconds the new level has not been shown yet. The first press must bring it up
        // without leaving, and only the second press, 1.5 seconds later, ends the ride.
        Assert.DoesNotContain("2", Texts());
        ((GenericButton)_game.World.UI.Selected!).Press();
        Assert.Contains("2", Texts());
        _game.RunSeconds(1.5f);
        Assert.NotNull(run.PlayerBike);
        ((GenericButton)_game.World.UI.Selected!).Press();
        Assert.Null(run.PlayerBike);
    }

    [Fact]
    public void TheWayOnLeadsToARewardThatWaits()
    {
        GameStart.Begin(_game.World);
        _game.RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance!.IsReady);
        LevelController run = LevelController.Instance!;
        int third = LevelDataManager.Instance!.NormalLevels[2].ID;
        // One star each on the first two levels opens the way to the third. No rewards are paid,
        // so these levels do not add to the player's currencies.
        foreach (LevelData level in LevelDataManager.Instance.NormalLevels.Take(2)) LevelDataManager.Instance.SetStarsFromLevel(level.ID, 1, payRewards: false);
        InGameUIController.Instance!.RideOn(third);
        // The level's ID is part of the condition because the bike of the ride before could
        // otherwise satisfy it at once.
        _game.RunUntil(() => run is { PlayerBike: not null } && run.LevelID == third && SceneController.Instance!.IsReady);
        run.StartTheGame();
        run.ForceWinGame();
        _game.RunSeconds(4f);
        ((GenericButton)_game.World.UI.Selected!).Press();
        // The button selected after the win opens the level menu here instead of another ride.
        Assert.Equal(MainMenuState.Levels, MainMenuUI.Instance!.GetCurrentState());
    }

    [Fact]
    public void AJackpotIsPaidBeforeItIsShownAndThenLeavesTheWayOn()
    {
        GameStart.Begin(_game.World);
        _game.RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance!.IsReady);
        LevelController run = LevelController.Instance!;
        // The jackpot must be forced before the win, where the rewards are worked out.
        SponsorTrack.CHEAT_ForceJackpotOnNextLevel();
        run.StartTheGame();
        run.ForceSetGameTime(20f);
        run.ForceWinGame();
        // The balance is read after the win but before the popup opens. It must be the same once
        // the popup has closed, so showing the jackpot pays nothing more.
        int coins = LocalDataManager.Instance!.GetCurrencyAmount(Currency.Coins), total = LevelDataManager.Instance!.LastLevelRewards.CoinsTotal;
        _game.RunUntil(static () => PopupController.Instance!.IsOpen(CustomContentType.Jackpot));
        _game.RunSeconds(3f);
        JackpotUI jackpot = PopupController.Instance!.Object.GetAllInChildren<JackpotUI>().Single();
        List<string> texts = [.. jackpot.GetAllInChildren<Label>().Where(static label => label.IsActive).Select(static label => label.Text)];
        Assert.Contains(texts, text => text.StartsWith($"+{total:N0} ", StringComparison.Ordinal));
        Assert.Equal(2, texts.Count(static text => text.StartsWith("JACKPOT", StringComparison.Ordinal)));

        jackpot.CloseFromContent();
        _game.RunSeconds(1f);
        Assert.Equal(coins, LocalDataManager.Instance.GetCurrencyAmount(Currency.Coins));
        // Closing the popup has to give the focus back to the result page, or a player with keys
        // could not go on.
        Assert.Equal("Continue", (_game.World.UI.Selected as GenericButton)?.Text);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void WhatWasWonIsSavedWhateverFailsAtTheGoal()
    {
        GameStart.Begin(_game.World);
        _game.RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance!.IsReady);
        LevelController run = LevelController.Instance!;
        int coins = LocalDataManager.Instance!.GetCurrencyAmount(Currency.Coins);

        // Neither the player's experience nor the page of the winner can do without it.
        LevelExperienceManager.Instance!.PlayerLevelDataSO = null!;
        // With the level data gone, finishing the run raises errors. Stars, best time and coins
        // must be stored all the same, so saving must not depend on the steps that fail.
        run.StartTheGame();
        run.ForceSetGameTime(20f);
        run.PlayerBike!.EnterGoal(null);
        Assert.NotEmpty(_game.Errors);
        Assert.Equal((GameState.GameOver, GameResult.Victory), (run.GameState, run.GameResult));
        Assert.Equal((3, 20f), (LevelDataManager.Instance!.GetStarsFromLevel(run.LevelID), LevelDataManager.Instance.GetBestLevelTime(run.LevelID)));
        Assert.True(LocalDataManager.Instance.GetCurrencyAmount(Currency.Coins) > coins);
        // The winner's page cannot be built either, so the player must end up in a menu and not in
        // a finished ride without a page.
        _game.RunFrames(3);
        Assert.NotEqual(MainMenuState.Null, MainMenuUI.Instance!.GetCurrentState());
    }

    /// <summary>
    /// A race offers no restart, and a checkpoint adds its own button. Both are set before the page
    /// opens, and the texts are compared in the order of the buttons.
    /// </summary>
    [Theory]
    [InlineData(false, false, "Menu, Restart")]
    [InlineData(true, false, "Menu, Restart, Checkpoint")]
    [InlineData(true, true, "Menu, Checkpoint")]
    public void ACrashOffersTheWaysThatThereAre(bool hasCheckpoint, bool isRace, string buttons)
    {
        LevelController run = _game.Add(new LevelController());
        var pages = new InGameUIController();
        _game.Scene.Add(new SceneObject("pages") { Components = { new InGameUI_Lost(), pages } });
        _game.RunFrames();
        if (isRace) run.SetLeague(new TrackData());
        if (hasCheckpoint) run.SetCheckpointReached(new SceneObject("checkpoint"), isEditorDebug: false);
        pages.Switch<InGameUI_Lost>();
        Assert.Equal(buttons, string.Join(", ", pages.Object.GetAllInChildren<Button>().Where(static button => button.IsActive).Select(static button => button.Text)));
    }

    [Fact]
    public void LeaningOnThroughACrashLeavesTheFocusOnTheWayBack()
    {
        var keyboard = new Keyboard();
        _game.World.Input.Add(keyboard);
        GameStart.Begin(_game.World);
        _game.RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance!.IsReady);
        LevelController.Instance!.StartTheGame();
        LevelController.Instance.PlayerBike!.SetWeelCollisionOnDeadlyStuff();
        // The loop begins only when the crash page offers Restart, so the presses that follow meet
        // a page that could move its focus.
        _game.RunUntil(static () => InGameUIController.Instance!.Object.GetAllInChildren<Button>().Exists(static button => button is { IsActive: true, Text: "Restart" }));
        // The arrow that leans the bike would also be one for moving between buttons. After three
        // presses the focus must still be on Restart.
        for (int lean = 0; lean < 3; lean++) _game.Press(keyboard[Key.LeftArrow], heldFrames: 2, TestGame.FrameTime);
        _game.RunSeconds(1f);
        Assert.Equal("Restart", (_game.World.UI.Selected as GenericButton)?.Text);
    }

    [Fact]
    public void TheGameItselfOnlyOffersToSkipALevelToWhoIsStuck()
    {
        var keyboard = new Keyboard();
        _game.World.Input.Add(keyboard);
        GameStart.Begin(_game.World);
        _game.RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance!.IsReady);
        AdManager.Init();
        // An advert is ready before the first fall, so falls 1 to 7 cannot lack the offer merely
        // for want of one.
        _game.RunUntil(static () => AdManager.IsAdAvailable(AdManager.AdType.skip_level));
        LevelController.Instance!.StartTheGame();
        List<int> offers = [];
        for (int fall = 1; fall <= 8; fall++)
        {
            // Opening the page again stands for another fall; no crash is needed.
            InGameUIController.Instance!.Switch<InGameUI_Lost>();
            if (InGameUIController.Instance.Object.GetAllInChildren<Button>().Exists(static button => button is { IsActive: true, Text: "Skip Level" })) offers.Add(fall);
        }

        Assert.Equal([8], offers);

        // Gas leads back into the ride, but not from behind an advert.
        _game.RunSeconds(1f);
        BikeController bike = LevelController.Instance.PlayerBike!;
        Press(InGameUIController.Instance!, "Skip Level");
        Press(PopupController.Instance!, "<sprite name=Ad> Watch Ad");
        _game.Press(keyboard[Key.UpArrow], heldFrames: 1, TestGame.FrameTime);
        _game.RunSeconds(1f);
        // The same bike object shows that the gas key did not start the ride anew behind the
        // advert.
        Assert.Same(bike, LevelController.Instance.PlayerBike);
        // Once the advert is over, the menu opens and the second level is unlocked as the reward
        // for watching.
        _game.RunUntil(static () => MainMenuUI.Instance!.GetCurrentState() != MainMenuState.Null);
        Assert.False(LevelDataManager.Instance!.NormalLevels[1].IsLocked());

        // The half second afterwards lets the page or popup that the button opens appear before
        // the next step looks for it.
        void Press(Component pages, string button)
        {
            pages.Object.GetAllInChildren<GenericButton>().Single(each => each.IsActive && each.Text == button).Press();
            _game.RunSeconds(0.5f);
        }
    }

    [Fact]
    public void AJackpotIsShownAsEarnedAndDoublingPaysOnce()
    {
        LocalDataManager save = _game.Add(new LocalDataManager());
        save.SetCurrency(0, Currency.Coins);
        var box = new LevelRewardView();
        _game.Scene.Add(new Canvas("page") { Children = { box } });
        // The base of 100 is shown tripled as 300. The coins add up to 100 + 260 = 360, so 60
        // remain for the sponsors.
        box.Show(new LevelRewardBreakdown { CoinsBase = 100, CoinsFromSponsors = 260, CoinJackpot = true, CoinJackpotMultiplier = 3, Gems = 5 }, waitForLanding: true);
        // With waitForLanding, a part counts up once its reward has landed, so the landings are
        // reported by hand.
        foreach (SceneObject part in box.Parts) box.OnRewardLanded(part);
        _game.RunSeconds(1f);
        Assert.Equal(["+300", "+60", "+5"], box.Parts.Select(Read));

        // The second call must do nothing. Show itself pays nothing, so from 0 the balance becomes
        // 360, the extra half of the 720 coins on display.
        box.PayDouble();
        box.PayDouble();
        _game.RunSeconds(2f);
        Assert.Equal(["+600", "+120", "+10"], box.Parts.Select(Read));
        Assert.Equal((360, false), (save.GetCurrencyAmount(Currency.Coins), box.IsCountingUp));
    }

    [Fact]
    public void AJackpotThatIsCalledPaysOnceWhatItAddsToADoubledReward()
    {
        _game.Add(new GameData()).SponsorTrackSO = new SponsorTrackSO { coinJackpotMultiplier = 3 };
        LocalDataManager save = _game.Add(new LocalDataManager());
        save.SetCurrency(0, Currency.Coins);
        var box = new LevelRewardView();
        _game.Scene.Add(new Canvas("page") { Children = { box } });
        var paid = new LevelRewardBreakdown { CoinsBase = 100, CoinsFromSponsors = 20 };
        box.Show(paid, waitForLanding: false);
        box.PayDouble();
        // Doubled and tripled, 100 becomes 600 and 20 becomes 120. Doubling has paid 120; the
        // jackpot adds twice the doubled 240, which is 480. The second call adds nothing, so the
        // balance is 600.
        box.ForceJackpot(paid, Currency.Coins, Currency.BikeParts);
        box.ForceJackpot(paid, Currency.Coins);
        _game.RunSeconds(2f);
        Assert.Equal(["<gradient=\"gold\">+600</gradient>", "<gradient=\"gold\">+120</gradient>"], box.Parts.Select(Read));
        Assert.Equal((120 + 2 * 240, false), (save.GetCurrencyAmount(Currency.Coins), box.CanDouble));
    }

    [Fact]
    public void NewPlayersWhoOnlyHoldTheGasHearWhatHelpsWhereTheyFall()
    {
        var keyboard = new Keyboard();
        _game.World.Input.Add(keyboard);
        GameStart.Begin(_game.World);
        _game.RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance!.IsReady);
        // The four rounds use the same bad riding, gas and nothing else. The first has no help, so
        // null is expected; after a fall the text depends on where the bike came down.
        foreach (string? help in (string?[])[null, "Lean back before the step", "Lean back before the step", "Lean forward in the air"])
        {
            _game.World.Input.Queue(InputEvent.Changed(keyboard[Key.UpArrow], 1f));
            _game.RunSeconds(1f);
            Assert.Equal(help, InGameUIController.Instance!.Object.GetAllInChildren<Label>().Find(static label => label.IsActive && label.Text.StartsWith("Lean ", StringComparison.Ordinal))?.Text);
            _game.RunUntil(static () => LevelController.Instance!.PlayerBike is { IsAlive: false });
            // The key is released before going back to the checkpoint, so that the next round
            // starts with a fresh press.
            _game.World.Input.Queue(InputEvent.Changed(keyboard[Key.UpArrow], 0f));
            _game.RunSeconds(1f);
            InGameUIController.Instance.OnQuickCheckpointInput();
        }
    }

    [Fact]
    public void WhoRidesOverTheFrontOfAFerryHearsToStopOnIt()
    {
        var keyboard = new Keyboard();
        _game.World.Input.Add(keyboard);
        GameStart.Begin(_game.World);
        _game.RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance!.IsReady);
        LevelController run = LevelController.Instance!;
        // The game opens with another level, so level 6 is loaded and waited for by its ID.
        InGameUIController.Instance!.RideOn(6);
        _game.RunUntil(() => run is { PlayerBike: not null, LevelID: 6 } && SceneController.Instance!.IsReady);
        // The ride is moved to the last checkpoint, index count - 1, and restarted there, so that
        // holding the gas leads over the ferry. There must be no help before the first fall.
        Assert.True(run.OnCheckpointDisplacementPressed(run.GetCheckpointsInPathOrder().Count - 1));
        run.SetCheckpointButtonClicked();
        Assert.False(IsHelped());
        _game.World.Input.Queue(InputEvent.Changed(keyboard[Key.UpArrow], 1f));
        _game.RunUntil(() => run.PlayerBike is { IsAlive: false });
        InGameUIController.Instance.OnQuickCheckpointInput();
        Assert.True(IsHelped());

        // Half a second passes before the labels are read, so calling this also moves the ride on.
        bool IsHelped()
        {
            _game.RunSeconds(0.5f);
            return InGameUIController.Instance!.Object.GetAllInChildren<Label>().Exists(static label => label is { IsActive: true, Text: "Stop on the ferry to get across" });
        }
    }

    [Fact]
    public void WhoIsStuckReadsHowToGetOnUntilHeDoes()
    {
        var keyboard = new Keyboard();
        _game.World.Input.Add(keyboard);
        GameStart.Begin(_game.World);
        _game.RunUntil(static () => LevelController.Instance?.PlayerBike is not null && SceneController.Instance!.IsReady);
        BikeController bike = LevelController.Instance!.PlayerBike!;
        // The wall stands 2.4 ahead of the bike and is 8 high, so gas alone cannot get past it.
        var wall = new SceneObject("wall") { Transform = { LocalPosition = bike.Position + 2.4f * bike.Forward }, Components = { new BoxCollider { Size = new Vector3(4f, 8f, 1f) } } };
        LevelController.Instance.MetaData!.Object.Children.Add(wall);
        Hold(Key.UpArrow, 1f);
        _game.RunSeconds(3.5f);
        Assert.True(IsHelped());
        Hold(Key.UpArrow, 0f);
        // Rolling back for half a second is not yet getting on, so the hint must stay until the
        // way is free and the bike has really moved forward.
        Hold(Key.DownArrow, 1f);
        _game.RunSeconds(0.5f);
        Assert.True(IsHelped());
        wall.Destroy();
        Hold(Key.DownArrow, 0f);
        Hold(Key.UpArrow, 1f);
        _game.RunSeconds(2f);
        Assert.False(IsHelped());

        void Hold(Key key, float value) => _game.World.Input.Queue(InputEvent.Changed(keyboard[key], value));

        static bool IsHelped() => InGameUIController.Instance!.Object.GetAllInChildren<Label>().Exists(static label => label is { IsActive: true, Text: "Roll back" });
    }

    [Fact]
    public void AStarLandsOnce()
    {
        int landings = 0;
        var star = new GameWonStar(100f) { Landed = () => landings++ };
        _game.Scene.Add(new Canvas("page") { Children = { star } });
        star.AnimateWin(0, sound: true);
        _game.RunSeconds(1f);
        // The star has landed by itself after a second. Finishing it again must not call Landed a
        // second time, or whatever hangs on the landing would happen twice.
        star.Finish();
        Assert.Equal(1, landings);
    }

    /// <summary>
    /// Takes the text up to the first space, so an amount followed by a space and an icon compares
    /// as "+300". A text without spaces is returned whole.
    /// </summary>
    private static string Read(SceneObject label) => ((Label)label).Text.Split(' ')[0];

    /// <summary>
    /// Returns a snapshot of the labels active on the winner's page, so it has to be called again
    /// after time has passed. Single throws if that page does not exist exactly once.
    /// </summary>
    private List<string> Texts() => [.. _game.World.Scenes.GetAll<InGameUI_Won>().Single().Object.GetAllInChildren<Label>().Where(static label => label.IsActive).Select(static label => label.Text)];
}
