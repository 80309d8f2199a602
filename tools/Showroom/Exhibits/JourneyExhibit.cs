/*
 * Starts the game, brings the player far enough for challenges to be open, and registers steps
 * that win a challenge, claim its reward and open the windows that explain things. The steps act
 * on the game's own screens as a player would, and run frames in between because popups, pages and
 * levels need time to appear. They are meant to be taken in order, as many rely on the screen or
 * the result that an earlier one left. Info and OpenLevels are shared by them to reach the level
 * page.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Forge.Rides;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Screens.Menus.Settings;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The whole game as somebody plays it who has come so far that challenges are open.</summary>
public sealed class JourneyExhibit : RidingExhibit
{
    public override string Description => "The game with all levels and challenges open, to be played. The steps win a challenge, and show what there is to read.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        Begin(host);

        // New players ride before the menu is there.
        RunUntil(static () => MainMenuUI.Instance is not null && LoadingScreenUI.Instance is { IsOn: false });
        // The purse is filled by hand, since the stars given below pay no rewards.
        LocalDataManager.Instance!.SetCurrency(12480, Currency.Coins);
        LevelDataManager levels = LevelDataManager.Instance!;
        levels.UnlockAllLevels();

        // With the last level the second round would begin, and missions would take the place of challenges.
        foreach (LevelData level in levels.NormalLevels.Where(static level => !level.IsMissing).SkipLast(1)) levels.SetStarsFromLevel(level.ID, 3, payRewards: false);

        // He has fetched all that stood on the way.
        GameData.Instance!.LevelProgressUnlocks = new();
        // Waits until the level page is there, so the exhibit opens on it.
        OpenLevels();

        Step("lesson", () =>
        {
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            RunFrames(30);
            MainMenuUI.Instance!.OpenGarage();
            RunFrames(40);
        });
        // Continues in the garage that "lesson" has opened.
        Step("why", () =>
        {
            MainMenuUI.Instance!.CustomizeBikeUI!.OnUpgradeButtonsPressed();
            RunFrames(90);
        });
        // Adds a touchscreen before the settings open, then presses "Controls" by its label; a
        // changed label would make First throw. The button leads out of the menu into a ride, so
        // the step waits for a bike and for the loading screen to go.
        Step("thumbs", () =>
        {
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            host.World.Input.Add(new Touchscreen());
            MainMenuUI.Instance!.OpenSettingsScreen();
            RunFrames(40);
            host.World.Scenes.Get<SettingsWindowUI>()!.GetAllInChildren<GenericButton>().First(static button => button.Text == "Controls").Press();
            RunFrames(20);
            RunUntil(static () => Run.PlayerBike is not null && LoadingScreenUI.Instance is { IsOn: false });
            RunFrames(60);
        });

        Step("pick", () =>
        {
            // After "thumbs" the game is in a ride and not in the menu, so the level page has to
            // be opened again before a challenge can be picked.
            if (MainMenuUI.Instance!.GetCurrentState() == MainMenuState.Null) OpenLevels();
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            Info().InvokeChallengeClick(0);
        });
        // Starts the level with the challenge chosen in "pick" and lets a good rider take it to
        // the end; "paid" has a reward to claim only if that ride wins.
        Step("ride", () =>
        {
            MainMenuUI.Instance!.OnLevelSelectionButtonClicked();
            RunUntil(static () => Run.PlayerBike is not null);
            using var level = new RiddenLevel(host.World);
            new LevelRider(level, RiderKind.Good.CreateNotes()).Ride();
        });
        Step("won", OpenLevels);
        // The predicate at the end holds once the first challenge of the first level has no reward
        // left to claim.
        Step("paid", () =>
        {
            // News of an event may stand there first.
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            RunFrames(90);
            Info().GetInChildren<LevelChallengeUI>()!.OnClaimClicked();
            RunFrames(20);

            // Now and then he could have twice as much for an advert.
            host.World.Scenes.Get<DoubleRewardUI>()?.GetInChildren<RewardElement>()?.OnClick();
        }, () => !levels.NormalLevels[0].HasChallengeRewardToClaim(0));
        Step("next", () => Info().InvokeChallengeClick(1));
        // Looks for the first level whose third challenge demands a certain bike and marks the two
        // before it as completed, replacing all earlier entries. The level is stored as the last
        // one opened; going to the bikes and back then makes the level page show it, and ten
        // frames later the third challenge, index 2, can be clicked.
        Step("borrowed", () =>
        {
            LevelData mule = levels.NormalLevels.First(static level => level.GetChallengeAtIndex(2).Contains(LevelChallengeType.SpecificBike));
            LocalDataManager.Instance.LevelChallengesCompleted = new() { [mule.ID] = [.. mule.GetChallengesForLevel().Take(2)] };
            PlayerPrefsHelper.LastLevelOpened = mule.ID;
            MainMenuUI.Instance!.OpenBikeCustomization();
            MainMenuUI.Instance.OnSideBarLevelSelectionClicked();
            RunFrames(10);
            Info().InvokeChallengeClick(2);
        });
        // The callback fills the legend when its content is there, with the third challenge of the
        // first level.
        Step("legend", () => PopupController.Instance!.EnqueueRequest(CustomContentType.ChallengeLegend, null, content =>
            ((ChallengeLegendUI)content).SpawnChallenges(levels.NormalLevels[0].GetChallengeAtIndex(2))));
        Step("bike", () =>
        {
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            ChallengeSpecificBikeNeededUI.Open(Bike.Monkey, static () => { });
        });
        Step("rules", () =>
        {
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            PopupController.Instance.EnqueueRequest(CustomContentType.LevelChallengeCheat);
        });

        // Looked up afresh at each call and not kept, as the page may have been opened anew. It
        // has to be there already, which OpenLevels waits for.
        LevelInfoUI Info() => host.World.Scenes.Get<LevelInfoUI>()!;

        void OpenLevels()
        {
            InGameUIController.Instance!.OpenLevelSelection();
            RunUntil(() => host.World.Scenes.Get<LevelInfoUI>() is not null);
        }
    }
}
