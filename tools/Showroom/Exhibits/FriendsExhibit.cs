/*
 * Fills the local save with made-up friends and races and opens the pages and popups that show
 * them. Open shows the friends page first as the save has it, and the step "friends" then writes
 * the list and the open challenges and enters the page again. The later steps work through the
 * popup queue, where most of them close what is open before they ask for the next page. "friend"
 * reads the saved list, so "friends" must have run before it.
 */
using Korvalo.Common.Players;
using Korvalo.Engine.Hosting;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Menus.Friends;
using Korvalo.Game.Screens.Menus.Players;
using Korvalo.Game.Shell;
using static Korvalo.Game.Online.Friends.FriendListManager;

namespace Korvalo.Showroom.Exhibits;

/// <summary>The friends of a player, two of whom want a race.</summary>
public sealed class FriendsExhibit : Exhibit
{
    /// <summary>
    /// Worn goes unchanged into the profile's Items, with six numbers for each rider, of which the
    /// third is 0 throughout. The order counts, as a later step picks a friend by index.
    /// </summary>
    private static readonly (string Name, string Flag, int[] Worn)[] Riders =
    [
        ("Jonas", "DE", [2, 2, 0, 2, 2, 2]), ("Mira", "SE", [5, 5, 0, 5, 5, 5]), ("Pia", "FR", [3, 3, 0, 3, 3, 3]), ("Timo", "FI", [4, 4, 0, 4, 4, 4]),
        ("Aino", "FI", [6, 6, 0, 6, 6, 6]), ("Leo", "BR", [7, 7, 0, 7, 7, 7]), ("Sofia", "IT", [1, 1, 0, 1, 1, 1]),
    ];

    public override string Description => "The player's friends, what they want, and all that was raced.";

    public override void Open(Host host)
    {
        MainMenuUI menu = MenuExhibit.Begin(host);
        LocalDataManager save = LocalDataManager.Instance!;
        PlayerPrefsHelper.HasAddedFriends = true;
        menu.SetMainMenuState(MainMenuState.Friends);
        Step("friends", () =>
        {
            // The name also serves as ID, and that is how the challenges below find their friend.
            save.Friends = [.. Riders.Select(static rider => new Friend
            {
                ID = rider.Name, Profile = new PlayerProfileExtended { Name = rider.Name, Flag = rider.Flag, Items = rider.Worn, Level = 16, IsMale = rider.Name.EndsWith('o') },
            })];
            // Timo gets as many challenges as one friend may have, one for each level from 1 up;
            // level 3 has a time of 30 + 3 = 33 seconds.
            save.FriendlyChallenges =
            [
                Make("Mira", Challenger.Friend, 4, 38.19f), Make("Mira", Challenger.Friend, 99999, 20f), Make("Jonas", Challenger.Me, 3, 44.21f),
                .. Enumerable.Range(1, MaxChallengesPerFriend).Select(static level => Make("Timo", Challenger.Me, level, 30f + level)),
            ];
            // Leaves the page and comes back, so that it is opened with the new lists.
            menu.SetMainMenuState(MainMenuState.CustomizeBike);
            menu.SetMainMenuState(MainMenuState.Friends);
        });
        Step("races", () => PopupController.Instance!.EnqueueRequest(CustomContentType.AcceptFriendChallenge, "Mira", static content => ((AcceptFriendChallengeContentUI)content).SetData("Mira")));
        Step("history", () =>
        {
            FriendlyChallenge done = Make("Mira", Challenger.Me, 7, 36.84f);
            (done.ChallengeStatus, done.ResultGameTime, done.ResultReplayAddress, done.ResultTime) = (Status.Finished, 38.19f, "there", done.ChallengeTime.AddDays(1));
            // Both races were asked for at the same moment, but this one ended after three hours
            // and the other after a day, so their results have different dates to be sorted by.
            FriendlyChallenge lost = Make("Pia", Challenger.Friend, 6, 30.1f);
            (lost.ChallengeStatus, lost.ResultGameTime, lost.Winner, lost.ResultTime) = (Status.Finished, 0f, Challenger.Friend, done.ChallengeTime.AddHours(3));
            // Replaces the whole history, and has to come before the popup, whose content asks for
            // the sorted list.
            save.SentChallengesMatchHistory = [done, lost];
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            PopupController.Instance.EnqueueRequest(CustomContentType.FriendlyChallengeHistory, null, static content => ((FriendlyChallengeHistoryContentUI)content).SetData(GetMatchHistoryAndChallengesSortedByDate()));
        });
        Step("friend", () =>
        {
            // Index 1 is Mira, the second of the riders. The rank history is set before the popup
            // is asked for, and the popup is given this same friend.
            save.Friends[1].Profile!.LeagueRankHistory = [0, 2, 4];
            PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
            PopupController.Instance.EnqueueRequest(CustomContentType.OtherProfile, null, content => ((OtherProfileContentUI)content).SetData(save.Friends[1]));
        });
        Step("player", () => Open(CustomContentType.LocalProfile));
        Step("add", () => Open(CustomContentType.AddFriend));
        Step("send", () => Open(CustomContentType.SendFriendChallenge));
    }

    /// <summary>
    /// The request to close goes in first; the other way round it would come after the new page and
    /// could close that too.
    /// </summary>
    private static void Open(CustomContentType content)
    {
        PopupController.Instance!.EnqueueRequestCloseAll(fromCustomContent: false);
        PopupController.Instance.EnqueueRequest(content);
    }

    /// <summary>
    /// The id joins friend and level, as in "Mira4", so two challenges with the same friend on the
    /// same level would share one. The time is fixed and in UTC, so the pages do not change with
    /// the day on which they are shown.
    /// </summary>
    private static FriendlyChallenge Make(string friend, Challenger challenger, int level, float seconds) => new()
    {
        ChallengeId = $"{friend}{level}", FriendId = friend, LevelID = level, WhoChallenged = challenger, ChallengeGameTime = seconds, ChallengeTime = new DateTime(2026, 12, 21, 18, 40, 0, DateTimeKind.Utc),
    };
}
