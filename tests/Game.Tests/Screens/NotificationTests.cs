/*
 * Checks which banners the notification centre shows, in which order and for how long, in a small
 * TestGame with only a save and the centre added. Tests add notifications, let frames or seconds
 * pass and compare the texts of the visible labels.
 */
using Korvalo.Common.Players;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Notifications;

namespace Korvalo.Game.Tests.Screens;

public sealed class NotificationTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly NotificationCenterUI _centre;

    public NotificationTests()
    {
        _game.Add(new LocalDataManager());
        _centre = _game.Add(new NotificationCenterUI());
    }

    /// <summary>
    /// Evaluated anew by each assertion, so it reflects the labels of that moment.
    /// </summary>
    private IEnumerable<string> Shown => _centre.Object.GetAllInChildren<Label>().Where(static label => label is { IsActive: true, Text.Length: > 0 }).Select(static label => label.Text);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void BannersComeOneAfterTheOtherAlsoIfOneIsSwitchedOff()
    {
        _centre.AddGeneralTextNotification("first");
        _centre.AddGeneralTextRewardNotification("second");
        _game.RunFrames(2);
        // This one skips the queue: it is visible without another frame, beside the first banner,
        // while "second" still waits.
        _centre.AddNonQueueNotification("at once");
        Assert.Equal(["first", "at once"], Shown);
        // Switching the banner off from outside ends it early. The queue must notice and go on to
        // "second".
        _centre.Object.GetAllInChildren<NotificationTextUI>().First().IsActiveItself = false;
        _game.RunSeconds(2f);
        Assert.Equal(["at once", "second"], Shown);
        _game.RunSeconds(6f);
        Assert.Empty(Shown);
    }

    [Fact]
    public void ABannerLeavesBeforeTheNextRide()
    {
        _centre.AddGeneralTextNotification("news");
        _game.RunFrames(2);
        Assert.Equal(["news"], Shown);
        _game.Add(new LoadingScreenUI());
        _game.RunSeconds(2f);
        Assert.Empty(Shown);
    }

    [Fact]
    public void ARaceThatIsOverIsNoNews()
    {
        LocalDataManager save = LocalDataManager.Instance!;
        save.Friends = [new FriendListManager.Friend { ID = "A", Profile = new PlayerProfileExtended { Name = "Mira" } }];
        FriendListManager.FriendlyChallenge raced = new() { ChallengeId = "1", FriendId = "A" }, waiting = new() { ChallengeId = "2", FriendId = "A" };
        save.FriendlyChallenges = [raced, waiting];
        _centre.AddNewChallengeNotification(raced);
        _centre.AddNewChallengeNotification(waiting);
        // The race leaves the save while its banner is still queued, so only the one for the
        // waiting challenge may appear.
        save.FriendlyChallenges = [waiting];
        _game.RunFrames(2);
        Assert.Single(Shown);
        _game.RunSeconds(7f);
        Assert.Empty(Shown);
    }

    [Fact]
    public void NamesOfOthersAreTextAndWhoWantsNoNewsGetsNone()
    {
        var friend = new FriendListManager.Friend { ID = "A", Profile = new PlayerProfileExtended { Name = "<size=900>A very long name indeed" } };
        _centre.AddNewFriendNotification(friend);
        // No friend has this ID, so there is no name to show and no banner comes of it.
        _centre.AddNewChallengeNotification(new FriendListManager.FriendlyChallenge { FriendId = "nobody" });
        PlayerPrefsHelper.NotificationsEnabled = false;
        _centre.AddNewFriendNotification(friend);
        _game.RunFrames(2);
        // A zero-width space after the bracket keeps the name from acting as a size tag, and the
        // name is cut after 18 characters.
        Assert.StartsWith("<\u200Bsize=900>A very l… is your friend", Shown.Single(), StringComparison.Ordinal);
        _game.RunSeconds(7f);
        Assert.Empty(Shown);
    }
}
