using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>What there is to know about a level: what it looks like, what its stars ask for, and the player's best time.</summary>
public sealed class LevelInfoUI : Shape
{
    public const float Width = 560f;

    private const float PictureHeight = 262f;
    private const float StarSize = 96f;

    private static readonly TextStyle Heading = TextStyles.Title with
    {
        Size = 50f,
        LeastSize = 30f,
        Spacing = -0.03f,
        MostLines = 1,
        ShadowDrop = 5f,
        Shadow = Palette.Ink9.WithAlpha(0.5f),
    };

    private static readonly TextStyle Words = TextStyles.Body with { Size = 30f, Weight = 800, Wraps = false };

    private static readonly ShapeStyle PictureShape = new() { Corners = new Vector4(32f, 32f, 0f, 0f) };

    /// <summary>Lets the picture run out into the panel.</summary>
    private static readonly ShapeStyle Shade = new() { Top = Palette.Ink7.WithAlpha(0f), Bottom = Palette.Ink7, Corners = new Vector4(32f, 32f, 0f, 0f) };

    private readonly Label _levelName = new("", Heading) { Place = Place.AlongBottom(56f, 12f, 34f, 34f) };
    private readonly Label _best = new("", Words with { HasEvenFigures = true }) { Colour = Palette.Ink8, Place = Place.Right(24f) };
    private readonly Label _bestText = new("", Words) { Colour = Palette.Ink8, Place = Place.Left(24f) };
    private readonly GameWonStar[] _stars = [new(StarSize), new(StarSize, 0.1f), new(StarSize, 0.2f)];
    private readonly LevelPicture _picture;
    private readonly TimerFormatter_DynamicMmSsAndThreeDecimal _gameTimeFormatter = new();

    internal LevelInfoUI(LevelPictures pictures)
        : base(Surfaces.Panel)
    {
        _picture = new LevelPicture(pictures);
        Layout = new ColumnLayout(14f) { FillsAcross = true, Padding = new Insets(0f, 0f, 0f, 30f) };
        var best = new Shape(Surfaces.Plate)
        {
            Place = Place.Fill(30f, 0f, 30f),
            Children = { _bestText, _best },
        };
        Children.Add(
        [
            new UIElement("top") { BestSize = new Vector2(0f, PictureHeight), Children = { _levelName } },
            new UIElement("stars")
            {
                Layout = new RowLayout { SpreadsOut = true, Padding = new Insets(34f, 6f, 34f, 6f) },
                Children = { Room(_stars[0]), Room(_stars[1]), Room(_stars[2]) },
            },
            new UIElement("best") { BestSize = new Vector2(0f, 68f), Children = { best } },
        ]);
    }

    public void SetTextFields(LevelData? level)
    {
        if (level is null) return;
        _picture.Show(level);
        _levelName.Text = level.GetTitle();
        _stars[1].Text = $"{level.TargetTimeFor2Stars:0}s";
        _stars[2].Text = $"{level.TargetTimeFor3Stars:0}s";
        float best = level.GetPersonalBest();
        _bestText.Text = best < 0f ? "Not finished yet" : "Your best";
        _best.Text = best < 0f ? "" : _gameTimeFormatter.Format(best);
        SetStars(level.GetStars());
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        Rectangle area = Rect.Area;
        var picture = new Rectangle(area.X, area.Top - PictureHeight, area.Width, PictureHeight);
        _picture.Paint(painter, picture, PictureShape);
        painter.Shape(picture, Shade);
    }

    private static UIElement Room(GameWonStar star)
    {
        star.Place = Place.Centre(StarSize, StarSize);
        return new UIElement("place") { BestSize = new Vector2(StarSize), Children = { star } };
    }

    private void SetStars(int count)
    {
        for (int i = 0; i < _stars.Length; i++)
        {
            if (i < count) _stars[i].AnimateWin(i, sound: false);
            else _stars[i].AnimateLoss();
        }
    }
}
