using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.Menus.Levels;
using static Korvalo.Game.Online.Friends.FriendListManager;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>A race between friends in the history.</summary>
internal sealed class FriendlyChallengeHistoryElementUI : ListRow<FriendlyChallenge>
{
    private const float Corner = 26f;

    private static readonly TextStyle NameStyle = TextStyles.Title with { Wraps = false, ReadsMarks = false };
    private static readonly TextStyle ResultStyle = TextStyles.Title with { Size = 40f, Wraps = false, Alignment = TextAlignment.Right };
    private static readonly ShapeStyle Calm = Surfaces.Rise with { Corners = new(Corner), Lean = Surfaces.Lean };
    private static readonly ShapeStyle Chosen = Surfaces.Plate with { Corners = new(Corner) };
    private static readonly ShapeStyle PictureShape = new() { Corners = new(Corner, 0f, 0f, Corner), Lean = Surfaces.Lean };

    private readonly FriendlyChallengeHistoryContentUI _history;
    private readonly LevelPicture _picture;
    private readonly RiderFace _face = new() { Place = Place.Left(160f, 88f, 88f) };
    private readonly Label _opponentName = new("", NameStyle) { Place = Place.TopLeft(272f, 16f, 340f, 50f) };
    private readonly Label _lvlNumber = new("", TextStyles.Note with { Wraps = false }) { Place = Place.TopLeft(272f, 66f, 340f, 36f) };
    private readonly Label _result = new("", ResultStyle) { Place = Place.Right(40f, 240f, 50f) };

    public FriendlyChallengeHistoryElementUI(FriendlyChallengeHistoryContentUI history, LevelPictures pictures)
        : base("match")
    {
        (_history, _picture) = (history, new LevelPicture(pictures));
        (FocusCorners, FocusLean) = (new(Corner), Surfaces.Lean);
        Children.Add([_face, _opponentName, _lvlNumber, _result]);
    }

    private bool IsChosen => _history.OpenedElementIndex == Index;

    public override void OnClick() => _history.OnElementClicked(Index);

    public override void OnSelected()
    {
        base.OnSelected();
        if (World!.UI.Focus.IsShown) _history.OnElementClicked(Index);
    }

    protected override void Show(FriendlyChallenge entry)
    {
        Friend? friend = GetFriendWithID(entry.FriendId);
        LevelData? level = AcceptFriendChallengeContentUI.FindLevel(entry);
        if (level is not null) _picture.Show(level);
        _face.Show(friend?.Profile?.Items);
        _opponentName.Text = friend?.Profile?.Name ?? "";
        _opponentName.Colour = IsChosen ? Palette.Ink8 : Colour.White;
        _lvlNumber.Text = $"Track {level?.LevelCode ?? "--"}";
        _lvlNumber.Colour = IsChosen ? Palette.Ink5 : Palette.Mist;
        (_result.Text, _result.Colour) = entry switch
        {
            { ChallengeStatus: not Status.Finished } => ("Pending", IsChosen ? Palette.Ink8 : Colour.White),
            { Winner: Challenger.Friend } => ("You lost", IsChosen ? Palette.Ember : Palette.Red),
            _ => ("You won", IsChosen ? Palette.Go : Palette.Green),
        };
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        Rectangle area = Rect.Area;
        painter.Shape(area, IsChosen ? Chosen : Calm);
        _picture.Paint(painter, area with { Width = 220f, X = area.X - 4f }, PictureShape);
    }
}
