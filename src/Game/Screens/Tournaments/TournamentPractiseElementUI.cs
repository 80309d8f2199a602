/*
 * A wide button with picture, name and play icon of one level, which starts a practice ride there
 * when clicked. Name and icon are children, while the picture is painted by hand in Paint, which
 * also sets the colours from hover and focus.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Menus.Levels;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Tournaments;

/// <summary>A level of a tournament. A press begins a ride there.</summary>
internal sealed class TournamentPractiseElementUI : Control
{
    private const float Corner = 24f;

    private static readonly ShapeStyle Calm = Surfaces.Rise with { Corners = new(Corner), Lean = Surfaces.Lean };
    private static readonly ShapeStyle Chosen = Surfaces.Plate with { Corners = new(Corner) };
    private static readonly ShapeStyle PictureShape = new() { Corners = new(Corner, 0f, 0f, Corner), Lean = Surfaces.Lean };

    private readonly LevelPicture _picture;
    private readonly Label LevelName;
    private readonly IconImage _play = new("Play", 46f) { Place = Place.Right(40f) };

    /// <param name="round">From 1 on.</param>
    public TournamentPractiseElementUI(int round, LevelData level, LevelPictures pictures)
        : base("level")
    {
        BestSize = new(0f, 116f);
        (FocusCorners, FocusLean) = (new(Corner), Surfaces.Lean);
        // Not among the children, so it appears through the call in Paint alone.
        _picture = new LevelPicture(pictures);
        _picture.Show(level);
        // The space of 110 on the right keeps a long name off the icon, which takes up 40 + 46 =
        // 86 there.
        LevelName = new Label($"Round {round}: {level.LevelCode} {level.LevelName}", TextStyles.Title with { Wraps = false, LeastSize = 28f }) { Place = Place.Fill(252f, 34f, 110f, 34f) };
        Children.Add([LevelName, _play]);
        Clicked = () =>
        {
            SoundController.Instance?.PlayUiSound(UISoundType.Button);
            TournamentSelectionUI.Practise(level.ID);
        };
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        // Focus looks the same as hovering, so the choice can be seen without a pointer.
        bool isChosen = IsHovered || HasFocusRing;
        LevelName.Colour = _play.Colour = isChosen ? Palette.Ink8 : Colour.White;
        Rectangle area = Rect.Area;
        painter.Shape(area, isChosen ? Chosen : Calm);
        // Comes after the background, which would cover it otherwise. It takes the left 206, and
        // the name starts at 252.
        _picture.Paint(painter, area with { Width = 206f }, PictureShape);
    }
}
