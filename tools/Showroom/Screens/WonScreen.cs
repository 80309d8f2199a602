/*
 * Builds the screen after a won run from sample values in its constructor: stars, time, experience
 * and level on a slab, with the rewards and the buttons on the other side. Star, Experience and
 * MakeRewards make the repeated or larger pieces. Every figure is fixed text and none is worked
 * out from another, so figures that belong together have to be changed together.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Showroom.Screens;

/// <summary>What a player sees after a won run, with sample data.</summary>
internal sealed class WonScreen : UIElement
{
    private static readonly TextStyle Time = TextStyles.Big with { Size = 104f, Spacing = -0.045f, HasEvenFigures = true };
    /// <summary>
    /// The bonuses and the captions of the stars derive from this style. They set their own sizes
    /// but keep to one line, as it does.
    /// </summary>
    private static readonly TextStyle Reward = new() { Size = 56f, Weight = 900, LineHeight = 1f, Spacing = -0.03f, Wraps = false };
    private static readonly TextStyle Bonus = Reward with { Size = 40f, Weight = 800 };

    /// <summary>
    /// Begins at 156, while the level tag covers 96 to 184. The first 28 units thus lie beneath the
    /// tag, which is added after the bar for that reason.
    /// </summary>
    private readonly ProgressBar _level = new() { Place = Place.TopLeft(156f, 960f, 720f, 30f), Value = 0.64f };

    public WonScreen()
        : base("won")
    {
        Place = Place.Fill();
        // The sample experience adds up: (120 + 40) * 3.0 = 480. The first star gets an empty
        // text, as it shows no time.
        Children.Add(
        [
            .. Slab.Make(1010f),
            new Label("12 - Red Ridge", TextStyles.Title) { Place = Place.TopLeft(88f, 56f) },
            Star(64f, 208f, 232f, ""),
            Star(308f, 160f, 268f, "48"),
            Star(590f, 104f, 320f, "39"),
            new Shape(Surfaces.Plate)
            {
                Place = Place.TopLeft(84f, 478f, null, 172f),
                Layout = new RowLayout { Padding = new Insets(44f, 0f, 50f, 0f) },
                Children = { new Label("Time: 0:36.842", Time) { Colour = Palette.Ink8 } },
            },
            new Label("New Personal Best!", TextStyles.Title) { Place = Place.TopLeft(96f, 672f), Colour = Palette.Green },
            Experience(96f, 752f, "FLIPS (3) :", "120 XP", Palette.Mist, Colour.White),
            Experience(505f, 752f, "TIME:", "3.0X", Palette.Mist, Colour.White),
            Experience(96f, 797f, "WHEELIE (12m) :", "40 XP", Palette.Mist, Colour.White),
            Experience(505f, 797f, "TOTAL:", "480 XP", Palette.Sun, Palette.Sun),
            _level,
            LevelTag.Make("14", 88f, Place.TopLeft(96f, 930f, 88f, 88f)),
            MakeRewards(),
            new UIElement("rail")
            {
                Place = Place.BottomRight(0f, 0f),
                Layout = new RowLayout(-14f) { Alignment = Spot.BottomRight },
                Children =
                {
                    new Button("Restart") { Size = ButtonSize.RightRail },
                    new Button("Continue") { Size = ButtonSize.RightRailMain, Look = ButtonLook.Main },
                },
            },
        ]);
    }

    /// <summary>
    /// Text size and place are shares of the star's size, so that they fit all three: at 320 the
    /// text is 64 high and starts 140.8 from the top.
    /// </summary>
    private static UIElement Star(float left, float top, float size, string seconds)
    {
        // The unit is set at 75% of the figure's size. It is left out along with the figure, or a
        // star without a time would show a lone "s".
        string text = seconds.Length > 0 ? $"{seconds}<size=75%>s</size>" : "";
        Quaternion turn = Rotations.FromEuler(new Vector3(0f, 0f, 10f));
        // The same icon in half-clear ink, 10 lower, serves as the shadow. It has to come before
        // the star among the children to lie behind it.
        var shadow = new IconImage("Star", size) { Place = Place.Centre(size, size, up: -10f), Colour = Palette.Ink9.WithAlpha(0.5f) };
        var star = new IconImage("Star", size) { Place = Place.Centre(size, size), Colour = Palette.Sun };
        // Star and shadow need the same turn for their points to match. The parent isn't turned,
        // so the text stays upright.
        shadow.Rect.LocalRotation = star.Rect.LocalRotation = turn;
        return new UIElement("star")
        {
            Place = Place.TopLeft(left, top, size, size),
            Children =
            {
                shadow,
                star,
                new Label(text, Reward with { Size = size * 0.2f, LineHeight = 1.1f, Spacing = -0.02f })
                {
                    Place = Place.Top(size * 0.44f),
                    Colour = Colour.FromHex("#9A5A06"),
                },
            },
        };
    }

    /// <summary>
    /// The amount follows 9 after the end of its label, so amounts below each other don't line up.
    /// Two colours are passed so that the total can stand out in one, while the other entries have
    /// a paler label.
    /// </summary>
    private static UIElement Experience(float left, float top, string what, string amount, Colour first, Colour second) => new()
    {
        Place = Place.TopLeft(left, top),
        Layout = new RowLayout(9f),
        Children = { new Label(what) { Colour = first }, new Label(amount, TextStyles.Body with { Weight = 800 }) { Colour = second } },
    };

    /// <summary>
    /// Rewards hang on the left and bonuses on the right, each 34 from the edge. Bonuses are placed
    /// 8 lower, as 113 against 105, because their smaller text would otherwise sit too high beside
    /// the reward. The gems have no bonus. The sprite tags put an icon into the text by its name.
    /// </summary>
    private static Shape MakeRewards() => new(Surfaces.Panel)
    {
        Place = Place.TopRight(56f, 56f, 560f, 504f),
        Children =
        {
            new Label("Sponsors", TextStyles.Note) { Place = Place.TopRight(34f, 46f), Colour = Palette.Mist },
            new Label("+450 <sprite name=Coin>", Reward) { Place = Place.TopLeft(34f, 105f), Colour = Colour.FromHex("#FFD54F") },
            new Label("+90 <sprite name=Coin>", Bonus) { Place = Place.TopRight(34f, 113f), Colour = Colour.FromHex("#FFD54F") },
            new Label("+1 <sprite name=Gem>", Reward) { Place = Place.TopLeft(34f, 188f), Colour = Colour.FromHex("#FF8DB2") },
            new Label("+6 <sprite name=Blueprint>", Reward) { Place = Place.TopLeft(34f, 270f), Colour = Colour.FromHex("#7CC8FF") },
            new Label("+2 <sprite name=Blueprint>", Bonus) { Place = Place.TopRight(34f, 278f), Colour = Colour.FromHex("#7CC8FF") },
            new Button("Double it") { Icon = "Ad", Look = ButtonLook.Free, Place = Place.AlongBottom(108f, 34f, 34f, 34f) },
        },
    };
}
