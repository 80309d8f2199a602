/*
 * Tests the panels that open as popups, for the player's name and the settings, and the rules for
 * when to remind of an email address or ask for a rating. Open sends a request to the
 * PopupController and returns the panel once it is there. The rules are asked directly, after
 * Complete has set how many levels count as done. Most of the state lives in the preferences and
 * the saved data, so it outlasts a closed panel.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Accounts;
using Korvalo.Game.Screens.Menus.Settings;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Tests.Screens;

public sealed class MenuPanelTests : IDisposable
{
    private readonly TestGame _game = new();

    public MenuPanelTests() => _game.Add(new PopupController());

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Spaces and the exclamation mark are dropped and the player is told. Underscore, plus and
    /// minus may stay, and cutting a name to 12 characters happens without a word. If nothing is
    /// left, the old name remains.
    /// </summary>
    [Theory]
    [InlineData("Robin the 1st!", "Robinthe1st", true)]
    [InlineData("Mira_+-Longlonglong", "Mira_+-Longl", false)]
    [InlineData("  ", "Jonas", true)]
    public void ANameLosesWhatItMayNotHoldAndNoNameKeepsTheOldOne(string typed, string stored, bool isTold)
    {
        PlayerPrefsHelper.PlayerName = "Jonas";
        SetNameUI panel = Open<SetNameUI>(CustomContentType.NameChange);
        panel.GetInChildren<TextField>()!.Text = typed;
        // Checked before a frame has passed: the notice has to appear as soon as the text changes.
        Assert.Equal(isTold, panel.GetAllInChildren<Label>().Any(static label => label.IsActive && label.Text.StartsWith("Forbidden", StringComparison.Ordinal)));

        panel.GetInChildren<GenericButton>()!.Press();
        _game.RunSeconds(0.5f);
        // Confirming counts as having set a name even when the old one was kept.
        Assert.Equal((stored, true, false), (PlayerPrefsHelper.PlayerName, PlayerPrefsHelper.HasSetName, PopupController.Instance!.IsAnyOpen()));
    }

    [Fact]
    public void WhoClosesTheQuestionForHisNameKeepsTheOneHeHasAndIsAskedAgain()
    {
        PlayerPrefsHelper.PlayerName = "Jonas";
        Open<SetNameUI>(CustomContentType.NameChange).GetInChildren<TextField>()!.Text = "Mira";
        // Closes the popup without its button, so what was typed is discarded and HasSetName stays
        // false.
        PopupController.Instance!.EnqueueRequestCloseTop(instantClose: false, fromCustomContent: false);
        _game.RunSeconds(0.5f);
        Assert.Equal(("Jonas", false), (PlayerPrefsHelper.PlayerName, PlayerPrefsHelper.HasSetName));
    }

    [Fact]
    public void SettingsAreThereAgainWhenTheyAreOpenedNext()
    {
        SettingsWindowUI panel = Open<SettingsWindowUI>(CustomContentType.Settings);
        _game.Add(new SoundController());
        panel.GetInChildren<Slider>()!.Value = 20f;
        panel.GetInChildren<Toggle>()!.Press();
        panel.GetInChildren<Choice>()!.Index = 1;
        panel.CloseSettingsWindow();
        _game.RunSeconds(0.5f);

        panel = Open<SettingsWindowUI>(CustomContentType.Settings);
        // The toggle starts switched on, so a single press must be found again as off.
        Assert.Equal((20f, false, 1), (panel.GetInChildren<Slider>()!.Value, panel.GetInChildren<Toggle>()!.IsOn, panel.GetInChildren<Choice>()!.Index));

        // Nothing here can shake, and without a server there is neither an account nor a code.
        Assert.Equal(2, panel.GetAllInChildren<Toggle>().Count(static toggle => toggle.IsActive));
        Assert.Equal("Set up", panel.GetAllInChildren<GenericButton>().Single(static button => button.IsActive).Text);
    }

    [Fact]
    public void WhoHasComeFarIsRemindedOfAnAddressUnlessThereIsOne()
    {
        _game.Add(new LocalDataManager()).LoadImmediate();
        _game.Add(new LevelDataManager()).LoadImmediate();
        // Nine levels are too few and ten are enough, until an address is stored.
        Complete(9);
        Assert.False(EmailVerificationReminder.IsTimeToRemind());
        Complete(10);
        Assert.True(EmailVerificationReminder.IsTimeToRemind());
        _game.World.Preferences.Set(PlayfabManager.EmailKey, "robin@example.org");
        Assert.False(EmailVerificationReminder.IsTimeToRemind());
    }

    [Fact]
    public void PlayersAreAskedForARatingAfterVictoriesAndNotTooOften()
    {
        _game.AddBikes();
        _game.Add(new LocalDataManager()).LoadImmediate();
        _game.Add(new LevelDataManager()).LoadImmediate();
        LevelController run = _game.Add(new LevelController());
        run.SetLevelID(85);
        Complete(12);
        // With the same 12 levels the result of the last run decides. After a victory it is the
        // number of levels: nine are too few.
        run.SetGameOver(GameResult.Defeat);
        Assert.False(RateMePopupController.IsTimeToAsk());
        run.SetGameOver(GameResult.Victory);
        Assert.True(RateMePopupController.IsTimeToAsk());
        Complete(9);
        Assert.False(RateMePopupController.IsTimeToAsk());

        // Closing the question means "not now".
        Complete(12);
        RateMePopupController.OpenRateMePopUp();
        _game.RunSeconds(0.5f);
        PopupController.Instance!.EnqueueRequestCloseTop(instantClose: false, fromCustomContent: false);
        _game.RunSeconds(0.5f);
        // The question was put off at 12 levels and comes back 25 later: not yet at 36, but at 37.
        Complete(36);
        Assert.False(RateMePopupController.IsTimeToAsk());
        Complete(37);
        Assert.True(RateMePopupController.IsTimeToAsk());

        RateMePopupController.OpenRateMePopUp();
        _game.RunSeconds(0.5f);
        _game.World.Scenes.GetAll<GenericButton>().Single(static button => button.Text == "Never").Press();
        _game.RunSeconds(0.5f);
        // After "Never" even a great number of levels brings no further question.
        Complete(200);
        Assert.Equal((false, false), (RateMePopupController.IsTimeToAsk(), PopupController.Instance.IsAnyOpen()));
    }

    /// <summary>
    /// Replaces the stars with one for each of that many levels, so a later call can also lower the
    /// number.
    /// </summary>
    private static void Complete(int levels) => LocalDataManager.Instance!.LevelStars = [.. Enumerable.Repeat(1, levels)];

    /// <summary>
    /// Needs the PopupController in the game. Half a second lets the popup open, and Single fails
    /// if no panel of this type, or more than one, is active then.
    /// </summary>
    private T Open<T>(CustomContentType type)
        where T : BaseCustomContent
    {
        PopupController.Instance!.EnqueueRequest(type);
        _game.RunSeconds(0.5f);
        return _game.World.Scenes.GetAll<T>().Single(static panel => panel.IsActive);
    }
}
