/*
 * Draws one race in the match history, with the friend's face and name, the track and the result.
 * The row doesn't know by itself whether it is the chosen one: it compares its index with the one
 * the history page holds, and reports clicks back to that page. Its colours depend on that answer,
 * so the page refreshes the list when the choice moves.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Menus.Levels;
using static Korvalo.Game.Online.Friends.FriendListManager;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>A race between friends in the history.</summary>
internal sealed class FriendlyChallengeHistoryElementUI : MatchRow<FriendlyChallenge>
{
    private readonly FriendlyChallengeHistoryContentUI _history;
    private readonly RiderFace _face = new() { Place = Place.Left(160f, 88f, 88f) };

    public FriendlyChallengeHistoryElementUI(FriendlyChallengeHistoryContentUI history, LevelPictures pictures)
        : base(pictures, left: 272f)
    {
        _history = history;
        Children.Add(_face);
    }

    protected override bool IsChosen => _history.OpenedElementIndex == Index;

    public override void OnClick() => _history.OnElementClicked(Index);

    public override void OnSelected()
    {
        base.OnSelected();
        // Selecting opens the race only while the focus is shown; otherwise it takes a click.
        if (World!.UI.Focus.IsShown) _history.OnElementClicked(Index);
    }

    /// <summary>
    /// An unfinished race is pending whatever its winner says, as that case is tested first. Of the
    /// finished ones, those the friend didn't win count as won. A level that isn't found leaves
    /// "--" as the track.
    /// </summary>
    protected override void Show(FriendlyChallenge entry)
    {
        Friend? friend = GetFriendWithID(entry.FriendId);
        LevelData? level = AcceptFriendChallengeContentUI.FindLevel(entry);
        ShowLevel(level);
        _face.Show(friend?.Profile?.Items);
        OpponentName.Text = friend?.Profile?.Name ?? "";
        OpponentName.Colour = IsChosen ? Palette.Ink8 : Colour.White;
        Note.Text = $"Track {level?.LevelCode ?? "--"}";
        Note.Colour = IsChosen ? Palette.Ink5 : Palette.Mist;
        (Result.Text, Result.Colour) = entry switch
        {
            { ChallengeStatus: not Status.Finished } => ("Pending", IsChosen ? Palette.Ink8 : Colour.White),
            { Winner: Challenger.Friend } => ("You lost", IsChosen ? Palette.Ember : Palette.Red),
            _ => ("You won", IsChosen ? Palette.Go : Palette.Green),
        };
    }
}
