using System.Globalization;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.InGame;

/// <summary>What there is to see of a won level. It looks as it does at a given time, so that it can also jump to its end.</summary>
internal sealed class WonView : UIElement
{
    /// <summary>Seconds from the opening of the page at which things begin.</summary>
    public const float StarsStart = 0.7f;

    public const float PersonalBestStart = 1.45f;
    public const float RewardsStart = 1.7f;

    /// <summary>The time, the stars and the reward have been shown.</summary>
    public const float End = 3f;

    /// <summary>The part of a phone's height that pages of a finished ride leave to the winner.</summary>
    public const float WinnerShare = 0.35f;

    private const float TimeStart = 0.25f;
    private const float StarGap = 0.25f;
    private const float SweepSeconds = 0.36f;
    private const float SweepWay = 1300f;
    private const float FadeSeconds = 0.2f;
    private const float Rise = 60f;
    private const float TurnSeconds = 0.36f;
    private const float FaintAlpha = 0.5f;

    private static readonly TextStyle Line = TextStyles.Body with { Wraps = false, HasEvenFigures = true };
    private static readonly TextStyle Time = TextStyles.Big with { Size = 104f, Spacing = -0.045f, HasEvenFigures = true, Wraps = false };

    private readonly SlabPage _slab = new(1010f, "slab", WinnerShare);
    private readonly UIElement _summary;
    private readonly UIElement _lines = new("points") { Place = Place.Fill(), Alpha = 0f };
    private readonly UIElement _rewards;
    private int? _turnId;
    private float _turn;

    public WonView()
        : base("won")
    {
        Place = Place.Fill();
        _summary = new UIElement("summary")
        {
            Place = Place.Fill(),
            Children =
            {
                StarsParent,
                Challenges,
                new Shape(Surfaces.Plate)
                {
                    Place = Place.TopLeft(84f, 478f, null, 172f),
                    Layout = new RowLayout { Padding = new Insets(44f, 0f, 50f, 0f) },
                    Children = { TimeText },
                },
                PersonalBestText,
                ReplayButton,
                _lines,
            },
        };
        ShakeRect = new UIElement("news") { Place = Place.Left(0f, 1100f, 1080f), Children = { LevelName, _summary, Level, Points, ChallengeFriendsButton } };
        StarsParent.Children.Add(Stars);
        _slab.Slab.Children.Add(ShakeRect);
        _rewards = new UIElement("rewards") { Place = Place.Fill(), Children = { Rewards } };
        Children.Add([_slab, _rewards]);
    }

    public Label LevelName { get; } = new("", TextStyles.Title with { Wraps = false }) { Place = Place.TopLeft(88f, 56f) };

    public GenericButton ChallengeFriendsButton { get; } = new("Challenge") { Icon = "Challenge", Size = ButtonSize.Small, Place = Place.TopLeft(760f, 26f), IsActiveItself = false };

    public Label TimeText { get; } = new("", Time) { Colour = Palette.Ink8 };

    public Label PersonalBestText { get; } = new("", TextStyles.Title with { Wraps = false }) { Place = Place.TopLeft(96f, 672f) };

    public GenericButton ReplayButton { get; } = new("Replay") { Icon = "Replay", Size = ButtonSize.Small, Place = Place.TopLeft(752f, 660f), IsActiveItself = false };

    public UIElement StarsParent { get; } = new("stars") { Place = Place.Fill() };

    /// <summary>Takes the place of the stars, which challenges don't bring.</summary>
    public ChallengeIcons Challenges { get; } = new(220f, areDone: true) { Place = Place.TopLeft(88f, 192f), IsActiveItself = false };

    /// <summary>One for finishing, the others for being quick.</summary>
    public GameWonStar[] Stars { get; } =
    [
        new(232f) { Place = Place.TopLeft(64f, 208f, 232f, 232f) },
        new(268f, StarGap) { Place = Place.TopLeft(308f, 160f, 268f, 268f) },
        new(320f, 2f * StarGap) { Place = Place.TopLeft(590f, 104f, 320f, 320f) },
    ];

    /// <summary>Counts the points of the run in place of all this, and leaves again.</summary>
    public GameWonExpGainedHandler Points { get; } = new();

