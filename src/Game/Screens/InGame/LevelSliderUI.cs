/*
 * Plays the gain of experience as a chain of timed steps. StarCalculateExp shows the starting
 * state and, after a pause, Fill moves the bar; it leads either to End or to OnLevelUp, which
 * raises the level, celebrates and calls StarCalculateExp again with what is left over. All steps
 * read and replace expData, the experience still to be shown. Their timers and tweens are noted in
 * _pending, so that Finish can break off the chain and jump to its result, and disabling the
 * element stops it.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Experience;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The player's level, and a bar that fills by what a ride has brought. With each new level it begins anew.</summary>
internal sealed class LevelSliderUI : UIElement
{
    private const float StartDelay = 0.5f;
    private const float FillSeconds = 1f;

    /// <summary>From a new level until the full bar empties.</summary>
    private const float FullSeconds = 0.7f;

    private const float EmptySeconds = 0.2f;
    private const float NextDelay = 0.25f;
    private const float FlashSeconds = 0.4f;
    private const float FlashSize = 2.2f;
    private const float GlowSeconds = 2f;
    private const float GemsDelay = 0.5f;
    private const float GemsSeconds = 0.25f;

    private static readonly Colour FlashColour = Colour.FromHex("#FFE27A");
    private static readonly TextStyle Number = new() { Size = 132f, Weight = 900, LineHeight = 1f, Spacing = -0.06f, Lean = Surfaces.Lean, Wraps = false };
    private static readonly ShapeStyle Plate = new()
    {
        Top = Colour.FromHex("#FF7A3A"),
        Bottom = Colour.FromHex("#E63E10"),
        Corners = new Vector4(54f),
        Lean = Surfaces.Lean,
        Edge = Palette.Cream,
        Shadow = Colour.FromHex("#8F2408"),
    };

    private static readonly ShapeStyle Glow = new() { Top = Colour.Clear, Bottom = Colour.Clear, Corners = new Vector4(54f), Shadow = Colour.FromHex("#FFA03CBF"), ShadowBlur = 110f, ShadowGrowth = 34f };

    private readonly ProgressBar levelSlider = new();
    private readonly Label levelText = new("", Number) { Place = Place.Centre() };
    private readonly Shape _glow = new(Glow) { Place = Place.Fill(), Alpha = 0f };
    private readonly Shape _tag = new(Plate) { Place = Place.Fill() };
    private readonly UIElement levelBackground = new("tag");
    private readonly Label _gems = new("", TextStyles.Title with { Size = 84f, Weight = 900, Spacing = -0.04f, Wraps = false }) { Colour = Colour.FromHex("#C2316A") };
    private readonly Shape levelUpGem = new(Surfaces.Plate) { Layout = new RowLayout { Padding = new Insets(32f, 0f, 34f, 0f) }, Alpha = 0f };
    /// <summary>
    /// Ids of the timers and tweens begun by After and Move. They stay listed after their end,
    /// until CancelPending empties the list.
    /// </summary>
    private readonly List<int> _pending = [];
    private ParticleImage? levelParticles;
    private ParticleImage? levelUpParticles;
    private LevelExperienceManager.ExperienceData expData;
    /// <summary>
    /// Summed over the levels risen, so the label shows the whole gain and not just the last
    /// level's reward.
    /// </summary>
    private int _gemsWon;
    private float _size;

    public LevelSliderUI()
        : base("level")
    {
        Place = Place.Fill();
        IsTouchable = false;
        _tag.Children.Add(levelText);
        levelBackground.Children.Add([_glow, _tag]);
        levelUpGem.Children.Add(_gems);
        Children.Add([levelSlider, levelUpGem, levelBackground]);
        SetSize(0f);
    }

    /// <summary>The player has reached another level.</summary>
    public Action? LevelledUp { get; set; }

    /// <summary>Some of the experience is still to come.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>The experience that is still to come leads to another level.</summary>
    public bool IsRiseToCome => expData.expReq > 0 && expData.startExp + expData.expGot >= expData.expReq;

    /// <summary>Shows what the player had before the ride.</summary>
    public void Show(in LevelExperienceManager.ExperienceData data)
    {
        // Must come before GetPart, which divides by the requirement in expData.
        expData = data;
        levelSlider.Value = GetPart(data.startExp);
        levelText.Text = $"{data.startLevel}";
    }

    /// <summary>Adds what the ride has brought.</summary>
    public void StarCalculateExp(in LevelExperienceManager.ExperienceData data)
    {
        IsRunning = true;
        SoundController.Instance?.PlayTotalExperienceSound();
        Show(data);
        After(StartDelay, Fill);
    }

    /// <summary>Shows at once how far the player has come. Levels that were celebrated already are not celebrated again.</summary>
    public void Finish()
    {
        // Comes first, or a waiting step would go on changing the bar and the level after the
        // jump.
        CancelPending();
        bool isHigher = false;
        // Each turn uses up one level's requirement. With 80 at the start, 150 gained and 100
        // required, 130 is left; if the next level requires 200, the loop ends there.
        for (; IsRiseToCome; isHigher = true) Rise();
        // Moves the gain into the start, so the bar shows the final state and a second call adds
        // nothing.
        Show(expData with { startExp = expData.startExp + expData.expGot, expGot = 0 });
        End();
        // A cancelled tween may have left the number large and tinted, or the glow half lit. This
        // puts both at rest before Celebrate may start them afresh.
        Flash(1f);
        _glow.Alpha = 0f;
        if (isHigher) Celebrate();
        else ShowGems(_gemsWon > 0 ? 1f : 0f);
    }

    /// <param name="size">0 beside other news, 1 on a page of its own.</param>
    public void SetSize(float size)
    {
        // Stored before ShowGems below, which scales the gem plate by it.
        _size = size;
        levelSlider.Place = Place.TopLeft(Between(156f, 202f), Between(960f, 844f), Between(720f, 690f), Between(30f, 44f));
        levelBackground.Place = Place.TopLeft(Between(34f, 86f), Between(872f, 760f), 212f, 204f).About(Spot.Centre);
        levelBackground.Rect.LocalScale = new Vector3(Between(0.42f, 1f));
        _tag.Style = Plate with { EdgeWidth = 10f * size, ShadowOffset = new Vector2(0f, -14f * size) };
        levelUpGem.Place = Place.TopRight(196f, Between(848f, 668f), null, 124f);
        // Passing the present alpha keeps the plate as visible as it was and only adapts its
        // scale.
        ShowGems(levelUpGem.Alpha);

        float Between(float small, float large) => float.Lerp(small, large, size);
    }

    protected override void OnDisabled() => CancelPending();

    /// <summary>
    /// The cast keeps the fraction: 45 of 60 gives 0.75, where whole numbers would give 0. Without
    /// a requirement the bar counts as full.
    /// </summary>
    private float GetPart(int experience) => expData.expReq > 0 ? (float)experience / expData.expReq : 1f;

    /// <summary>
    /// Needs a World, so the chain can only be started while the element is in one.
    /// </summary>
    private void After(float seconds, Action action) => _pending.Add(World!.Tweens.Call(seconds, action).InRealTime().Id);

    private void Move(float from, float to, float seconds, Easing easing, Action<float> set, float delay = 0f) =>
        _pending.Add(World!.Tweens.Run(from, to, seconds, set).With(easing).After(delay).InRealTime().Id);

    private void CancelPending()
    {
        foreach (int id in _pending) World?.Tweens.Cancel(id);
        _pending.Clear();
    }

    private void Fill()
    {
        // Made at the first fill, as loading needs the World, and used again for later levels.
        levelParticles ??= AddParticles(levelSlider, "effects/glitter.json", 60f);
        levelParticles.Play();
        int target = expData.startExp + expData.expGot;
        bool isFull = target >= expData.expReq;
        // A bar that will be full runs evenly to its end, while one that stops short slows down.
        // With 30 at the start, 50 gained and 100 required, it goes from 0.3 to 0.8.
        Move(levelSlider.Value, isFull ? 1f : GetPart(target), FillSeconds, isFull ? Easing.Linear : Easing.EaseOutQuad, SetValue);
        // Waits as long as the bar moves, so the next step begins when it arrives.
        After(FillSeconds, isFull ? OnLevelUp : End);
    }

    private void OnLevelUp()
    {
        // Has to come before the text, since it puts the new level into expData.
        Rise();
        levelText.Text = $"{expData.startLevel}";
        Celebrate();
        // The bar stays full for 0.7 seconds and is empty at 0.9, just before the next round
        // starts at 0.95. It sets the value directly, so the glitter, stopped by now, is not moved
        // back with it.
        Move(1f, 0f, EmptySeconds, Easing.EaseOutQuad, value => levelSlider.Value = value, FullSeconds);
        After(FullSeconds + NextDelay, () => StarCalculateExp(expData));
    }

    /// <summary>Goes on from the beginning of the next level.</summary>
    private void Rise()
    {
        if (LevelExperienceManager.Instance is not { } levels)
        {
            // Empty data has no requirement, so IsRiseToCome turns false and the loop in Finish
            // ends.
            expData = default;
            return;
        }

        // The reward is looked up by the level being left, so this must precede the change of
        // expData.
        _gemsWon += levels.PlayerLevelDataSO.GetGemReward(expData.startLevel);
        // The next level starts at 0 and the surplus becomes its gain: 80 + 50 with 100 required
        // leaves 30.
        expData = levels.GetExperienceDataForLevel(expData.startLevel + 1, 0, expData.startExp + expData.expGot - expData.expReq);
    }

    private void Celebrate()
    {
        levelParticles?.Stop();
        levelUpParticles ??= AddParticles(levelBackground, "effects/stage_burst.json", 300f);
        levelUpParticles.Play();
        Move(0f, 1f, FlashSeconds, Easing.EaseOutCubic, Flash);
        Move(1f, 0f, GlowSeconds, Easing.EaseInQuad, alpha => _glow.Alpha = alpha);
        _gems.Text = Helpers.GetGainString(Currency.Gems, _gemsWon);
        // Hides the plate at once, as the tween below begins only after its delay, and not at all
        // without gems.
        ShowGems(0f);
        if (_gemsWon > 0) Move(0f, 1f, GemsSeconds, Easing.Linear, ShowGems, GemsDelay);
        // Called once for each celebration, so several levels skipped through by Finish are
        // reported together.
        LevelledUp?.Invoke();
    }

    private void End()
    {
        IsRunning = false;
        levelParticles?.Stop();
    }

    private void SetValue(float value)
    {
        levelSlider.Value = value;
        // Keeps the glitter at the tip of the filling, counted from the bar's middle: at 720 wide,
        // 0.75 gives 180.
        levelParticles?.Rect.AnchoredPosition = new Vector2(levelSlider.Rect.Size.X * (value - 0.5f), 0f);
    }

    /// <summary>
    /// 0 is the large, tinted number at the moment of the new level, and 1 is its normal look.
    /// </summary>
    private void Flash(float way)
    {
        levelText.Colour = Colour.Lerp(FlashColour, Colour.White, way);
        levelText.Rect.LocalScale = new Vector3(float.Lerp(FlashSize, 1f, way));
    }

    private void ShowGems(float part)
    {
        float size = float.Lerp(0.68f, 1f, _size);
        levelUpGem.Alpha = part;
        // Only the width follows the easing, which overshoots before it settles, so the plate
        // unfolds sideways at a constant height.
        levelUpGem.Rect.LocalScale = new Vector3(size * Easing.EaseOutBack.At(part), size, 1f);
    }

    /// <summary>Behind whatever else there is in its place.</summary>
    private ParticleImage AddParticles(UIElement parent, string effect, float unitsPerMetre)
    {
        var particles = new ParticleImage(World!.Assets.Load<Template>(effect)) { Place = Place.Centre(0f, 0f), UnitsPerMetre = unitsPerMetre };
        parent.Children.Add(particles);
        // First among its siblings means drawn first, beneath the others.
        particles.SiblingIndex = 0;
        return particles;
    }
}
