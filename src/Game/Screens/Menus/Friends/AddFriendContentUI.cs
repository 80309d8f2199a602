/*
 * Adds a friend by a typed id and shares the player's own id or an invitation link.
 * OnAddFriendClicked switches to the busy state and calls FriendListManager.AddFriend, and each of
 * its four outcomes ends in Tell, which lifts that state and shows a message. Both share buttons
 * go through Share, which copies the text, offers it to the system and remembers it in _shared for
 * SendLetter. OnEnabled puts the texts and buttons back to their starting state.
 */
using Korvalo.Engine.Hosting;
using Korvalo.Engine.UI;
using Korvalo.Game.Online;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>Finds a friend by id, and gives the player's own id away.</summary>
public sealed class AddFriendContentUI : BaseCustomContent
{
    private const int LongestId = 30;

    private readonly GenericButton _shareIDButton;
    private readonly GenericButton _mailButton;
    private readonly GenericButton _copyInvitationLinkButton;
    private readonly GenericButton _addFriendButton;
    /// <summary>
    /// Takes the place of the Add button while a request runs, with the same stretch so that the
    /// row keeps its shape. Whether it is active also serves as the busy flag.
    /// </summary>
    private readonly Label _statusRoot = new("Asking ...", TextStyles.Body with { Wraps = false, Alignment = TextAlignment.Centre }) { Flexible = new(1f, 0f), BestSize = new(1f, 0f) };
    private readonly TextField _friendPlayfabIDInputField = new() { Place = Place.Fill(), Limit = LongestId, Hint = "Friend's ID" };

    /// <summary>What was shared last.</summary>
    private (string Title, string Text) _shared;

    public AddFriendContentUI()
        : base("add friend")
    {
        _shareIDButton = new GenericButton("", OnSharePlayfabIDClicked) { Type = GenericButtonType.Neutral, Size = ButtonSize.Small };
        _mailButton = new GenericButton("Send by mail", SendLetter) { Icon = "Mail", Size = ButtonSize.Small };
        _copyInvitationLinkButton = new GenericButton("Invitation link", OnShareInvitationLinkClicked) { Icon = "Share", Flexible = new(1f, 0f), BestSize = new(1f, 0f) };
        _addFriendButton = new GenericButton("Add", OnAddFriendClicked) { Type = GenericButtonType.Highlight, Flexible = new(1f, 0f), BestSize = new(1f, 0f) };
        // Ending the edit moves the selection to Add, but sends nothing by itself.
        _friendPlayfabIDInputField.EditEnded = _ => World?.UI.Select(_addFriendButton);
        Layout = new ColumnLayout(24f) { FillsAcross = true };
        Children.Add(
        [
            new UIElement("own id") { Layout = new RowLayout(20f), Children = { _shareIDButton, _mailButton } },
            new UIElement("id") { BestSize = new(0f, 100f), Children = { _friendPlayfabIDInputField } },
            new UIElement("buttons") { Layout = new RowLayout(24f), Children = { _copyInvitationLinkButton, _addFriendButton, _statusRoot } },
        ]);
        Components.Add(new ToggleKeyboardKeys());
    }

    public override void OnShowAnimationComplete() => _friendPlayfabIDInputField.BeginEdit();

    public void OnSharePlayfabIDClicked() => Share("Share ID", PlayfabLoginManager.PlayfabID, "Your ID");

    public void OnShareInvitationLinkClicked() => Share("Invitation Link", DeepLinkHandler.GetDeepLink(DeepLinkType.FriendRequest), "The link");

    public void OnAddFriendClicked()
    {
        string typed = _friendPlayfabIDInputField.Text.Trim();
        // Blanks alone count as empty after the trim, and a visible status means that a request is
        // still out.
        if (typed.Length == 0 || _statusRoot.IsActiveItself) return;
        SetBusy(true);
        // The id goes out in upper case, so "ab12 " is sent as "AB12". Of the four callbacks only
        // the one for success empties the field; after the others the typed id stays there to be
        // corrected.
        FriendListManager.AddFriend(
            typed.ToUpperInvariant(),
            () =>
            {
                _friendPlayfabIDInputField.SetSilently("");
                Tell("Friend added", "Friend added successfully!");
            },
            () => Tell("Invite unsuccesful", "Failed to add friend, please check that the ID entered is correct."),
            () => Tell("Already friends", FriendListManager.GetFriendWithID(typed) is { } friend ? $"You and {Helpers.GetPlainText(friend.Profile?.Name)} are already friends!" : "Already friends with user!"),
            () => Tell("Invite unsuccesful", "You can not add yourself as a friend."));
    }

    /// <summary>
    /// Clears what an earlier visit left behind: the notice that something was copied, the typed
    /// id, the mail button and the busy state. The id is read here, not in the constructor, so that
    /// the label shows the current login.
    /// </summary>
    protected override void OnEnabled()
    {
        _shareIDButton.Text = $"Your friend ID: {PlayfabLoginManager.PlayfabID} <sprite name=Copy>";
        _friendPlayfabIDInputField.SetSilently("");
        _mailButton.IsActiveItself = false;
        SetBusy(false);
    }

    private void Tell(string title, string description)
    {
        // Comes first so that Add is back in place by the time the message is opened.
        SetBusy(false);
        ConfirmableTemplateProvider.SingleButton(title, description, "Ok");
    }

    /// <summary>
    /// Status and Add button are switched together, so exactly one of them is active.
    /// </summary>
    private void SetBusy(bool isBusy)
    {
        _statusRoot.IsActiveItself = isBusy;
        _addFriendButton.IsActiveItself = !isBusy;
    }

    /// <summary>The text is on the clipboard from then on. Where the system can't send it, a letter can.</summary>
    private void Share(string title, string text, string what)
    {
        // Without a login nothing is copied or shared.
        if (!PlayfabLoginManager.IsLoggedIn) return;
        World!.Application.Clipboard = text;
        // The notice stands on the id button even when the link was shared, as in "The link is
        // copied", and stays until the next share or until OnEnabled writes the id again.
        _shareIDButton.Text = $"{what} is copied <sprite name=Check>";
        _shared = (title, text);
        // Share returns false where the system did not take the text, and only then is the mail
        // button shown. A later share that succeeds hides it again.
        _mailButton.IsActiveItself = !World.Application.Share(title, text);
    }

    private void SendLetter() => World!.Application.OpenLink(Application.MakeLetterLink("", _shared.Title, _shared.Text));
}
