/*
 * Takes a friendship from an empty list to a race in each direction. OtherPlayers plays the
 * friend: Join gives her an ID, and Challenge sends her drive to the server by a client of its
 * own, outside the game. The game hears of her only through the server, so the session waits for
 * FriendListManager before it clicks on.
 */
using Korvalo.Engine.UI;
using Korvalo.Forge.Saves;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Friends;

namespace Korvalo.Tour.Tests;

/// <summary>Finding a friend, and races with her: from her and for her.</summary>
public sealed class FriendsTour : Tour
{
    private const int Level = 85;

    /// <summary>
    /// At slowness 2 her drive takes twice its time, which leaves the rival beatable.
    /// </summary>
    private readonly OtherPlayers _others = new(slowness: 2f, Level);

    public override void Dispose()
    {
        _others.Dispose();
        base.Dispose();
    }

    [ScreenFact]
    public void AFriendIsFoundRacedWatchedAndChallenged()
    {
        // Has to come before Challenge, which sends in the name of whoever joined last.
        string friend = _others.Join("Mira");
        Prepare(static () =>
        {
            Career.WinLevels(10);
            PlayerPrefsHelper.LastLevelOpened = Level;
        });
        Play(() =>
        {
            Visit.AwaitMenu();
            Click("Race");
            Click("Race friends");
            Show("nobody yet");
            Click("Add friend");
            Click("Invitation link");
            Show("invitation");
            Visit.Click<TextField>();
            Visit.Write(friend.ToLowerInvariant());
            Show("friend id");
            Press("Return");
            Press("Return");
            Await("There is a friend", static () => FriendListManager.HasFriends);
            Show("friend found");
            Click("Ok");
            Click("Cross");

            // She can only dare a player whose ID is known, so it is read from the running game.
            _others.Challenge(PlayfabLoginManager.PlayfabID, Level);
            Await("She wants a race", () => FriendListManager.HasChallengeAgainstFriend(friend));
            Show("friends");
            Click("Race!");
            Show("her races");
            Click("Race!");
            WinAgainstRival(Level);

            Click("History");
            Show("history");
            Click("Replay");
            Visit.AwaitLevel(Level);
            Visit.RunSeconds(3f);
            Press("space");
            Show("replay");
            Press("Escape");
            Click("player");
            Show("player");
            Click("Back");
            Click("Mira");
            Show("friend");
            Click("Challenge");
            Show("a level for her");
            Click("Play");
            Visit.WinRace(Level);
            Show("sent", after: 6f);
        });
        Prepare(() =>
        {
            // One win from her race and no loss; the race sent to her counts for neither yet.
            Assert.Equal((1, 0), FriendListManager.GetWinLossDataValueAgainstFriend(friend));
            // The newest comes first: the player's own challenge was sent after hers was ridden.
            Assert.Equal(
                [(friend, FriendListManager.Challenger.Me), (friend, FriendListManager.Challenger.Friend)],
                FriendListManager.GetMatchHistoryAndChallengesSortedByDate().Select(static race => (race.FriendId, race.WhoChallenged)));
        });
    }
}
