using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Menus;

/// <summary>What the player sees while a level loads: where it goes, what it takes to win, and a bike that rides along the bar.</summary>
internal sealed class LoadingView : UIElement
{
    /// <summary>Of the ground under the text, at half the height of the screen.</summary>
    public const float SlabWidth = 1090f;

    private const float BarWidth = 860f;

    /// <summary>The share of the way to its goal that the bar makes up in a second, at first.</summary>
    private const float Haste = 8f;

    /// <summary>Where nothing is told of for a while, the bar still creeps on by this share of what is left in a second.</summary>
    private const float Creep = 0.05f;

    private const float RockDegrees = 4f;
    private const float RockSeconds = 0.9f;

    private static readonly TextStyle Words = new() { Size = 42f, Weight = 800, LineHeight = 1.1f, Spacing = -0.025f, Wraps = false };
    private static readonly TextStyle Rival = Words with { Size = 36f, LeastSize = 20f, ReadsMarks = false };
    private static readonly TextStyle Figures = Words with { Size = 36f, HasEvenFigures = true, Alignment = TextAlignment.Right };
    private static readonly TextStyle Number = TextStyles.Big with { Size = 104f, Spacing = -0.045f, HasEvenFigures = true };

    private static readonly string[] Tips =
    [
        "Lean back before a gap, then forward to land.",
        "Both wheels down together, and you keep your speed.",
        "Let go of the gas when the front wheel rises too far.",
        "In the air, gas does nothing and leaning does everything.",
        "A short jump carries you over what a wheel can't climb.",
    ];

    private readonly UIElement _goal = new("goal") { Place = Place.Fill() };
    private readonly Label _tip = new("", TextStyles.Body) { Place = Place.BottomLeft(92f, 260f, BarWidth), Colour = Palette.Cream };
    private readonly Label _title = new("LOADING", TextStyles.Note with { Weight = 800, Spacing = 0.06f })
    {
        Place = Place.BottomLeft(92f, 84f),
        Colour = Palette.Mist,
    };
    private readonly ProgressBar _bar = new("bar") { Place = Place.BottomLeft(92f, 150f, BarWidth, 30f) };
    private readonly IconImage _bike = new("Bike", 50f) { Place = Place.Centre() };
    private readonly Shape _badge;
    private float _time;

    public LoadingView()
        : base("loading")
    {
        Place = Place.Fill();
        _badge = new Shape(Surfaces.Plain(Palette.Flame, 42f) with { Edge = Palette.Cream, EdgeWidth = 6f }) { Children = { _bike } };
        _bar.Children.Add(_badge);
        Children.Add([.. Slab.Make(SlabWidth), _goal, _tip, _bar, _title]);
        _goal.Children.Add(new IconImage("Logo", 190f) { Place = Place.TopLeft(70f, 150f) });
    }

    /// <summary>The bar starts anew, with something else to read.</summary>
    public void Begin()
    {
        _tip.Text = Tips.GetRandomElement()!;
        Show(0f);
    }

    public void SetTitle(string title) => _title.Text = title;

    /// <summary>Moves the bar towards its goal. It never goes back, and never stands still.</summary>
    public void Advance(float goal, float seconds)
    {
        _time += seconds;
        float way = MathF.Max(goal - _bar.Value, 0f) * Haste + (1f - _bar.Value) * Creep;
        Show(_bar.Value + way * MathF.Min(seconds, 1f / Haste));
        _bike.Transform.LocalRotation = Rotations.FromEuler(new Vector3(0f, 0f, RockDegrees * MathF.Sin(_time / RockSeconds * MathF.Tau)));
    }

    /// <param name="rival">Whom to beat; none for the player's own best time.</param>
    /// <param name="seconds">Their time; none at all if there is nobody to beat.</param>
    public void ShowLevel(LevelData level, string land, string? rival, float? seconds)
    {
        while (_goal.Children.Count > 0) _goal.Children[0].DestroyNow();
        _goal.Children.Add(
        [
            new Label(land, Words) { Place = Place.TopLeft(92f, 56f), Colour = Palette.Mist },
            new Shape(Surfaces.Plate)
            {
                Place = Place.TopLeft(84f, 128f, null, 132f),
                Layout = new RowLayout { Padding = new Insets(38f, 0f, 42f, 0f) },
                Children = { new Label(level.LevelCode, Number) { Colour = Palette.Ink8 } },
            },
            new Label(level.LevelName, TextStyles.Big with { Wraps = false }) { Place = Place.TopLeft(88f, 296f) },
            new UIElement("stars")
            {
                Place = Place.TopLeft(92f, 436f),
                Layout = new RowLayout(44f),
                Children = { Star("Finish"), Star($"{level.TargetTimeFor2Stars:0}s"), Star($"{level.TargetTimeFor3Stars:0}s") },
            },
        ]);
        if (seconds is { } time) _goal.Children.Add(Ghost(rival is null ? "Beat your best" : $"Beat {rival}", time));
    }

    public void ShowFailure(string sentence)
    {
        _tip.Text = sentence;
        _bar.IsActiveItself = _title.IsActiveItself = false;
    }

    private static UIElement Star(string text) => new("star")
    {
        Layout = new RowLayout(14f),
        Children = { new IconImage("Star", 62f) { Colour = Palette.Sun }, new Label(text, Words) },
    };

    private static Shape Ghost(string name, float seconds) => new(Surfaces.Rise)
    {
        Place = Place.TopLeft(92f, 552f, 620f, 96f),
        Children =
        {
            new IconImage("Ghost", 52f) { Place = Place.Left(28f), Colour = Palette.Sun },
            new Label(name, Rival) { Place = Place.Left(100f, 290f, 44f) },
            new Label(new TimerFormatter_DynamicMmSsAndThreeDecimal().Format(seconds), Figures) { Place = Place.Right(30f, 210f, 44f) },
        },
    };

    private void Show(float value)
    {
        _bar.Value = value;
        _badge.Place = Place.Left(BarWidth * value - 42f, 84f, 84f);
    }
}
