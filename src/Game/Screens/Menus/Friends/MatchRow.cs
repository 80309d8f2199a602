/*
 * Base for list rows that tell of one race, with two texts, a result at the right and the level's
 * picture at the left end. A subclass fills the labels, calls ShowLevel, and may override IsChosen
 * to make the row stand out. Paint draws surface and picture itself, while the labels are
 * children.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.Menus.Levels;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>A race that was or will be: where, against whom, and how it ended.</summary>
/// <typeparam name="T">What is known of it.</typeparam>
internal abstract class MatchRow<T> : ListRow<T>
{
    private const float Corner = 26f;
    private const float PictureWidth = 220f;

    /// <summary>
    /// A name is shown as it is written, without reading marks in it, and stays on one line; a long
    /// one may shrink to 30.
    /// </summary>
    private static readonly TextStyle NameStyle = TextStyles.Title with { Wraps = false, ReadsMarks = false, LeastSize = 30f, MostLines = 1 };
    private static readonly TextStyle ResultStyle = TextStyles.Title with { Size = 40f, Wraps = false, Alignment = TextAlignment.Right };
    private static readonly ShapeStyle Calm = Surfaces.Rise with { Corners = new(Corner), Lean = Surfaces.Lean };
    private static readonly ShapeStyle Chosen = Surfaces.Plate with { Corners = new(Corner) };
    /// <summary>
    /// Round at the left end alone, where the picture meets the row's own corners; its right side
    /// ends straight inside the row.
    /// </summary>
    private static readonly ShapeStyle PictureShape = new() { Corners = new(Corner, 0f, 0f, Corner), Lean = Surfaces.Lean };

    private readonly LevelPicture _picture;
    private bool _isLevelKnown;

    /// <param name="left">Where the texts begin.</param>
    protected MatchRow(LevelPictures pictures, float left)
        : base("match")
    {
        _picture = new LevelPicture(pictures);
        (FocusCorners, FocusLean) = (new(Corner), Surfaces.Lean);
        OpponentName = new Label("", NameStyle) { Place = Place.TopLeft(left, 16f, 340f, 50f) };
        Note = new Label("", TextStyles.Note with { Wraps = false }) { Place = Place.TopLeft(left, 66f, 340f, 36f) };
        Children.Add([OpponentName, Note, Result]);
    }

    /// <summary>It stands out from the others.</summary>
    protected virtual bool IsChosen => false;

    protected Label OpponentName { get; }

    /// <summary>The second line.</summary>
    protected Label Note { get; }

    protected Label Result { get; } = new("", ResultStyle) { Place = Place.Right(40f, 240f, 50f) };

    /// <param name="level">None if it is only in other versions of the game.</param>
    protected void ShowLevel(LevelData? level)
    {
        // With null the picture still holds the level shown before, so this flag is what keeps
        // Paint from drawing the wrong place.
        _isLevelKnown = level is not null;
        if (level is not null) _picture.Show(level);
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        Rectangle area = Rect.Area;
        // IsChosen is asked at each painting, so a subclass has no style to set when its answer
        // changes.
        painter.Shape(area, IsChosen ? Chosen : Calm);
        if (_isLevelKnown) _picture.Paint(painter, area with { Width = PictureWidth, X = area.X - 4f }, PictureShape);
    }
}
