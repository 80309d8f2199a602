using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Game.Online.Friends;

/// <content>For developers.</content>
public static partial class FriendListManager
{
    /// <summary>Somebody made up, who is gone as soon as the service tells who the friends are.</summary>
    public static void CHEAT_AddFriend()
    {
        if (LocalDataManager.Instance is not { } save) return;
        var friend = new Friend { ID = $"{Guid.NewGuid():N}", Profile = LocalProfileProvider.GetDefaultExtended() };
        save.Friends = [.. save.Friends, friend];
        Callbacks.Raise(OnNewFriend, friend);
        Callbacks.Raise(RefreshFriends);
    }
}
