/*
 * Lists the races one friend has asked for that have not been started, and answers them. SetData
 * makes a row for each and hands it the level, or null, together with the actions for its buttons.
 * OnAccept begins the race when FindLevel knows the level and otherwise offers the store.
 * OnDismiss asks first, then drops the challenge and closes the window.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Races;
using Korvalo.Game.Shell;
using static Korvalo.Game.Online.Friends.FriendListManager;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>All races that a friend has asked for.</summary>
public sealed class AcceptFriendChallengeContentUI : BaseCustomContent
{
    private readonly ScrollView _elements = new(ScrollAxes.Vertical, "challenges") { Flexible = new(1f, 1f) };

    public AcceptFriendChallengeContentUI()
        : base("challenges")
    {
        Layout = new ColumnLayout { FillsAcross = true };
        _elements.Content.Layout = new ColumnLayout(18f) { FillsAcross = true, Padding = new Insets(24f, 8f, 24f, 16f) };
        Children.Add(_elements);
    }

    public void SetData(string friendId)
    {
        foreach (FriendlyChallenge challenge in FriendListManager.Challenges)
        {
            // Skips challenges of other friends, those the player sent, and those already started
            // or otherwise no longer waiting.
            if (challenge.FriendId != friendId || challenge is not { WhoChallenged: Challenger.Friend, ChallengeStatus: Status.NotStarted }) continue;
            _elements.Content.Children.Add(new AcceptFriendChallengeElementUI(FindLevel(challenge), button => OnAccept(challenge, button), () => OnDismiss(challenge)));
        }
    }

    /// <summary>Takes up a challenge, or says what is missing for that.</summary>
    internal static void OnAccept(FriendlyChallenge challenge, GenericButton pressed)
    {
        // One fetch at a time: presses on other rows do nothing until it has ended.
        if (IsFetchingChallenge) return;
        if (FindLevel(challenge) is not null)
        {
            pressed.IsWaiting = true;
            // The callback is for failure only; it frees the button so that the player can try
            // again.
            FriendRace.Begin(challenge.ChallengeId!, () =>
            {
                pressed.IsWaiting = false;
                ConfirmableTemplateProvider.SingleButton("Failed to connect", "Failed to fetch the challenge", "Ok");
            });
            return;
        }

        // Ignore has no callback, so the challenge stays as it is.
        new Confirmable.Builder()
            .SetTitleAndDescr("Unknow Level", "Unknow level, try updating the game")
            .SetLeftButton(new Confirmable.ButtonArgs("Ignore"))
            .SetRightButton(new Confirmable.ButtonArgs("Update"))
            .SetRightCallback(Helpers.OpenStore)
            .BuildAndOpen();
    }

    /// <summary>The level of a challenge; none where this game doesn't have it.</summary>
    internal static LevelData? FindLevel(FriendlyChallenge challenge) =>
        LevelDataManager.Instance is { } levels && levels.DoesLevelExist(challenge.LevelID) && levels.GetLevelData(challenge.LevelID) is { IsMissing: false } level ? level : null;

    /// <summary>
    /// Reached from rows whose level is unknown, as only those have a cross. A yes closes the whole
    /// window, not just the row.
    /// </summary>
    private void OnDismiss(FriendlyChallenge challenge) => new Confirmable.Builder()
        .SetTitleAndDescr("Dismiss", "Are you sure you want to dismiss the challenge?")
        .SetRightButton(new Confirmable.ButtonArgs("Yes"))
        .SetRightCallback(() =>
        {
            DismissChallenge(challenge, null, null);
            CloseFromContent();
        })
        .BuildAndOpen();
}
