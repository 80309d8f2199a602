using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.InGame;

/// <summary>What went wrong, in one word over the place of the crash. Clock and way stand where they stood during the ride, and the clock runs on.</summary>
internal sealed class LostView : UIElement
{
    private const float Turn = 4f;
    private const float FirstSize = 2.2f;
    private const float Delay = 0.15f;
    private const float FallSeconds = 0.2f;

    /// <summary>On phones held upright, who has come to the goal stands above this.</summary>
    private const float BelowRider = 720f;

    private static readonly TextStyle Headline = TextStyles.Hero with
    {
        Size = 200f,
        LeastSize = 40f,
        Lean = Surfaces.Lean,
        Wraps = false,
        ShadowDrop = 10f,
        Shadow = Palette.Ink9.WithAlpha(0.55f),
    };

    private static readonly ShapeStyle Shade = Surfaces.Plain(Palette.Ink9.WithAlpha(0.5f), 0f) with { Bottom = Palette.Ink9.WithAlpha(0f) };

    private readonly RideClock _clock = new() { Place = Place.Top(26f, RideClock.Width, RideClock.Height) };
    private readonly LevelProgressSliderHandler _way = new() { Place = Place.Top(138f, 620f, 18f) };
    private readonly Label _headline;
    private bool _hasRival;
    private int? _fallId;

    /// <param name="headline">What went wrong.</param>
    /// <param name="progress">How far it went, from 0 to 1.</param>
    /// <param name="isAtGoal">The rider is at the goal, in vain.</param>
    /// <param name="goals">They stay in sight, and free of the headline.</param>
    public LostView(string headline, float progress, bool isAtGoal, RideGoals goals)
        : base("lost")
    {
        Place = Place.Fill();
        _way.SetPlayerSliderPercent(progress);
        _headline = new Label(headline, Headline);
        _headline.Rect.LocalRotation = Rotations.FromEuler(new Vector3(0f, 0f, Turn));
        Children.Add([new Shape(Shade) { Place = Place.AlongTop(480f), IsTouchTarget = false }, _clock, _way, _headline]);
        SizeChanged += Arrange;
        Arrange();

        void Arrange()
        {
            Place room = isAtGoal && goals.IsUpright ? Place.AlongTop(202f, BelowRider, 76f, 144f) : goals.FindRoom(202f, 213f, 76f, 144f);
            _headline.Place = room.About(Spot.Left);
        }
    }

    /// <param name="seconds">The time of the run.</param>
    public void ShowTime(float seconds) => _clock.Show(seconds);

    /// <summary>The other one of a race rides on.</summary>
    /// <param name="progress">How far he is, from 0 to 1.</param>
    public void ShowRival(float progress)
    {
        if (!_hasRival) _way.SetOpponenSlideActivity(_hasRival = true, LevelProgressSliderHandler.SliderMode.Bike);
        _way.SetOpponenSliderPercent(progress);
    }

    protected override void OnEnabled()
    {
        Pose(0f);
        _fallId = World!.Tweens.Run(0f, 1f, FallSeconds, Pose).With(Easing.EaseOutCubic).After(Delay).InRealTime().Id;
    }

    protected override void OnDisabled() => World?.Tweens.Cancel(_fallId);

    private void Pose(float part)
    {
        float size = float.Lerp(FirstSize, 1f, part);
        _headline.Rect.LocalScale = new Vector3(size, size, 1f);
        _headline.Alpha = part;
    }
}
