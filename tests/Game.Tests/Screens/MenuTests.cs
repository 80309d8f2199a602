/*
 * Drives a whole running game through its menus and checks screen states, layout, pad and key
 * input, counters and reward effects. Each test case gets its own RunningGame, because xunit makes
 * a new instance of the class per case and disposes it afterwards. A test changes something
 * through the menu singleton, the save or an input device, lets time pass with RunFrames,
 * RunSeconds, RunUntil or Press, and then reads states, rectangles or label texts back. Where no
 * time passes between a change and its assertion, the change has to take effect at once.
 */
using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Engine.Windowing;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Pools;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Tests.Flow;

namespace Korvalo.Game.Tests.Screens;

public sealed class MenuTests : IDisposable
{
    private readonly RunningGame _running = new();

    private TestGame Game => _running.Game;

    /// <summary>
    /// Looked up anew on every use, so it works only while the running game has a menu; without
    /// one, the first member access throws.
    /// </summary>
    private MainMenuUI Menu => MainMenuUI.Instance!;

    public void Dispose() => _running.Dispose();

    /// <summary>
    /// Whether 85 or -7 is stored as the last level opened, the ride must begin in level 85. A
    /// stored number that can't be played therefore has to be replaced before loading.
    /// </summary>
    [Theory]
    [InlineData(85)]
    [InlineData(-7)]
    public void PlayStartsALevelThatCanBePlayed(int lastOpened)
    {
        PlayerPrefsHelper.LastLevelOpened = lastOpened;
        Menu.OpenBikeCustomization();
        Menu.ContinueButton.Press();
        Menu.ContinueButton.Press();
        // The level is compared only after the flow reports ready, since loading takes frames. The
        // tuple below then checks level, menu state and button together, and a failure prints all
        // three.
        Game.RunUntil(() => _running.Flow.IsReady);
        Assert.Equal((85, MainMenuState.Null, false), (LevelController.Instance!.LevelID, Menu.GetCurrentState(), Menu.ContinueButton.IsActive));
        Assert.Equal(85, _running.Flow.CurrentIndex);
    }

    [Fact]
    public void TheFogGlidesToWhatEachScreenWants()
    {
        Menu.SetMainMenuState(MainMenuState.UpgradeBike);
        // A quarter of a second in, the density is halfway between 1 and the 2 that this screen
        // wants. The tolerance of 0.05 allows for frames that don't end exactly on the quarter
        // second; the end value has none, so the glide must land on it exactly.
        Game.RunSeconds(0.25f);
        Assert.Equal(1.5f, Game.World.Picture.Atmosphere.FogDensity, 0.05f);
        Game.RunSeconds(0.5f);
        Assert.Equal(2f, Game.World.Picture.Atmosphere.FogDensity);

        // It is no business of levels.
        Menu.SetMainMenuState(MainMenuState.Null);
        // No time passes after the change to Null, so the density must jump back to 1 here and not
        // glide, or a ride would begin in the fog of the menu.
        Assert.Equal(1f, Game.World.Picture.Atmosphere.FogDensity);
        Menu.SetMainMenuState(MainMenuState.Levels);
        Game.RunSeconds(0.6f);
        Assert.Equal(1f, Game.World.Picture.Atmosphere.FogDensity);
    }

    /// <summary>
    /// openThisUponEnteringMenu is used up by the first OpenMainMenu. The second call passes the
    /// same toLevels and still ends in CustomizeBike, so it is the stored state and not the
    /// argument alone that leads to Levels.
    /// </summary>
    [Fact]
    public void TheWayBackFromALevelLeadsElsewhereOnlyOnce()
    {
        Menu.SetMainMenuState(MainMenuState.Null);
        Menu.openThisUponEnteringMenu = MainMenuState.Levels;
        Menu.OpenMainMenu(toLevels: true);
        Assert.Equal(MainMenuState.Levels, Menu.GetCurrentState());
        Menu.OpenMainMenu(toLevels: true);
        Assert.Equal(MainMenuState.CustomizeBike, Menu.GetCurrentState());

        // Not every state has a screen.
        Menu.openThisUponEnteringMenu = MainMenuState.BoxCeremony;
        // BoxCeremony has no screen to enter, so the menu must fall back to CustomizeBike instead
        // of opening onto nothing.
        Menu.OpenMainMenu(toLevels: true);
        Assert.Equal(MainMenuState.CustomizeBike, Menu.GetCurrentState());
    }

