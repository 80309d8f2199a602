using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Online.Friends;

/// <content>Friends who come by a link.</content>
public static partial class FriendListManager
{
    private const int LongestName = 24;

    /// <summary>Before it is looked again whether a login has come to its end.</summary>
    private const float PatienceSeconds = 0.2f;

    /// <summary>Asks the player whether he wants the friend whose invitation he has opened.</summary>
    /// <param name="name">As the link says. Whoever wrote that can't make it look like anything but a name.</param>
    public static void AddFriendThroughtLink(string playfabId, string name)
    {
        if (LocalDataManager.Instance is { ShouldInitializeFriendList: false } save) save.ShouldInitializeFriendList = true;
        string id = playfabId.ToUpperInvariant();
        string shown = string.Concat(name.Where(static letter => letter is not ('<' or '>') && !char.IsControl(letter)).Take(LongestName));
        if (!CheckAddedPlayfabID(id, TellError, TellKnown, TellOwn)) return;
        ConfirmableTemplateProvider.YesNo("Add friend", $"Do you want to add {shown} as your friend?", Accept);

        void Accept()
        {
            PlayerPrefsHelper.HasAddedFriends = true;
            if (PlayfabLoginManager.IsLoggedIn) AddFriend(id, OpenFriends, TellError, TellKnown, TellOwn);
            else if (PlayfabLoginManager.IsLoggingIn) CoroutineRunner.WaitSeconds(Accept, PatienceSeconds);
            else PlayfabLoginManager.Login(forceLogin: true, Accept, TellError);
        }

        void TellError() => ConfirmableTemplateProvider.YesNo("Connection failed", "Failed to add friend, retry?", Accept);

        void TellKnown() => ConfirmableTemplateProvider.SingleButton("Fail", $"Already friends with {GetFriendWithID(id)?.Profile?.Name ?? "user"}", "Ok");
    }

    private static void TellOwn() => ConfirmableTemplateProvider.SingleButton("Fail", "You can not add yourself as a friend", "Ok");

    private static void OpenFriends()
    {
        if (IMenu.Current is { } menu && menu.HasScreen(MainMenuState.Friends)) menu.SetMainMenuState(MainMenuState.Friends);
    }
}
