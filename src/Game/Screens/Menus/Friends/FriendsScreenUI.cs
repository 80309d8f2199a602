/*
 * Runs the friends screen, which shows either the list with the friend looked at beside it, or an
 * invitation to add the first one. OnEnabled checks the locks, starts the friend list, subscribes
 * to its events and sets the first state; later refreshes come through SetClaimRewardButton. The
 * list reports the friend looked at to ShowFriend, which dresses the rider. Adding a friend needs
 * a login, so OnAddFriendPressed may be run again by a timer or a login callback until it gets
 * through. In some seasons the first friend also brings a free skin.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Screens.Menus.Players;
using Korvalo.Game.Screens.Races;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;
using static Korvalo.Game.Data.GlobalSettings;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>The player's friends: those who want a race, those who can be challenged, and the way to find more.</summary>
internal sealed class FriendsScreenUI : UIElement
{
    private const float SlabWidth = 1080f;
    private const float ListWidth = 880f;

    /// <summary>The paint that the first friend brings in festive weeks.</summary>
    private const int FestiveSkin = 44;

    /// <summary>Before it is looked again whether a login has come to its end.</summary>
    private const float PatienceSeconds = 0.2f;

    /// <summary>Snow and clouds stand behind it.</summary>
    private static readonly TextStyle Shout = TextStyles.Hero with { ShadowDrop = 8f, Shadow = Palette.Ink9.WithAlpha(0.55f), OutlineWidth = 6f, Outline = Palette.Ink9.WithAlpha(0.45f), Wraps = false, LeastSize = 60f };

    private static readonly TextStyle ShoutName = Shout with { Size = 120f, ReadsMarks = false, Alignment = TextAlignment.Right };
    private static readonly TextStyle ShoutNote = TextStyles.Title with { ShadowDrop = 4f, Shadow = Palette.Ink9.WithAlpha(0.55f), OutlineWidth = 4f, Outline = Palette.Ink9.WithAlpha(0.45f), Wraps = false, Alignment = TextAlignment.Right };

    private readonly SlabPage _page = new(SlabWidth, "friends");
    private readonly FriendListUI _list = new();
    private readonly WorldSpacePreview _rider = new();
    private readonly Label _name = new("", ShoutName) { Place = Place.TopRight(60f, 130f, 640f, 120f) };
    private readonly Label _wish = new("wants a race", ShoutNote) { Place = Place.TopRight(60f, 256f, 640f, 50f) };
    private readonly Label _call = new("Race your friends", Shout);
    private readonly UIElement zeroFriendParent = new("nobody yet") { Place = Place.Fill() };
    private readonly Shape friendEventParent;
    private readonly GenericButton addFriendButton;
    private readonly GenericButton matchHistoryButton;
    /// <summary>
    /// The friend the rider is dressed as, kept so that the same one isn't dressed again.
    /// </summary>
    private FriendListManager.Friend? _shown;

    public FriendsScreenUI()
        : base("friends")
    {
        Place = Place.Fill();
        addFriendButton = new GenericButton("Add friend", OnAddFriendPressed) { Icon = "AddFriend", Size = ButtonSize.RightRail };
        matchHistoryButton = new GenericButton("History", OnMatchHistoryPressed) { Icon = "History", Size = ButtonSize.RightRail };
        friendEventParent = new Shape(Surfaces.Tag with { Top = Palette.Berry, Bottom = Palette.Berry })
        {
            Place = Place.TopLeft(92f, 384f, 560f, 130f),
            IsTouchTarget = false,
            Children =
            {
                new Label("Free skin", TextStyles.Title with { Wraps = false }) { Place = Place.TopLeft(40f, 18f) },
                new Label("Add your first friend", TextStyles.Note with { Wraps = false }) { Place = Place.TopLeft(40f, 72f) },
            },
        };
        zeroFriendParent.Children.Add(
        [
            _call,
            new Shape(Surfaces.Chip)
            {
                Place = Place.TopLeft(88f, 284f, 926f, 76f),
                IsTouchTarget = false,
                Children = { new Label("Challenge them on the levels you have won", TextStyles.Title with { Wraps = false }) { Place = Place.TopLeft(32f, 16f) } },
            },
        ]);
        zeroFriendParent.Children.Add(new LocalPlayerDisplay { Place = Place.BottomLeft(88f, 206f, 530f, 108f) });
        _page.Slab.Children.Add([_list, new PageHeading("Friends"), new LocalPlayerDisplay { Place = Place.TopLeft(400f, 22f, 530f, 108f) }]);
        _page.View.Children.Add([_rider, _name, _wish]);
        // Set before the list is enabled, because the list reports its first friend as soon as
        // that happens.
        _list.FocusChanged = ShowFriend;
        Children.Add(
        [
            _page,
            zeroFriendParent,
            friendEventParent,
            new UIElement("ways") { Place = Place.BottomRight(0f, 0f), Layout = new RowLayout(-14f) { Alignment = Spot.BottomRight }, Children = { matchHistoryButton, addFriendButton } },
        ]);
        SizeChanged += Arrange;
    }

    private static bool IsFriendSeason => CurrentSeasonalEvent() is SeasonalEvent.ValentinesDay or SeasonalEvent.FriendWeek;

    /// <summary>
    /// Where there is no item manager, the comparison with null makes the skin count as owned, so
    /// it is neither promised nor given.
    /// </summary>
    private static bool IsFestiveSkinOwned => ItemDataManager.Instance?.DoesPlayerOwnTheItem(FestiveSkin, ItemEquipmentSlotBike.Skin) != false;

    protected override void OnEnabled()
    {
        // The order matters: IsLocked opens a popup, so it is asked only once the version gate
        // lets the player through. The list is started only if neither holds him back and there is
        // an account ID.
        if (!VersionGate.IsLockedForGameModeLockedbyVersion(LeaveForBikes) && !IsLocked() && PlayfabLoginManager.PlayfabID.Length > 0) FriendListManager.InitializeFriendList(forceInitialize: true);
        MainMenuUI.Instance?.ShowSidebarNotification(show: false, MainMenuState.Friends);
        FirebaseAnalytics.OnFriendScreenOpened();
        FriendListManager.OnNewFriend += ResetAddFriendButtonType;
        FriendListManager.RefreshFriends += SetClaimRewardButton;
        Arrange();
        // The events tell only of later changes, so what is already known is shown by a direct
        // call.
        SetClaimRewardButton();
        // The button calls for attention only while there is nobody in the list.
        addFriendButton.SetType(FriendListManager.HasFriends ? GenericButtonType.Default : GenericButtonType.HighlightAnimated);
        PopupController.SelectOnScreen(addFriendButton);
        OnClaimReward();
    }

    protected override void OnDisabled()
    {
        FriendListManager.OnNewFriend -= ResetAddFriendButtonType;
        FriendListManager.RefreshFriends -= SetClaimRewardButton;
    }

    private static void LeaveForBikes() => MainMenuUI.Instance?.OpenBikeCustomization();

    private static bool IsLocked()
    {
        // More than a question: when locked, it also opens the popup that leads the player away.
        // The level named in that text is separate from the rule behind IsFriendListUnlocked, so a
        // change to one needs the other.
        if (FriendListManager.IsFriendListUnlocked) return false;
        ConfirmableTemplateProvider.SingleButton("Friends Locked", "Complete level 10 to unlock friends", "Ok", callback: LeaveForBikes);
        return true;
    }

    private static void OnMatchHistoryPressed() => PopupController.Instance?.EnqueueRequest(
        CustomContentType.FriendlyChallengeHistory,
        null,
        static content => ((FriendlyChallengeHistoryContentUI)content).SetData(FriendListManager.GetMatchHistoryAndChallengesSortedByDate()));

    private void OnAddFriendPressed()
    {
        // Written only if it isn't set yet, and before the login is looked at, so it stays set
        // even if the login fails.
        if (LocalDataManager.Instance is { ShouldInitializeFriendList: false } save) save.ShouldInitializeFriendList = true;
        if (PlayfabLoginManager.IsLoggingIn)
        {
            // Each try starts from the top and waits again while the login runs. One that takes
            // half a second is passed on the third look, after about 0.6 seconds.
            CoroutineRunner.WaitSeconds(AddFriendWhenThere, PatienceSeconds);
            return;
        }

        if (!PlayfabLoginManager.IsLoggedIn)
        {
            // Success comes back through the same check as the timer, and a failure offers another
            // try, so each way ends in a new pass through this method.
            PlayfabLoginManager.Login(forceLogin: true, AddFriendWhenThere, TellFailure);
            return;
        }

        FriendListManager.InitializeFriendList(forceInitialize: true);
        // A player without a profile gets one before the popup for adding friends opens.
        if (!PlayerPrefsHelper.HasSetProfile) FriendListManager.AddProfile();
        PopupController.Instance?.EnqueueRequest(CustomContentType.AddFriend);
        addFriendButton.SetType(GenericButtonType.Default);

        void TellFailure()
        {
            // Nobody is asked to try again after leaving the screen.
            if (IsActive) ConfirmableTemplateProvider.YesNo("Failed to connect", "Failed to connect, try again?", AddFriendWhenThere);
        }
    }

    /// <summary>Who has gone elsewhere meanwhile isn't called back.</summary>
    private void AddFriendWhenThere()
    {
        if (IsActive) OnAddFriendPressed();
    }

    /// <summary>
    /// Who was added doesn't matter: with one friend there, the button needn't stand out any more.
    /// </summary>
    private void ResetAddFriendButtonType(FriendListManager.Friend friend) => addFriendButton.SetType(GenericButtonType.Default);

    /// <summary>Shows the friends, or why to have some.</summary>
    private void SetClaimRewardButton()
    {
        bool hasFriends = FriendListManager.HasFriends;
        // The page and the invitation take turns, and the history button goes with the page, as
        // there are no races without friends.
        _page.IsActiveItself = matchHistoryButton.IsActiveItself = hasFriends;
        zeroFriendParent.IsActiveItself = !hasFriends;
        // The offer is a sibling of the invitation and not its child, so it has to ask for the
        // missing friends itself.
        friendEventParent.IsActiveItself = !hasFriends && IsFriendSeason && !IsFestiveSkinOwned;
    }

    private static void OnClaimReward()
    {
        // Passing this also proves that there is an item manager, since without one the skin
        // counts as owned. The lookup below relies on that.
        if (!IsFriendSeason || IsFestiveSkinOwned || !FriendListManager.HasFriends) return;
        // Only two seasons get this far, so whatever isn't Valentine's Day is the friend week.
        CustomContentType gift = CurrentSeasonalEvent() == SeasonalEvent.ValentinesDay ? CustomContentType.LimitedTimeOfferValentinesDay : CustomContentType.FriendWeek;
        SingleBikeItemData skin = ItemDataManager.Instance!.GetBikeItemDataWithIdForSlot(FestiveSkin, ItemEquipmentSlotBike.Skin, Bike.Phantom);
        PopupController.Instance?.EnqueueRequest(gift, null, content => ((FreeOfferContent)content).SetBikeData(Bike.Phantom, skin));
    }

    private void ShowFriend(FriendListManager.Friend? friend)
    {
        // Null comes from an empty list. What was shown before is left as it is.
        if (friend is null) return;
        // The wish and the name are set before the test for the same friend, because he may have
        // sent a challenge since he was last shown. Only dressing the rider is skipped for him.
        _wish.IsActiveItself = FriendListManager.HasChallengeAgainstFriend(friend.ID!);
        _name.Text = friend.Profile?.Name ?? "";
        if (_shown == friend) return;
        _shown = friend;
        // Without a profile the rider gets no items and the male figure.
        _rider.SetCharacterItems(friend.Profile?.Items ?? [], friend.Profile?.IsMale ?? true);
    }

    private void Arrange()
    {
        bool isUpright = _page.IsUpright;
        _list.IsLeaning = !isUpright;
        float aside = Slab.FindOverhang(Rect.Size.Y);
        _list.Place = isUpright ? Place.Fill(40f, 120f, 40f) : Place.AlongLeft(ListWidth - aside, 96f + aside, 130f);
        _rider.Place = Place.Fill(0f, 150f, 0f, isUpright ? WorldSpacePreview.FootOnSlab : 110f);
        // The 168 is twice the 84 at the start, which leaves the same margin on both sides. A
        // width of 1200 gives 1032, and from 1668 on it stays at 1500.
        _call.Place = Place.TopLeft(84f, 110f, MathF.Min(1500f, Rect.Size.X - 168f), 150f);

        // Beside the tabs there is no room for both words then.
        matchHistoryButton.Text = isUpright ? "" : "History";
        matchHistoryButton.Size = isUpright ? ButtonSize.RightRail with { LeastWidth = 180f } : ButtonSize.RightRail;
    }
}