    [Fact]
    public void APackThatIsStillClosedLetsNobodyInAndIsSeenFromWhereLevelsAre()
    {
        Menu.SetMainMenuState(MainMenuState.LevelPackSelection);
        Game.RunFrames(5);
        // Single throws unless exactly one such button is active, so the press can't silently
        // miss. The state must then stay LevelPackSelection, because the pack is closed.
        Game.World.Scenes.GetAll<GenericButton>().Single(static button => button.IsActive && button.Text == "Levels").Press();
        Assert.Equal(MainMenuState.LevelPackSelection, Menu.GetCurrentState());
        // Setting the state directly goes past the closed button. The levels of a pack have to
        // switch on the same camera as the ordinary level list.
        Menu.SetMainMenuState(MainMenuState.BrasshavenLevels);
        Game.RunFrames(5);
        Assert.True(Menu.mainMenuCameraHandler!.Cameras[MainMenuCameraState.Levels].Object.IsActive);
    }

    [Fact]
    public void OnAPhoneHeldUprightTheLogoIsLargeAndWhole()
    {
        IconImage logo = Game.World.Scenes.GetAll<IconImage>().Single(static image => image.Name == "Logo");
        Game.World.Application.Screen.Set(720, 1280);
        Game.RunFrames(2);
        // On a screen 720 wide the logo must measure between 576 and 684 pixels, and its right
        // edge may not pass 720.
        Assert.InRange(logo.Rect.ScreenArea.Width, 0.8f * 720f, 0.95f * 720f);
        Assert.InRange(logo.Rect.ScreenArea.Right, 0f, 720f);
    }

    /// <summary>Cards lean, so their lower corners reach further to the left than their places.</summary>
    [Fact]
    public void InWindowsOfEveryShapeTheLevelsAreSeenWhole()
    {
        Menu.SetMainMenuState(MainMenuState.Levels);
        foreach ((int width, int height) in ((int, int)[])[(1280, 720), (800, 600), (720, 720), (960, 1040), (960, 1090), (768, 1024), (720, 1280)])
        {
            Game.World.Application.Screen.Set(width, height);
            // The layout gets half a second to settle after each change of size, before rectangles
            // are read.
            Game.RunSeconds(0.5f);
            LevelSelectionScrollView list = Game.World.Scenes.GetAll<LevelSelectionScrollView>().Single();
            Rectangle info = list.GetInChildren<LevelInfoUI>()!.Rect.ScreenArea, heading = list.GetInChildren<PageHeading>()!.Rect.ScreenArea;
            // Y is the lower edge of a rectangle and Top the upper one, as screen coordinates grow
            // upwards. The highest of these three edges is where the visible part of the list
            // ends.
            float[] feet = [Menu.ContinueButton.Rect.ScreenArea.Y, Game.World.Scenes.GetAll<NavigationBarUI>().Single().Rect.ScreenArea.Top, list.GetInChildren<ScrollView>()!.Rect.ScreenArea.Y];
            float foot = feet.Max();
            // Cards that are scrolled more than half below the foot, or that reach up to the
            // heading, are left out: the list may cut those off. At least four others must remain
            // in each window.
            Rectangle[] cards = [.. list.GetAllInChildren<LevelSelectionElement>().Select(static card => card.Rect.ScreenArea).Where(card => card.Centre.Y > foot && card.Top < heading.Y)];
            Assert.True(cards.Length >= 4, $"{width} x {height}: {cards.Length} levels are seen.");
            Assert.All(cards, card =>
            {
                // A card that runs below the foot is judged only down to the foot, as its hidden
                // corner can't be seen to be cut off.
                float end = MathF.Max(card.Y, foot);
                // The lean shifts a point to the left by 0.17 of its distance below the centre.
                // With 100 pixels from centre to end, the card must start more than 17 pixels from
                // the left edge; with 60 pixels, more than 10.2.
                Assert.True(card.X > 0.17f * (card.Centre.Y - end), $"{width} x {height}: {card} is cut off.");
                // A card may share its columns with the info panel only if it ends above it.
                // Otherwise it has to stop to the left of the panel.
                Assert.True(card.Right < info.X || end >= info.Top, $"{width} x {height}: {card} lies below {info}.");
            });
            Rectangle counters = Menu.TopBarUI.Rect.ScreenArea;
            // The heading needs to clear the counters in one direction only: it ends to their left
            // or stays below them.
            Assert.True(heading.Right < counters.X || heading.Top < counters.Y, $"{width} x {height}: {counters} covers {heading}.");
        }
    }

