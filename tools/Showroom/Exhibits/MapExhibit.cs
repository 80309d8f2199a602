/*
 * Walks through the map of levels in the running game, from three won levels to nearly ninety and
 * on to the level packs. Open starts the game, waits for the menu, enters some wins and opens the
 * map. Several steps leave the map, change the progress and come back, because the map shows what
 * has changed since it was last seen. The steps are meant to run in order, as stars, popups and
 * pages carry over from one to the next.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The map of levels as somebody sees it who has come some way, with a reward that waits.</summary>
public sealed class MapExhibit : RidingExhibit
{
    public override string Description => "The map of all levels: progress since the last look, another level, a locked one, a reward on the way, and the way to more levels.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        Begin(host);
        if (host.World.Input.Keyboard is null) host.World.Input.Add(new Keyboard());
        // The menu and the managers are reached through their Instance properties from here on, so
        // the game must first have got past its loading screen.
        RunUntil(static () => MainMenuUI.Instance is not null && LoadingScreenUI.Instance is { IsOn: false });
        LevelDataManager levels = LevelDataManager.Instance!;
        Win(0, 2);
        Win(1, 3);
        Win(2, 2);
        GameData.Instance!.LevelProgressUnlocks.ClaimAllRewardsThatAreUnClaimed(claim: false);
        // If a reward comes back, its ID becomes the only entry among the claimed ones, in place
        // of what was there. If none does, the save stays as it is.
        if (GameData.Instance.LevelProgressUnlocks.GetAndClaimUnlockedRewardIfExists() is { } last) LocalDataManager.Instance!.LevelProgressRewardsClaimed = new() { [last.RewardID] = true };
        PlayerPrefsHelper.LastLevelOpened = levels.NormalLevels[3].ID;
        InGameUIController.Instance!.OpenLevelSelection();
        // The level page doesn't appear at once, and the button pressed below is looked for only
        // after it has.
        RunUntil(() => host.World.Scenes.Get<LevelInfoUI>() is not null);
        RunFrames(10);
        // Icon and empty text together pick the button, and the last match is taken. With no match
        // this throws.
        MainMenuUI.Instance!.Object.GetAllInChildren<GenericButton>().Last(static button => button.Icon == "Levels" && button.Text.Length == 0).Press();
        RunFrames(60);

        Step("focus", () =>
        {
            Press(Key.UpArrow);
            Press(Key.RightArrow);
        });
        // The win is entered while another page is open, so that the map finds it as new on
        // return. After 45 frames the step ends, with the change still in view.
        Step("progress", () =>
        {
            MainMenuUI.Instance.OpenBikeCustomization();
            Win(3, 3);
            MainMenuUI.Instance.OnSideBarLevelSelectionClicked();
            RunFrames(45);
        });
        Step("reward", () =>
        {
            MainMenuUI.Instance.OpenBikeCustomization();
            Win(6, 3);
            MainMenuUI.Instance.OnSideBarLevelSelectionClicked();
            RunFrames(55);
        });
        // Changes nothing by itself; it only gives two seconds' worth of frames at 60 a second to
        // what "reward" set going.
        Step("open", () => RunFrames(120));
        Step("far", () =>
        {
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            // The wins below pass these unlocks all at once, so those under level 90 are taken out
            // before any of them can put up a reward.
            GameData.Instance.LevelProgressUnlocks.LevelProgressUnlocks.RemoveAll(static unlock => unlock.UnlocksAfterLevel < 90);
            foreach (LevelData level in levels.Levels) level.IsMissing = false;
            for (int i = 0; i < 88; i++) Win(i, 1 + i % 3);
            MainMenuUI.Instance.OpenBikeCustomization();
            // Looks through indices 60 to 87, which were all won just above, for the first that
            // has a bonus level. That level is opened last, so the step "bonus" has one near to
            // press.
            PlayerPrefsHelper.LastLevelOpened = levels.NormalLevels[Enumerable.Range(60, 28).First(i => levels.BonusLevels[i] is not null)].ID;
            MainMenuUI.Instance.OnSideBarLevelSelectionClicked();
            RunFrames(60);
        });
        Step("bonus", () =>
        {
            // More than one bonus level can be on the map, so only one whose left edge lies right
            // of the screen's edge will do.
            MainMenuUI.Instance.Object.GetAllInChildren<Control>().First(static button => button.Name == "bonus level" && button.Rect.ScreenArea.X > 0f).Press();
            RunFrames(30);
        });

        StepTo("pack", MainMenuState.LevelPackSelection);
        Step("packOpen", () =>
        {
            foreach (LevelData level in LevelPackManager.GetLevelPackData(LevelPackManager.LevelPack.Brasshaven)) level.IsMissing = false;
            // Going to another page and back makes the pack page open afresh, after its levels
            // have been released.
            MainMenuUI.Instance.SetMainMenuState(MainMenuState.CustomizeBike);
            MainMenuUI.Instance.SetMainMenuState(MainMenuState.LevelPackSelection);
        });
        StepTo("packLevels", MainMenuState.BrasshavenLevels);
        StepTo("friends", MainMenuState.Friends);

        // Besides the action, the step gets a test that holds while the menu is on that page.
        void StepTo(string name, MainMenuState page) =>
            Step(name, () => MainMenuUI.Instance!.SetMainMenuState(page), () => MainMenuUI.Instance!.GetCurrentState() == page);

        void Win(int index, int stars) => levels.SetStarsFromLevel(levels.NormalLevels[index].ID, stars, payRewards: false);

        void Press(Key key)
        {
            // The key stays down for two frames so that it's noticed, and twenty more follow its
            // release to let the focus settle.
            host.World.Input.Queue(InputEvent.Changed(host.World.Input.Keyboard![key], 1f));
            RunFrames(2);
            host.World.Input.Queue(InputEvent.Changed(host.World.Input.Keyboard![key], 0f));
            RunFrames(20);
        }
    }
}