    public LevelSliderUI Level { get; } = new();

    public LevelRewardView Rewards { get; } = new();

    /// <summary>Trembles when something lands on it.</summary>
    public UIElement ShakeRect { get; }

    /// <summary>How much of the time has been counted up, from 0 to 1.</summary>
    /// <param name="age">Seconds since the page has opened.</param>
    /// <param name="seconds">How long the count lasts.</param>
    public static float GetTimePart(float age, float seconds) => Easing.EaseOutCubic.At(GetPart(age, TimeStart, seconds));

    /// <summary>Puts the points into lines, to be read once they are counted. What has brought nothing stays faint.</summary>
    public void SetPoints(IReadOnlyList<TrickTotal> tricks, float timeModifier, int total)
    {
        AddLine($"FLIPS ({tricks[0].Count}) :", $"{tricks[0].Points} XP").Alpha = tricks[0].Points > 0 ? 1f : FaintAlpha;
        AddLine($"WHEELIE ({tricks[1].Count}m) :", $"{tricks[1].Points} XP").Alpha = tricks[1].Points > 0 ? 1f : FaintAlpha;
        AddLine("TIME:", string.Create(CultureInfo.InvariantCulture, $"{timeModifier:0.0}X")).Alpha = tricks.Any(static trick => trick.Points > 0) ? 1f : FaintAlpha;
        AddLine("TOTAL:", $"{total} XP", "#FFC933").Colour = Palette.Sun;
    }

    /// <summary>Lets the lines be read without another page before them.</summary>
    public void ShowPoints() => _lines.Alpha = 1f;

    /// <summary>Turns to the page of the points, or back to all that has been shown.</summary>
    public void TurnTo(bool showsPoints, bool isAtOnce = false)
    {
        World!.Tweens.Cancel(_turnId);
        if (!showsPoints) _lines.Alpha = 1f;
        float goal = showsPoints ? 1f : 0f;
        if (isAtOnce) SetTurn(goal);
        else _turnId = World.Tweens.Run(_turn, goal, TurnSeconds, SetTurn).InRealTime().OnComplete(() => Points.IsActiveItself = showsPoints).Id;
        Points.IsActiveItself = !isAtOnce;
    }

    /// <param name="age">Seconds since the page has opened.</param>
    public void Pose(float age)
    {
        float sweep = SweepWay * (Easing.EaseInOutCubic.At(GetPart(age, 0f, SweepSeconds)) - 1f);
        _slab.Rect.AnchoredPosition = _slab.IsUpright ? new Vector2(0f, sweep) : new Vector2(sweep, 0f);
        PersonalBestText.Alpha = GetPart(age, PersonalBestStart, FadeSeconds);
        float shown = Easing.EaseOutCubic.At(GetPart(age, RewardsStart - FadeSeconds, FadeSeconds));
        _rewards.Alpha = shown;
        _rewards.Rect.AnchoredPosition = new Vector2(0f, -Rise * (1f - shown));
    }

    protected override void OnDisabled() => World?.Tweens.Cancel(_turnId);

    private static float GetPart(float age, float start, float seconds) => seconds <= 0f ? 1f : Numbers.Clamp01((age - start) / seconds);

    /// <summary>Two lines stand side by side.</summary>
    private Label AddLine(string what, string value, string colour = "#FFFFFF")
    {
        (int row, int column) = Math.DivRem(_lines.Children.Count, 2);
        var line = new Label($"{what} <color={colour}><b>{value}</b></color>", Line) { Place = Place.TopLeft(96f + 484f * column, 752f + 45f * row), Colour = Palette.Mist };
        _lines.Children.Add(line);
        return line;
    }

    /// <summary>One page goes before the other comes.</summary>
    private void SetTurn(float way)
    {
        _turn = way;
        _summary.Alpha = Numbers.Clamp01(1f - 2f * way);
        _summary.IsTouchable = _summary.Alpha > 0f;
        Points.Alpha = Numbers.Clamp01(2f * way - 1f);
        Points.Rect.AnchoredPosition = new Vector2(0f, -Rise * (1f - Easing.EaseOutCubic.At(Points.Alpha)));
        Level.SetSize(Easing.EaseInOutCubic.At(way));
    }
}
