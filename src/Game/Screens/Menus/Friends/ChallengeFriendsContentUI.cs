/*
 * Fills a page with the friends who can get the won run, or with a way to add one where there are
 * none. While enabled it listens to three events of FriendListManager and refreshes the list,
 * whose rows look up their own send state. The rows start the sending themselves, so this page
 * only follows it.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>Sends the run that was just won to friends, for them to beat.</summary>
public sealed class ChallengeFriendsContentUI : BaseCustomContent
{
    private readonly ScrollList<FriendListManager.Friend> _osv = new(static () => new ChallengeFriendListElementUI())
    {
        CellSize = new(0f, 100f), Spacing = new(0f, 16f), Padding = new Insets(24f, 8f, 24f, 16f), Flexible = new(1f, 1f),
    };

    private readonly GenericButton _goToAddFriendButton;

    public ChallengeFriendsContentUI()
        : base("challenge friends")
    {
        _goToAddFriendButton = new GenericButton("Add friend", OnGoToAddFriend) { Icon = "AddFriend", Type = GenericButtonType.Highlight };
        Layout = new ColumnLayout(20f) { FillsAcross = true };
        Children.Add([_osv, _goToAddFriendButton]);
    }

    protected override void OnEnabled()
    {
        // The events are static, so a handler left on them would keep this page alive and go on
        // being called after it closed. Whatever is added here must be taken off in OnDisabled.
        FriendListManager.SendingChallenge += UpdateElement;
        FriendListManager.ChallengeSent += UpdateElement;
        FriendListManager.ChallengeSendingFailed += UpdateElement;
        _osv.Show(FriendListManager.Friends ?? []);
        _goToAddFriendButton.IsActiveItself = !FriendListManager.HasFriends;
    }

    protected override void OnDisabled()
    {
        FriendListManager.SendingChallenge -= UpdateElement;
        FriendListManager.ChallengeSent -= UpdateElement;
        FriendListManager.ChallengeSendingFailed -= UpdateElement;
    }

    /// <summary>
    /// The ID isn't needed, as the whole list is refreshed and not one row.
    /// </summary>
    private void UpdateElement(string friendId) => _osv.Refresh();

    private void OnGoToAddFriend()
    {
        // Set before the menu is asked for, so that the target is in place by the time the menu
        // opens.
        MainMenuUI.Instance?.openThisUponEnteringMenu = MainMenuState.Friends;
        InGameUIController.Instance?.OnMenuButtonClicked();
        CloseFromContent();
    }
}
