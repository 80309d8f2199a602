/*
 * Counts a change of trophies up from zero to its size, with a sound for the steps, then swells
 * the figure in a burst of glitter. AnimateTrophyChange works out the pace and starts one tween,
 * whose running time Pose turns into the present step, size and colour. _shown holds the last step
 * posed, so sound and flash come once for each step reached. Hide stops it all, and a new count
 * calls it first.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Versus;

/// <summary>Counts what a race has brought, or cost, one after the other, and ends in a flash.</summary>
internal sealed class TrophyCeremonyUI : UIElement
{
    /// <summary>Of a whole count, however many there are.</summary>
    private const float Duration = 2f;

    /// <summary>A few are counted faster.</summary>
    private const float LongestStep = 0.35f;

    private const float FlashSeconds = 0.5f;
    private const float ScaleMultiplier = 0.5f;

    /// <summary>Snow, trees and the player himself may stand behind it.</summary>
    private static readonly ShapeStyle Ground = Surfaces.Plain(Palette.Ink9, 22f) with { Lean = Surfaces.Lean };

    private static readonly TextStyle Figures = TextStyles.Big with { Size = 72f, Wraps = false, HasEvenFigures = true };

    private readonly Label _trophyAmount = new("", Figures) { Place = Place.Left(96f, 170f, 72f).About(Spot.Centre) };
    private readonly Action<float> _pose;
    private ParticleImage? _finalFlash;
    private int _delta;
    private int _shown;
    private float _step;
    private int? _countId;

    public TrophyCeremonyUI()
        : base("trophies")
    {
        IsTouchable = false;
        IsActiveItself = false;
        // One delegate, made once and handed to each tween.
        _pose = Pose;
        Children.Add([new Shape(Ground) { Place = Place.Fill(-26f, -6f, 0f, -6f) }, new IconImage("Trophy", 76f) { Place = Place.Left(0f), Colour = Palette.Sun }, _trophyAmount]);
    }

    private Colour Ink => _delta < 0 ? Palette.Red : Palette.Green;

    /// <param name="delta">Fewer than none for what was lost.</param>
    public void AnimateTrophyChange(int delta)
    {
        Hide();
        IsActiveItself = true;
        (_delta, _shown) = (delta, 0);
        int count = Math.Abs(delta);
        // 3 trophies would take 0.67 s each and are held to 0.35; 30 take 0.067 each, 2 s
        // together. Zero gets no step, which avoids dividing by it.
        _step = count > 0 ? MathF.Min(Duration / count, LongestStep) : 0f;
        Write();
        // The flash comes after the count: 3 trophies run for 3 * 0.35 + 0.5 = 1.55 s.
        float seconds = count * _step + FlashSeconds;
        _countId = World?.Tweens.Run(0f, seconds, seconds, _pose).Id;
    }

    public void Hide()
    {
        World?.Tweens.Cancel(_countId);
        _countId = null;
        _finalFlash?.Stop(clears: true);
        IsActiveItself = false;
    }

    private void Pose(float time)
    {
        int count = Math.Abs(_delta);
        // Steps count from 1, and count + 1 stands for the flash. With 3 trophies at 0.35 s, time
        // 0.4 gives step 2 and time 1.1 gives 4, the flash. A change of zero goes straight to the
        // flash.
        int step = count == 0 ? 1 : Math.Min((int)(time / _step) + 1, count + 1);
        if (step > _shown && step <= count) SoundController.Instance?.PlayUiSound(UISoundType.Button);
        if (step > _shown && step > count) Flash();
        _shown = step;
        Write();

        // How far the present step, or the flash, has come, from 0 to 1.
        float part = step > count ? (time - count * _step) / FlashSeconds : (time - (step - 1) * _step) / _step;
        // Each number grows from half size to full; the flash swells to double and back.
        float size = step > count ? 1f + MathF.Sin(MathF.PI * Numbers.Clamp01(part)) : float.Lerp(ScaleMultiplier, 1f, Numbers.Clamp01(part));
        _trophyAmount.Rect.LocalScale = new Vector3(size, size, 1f);
        // Must follow Write, which sets the plain ink, or the fade from white would be lost.
        _trophyAmount.Colour = Colour.Lerp(Colour.White, Ink, Numbers.Clamp01(part));
    }

    private void Write()
    {
        _trophyAmount.Colour = Ink;
        // Capped because _shown passes the count by one during the flash.
        _trophyAmount.Text = $"{(_delta < 0 ? '-' : '+')}{Math.Min(_shown, Math.Abs(_delta))}";
    }

    private void Flash()
    {
        // Loaded at the first flash and kept for later ones.
        if (_finalFlash is null) Children.Add(_finalFlash = new ParticleImage(World!.Assets.Load<Template>("effects/glitter.json")) { Place = Place.Left(180f, 0f, 0f) });
        _finalFlash.Play();
    }
}
