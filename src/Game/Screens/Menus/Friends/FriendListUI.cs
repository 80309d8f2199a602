using Korvalo.Engine.UI;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.Menus.Players;
using Korvalo.Game.Shell;
using static Korvalo.Game.Online.Friends.FriendListManager;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>The player's friends, with what there is to do with each. Those who want a race come first.</summary>
internal sealed class FriendListUI : UIElement
{
    private readonly ScrollList<FriendListElementUI.ElementData> _osv = new(static () => new FriendListElementUI())
    {
        Place = Place.Fill(), CellSize = new(0f, 116f), Spacing = new(0f, 18f), Padding = new Insets(0f, 16f, 0f, 190f),
    };

    public FriendListUI()
        : base("friends") => Children.Add(_osv);

    /// <summary>The player looks at a friend; nobody where there is none.</summary>
    public Action<Friend?>? FocusChanged { get; set; }

    public bool IsLeaning { set => _osv.IsLeaning = value; }

    /// <summary>Makes the list anew.</summary>
    public void SetupScrollView()
    {
        FriendListElementUI.ElementData[] friends = [.. (FriendListManager.Friends ?? []).Select(Describe).OrderByDescending(static friend => friend.ShowAcceptChallengeButton)];
        _osv.Show(friends);
        FocusChanged?.Invoke(friends.FirstOrDefault()?.FriendData);
    }

    protected override void OnEnabled()
    {
        RefreshFriends += SetupScrollView;
        SetupScrollView();
    }

    protected override void OnDisabled() => RefreshFriends -= SetupScrollView;

    /// <summary>Shows what is known of the friend, and what is new as soon as it arrives.</summary>
    private static void OnShowProfileClicked(Friend friend) => PopupController.Instance?.EnqueueRequest(CustomContentType.OtherProfile, null, content =>
    {
        var profile = (OtherProfileContentUI)content;
        profile.SetData(friend);
        FriendListFirebaseFunctions.GetProfile(friend.ID!, _ => profile.Refresh(), null);
    });

    private static void OnAcceptChallengeClicked(Friend friend) => PopupController.Instance?.EnqueueRequest(
        CustomContentType.AcceptFriendChallenge,
        Shell.Helpers.GetPlainText(friend.Profile?.Name),
        content => ((AcceptFriendChallengeContentUI)content).SetData(friend.ID!));

    /// <summary>The player chooses a level, and the friend gets the drive that wins it.</summary>
    private static void OnChallengeFriendPressed(Friend friend)
    {
        MainMenuUI.Instance?.SetMainMenuState(MainMenuState.Level_Challenge);
        OnFriendChallengedFromFriendList(friend.ID!);
    }

    private FriendListElementUI.ElementData Describe(Friend friend)
    {
        bool wantsRace = HasChallengeAgainstFriend(friend.ID!);
        return new(
            friend,
            wantsRace,
            !wantsRace && !GetMaxChallengesReached(friend.ID!),
            OnShowProfileClicked,
            OnAcceptChallengeClicked,
            OnChallengeFriendPressed,
            focused => FocusChanged?.Invoke(focused));
    }
}
