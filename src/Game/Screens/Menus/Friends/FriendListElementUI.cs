/*
 * Draws a friend in the friend list, with a button to accept his race, a button to challenge him,
 * or a note that the limit is reached. What to show and what to do both come in with ElementData,
 * so the row decides nothing about the friend and only passes him to the callbacks. Clicking the
 * row opens his profile, while selecting or hovering reports him as the one looked at.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Online.Friends;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>A friend in the list. Who wants a race stands out.</summary>
internal sealed class FriendListElementUI : ListRow<FriendListElementUI.ElementData>
{
    /// <summary>
    /// Shared by both grounds and the focus frame, so that the frame follows the shape of the row.
    /// </summary>
    private const float Corner = 26f;

    private static readonly TextStyle NameStyle = TextStyles.Title with { Wraps = false, ReadsMarks = false };
    private static readonly ShapeStyle Calm = Surfaces.Rise with { Corners = new(Corner), Lean = Surfaces.Lean };
    private static readonly ShapeStyle Calling = Surfaces.Plate with { Corners = new(Corner) };

    private readonly Shape _ground = new(Calm) { Place = Place.Fill(), IsTouchTarget = false };
    private readonly RiderFace _face = new() { Place = Place.Left(30f, 88f, 88f) };
    private readonly Label _name = new("", NameStyle);
    private readonly Image _flag = new("flag") { BestSize = new(60f, 40f), KeepsAspect = true };
    private readonly GenericButton _acceptChallengeButton = new("Race!") { Type = GenericButtonType.Highlight, Size = ButtonSize.Small with { LeastWidth = 236f } };
    private readonly GenericButton _challengeFriendButton = new("Challenge") { Type = GenericButtonType.Neutral, Icon = "Challenge", Size = ButtonSize.Small };
    private readonly Label _sent = new("", TextStyles.Body with { Weight = 800, Wraps = false }) { Colour = Palette.Mist };

    public FriendListElementUI()
        : base("friend")
    {
        (FocusCorners, FocusLean) = (new(Corner), Surfaces.Lean);
        // Entry is read at the time of the click and not here, where the row has no friend yet.
        // The button thus acts on whichever friend the row shows by then.
        _acceptChallengeButton.OnClick = () => Entry.OnAcceptChallenge(Entry.FriendData);
        _challengeFriendButton.OnClick = () => Entry.OnChallengeFriend(Entry.FriendData);
        Children.Add(
        [
            _ground,
            _face,
            new UIElement("who") { Place = Place.Left(146f, null, 116f), Layout = new RowLayout(26f), Children = { _name, _flag } },
            new UIElement("race") { Place = Place.Right(30f, null, 116f), Layout = new RowLayout { Alignment = Spot.Right }, Children = { _acceptChallengeButton, _challengeFriendButton, _sent } },
        ]);
    }

    public override void OnClick()
    {
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
        Entry.OnShowProfile(Entry.FriendData);
    }

    public override void OnSelected()
    {
        base.OnSelected();
        // Selecting and hovering lead to the same callback, so the friend looked at is found with
        // or without a pointer.
        Entry.OnFocused(Entry.FriendData);
    }

    protected override void OnStateChanged()
    {
        // This can report the same friend several times over, so whoever listens has to bear
        // repeats. FriendsScreenUI does so by dressing the rider anew only for a different friend.
        if (IsHovered) Entry.OnFocused(Entry.FriendData);
    }

    protected override void Show(ElementData entry)
    {
        // A friend who wants a race gets the plate, and the name turns dark to be read on it; the
        // others keep white on the calm ground.
        _ground.Style = entry.ShowAcceptChallengeButton ? Calling : Calm;
        _face.Show(entry.FriendData.Profile?.Items);
        _name.Text = entry.FriendData.Profile?.Name ?? "";
        _name.Colour = entry.ShowAcceptChallengeButton ? Palette.Ink8 : Engine.Maths.Colour.White;
        _flag.Texture = GameData.Instance?.GetFlagSprite(entry.FriendData.Profile?.Flag);
        _acceptChallengeButton.IsActiveItself = entry.ShowAcceptChallengeButton;
        _challengeFriendButton.IsActiveItself = entry.ShowChallengeButton;
        // The note takes the place of the buttons when neither is shown. FriendListUI never sets
        // both flags, so one of the three is seen: a friend who wants a race gets the first button
        // even if his limit is reached.
        _sent.IsActiveItself = entry is { ShowAcceptChallengeButton: false, ShowChallengeButton: false };
        // The limit stands on both sides because the note appears only once it is reached; a limit
        // of 3 reads 3/3.
        _sent.Text = $"{FriendListManager.MaxChallengesPerFriend}/{FriendListManager.MaxChallengesPerFriend} sent";
    }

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
