/*
 * Plays through the pages for accounts, for choosing between two saves and for redeeming codes, as
 * a player would. The tests find buttons and labels by their exact text, press them, and let the
 * game run until the next text is seen. A RunningGame is the device and a LocalService the server;
 * the service outlives the game, so a test can replace the game and come back as the same player.
 * Serve has to be called for each new game.
 */
using Korvalo.Backend.Tests;
using Korvalo.Engine.Input;
using Korvalo.Engine.Storage;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Saves;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Accounts;
using Korvalo.Game.Shell;
using Korvalo.Game.Tests.Flow;
using Korvalo.Game.Tests.Online;

namespace Korvalo.Game.Tests.Screens;

public sealed class AccountPageTests : IDisposable
{
    private const string Address = "robin@example.org";

    private readonly LocalService _service = new();
    private RunningGame _running = new();

    public AccountPageTests() => _service.Serve();

    /// <summary>
    /// Read anew each time, so that it means the save of the present game after a restart too.
    /// </summary>
    private static LocalDataManager Save => LocalDataManager.Instance!;

    private TestGame Game => _running.Game;

    public void Dispose()
    {
        _running.Dispose();
        _service.Dispose();
    }

    [Fact]
    public void AnAddressLeadsBackToAnAccountUntilThatIsDeleted()
    {
        Save.SetCurrency(4321, Currency.Coins);
        Open();
        Press("Register");
        Enter("email", Address);
        Press("Send");
        WaitFor("Check your mail");
        // What ReadCode returns goes into the first field alone, and that has to be enough for
        // Send.
        Enter("code, first half", _service.ReadCode());
        Press("Send");
        WaitFor("Account");
        string player = PlayfabLoginManager.PlayfabID;
        // The save has to reach the service before this game ends, or the second device would find
        // no coins to restore.
        Game.RunUntil(() => _service.HasSave(player));

        // Another device, and the same player.
        _running.Dispose();
        _running = new RunningGame();
        _service.Serve();
        _service.Ahead = TimeSpan.FromMinutes(2);
        Open();
        Press("Log in");
        Enter("email", "somebody@example.org");
        Press("Send");
        WaitFor("Email address not linked!");
        Enter("email", Address);
        Press("Send");
        WaitFor("Check your mail");
        Enter("code, first half", "AAA-AAA");
        Press("Send");
        WaitFor("Invalid code!");
        // Neither the unknown address nor the wrong code ends the login: the form stays open, and
        // the right code is still taken.
        Enter("code, first half", _service.ReadCode());
        Press("Send");
        Game.RunUntil(static () => Save.Coins == 4321);
        Assert.Equal(player, PlayfabLoginManager.PlayfabID);

        // Whoever lets go too early keeps everything.
        WaitFor("Account");
        Press("Delete account");
        Press("Delete");
        var keys = new Keyboard();
        Game.World.Input.Add(keys);
        Game.World.UI.Select(FindButton("Hold to delete"));
        Hold(keys, 4.8f);
        // 4.8 s are just too short and 5.2 s are enough. The second afterwards gives a deletion
        // that began by mistake time to show.
        Game.RunSeconds(1f);
        Assert.Equal((4321, true), (Save.Coins, FindButton("Hold to delete") is not null));

        // Nobody is told that he is gone whom his friends still see.
        var line = new BadLine(OnlineLink.Online!, only: "removeUser");
        // Only the call "removeUser" fails on this line. Nothing may be lost here until the
        // service has removed the player, so the coins are still there after the first full hold.
        OnlineLink.Use(line, DataFolder.Path);
        Hold(keys, 5.2f);
        WaitFor("Not deleted");
        Assert.Equal(4321, Save.Coins);
        line.IsBroken = false;
        Press("Try again");
        Game.World.UI.Select(FindButton("Hold to delete"));
        Hold(keys, 5.2f);
        Game.RunUntil(static () => Save.Coins == 0);
        Game.RunUntil(() => Game.World.Application.IsQuitting, 5f);
        Assert.Equal((true, false), (PlayerPrefsHelper.IsFirstStart, PlayfabLoginManager.IsLoggedIn));
        Assert.False(_service.HasSave(player));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoLogsInToHisOwnAccountAgainKeepsWhatHeHasJustEarned(bool isLoggedIn)
    {
        Open();
        Press("Register");
        Enter("email", Address);
        Press("Send");
        WaitFor("Check your mail");
        Enter("code, first half", _service.ReadCode());
        Press("Send");
        WaitFor("Account");
        Game.RunUntil(static () => !PlayfabManager.HasNews);
        // These coins come after everything was sent, so at this moment the local save alone has
        // them.
        Save.SetCurrency(4321, Currency.Coins);
        _service.Ahead = TimeSpan.FromMinutes(2);
        if (!isLoggedIn) PlayfabLoginManager.Logout();
        Press("Switch account");
        Press("Yes");
        WaitFor("Your e-mail");
        Press("Back");
        WaitFor("Account");
        Press("Switch account");
        Press("Yes");
        WaitFor("Your e-mail");
        Enter("email", Address);
        Press("Send");
        WaitFor("Check your mail");
        Game.RunUntil(static () => PlayfabLoginManager.IsLoggedIn && !PlayfabManager.HasNews);
        string before = Save.PlayfabCustomID;
        Enter("code, first half", _service.ReadCode());
        Press("Send");
        // The coins can't tell when the login is done, as they are 4321 before it too. The custom
        // ID changes even for the same account, so the test waits for that and for the end of the
        // restore.
        Game.RunUntil(() => Save.PlayfabCustomID != before && !PlayfabLoginManager.HasPendingCloudRestore);
        Assert.Equal(4321, Save.Coins);

        // Without an address nothing leads back to what is here.
        WaitFor("Account");
        Press("Log out");
        Press("Yes");
        WaitFor("Keep your stars");
        Save.LevelStars = [3, 3];
        Press("Log in");
        WaitFor("Log in?");
    }

    [Theory]
    [InlineData("Keep", 0)]
    [InlineData("Back", 1)]
    public void TheBetterSaveIsTakenUnlessThePlayerKeepsTheOther(string answer, int expected)
    {
        List<int> chosen = [];
        SaveSummary[] saves = [new() { Source = SaveSource.PlatformCloud, SavedAtUtc = DateTime.UtcNow.AddHours(-5.9) }, new() { Source = SaveSource.Playfab, Gems = 12345 }];
        SaveChoiceUI.Open(saves, 1, chosen.Add);
        Game.RunSeconds(1f);
        Assert.Contains("Gems 12,345", SaveChoiceUI.Describe(saves[1]), StringComparison.Ordinal);
        Press(SaveChoiceUI.ButtonLabel(saves[0]));
        Press(answer);
        Game.RunSeconds(1f);
        // After "Back" nothing is chosen yet, and closing the popup from outside has to give the
        // suggested save, index 1. After "Keep" it must not add a second answer.
        PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
        Game.RunSeconds(1f);
        Assert.Equal([expected], chosen);
    }

    [Theory]
    [InlineData("0", "50", 50)]
    [InlineData("7", "5", 5)]
    [InlineData("gems", "5", 20)]
    [InlineData("0", "-50", 0)]
    public void ACodeIsPaidBeforeItIsShown(string id, string amount, int gems)
    {
        PopupController.Instance!.EnqueueRequest(CustomContentType.RedeemCode, onContentCreated: content => ((RedeemCodeUI)content).OnSuccess(id, amount));
        Game.RunSeconds(1f);
        // OnSuccess runs while the content is being created, and the gems are there before
        // "Great!" is pressed. The press must not pay again. A negative amount takes nothing away.
        Assert.Equal(gems, Save.Gems);
        Press("Great!");
        Game.RunSeconds(1f);
        Assert.Equal((gems, false), (Save.Gems, PopupController.Instance.IsAnyOpen()));
        Game.RunUntil(() => MainMenuUI.Instance!.TopBarUI.GetAllInChildren<Label>().Exists(counter => counter.Text == $"{gems}"), 5f);
    }

    /// <summary>Frames go by here much faster than a busy machine answers, so the page may find no connection at first: then as players do.</summary>
    private void Open()
    {
        PopupController.Instance!.EnqueueRequest(CustomContentType.AccountSettings);
        Game.RunUntil(
            () =>
            {
                // The condition also acts: each time it is checked it presses "Try again" if that
                // is shown, until the page has its connection.
                FindButton("Try again")?.Press();
                return IsSeen("Keep your stars");
            },
            20f);
    }

    private bool IsSeen(string text) => Game.World.Scenes.GetAll<Label>().Any(label => label.IsActive && label.Text == text);

    private GenericButton? FindButton(string text) => Game.World.Scenes.GetAll<GenericButton>().FirstOrDefault(button => button.IsActive && button.Text == text);

    private void Press(string text)
    {
        Game.RunUntil(() => FindButton(text) is { IsInteractable: true }, 5f);
        FindButton(text)!.Press();
        Game.RunSeconds(0.4f);
    }

    private void Enter(string field, string text)
    {
        TextField found = Game.World.Scenes.GetAll<TextField>().Single(shown => shown.Name == field);
        found.SetSilently(text);
        // Setting the text silently doesn't tell the page, so its handler is called by hand, as
        // typing would do.
        found.Changed!(text);
    }

    private void WaitFor(string text) => Game.RunUntil(() => IsSeen(text), 20f);

    private void Hold(Keyboard keys, float seconds)
    {
        Game.World.Input.Queue(InputEvent.Changed(keys[Key.Enter], 1f));
        Game.RunSeconds(seconds);
        // The release is only queued and takes effect in the next frame, so callers have to let
        // the game run afterwards.
        Game.World.Input.Queue(InputEvent.Changed(keys[Key.Enter], 0f));
    }
}
