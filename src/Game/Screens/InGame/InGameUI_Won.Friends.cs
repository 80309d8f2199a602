/*
 * Ties the page to the friend list from OfferToFriends until LeaveFriends. The run can only be
 * sent once its track data exists, so OnDriveCreated runs at once if it does, or else when
 * TrackDataCreated fires. It shows or hides the button and tries the friend chosen beforehand. A
 * press opens the popup, and ChallengeSent then writes the friend's name on the button.
 */
using Korvalo.Common.Drives;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Notifications;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <content>Friends can be sent the run, to beat it. Whoever was chosen before it gets it at once.</content>
public sealed partial class InGameUI_Won
{
    private static TrackData? Drive => TrackDataManager.Instance?.TrackData;

    /// <summary>
    /// False as long as there is no drive, since the last check needs the time read from its
    /// compressed form.
    /// </summary>
    private static bool CanSend => FriendListManager.IsInitialized
        && FriendListManager.IsChallengeButtonUnlocked
        && LevelController.Instance is { IsSecondRoundLevel: false, GameType: GameType.SinglePlayer, IsChallengeActive: false } run
        && LevelDataManager.Instance?.IsMainLevel(run.LevelID) == true
        && Drive is { } drive
        && FriendListManager.CanChallenge(FriendListManager.GetTime(drive.GetCompressed()));

    private void OfferToFriends()
    {
        FriendListManager.ResetFirstTimeChallenging();
        FriendListManager.ChallengeSent += OnChallengeSent;
        _view?.ChallengeFriendsButton.OnClick = OnChallengeFriendsPressed;
        if (Drive is null) TrackDataManager.TrackDataCreated += OnDriveCreated;
        else OnDriveCreated();

        // Otherwise the player would believe that the friend has got it.
        if (FriendListManager.GetAutoChallengeFriendName() is { Length: > 0 } chosen && LevelController.Instance is { } run && TrackDataManager.GetLongestTime(run) is var longest && run.GameTime > longest)
        {
            // With a longest time of 90 and a run of 95 it names 90 s; a run of exactly 90 brings
            // no notice.
            NotificationCenterUI.Instance?.AddGeneralTextNotification($"Ride it in {longest:0} s to challenge {Helpers.GetPlainText(chosen)}");
        }
    }

    private void LeaveFriends()
    {
        // Exit and OnDestroyed can both lead here. Removing a handler that is already gone does
        // nothing.
        TrackDataManager.TrackDataCreated -= OnDriveCreated;
        FriendListManager.ChallengeSent -= OnChallengeSent;
    }

    private void OnDriveCreated()
    {
        TrackDataManager.TrackDataCreated -= OnDriveCreated;
        if (_view?.ChallengeFriendsButton is not { } button) return;
        button.IsActiveItself = CanSend;
        if (!CanSend || FriendListManager.AutoChallengeFriend(Drive)) return;
        // The highlight is shown once: the saved flag is set before it, and having challenged any
        // friend also rules it out.
        if (PlayerPrefsHelper.HasHighlightedChallengeButton || !FriendListManager.HasFriends || FriendListManager.GetHasChallengedAnyFriend()) return;
        PlayerPrefsHelper.HasHighlightedChallengeButton = true;
        button.SetType(GenericButtonType.HighlightAnimated);
    }

    private void OnChallengeSent(string friendId) =>
        _view?.ChallengeFriendsButton.Text = $"Sent to {Helpers.GetPlainText(FriendListManager.GetFriendWithID(friendId)?.Profile?.Name)}";

    private void OnChallengeFriendsPressed()
    {
        _view?.ChallengeFriendsButton.SetType(GenericButtonType.Default);
        FirebaseAnalytics.OnEndScreenChallengeOpened();
        PopupController.Instance?.EnqueueRequest(CustomContentType.SendFriendChallenge);
    }
}
