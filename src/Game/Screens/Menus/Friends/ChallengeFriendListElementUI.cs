/*
 * Draws one row of the list from which a won run is sent to friends, with the friend's face and
 * name and either a button or the state of sending. Show reads the send state from
 * FriendListManager whenever the row is filled, so the row keeps none of its own and must be
 * filled again after a change. A click on the row or on its button goes through Challenge, which
 * hands the friend's ID and the current track data to ChallengeFriend.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Replays;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;
using static Korvalo.Game.Online.Friends.FriendListManager;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>A friend who can be sent the run that was just won, or has got it.</summary>
internal sealed class ChallengeFriendListElementUI : ListRow<Friend>
{
    private static readonly TextStyle NameStyle = TextStyles.Title with { Size = 36f, Wraps = false, ReadsMarks = false };

    private readonly RiderFace _face = new() { Place = Place.Left(28f, 76f, 76f) };
    private readonly Label _playerName = new("", NameStyle) { Place = Place.Left(128f, 420f, 50f) };
    private readonly GenericButton _challengeButton;
    private readonly Label _challengeStateText = new("", TextStyles.Body with { Weight = 800, Wraps = false });

    public ChallengeFriendListElementUI()
        : base("friend")
    {
        (FocusCorners, FocusLean) = (new(20f), Surfaces.Lean);
        // Made here and not beside the other fields, since a field initialiser can't refer to the
        // instance method Challenge.
        _challengeButton = new GenericButton("Challenge", Challenge) { Type = GenericButtonType.Highlight, Size = ButtonSize.Small };
        Children.Add(
        [
            new Shape(Surfaces.Rise with { Lean = Surfaces.Lean }) { Place = Place.Fill(), IsTouchTarget = false },
            _face,
            _playerName,
            new UIElement("state") { Place = Place.Right(28f, null, 100f), Layout = new RowLayout { Alignment = Spot.Right }, Children = { _challengeButton, _challengeStateText } },
        ]);
    }

    public override void OnClick() => Challenge();

    protected override void Show(Friend entry)
    {
        ChallengeSendState state = GetChallengeSendState(entry.ID!);
        _face.Show(entry.Profile?.Items);
        _playerName.Text = entry.Profile?.Name ?? "";
        _challengeButton.IsActiveItself = state == ChallengeSendState.NotSent;
        _challengeStateText.IsActiveItself = state != ChallengeSendState.NotSent;
        // The count is put in only once the friend's limit is reached. With a limit of 3 and 3
        // sent, the text starts with 3/3; below the limit it has just the word for the state.
        string count = GetMaxChallengesReached(entry.ID!) ? $"{GetSentChallengesCount(entry.ID!)}/{MaxChallengesPerFriend}" : "";
        _challengeStateText.Text = $"{count} {(state == ChallengeSendState.Sending ? "Sending..." : "Sent <sprite name=Check>")}";
    }

    private void Challenge() => ChallengeFriend(Entry.ID!, TrackDataManager.Instance?.TrackData);
}
