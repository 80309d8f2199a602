using Korvalo.Game.Online.Friends;

namespace Korvalo.Game.Screens.Menus.Friends;

internal sealed partial class FriendListElementUI
{
    /// <summary>A friend, and what there is to do with him now.</summary>
    /// <param name="ShowAcceptChallengeButton">He wants a race.</param>
    /// <param name="ShowChallengeButton">He can be sent another one.</param>
    /// <param name="OnFocused">The player looks at him.</param>
    public sealed record ElementData(
        FriendListManager.Friend FriendData,
        bool ShowAcceptChallengeButton,
        bool ShowChallengeButton,
        Action<FriendListManager.Friend> OnShowProfile,
        Action<FriendListManager.Friend> OnAcceptChallenge,
        Action<FriendListManager.Friend> OnChallengeFriend,
        Action<FriendListManager.Friend> OnFocused);
}