    [Fact]
    public void APadAloneLeadsIntoALevelAndBack()
    {
        var pad = new Gamepad();
        Game.World.Input.Add(pad);
        // Using the pad hides the system cursor. From here on the stick moves the pointer, which
        // PointAndPress relies on.
        Game.Press(pad.ButtonNorth);
        Assert.Equal(CursorShape.Hidden, Game.World.Application.Cursor);
        PointAndPress(Menu.ContinueButton);
        Game.RunUntil(() => _running.Flow.IsReady);
        Game.RunSeconds(0.5f);
        // The ride is steered with the pad itself, so the virtual cursor must be gone once the
        // level runs.
        Assert.False(VirtualCursorController.Instance!.IsCursorActive);

        Game.Press(pad.Start);
        Game.RunSeconds(0.5f);
        GenericCornerButton[] ways = [.. Game.World.Scenes.GetAll<GenericCornerButton>().Where(static way => way.IsActive)];
        // The order matters as well as the texts, because the first entry is pressed next to get
        // back to the menu.
        Assert.Equal(["Menu", "Restart", "Continue"], ways.Select(static way => way.Text));
        PointAndPress(ways[0]);
        // The state is Null during a ride, so any other value means that the menu is back.
        Game.RunUntil(() => Menu.GetCurrentState() != MainMenuState.Null);

        // Steers the pointer to the middle of a target with the left stick and then presses the
        // south button, as a player without a mouse would.
        void PointAndPress(UIElement target)
        {
            Vector2 place = target.Rect.ScreenArea.Centre;
            Game.RunUntil(() =>
            {
                Vector2 way = place - Game.World.Input.Mouse!.Position.Vector;
                // The stick is half tilted towards the target until fewer than 20 pixels remain;
                // 100 pixels to the right gives (0.5, 0). Then it is let go, so the pointer rests
                // before the press. This also keeps Normalize away from a zero vector, which would
                // give NaN.
                Game.World.Input.Queue(InputEvent.Changed(pad.LeftStick, way.Length() < 20f ? Vector2.Zero : Vector2.Normalize(way) * 0.5f));
                return way.Length() < 20f;
            });
            Game.Press(pad.ButtonSouth);
        }
    }

    [Fact]
    public void KeysLeadThroughTheTabsUnlessAPopupIsOpen()
    {
        var keyboard = new Keyboard();
        Game.World.Input.Add(keyboard);
        Game.Press(keyboard[Key.E], secondsAfter: 1f);
        Assert.Equal(MainMenuState.Levels, Menu.GetCurrentState());

        ConfirmableTemplateProvider.SingleButton("News", "There are new levels.", "Ok");
        Game.RunSeconds(1f);
        // The first Escape may close only the popup and must leave the tab alone. The second finds
        // no popup and leads from Levels back to CustomizeBike.
        Game.Press(keyboard[Key.Escape], secondsAfter: 1f);
        Assert.Equal((true, MainMenuState.Levels), (!PopupController.Instance!.IsAnyOpen(), Menu.GetCurrentState()));
        Game.Press(keyboard[Key.Escape], secondsAfter: 1f);
        Assert.Equal(MainMenuState.CustomizeBike, Menu.GetCurrentState());
    }

