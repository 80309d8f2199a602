/*
 * Shows one friend's profile with the score against him, and offers to challenge or remove him.
 * SetData must be called first: it stores the friend in _data, which the two buttons and Refresh
 * work on. Until then the buttons do nothing.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using static Korvalo.Game.Online.Friends.FriendListManager;

namespace Korvalo.Game.Screens.Menus.Players;

/// <summary>A friend, and how the player does against him.</summary>
public sealed class OtherProfileContentUI : ProfilePage
{
    private readonly Label _playerName;
    private readonly Label _level = new("", TextStyles.Title with { Weight = 900, Wraps = false }) { Place = Place.Centre() };
    private readonly Label _challengeTitle = new("", TextStyles.Title with { Wraps = false, ReadsMarks = false }) { Place = Place.TopLeft(96f, 490f) };
    private readonly Label _pendingChallengesText = new("", TextStyles.Title with { Size = 34f, Wraps = false }) { Place = Place.TopLeft(96f, 790f) };
    private readonly GenericButton _challengeFriendButton;
    private Friend? _data;

    public OtherProfileContentUI()
        : this(new Label("", TextStyles.Big with { Wraps = false, ReadsMarks = false }))
    {
    }

    private OtherProfileContentUI(Label name)
        : base("friend", name)
    {
        _playerName = name;
        Head.Children.Add(new Shape(Surfaces.Tag) { BestSize = new(180f, 76f), IsTouchTarget = false, Children = { _level } });
        Races.Place = Place.TopLeft(96f, 560f);
        Page.Slab.Children.Add([_challengeTitle, _pendingChallengesText]);
        _challengeFriendButton = new GenericButton("Challenge", OnChallengeFriend) { Type = GenericButtonType.Highlight, Size = ButtonSize.RightRailMain };
        Children.Add(new UIElement("ways")
        {
            Place = Place.BottomRight(0f, 0f),
            Layout = new RowLayout(-14f) { Alignment = Spot.BottomRight },
            Children = { new GenericButton("", OnRemoveFriend) { Icon = "Bin", Type = GenericButtonType.Negative, Size = ButtonSize.RightRail with { LeastWidth = 200f } }, _challengeFriendButton },
        });
    }

    public void SetData(Friend friend)
    {
        _data = friend;
        // A friend whose profile is not there is shown with the default one, so the lines below
        // need no further checks.
        var profile = friend.Profile ?? LocalProfileProvider.GetDefaultExtended();
        Show(profile, GetWinLossDataValueAgainstFriend(friend.ID), "won", top: 200f);
        _playerName.Text = profile.Name ?? "";
        _level.Text = $"lvl {profile.Level}";
        _challengeTitle.Text = $"You vs {profile.Name}";
        // The count feeds both the text and the button. One sent race reads "friendly race", while
        // 0 or 2 read "friendly races"; once the count reaches MaxChallengesPerFriend the
        // challenge button is hidden.
        int sent = GetSentChallengesCount(friend.ID!);
        _pendingChallengesText.Text = $"{sent}/{MaxChallengesPerFriend} friendly race{(sent == 1 ? "" : "s")} pending";
        _challengeFriendButton.IsActiveItself = sent < MaxChallengesPerFriend;
    }

    /// <summary>Shows what has just been learned of the same friend.</summary>
    public void Refresh()
    {
        // Looks the friend up again by ID, since the list may hold newer data. Nothing changes if
        // the page is inactive, has no friend yet, or the friend is no longer found.
        if (IsActive && GetFriendWithID(_data?.ID) is { } friend) SetData(friend);
    }

    private void OnRemoveFriend()
    {
        // The local copy is what the callback below captures, so the friend removed is the one
        // named in the question, even if SetData changes _data in the meantime.
        if (_data is not { } friend) return;
        new Confirmable.Builder()
            .SetTitleAndDescr("Remove Friend", $"Are you sure you want to remove {Helpers.GetPlainText(friend.Profile?.Name)} from your friend list?")
            .SetRightCallback(() =>
            {
                // Runs only on the right-hand choice. The page closes straight after the call, as
                // there is no longer a friend to show.
                RemoveFriend(friend.ID!, null, static () => ConfirmableTemplateProvider.Offline());
                CloseAllFromContent();
            })
            .SetDangerous()
            .BuildAndOpen();
    }

    private void OnChallengeFriend()
    {
        if (_data is not { } friend) return;
        // The menu is switched to the challenge levels before the friend is passed on, and this
        // page closes last.
        MainMenuUI.Instance?.SetMainMenuState(MainMenuState.Level_Challenge);
        OnFriendChallengedFromFriendList(friend.ID!);
        CloseAllFromContent();
    }
}
