/*
 * Draws one land over the whole screen, with a bar and a countdown that say how long it must still
 * be looked at. The constructor builds the elements once, and Show and Advance then only change
 * them, so one postcard can serve for several lands. Show must come first, because Advance reads
 * the land that it stores. This class keeps no time and doesn't switch its canvas on: LandAdvert
 * does both, and hands over the share of the time that has gone by. The cross merely calls
 * PutAway, and what follows is up to whoever set it.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Rewards;

namespace Korvalo.Game.Screens.Adverts;

/// <summary>A land that fills the screen and comes slowly closer, its name, and how long it is still to be looked at.</summary>
internal sealed class LandPostcard
{
    /// <summary>
    /// The share by which the picture has grown at the end: its scale goes from 1 to 1.07.
    /// </summary>
    private const float Approach = 0.07f;
    /// <summary>
    /// The countdown is placed by this as well: it begins at 92 + 520 + 30 = 642, just right of the
    /// bar.
    /// </summary>
    private const float BarWidth = 520f;

    private static readonly TextStyle Land = TextStyles.Hero with { LeastSize = 70f, MostLines = 1, ShadowDrop = 8f, Shadow = Palette.Ink9.WithAlpha(0.6f) };
    private static readonly TextStyle Greeting = TextStyles.Title with { ShadowDrop = 4f, Shadow = Palette.Ink9.WithAlpha(0.7f), Wraps = false };
    private static readonly TextStyle Rest = TextStyles.Body with { Weight = 800, ShadowDrop = 3f, Shadow = Palette.Ink9.WithAlpha(0.7f), Wraps = false };

    /// <summary>Lands are as bright as what is written on them.</summary>
    private static readonly ShapeStyle Shade = new() { Top = Palette.Ink9.WithAlpha(0f), Bottom = Palette.Ink9.WithAlpha(0.78f) };

    /// <summary>
    /// It covers its parent even where the screen isn't 16 to 9, and grows beyond that in Advance.
    /// The element "cut" around it clips what sticks out.
    /// </summary>
    private readonly Image _picture = new("land") { AspectFit = AspectFit.AroundParent, Aspect = 16f / 9f };
    private readonly Label _name = new("", Land) { Place = Place.AlongBottom(190f, 150f, 84f, 84f) };
    private readonly Label _rest = new("", Rest) { Place = Place.BottomLeft(92f + BarWidth + 30f, 88f) };
    private readonly ProgressBar _bar = new("bar") { Place = Place.BottomLeft(92f, 92f, BarWidth, 26f) };
    private readonly Shape _ground = new(Surfaces.Plain(Palette.Ink7, 0f)) { Place = Place.Fill() };
    private LevelThemeSO.ThemeInfo? _land;
    private int _secondsLeft;

    public LandPostcard()
    {
        // PutAway is read when the button is pressed. An init property gets its value after the
        // constructor has run, so handing over PutAway itself here would hand over null.
        var close = new Button("", () => PutAway?.Invoke())
        {
            Icon = "Cross",
            Look = ButtonLook.Quiet,
            Size = ButtonSize.SmallSquare,
            Place = Place.TopRight(36f, 36f),
        };
        // Order matters: Ground lies over the picture but comes before the box with the cross, so
        // that it catches other presses and leaves the cross its own.
        Canvas.Children.Add(
        [
            _ground,
            new UIElement("cut") { Place = Place.Fill(), ClipsChildren = true, Children = { _picture } },
            new Shape(Shade) { Place = Place.AlongBottom(560f), IsTouchTarget = false },
            Ground,
            new LayoutBox
            {
                Children =
                {
                    new PageRoom
                    {
                        Children = { new Label("Greetings from", Greeting) { Place = Place.BottomLeft(92f, 340f), Colour = Palette.Sun }, _name, _bar, _rest, close },
                    },
                },
            },
        ]);
    }

    /// <summary>Over everything, popups as well.</summary>
    public Canvas Canvas { get; } = new("postcard") { SortingOrder = 900, IsActiveItself = false };

    /// <summary>The player doesn't want to see it any longer.</summary>
    public Action? PutAway { get; init; }

    /// <summary>Catches all that is pressed beside the cross.</summary>
    public Control Ground { get; } = new TapArea();

    public void Show(LevelThemeSO.ThemeInfo land)
    {
        _land = land;
        // The picture of the land before must not be seen under the new name. Until Advance sets
        // the new one, the land's background colour fills the screen.
        _picture.Texture = null;
        _ground.Style = Surfaces.Plain(land.ThemeColorBackGround, 0f);
        _name.Text = land.ThemeName;
        // No countdown gives -1, so the first Advance after this writes the text in any case.
        _secondsLeft = -1;
    }

    /// <param name="place">From 0 to 1.</param>
    /// <param name="seconds">All of its time.</param>
    public void Advance(float place, float seconds)
    {
        // Set here and not in Show, because LandAdvert calls this only once the picture is
        // prepared.
        _picture.Texture = _land!.ThemeSprite;
        // The last call may come with a little more than 1, as a frame seldom ends exactly on
        // time. Without the clamp the picture would grow too far and the seconds could fall below
        // 0.
        place = Numbers.Clamp01(place);
        float size = 1f + Approach * place;
        _picture.Rect.LocalScale = new Vector3(size, size, 1f);
        _bar.Value = place;
        // Rounded up, so that 0 appears only when the time is over: of 5 seconds, half gone leaves
        // 2.5 and shows 3.
        int secondsLeft = (int)MathF.Ceiling((1f - place) * seconds);
        // This runs in each frame, but the text is built anew only when the whole second changes.
        if (secondsLeft == _secondsLeft) return;
        _secondsLeft = secondsLeft;
        _rest.Text = $"Yours in {secondsLeft}";
    }
}