    [Fact]
    public void WhereThereAreNoTabsAButtonLeadsBack()
    {
        Assert.False(Back().IsActive);
        Menu.SetMainMenuState(MainMenuState.Garage);
        Back().Press();
        Assert.Equal((MainMenuState.CustomizeBike, false), (Menu.GetCurrentState(), Back().IsActive));

        // A screen within a tab has a way back of its own, for as long as it is open.
        Menu.OnSideBarLevelSelectionClicked();
        int pressed = 0;
        // The callback takes the place of the usual way back: it is called once and the state
        // stays Levels.
        Menu.SetBackButtonCallback(() => pressed++);
        Back().Press();
        Assert.Equal((1, MainMenuState.Levels), (pressed, Menu.GetCurrentState()));
        Menu.SetMainMenuState(MainMenuState.BoxCeremony);
        // Called directly, since the button is hidden here. Even so, the ceremony must not be left
        // this way.
        Menu.OnBackButtonClicked();
        Assert.Equal((MainMenuState.BoxCeremony, false), (Menu.GetCurrentState(), Back().IsActive));
        // This leads back to Levels, the state before the ceremony. The callback set there is gone
        // by now, so the button stays hidden.
        Menu.OpenPreviouslyOpenedMainMenuState();
        Assert.Equal((MainMenuState.Levels, false), (Menu.GetCurrentState(), Back().IsActive));

        // Searches inactive buttons too, because the tests also ask for the button while it is
        // hidden.
        GenericButton Back() => Menu.Object.GetAllInChildren<GenericButton>(includeInactive: true).Single(static button => button.Text == "Back");
    }

    [Fact]
    public void TheNextRoundIsCountedWhereverThePlayerIs()
    {
        Menu.SetTimeLeftTillNextRoundTo(2f, activate: true);
        Menu.SetMainMenuState(MainMenuState.Null);
        // With no menu screen open and the game clock stopped, the countdown must still run: 2 -
        // 0.5 leaves 1.5. After 2.5 seconds in all it has run out, which reads as -1 and not as 0.
        Game.World.Clock.Scale = 0f;
        Game.RunSeconds(0.5f);
        Assert.Equal(1.5f, Menu.GetTimeLeftTillNextRound(), 0.05f);
        Game.RunSeconds(2f);
        Assert.Equal(-1f, Menu.GetTimeLeftTillNextRound());
    }

