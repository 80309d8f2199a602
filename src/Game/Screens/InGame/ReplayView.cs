/*
 * Lays the controls of a replay over the picture: title, progress, the button for the rider, the
 * seek bar and the exit. They share one parent, so a single alpha fades them together, while the
 * clock lies outside it and stays. The owner calls Fade with the time that has passed and WakeUp
 * on input; ShowRider and ShowTime fill in what is being watched. Arrange moves the rider button
 * and the seek bar when the shape of the screen changes.
 */
using Korvalo.Common.Players;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus.Friends;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.InGame;

/// <summary>What lies over a drive that is watched. All but the clock fades while nobody touches anything.</summary>
internal sealed class ReplayView : UIElement
{
    /// <summary>
    /// Seconds without input before the controls begin to fade.
    /// </summary>
    private const float Patience = 3f;
    /// <summary>
    /// Alpha per second, so a full fade takes a third of a second in either direction.
    /// </summary>
    private const float FadePerSecond = 3f;
    /// <summary>
    /// Shared by the icon of the button and the arrow added behind it, so that both arrows are
    /// equally large.
    /// </summary>
    private const float ArrowSize = 50f;

    private static readonly TextStyle Figures = TextStyles.Head with { Size = 62f, Weight = 900, HasEvenFigures = true, Wraps = false };
    private static readonly ButtonLook Plate = new(Palette.Cream, Palette.Cream2, Palette.Ink9.WithAlpha(0.35f));
    private static readonly ButtonSize PlateSize = ButtonSize.Normal with
    {
        Height = 120f, Tread = 8f, Corners = new(24f), Lean = Surfaces.Lean, PaddingLeft = 34f, PaddingRight = 34f, IconSize = ArrowSize,
        Text = TextStyles.Head with { Size = 64f, Weight = 900, LeastSize = 30f, Wraps = false, ReadsMarks = false, Alignment = TextAlignment.Centre },
    };

    private readonly Label _gameTimeText = new("", Figures) { Place = Place.Fill(left: 94f), Colour = Palette.Ink8 };
    private readonly RiderFace _face = new() { BestSize = new(96f) };
    private readonly IconImage _next = new("Next", ArrowSize) { Colour = Palette.Ink8 };
    private readonly UIElement _fading = new("controls") { Place = Place.Fill() };
    /// <summary>
    /// Seconds since the last input, counted up by Fade and set back by WakeUp.
    /// </summary>
    private float _rest;

    public ReplayView()
        : base("replay")
    {
        Place = Place.Fill();
        TogglePlayerButton = new GenericButton { Size = PlateSize, Look = Plate, TextColour = Palette.Ink8 };
        TogglePlayerButton.Label.Flexible = new(1f, 0f);
        TogglePlayerButton.Children.Add([_face, _next]);
        var title = new UIElement("title")
        {
            Place = Place.TopLeft(56f, 44f, null, 60f),
            Layout = new RowLayout(16f),
            Children =
            {
                new Shape(Surfaces.Plain(Palette.Flame, 17f)) { BestSize = new(34f), IsTouchTarget = false },
                new Label("Replay", TextStyles.Title with { Size = 50f, ShadowDrop = 5f, Shadow = Palette.Ink9.WithAlpha(0.55f), Wraps = false }),
            },
        };
        _fading.Children.Add([title, Progress, TogglePlayerButton, Slider, ExitButton]);
        Children.Add(
        [
            new Shape(Surfaces.Plate) { Place = Place.Top(26f, 404f, 92f), IsTouchTarget = false, Children = { new IconImage("Stopwatch", 48f) { Place = Place.Left(32f), Colour = Palette.Ink8 }, _gameTimeText } },
            _fading,
        ]);
        SizeChanged += Arrange;
        // Called once by hand, so that button and bar have a place even before the size first
        // changes.
        Arrange();
    }

    public LevelProgressSliderHandler Progress { get; } = new() { Place = Place.Top(138f, 620f, 18f) };

    /// <summary>Names the rider who is followed, and leads to the other one.</summary>
    public GenericButton TogglePlayerButton { get; }

    public SeekBar Slider { get; } = new();

    public GenericButton ExitButton { get; } = new("Exit") { Size = ButtonSize.LeftRail, Place = Place.BottomLeft(0f, 0f) };

    /// <param name="hasOther">There is another one to follow.</param>
    public void ShowRider(PlayerProfileSimple? rider, bool hasOther)
    {
        // Without a rider the button is hidden, and the face keeps whoever it showed last.
        TogglePlayerButton.IsActiveItself = rider is not null;
        TogglePlayerButton.Text = rider?.Name ?? "";
        TogglePlayerButton.Icon = hasOther ? "Previous" : "";
        // With nobody to change to, the button only names the rider: it takes no touch and loses
        // both arrows.
        TogglePlayerButton.IsTouchable = _next.IsActiveItself = hasOther;
        // Index 1 leaves the first place to the arrow that leads back; without that arrow the face
        // comes first.
        _face.SiblingIndex = hasOther ? 1 : 0;
        if (rider is not null) _face.Show(rider.Items, rider.IsMale);
    }

    public void ShowTime(float seconds)
    {
        Span<char> text = stackalloc char[16];
        // The formatter fills the buffer and returns how many characters it wrote, and only those
        // go to the label.
        _gameTimeText.Write(text[..TimerFormatter_DynamicMmSsAndThreeDecimal.Write(text, seconds)]);
    }

    /// <summary>Somebody is there who wants to do something.</summary>
    public void WakeUp() => _rest = 0f;

    /// <param name="seconds">Since the last time.</param>
    public void Fade(float seconds)
    {
        _rest += seconds;
        // Below the limit the alpha rises, from it on it falls. If 2.9 seconds have passed and 0.2
        // are added, 3.1 is over the limit and the alpha drops from 1 to 0.4. WakeUp itself shows
        // nothing; the next calls bring the controls back step by step.
        float alpha = Math.Clamp(_fading.Alpha + (_rest < Patience ? seconds : -seconds) * FadePerSecond, 0f, 1f);
        // The clamp gives exactly 0 or 1 at the ends, so the comparison holds there and the alpha
        // isn't set again.
        if (alpha != _fading.Alpha) _fading.Alpha = alpha;
    }

    private void Arrange()
    {
        bool isUpright = Rect.Size.Y > Rect.Size.X;
        TogglePlayerButton.Place = Place.Bottom(isUpright ? 330f : 160f, 540f, 120f);
        // In landscape the bar leaves 400 on the left, where the exit button lies. Upright it has
        // no width to spare, so it goes above that corner, and the button for the rider moves up
        // with it.
        Slider.Place = isUpright ? Place.AlongBottom(60f, 200f, 70f, 70f) : Place.AlongBottom(60f, 41f, 400f, 70f);
    }
}
