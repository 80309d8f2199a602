/*
 * Builds the panel that describes one level and fills it on demand. The constructor lays out a
 * column beneath a strip kept free for the picture, and SetTextFields then writes a level's values
 * into the labels, stars and challenges that already stand there. The picture is no child of the
 * panel: Paint draws it by hand, so it may appear some frames after the texts. A later call with
 * another level overwrites what the earlier one wrote.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.InGame;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>What there is to know about a level: what it looks like, what its stars ask for, the player's best time, and its challenges.</summary>
public sealed partial class LevelInfoUI : Shape
{
    public const float Width = 600f;

    private const float PictureHeight = 186f;
    private const float StarSize = 84f;

    private static readonly TextStyle Heading = TextStyles.Title with
    {
        Size = 50f,
        LeastSize = 30f,
        Spacing = -0.03f,
        MostLines = 1,
        ShadowDrop = 5f,
        Shadow = Palette.Ink9.WithAlpha(0.5f),
    };

    private static readonly TextStyle Words = TextStyles.Body with { Size = 32f, Weight = 800, Spacing = -0.02f, Wraps = false, HasEvenFigures = true };

    private static readonly ShapeStyle PictureShape = new() { Corners = new Vector4(32f, 32f, 0f, 0f) };

    /// <summary>Lets the picture run out into the panel.</summary>
    private static readonly ShapeStyle Shade = new() { Top = Palette.Ink7.WithAlpha(0f), Bottom = Palette.Ink7, Corners = new Vector4(32f, 32f, 0f, 0f) };

    private readonly Label _levelName = new("", Heading) { Place = Place.AlongBottom(64f, 2f, 30f, 30f) };

    /// <summary>What the second round asks for.</summary>
    private readonly Label _tasks = new("", Words with { Wraps = true }) { Colour = Palette.Sun };

    private readonly LevelBestTime _best = new();
    private readonly Label _secretCollectibles = new("", Words with { Size = 36f });
    private readonly Label _gemsCollectedText = new("", Words with { Size = 36f });
    private readonly GameWonStar[] _stars = [new(StarSize), new(StarSize, 0.1f), new(StarSize, 0.2f)];
    private readonly LevelPicture _picture;

    internal LevelInfoUI(LevelPictures pictures)
        : base(Surfaces.Panel)
    {
        _picture = new LevelPicture(pictures);
        // Called with a size on each step of the pulse; width and height grow alike, while the
        // depth stays at 1.
        _pulseInfo = size => _infoButton.Rect.LocalScale = new Vector3(size, size, 1f);
        _infoButton.Clicked = OnInfoButtonClicked;
        _infoButton.Children.Add(new IconImage("Info", 36f) { Place = Place.Centre(36f, 36f), Colour = Palette.Mist });
        _challengesHead = new UIElement("challenges") { Layout = new RowLayout(8f) { Padding = new Insets(4f, 2f, 0f, 0f) }, Children = { _challengesText, _infoButton } };
        _challengesLocked = new Shape(Surfaces.Rise with { Corners = new Vector4(22f), Lean = Surfaces.Lean })
        {
            // The height is that of one challenge, and the width of 0 leaves it to the column,
            // which stretches its children across.
            BestSize = new Vector2(0f, LevelChallengeUI.Height),
            Layout = new RowLayout(12f) { Padding = new Insets(16f, 0f, 22f, 0f) },
            Children = { new IconImage("Lock", 62f) { Colour = Palette.Mist }, _challengesLockedText },
        };
        // The upper padding of 186 + 6 = 192 keeps the column clear of the picture, which Paint
        // draws in that strip. Change PictureHeight and both move together.
        Layout = new ColumnLayout(12f) { FillsAcross = true, Padding = new Insets(30f, PictureHeight + 6f, 30f, 24f) };
        Children.Add(
        [
            new UIElement("top") { Place = Place.AlongTop(PictureHeight), IgnoresLayout = true, Children = { _levelName } },
            new UIElement("stars")
            {
                Layout = new RowLayout(8f),
                Children =
                {
                    Room(_stars[0]), Room(_stars[1]), Room(_stars[2]), new UIElement("room") { Flexible = Vector2.UnitX },
                    new UIElement("finds") { Layout = new ColumnLayout(2f) { Alignment = Spot.TopRight }, Children = { _secretCollectibles, _gemsCollectedText } },
                },
            },
            _tasks,
            _best,
            _challengesHead,
            _challengesLocked,
            .. _challenges,
        ]);
    }

    public void SetTextFields(LevelData? level)
    {
        // Without a level the panel keeps what it showed before.
        if (level is null) return;
        _picture.Show(level);
        _levelName.Text = level.GetTitle();
        // Only the second and third star have a time to beat. The format rounds to whole seconds,
        // so 42.6 reads "43s".
        _stars[1].Text = $"{level.TargetTimeFor2Stars:0}s";
        _stars[2].Text = $"{level.TargetTimeFor3Stars:0}s";
        // Levels of the first round hide the line, and the column closes up; the text is written
        // either way.
        _tasks.IsActiveItself = LevelDataManager.Instance!.IsSecondRoundLevel(level.ID);
        _tasks.Text = $"Second round: {level.Missions.Describe()}";
        _best.Show(level);
        _secretCollectibles.Text = $"<sprite name=MoneyBox> {level.GetSecretCollectibleString()}";
        int gems = LevelDataManager.Instance.GetTotalGemsInLevel(level.ID);
        // The count is the total less the reward that the level still reports: with 10 gems and a
        // reward of 4 it reads "6/10".
        _gemsCollectedText.Text = $"<sprite name=Gem> {gems - level.GetGemReward()}/{gems}";
        _gemsCollectedText.Colour = GameData.Instance?.UIColors.Gems ?? Palette.Berry;
        SetStars(level.GetStars());
        SetChallenges(level);
    }

    protected override void Paint(Painter painter)
    {
        // The order matters: the panel lies at the bottom, the picture covers its upper strip, and
        // the shade comes last to blend the picture's lower edge into the panel.
        base.Paint(painter);
        Rectangle area = Rect.Area;
        // Y counts upwards and Top is the upper edge, so the strip begins PictureHeight below it.
        var picture = new Rectangle(area.X, area.Top - PictureHeight, area.Width, PictureHeight);
        _picture.Paint(painter, picture, PictureShape);
        painter.Shape(picture, Shade);
    }

    private static UIElement Room(GameWonStar star)
    {
        // The holder has a fixed size for the row to measure, and the star is centred in it.
        star.Place = Place.Centre(StarSize, StarSize);
        return new UIElement("place") { BestSize = new Vector2(StarSize), Children = { star } };
    }

    private void SetStars(int count)
    {
        // With a count of 2 the stars at 0 and 1 are won and the one at 2 is lost. A count of 0
        // loses all of them, and one above 3 wins no more than there are.
        for (int i = 0; i < _stars.Length; i++)
        {
            if (i < count) _stars[i].AnimateWin(i, sound: false);
            else _stars[i].AnimateLoss();
        }
    }

    /// <summary>What a panel of a challenge shows.</summary>
    /// <param name="OnClicked">Told the index.</param>
    /// <param name="Index">Its place among the level's challenges.</param>
    public readonly record struct ChallengeData(LevelData Data, Action<int> OnClicked, int Index);
}