    [Fact]
    public void CountersCountToWhatThePlayerHas()
    {
        LocalDataManager save = LocalDataManager.Instance!;
        save.SetCurrency(12000, Currency.Coins);
        Game.RunSeconds(1f);
        save.ModifyCurrency(480, Currency.Coins);
        Game.RunSeconds(0.3f);
        // Both ends are excluded: 12,000 would mean that counting hasn't begun, 12,480 that it has
        // jumped to the end. The separators are removed before parsing.
        Assert.InRange(int.Parse(Coins().Replace(",", "", StringComparison.Ordinal), System.Globalization.CultureInfo.InvariantCulture), 12001, 12479);

        save.ModifyCurrency(-2480, Currency.Coins);
        Game.RunSeconds(1f);
        Assert.Equal("10,000", Coins());

        // Another screen may come and go before it is shown.
        Menu.TopBarUI.HoldGain(Currency.Coins, 1000);
        Menu.TopBarUI.ResetContainers();
        Assert.Equal("9,000", Coins());
        Menu.TopBarUI.ShowGain(Currency.Coins, 1000, delay: 0.5f);
        // The delay of 0.5 seconds hasn't passed at 0.4, so the gain is still held back. A second
        // later it has been counted in full.
        Game.RunSeconds(0.4f);
        Assert.Equal("9,000", Coins());
        Game.RunSeconds(1f);
        Assert.Equal("10,000", Coins());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatALevelHasPaidIsCountedOnceAndAfterAllQuestions(bool isAsked)
    {
        LocalDataManager save = LocalDataManager.Instance!;
        save.SetCurrency(0, Currency.Coins);
        // The coins reach the save at once, so the full amount can be read here, while the counter
        // has yet to show them.
        LevelDataManager.Instance!.GiveStarProgressReward(85, 0, 1);
        string all = $"{save.GetCurrencyAmount(Currency.Coins):N0}";
        if (isAsked) PlayerNotices.Add("Nothing can be saved.");
        Game.RunFrames(2);
        LevelRewardMenuEffect.ShowForLastLevel();
        // Without a question, 0.7 seconds is too short for the coins to be counted. With one open,
        // even 3 seconds must not start the count.
        Game.RunSeconds(isAsked ? 3f : 0.7f);
        Assert.Equal("0", Coins());
        PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
        Game.RunSeconds(3f);
        Assert.Equal(all, Coins());
        // The reward has been shown already, so a second call may neither set the counter back nor
        // add to it.
        LevelRewardMenuEffect.ShowForLastLevel();
        Assert.Equal(all, Coins());
    }

    [Fact]
    public void WhatALevelHasPaidDoesntLieOverWhatAChestHeld()
    {
        LevelDataManager.Instance!.GiveStarProgressReward(85, 0, 1);
        PlayerNotices.Add("A chest is open.");
        Game.RunFrames(2);
        // The notice is still open, so the level reward has to wait. Once it closes, the gems'
        // effect is started straight away and competes for the same place.
        LevelRewardMenuEffect.ShowForLastLevel();
        PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
        LocalDataManager.Instance!.ModifyCurrency(5, Currency.Gems, particleData: new ObjectPool.ParticleEffectData { Parent = Menu.Transform, Currency = Currency.Gems, Title = "Reward Claimed" });

        var read = new List<string>();
        // Samples the titles for 4 seconds and notes each change. Two titles seen together would
        // be joined by a plus sign, so an overlap fails the comparison just as a wrong order does.
        for (int i = 0; i < 40; i++)
        {
            Game.RunSeconds(0.1f);
            string titles = string.Join(" + ", Menu.Object.GetAllInChildren<Label>()
                .Where(static label => label.IsActive && label.Text is "Reward Claimed" or "Level Reward").Select(static label => label.Text));
            if (titles.Length > 0 && read.LastOrDefault() != titles) read.Add(titles);
        }

        Assert.Equal(["Reward Claimed", "Level Reward"], read);
    }

    /// <summary>
    /// Seven particles carry 5 gems, so arrivals count particles and not the amount. A click skips
    /// them all, yet the end must be reported once in both cases.
    /// </summary>
    [Theory]
    [InlineData(false, 7)]
    [InlineData(true, 0)]
    public void GainsFlyToTheirCounterUnlessThePlayerIsInAHurry(bool isHurried, int arrivals)
    {
        int arrived = 0, finished = 0;
        LocalDataManager.Instance!.SetCurrency(100, Currency.Gems);
        LocalDataManager.Instance.ModifyCurrency(5, Currency.Gems, particleData: new ObjectPool.ParticleEffectData
        {
            Parent = Menu.Transform,
            Currency = Currency.Gems,
            Amount = Helpers.GetCurrencyAmountText(Currency.Gems, 5),
            ParticleCount = 7,
            OnParticleArrived = () => arrived++,
            OnFinishedCallBack = () => finished++,
        });
        Game.RunSeconds(0.3f);
        CurrencyRewardEffect effect = Menu.Object.GetInChildren<CurrencyRewardEffect>()!;
        Assert.Contains(effect.GetAllInChildren<Label>(), static label => label.Text == "+5 <sprite name=Gem>");
        Assert.Equal((0, 0), (arrived, finished));

        // The ride that it was earned in may stand still.
        Game.World.Clock.Scale = 0f;
        if (isHurried) effect.OnEffectClicked();
        Game.RunSeconds(3f);
        Assert.Equal((arrivals, 1), (arrived, finished));
        // The labels go before the effect object does. It is destroyed within the next 11 seconds,
        // and that must not report the end a second time.
        Assert.Empty(effect.GetAllInChildren<Label>());
        Game.World.Clock.Scale = 1f;
        Game.RunSeconds(11f);
        Assert.Equal((true, 1), (effect.IsDestroyed, finished));
        Assert.Empty(Game.Errors);
    }

    /// <summary>
    /// Reads the text on the counter and not the amount in the save, as the two differ while coins
    /// are counted or held back.
    /// </summary>
    private string Coins() => Menu.TopBarUI.GetCurrencyTarget(Currency.Coins)!.Parent!.Object.GetInChildren<Label>()!.Text;
}
