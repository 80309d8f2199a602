/*
 * Counts up the experience of a run line by line, and fills the bar towards the player's next
 * level. Show lays out the lines and stores the data, and has to come before Pose, which sets
 * every value from the age it is given. From within Pose, FillBar works out the level reached and,
 * when that rises, adds up gems, restarts the flash and invokes LevelledUp. The flash and the gem
 * badge hang on _flashAge, which grows by the frame time instead of following the age.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <summary>What a run was worth in experience, and how far that leads the player's level.</summary>
internal sealed class WonExperience : UIElement
{
    private const float LineDelay = 0.07f;
    private const float CountSeconds = 0.6f;
    private const float BarSeconds = 0.8f;

    /// <summary>Each star adds its points to the total by itself.</summary>
    private const float StarSeconds = 0.2f;

    private const float FlashSeconds = 0.4f;
    private const float FlashGrowth = 1.2f;

    /// <summary>From a new level to the gems that it has brought.</summary>
    private const float GemsDelay = 0.25f;

    private const float GemsSeconds = 0.2f;
    private const float TagSize = 88f;

    private static readonly TextStyle Amount = TextStyles.Body with { Weight = 800, Wraps = false, HasEvenFigures = true };
    private static readonly TextStyle Number = new() { Size = TagSize * 0.55f, Weight = 900, Spacing = -0.04f, Lean = Surfaces.Lean, Wraps = false };

    /// <summary>
    /// The order matters: the index sets how late a line starts, and Pose takes the last one to be
    /// the total, to which the stars are added.
    /// </summary>
    private readonly List<(CountingLabel Text, float Value)> _amounts = [];
    private readonly ProgressBar _bar = new() { Place = Place.TopLeft(156f, 960f, 720f, 30f) };
    private readonly Label _level = new("", Number) { Place = Place.Centre() };
    private readonly Label _gems = new("", TextStyles.Title with { Size = 52f, Weight = 900, Wraps = false }) { Colour = Colour.FromHex("#C2316A") };
    private readonly Shape _gemBadge;
    private readonly Shape _tag;
    private LevelExperienceManager.ExperienceData _experience;
    /// <summary>
    /// The level up to which gems have been added, so that each new level is rewarded and announced
    /// only once while Pose runs on.
    /// </summary>
    private int _shownLevel;
    private int _gemsWon;
    private int _starPoints;
    /// <summary>
    /// Starts at the full length, which means that the flash is over; a new level sets it to 0.
    /// </summary>
    private float _flashAge = FlashSeconds;

    public WonExperience()
        : base("experience")
    {
        Place = Place.Fill();
        _tag = new Shape(Surfaces.Tag with { Corners = new Vector4(TagSize * 0.3f) }) { Place = Place.TopLeft(96f, 930f, TagSize, TagSize), Children = { _level } };
        _gemBadge = new Shape(Surfaces.Plate)
        {
            Place = Place.TopLeft(700f, 858f, null, 84f),
            Layout = new RowLayout { Padding = new Insets(32f, 0f, 34f, 0f) },
            Alpha = 0f,
            Children = { _gems },
        };
        Children.Add([_bar, _gemBadge, _tag]);
    }

    /// <summary>The player has reached another level.</summary>
    public Action? LevelledUp { get; set; }

    /// <param name="totals">The tricks by kind, and all of them last.</param>
    /// <param name="timeModifier">The factor of their points.</param>
    /// <param name="starPoints">What the stars add.</param>
    /// <param name="experience">From where the level grows, and by how much.</param>
    public void Show(IReadOnlyList<TrickTotal> totals, float timeModifier, int starPoints, LevelExperienceManager.ExperienceData? experience)
    {
        _starPoints = starPoints;
        AddLine(96f, 752f, $"FLIPS ({totals[0].Count}) :", totals[0].Points, "0 XP");
        AddLine(96f, 797f, $"WHEELIE ({totals[1].Count}m) :", totals[1].Points, "0 XP");
        AddLine(580f, 752f, "TIME:", timeModifier, "0.0X");
        // The factor applies to the trick points alone, and the fraction is cut off before the
        // stars are added: 75 points at 1.5 give 112, plus the star points.
        AddLine(580f, 797f, "TOTAL:", (int)(timeModifier * totals[^1].Points) + starPoints, "0 XP", Palette.Sun);
        _bar.IsActiveItself = _tag.IsActiveItself = experience is not null;
        _experience = experience ?? default;
        _shownLevel = _experience.startLevel;
        _gemsWon = 0;
        _flashAge = FlashSeconds;
        Pose(0f, 0f);
    }

    /// <param name="age">Seconds since the count began.</param>
    /// <param name="frameTime">Seconds since the last call.</param>
    public void Pose(float age, float frameTime)
    {
        for (int i = 0; i < _amounts.Count; i++)
        {
            (CountingLabel text, float value) = _amounts[i];
            float since = age - i * LineDelay;
            float part = Easing.EaseOutCubic.At(Numbers.Clamp01(since / CountSeconds));
            // The total first counts the trick points like any other line and then the stars, so
            // the sum is divided by the value to get a share. As the fourth line it starts at 0.21
            // s and its stars at 0.81 s. A total of 0 takes the plain share, which avoids dividing
            // by zero.
            text.Show(0f, value, i == _amounts.Count - 1 && value > 0f ? (part * (value - _starPoints) + CountStars(since - CountSeconds)) / value : part);
        }

        // With four lines the bar starts at 0.28 s and is done at 1.08 s. Without experience data
        // the tag is inactive and nothing is filled.
        if (_tag.IsActiveItself) FillBar(Easing.EaseInOutQuad.At(Numbers.Clamp01((age - _amounts.Count * LineDelay) / BarSeconds)));
        _flashAge += frameTime;
        float flash = 1f - Numbers.Clamp01(_flashAge / FlashSeconds);
        _level.Colour = Colour.Lerp(Colour.White, Palette.Sun, flash);
        // Squaring makes the tag shrink fast at first: 2.2 times its size at the new level, 1.3
        // times after 0.2 s, and 1 after 0.4 s.
        float size = 1f + FlashGrowth * flash * flash;
        _tag.Rect.LocalScale = new Vector3(size, size, 1f);
        float gems = _gemsWon > 0 ? Numbers.Clamp01((_flashAge - GemsDelay) / GemsSeconds) : 0f;
        _gemBadge.Alpha = gems;
        _gemBadge.Rect.LocalScale = new Vector3(Easing.EaseOutBack.At(gems), 1f, 1f);
    }

    private float CountStars(float age)
    {
        // The age is negative until the trick points are counted, which the clamp turns into no
        // stars. At 0.5 s, with at least three stars won, 2.5 are under way: two count whole, and
        // the half is eased to 0.875 of a star.
        float stars = Math.Clamp(age / StarSeconds, 0f, _starPoints / LevelExperienceManager.ExperiencePerStar);
        float whole = MathF.Floor(stars);
        return LevelExperienceManager.ExperiencePerStar * (whole + Easing.EaseOutCubic.At(stars - whole));
    }

    private void FillBar(float part)
    {
        int level = _experience.startLevel;
        int needed = _experience.expReq;
        // Worked out from the start of the run at each call, not from the last one. Starting at 80
        // of 100 and gaining 50, a share of 0.4 just reaches the next level, and the full gain
        // leaves 30 in it.
        float held = _experience.startExp + _experience.expGot * part;
        while (needed > 0 && held >= needed)
        {
            held -= needed;
            level++;
            // Without the manager the requirement becomes 0, which ends the loop and leaves the
            // bar full.
            needed = LevelExperienceManager.Instance?.GetExperienceDataForLevel(level, 0, 0).expReq ?? 0;
        }

        _bar.Value = needed > 0 ? held / needed : 1f;
        _level.Text = $"{level}";
        if (level == _shownLevel) return;
        // The reward is looked up by the level being left: going from 4 to 6 adds those of 4 and
        // 5. Several levels gained within one call add up their gems, but flash and invoke
        // LevelledUp once.
        for (; _shownLevel < level; _shownLevel++) _gemsWon += LevelExperienceManager.Instance?.PlayerLevelDataSO.GetGemReward(_shownLevel) ?? 0;
        _gems.Text = Helpers.GetGainString(Currency.Gems, _gemsWon);
        _flashAge = 0f;
        LevelledUp?.Invoke();
    }

    private void AddLine(float left, float top, string what, float value, string format, Colour? colour = null)
    {
        var amount = new CountingLabel(Amount) { Format = format, Colour = colour ?? Colour.White };
        // Kept here as well as in the row, so that Pose can count it up; until then the label has
        // no value of its own.
        _amounts.Add((amount, value));
        Children.Add(new UIElement("line")
        {
            Place = Place.TopLeft(left, top),
            Layout = new RowLayout(9f),
            Children = { new Label(what, TextStyles.Body with { Wraps = false }) { Colour = colour ?? Palette.Mist }, amount },
        });
    }
}
