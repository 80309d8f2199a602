/*
 * Animates tiling, offset and colour of the surface's own material. OnStart remembers what the
 * material looked like, and these bases serve wherever a mode is None and between flashes. Each
 * frame then sets tiling and offset straight from the world's clock, while flashes follow a start
 * time drawn at random. Without a drawable or material there are no bases and no surface, and each
 * frame passes without effect.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Surfaces;

/// <summary>Moves and stretches the pictures of a surface along curves, and lets it flash up now and then.</summary>
public sealed class TextureAnimation : Component
{
    /// <summary>The pictures that move.</summary>
    public string[] TextureProperties = ["_MainTex"];

    public AnimationMode TilingMode;

    public Vector2 TilingMin = Vector2.One;

    public Vector2 TilingMax = Vector2.One;

    /// <summary>Rounds a second.</summary>
    public float TilingSpeed = 1f;

    /// <summary>
    /// Read from 0 to 1. Its result is clamped to that range before it blends the least and the
    /// greatest tiling, so a curve can't overshoot them.
    /// </summary>
    public Curve TilingCurve = Curve.Linear();

    public AnimationMode OffsetMode;

    public Vector2 OffsetMin;

    public Vector2 OffsetMax;

    /// <summary>Rounds a second.</summary>
    public float OffsetSpeed = 1f;

    public Curve OffsetCurve = Curve.Linear();

    public AnimationMode TintMode;

    public string ColorProperty = MainColour;

    public Colour TargetColor = Colour.White;

    /// <summary>Seconds that a flash takes.</summary>
    public float TintDuration = 1f;

    public Curve TintCurve = Curve.Linear();

    /// <summary>Seconds from one flash to the next, at least and at most.</summary>
    public Vector2 IntervalRange = new(1f, 5f);

    /// <summary>Every surface has it, white where its file doesn't say.</summary>
    private const string MainColour = "_Color";

    private Material? _surface;
    /// <summary>
    /// Runs parallel to TextureProperties as it was in OnStart; that array must not get shorter
    /// afterwards.
    /// </summary>
    private (Vector2 Tiling, Vector2 Offset)[] _bases = [];
    private Colour _baseColour;
    /// <summary>
    /// On the world's clock, the second at which the next flash starts. It stays put while the
    /// flash lasts, so the time since then tells how far the flash has come.
    /// </summary>
    private double _nextFlash;

    /// <summary>
    /// AnimateTint calls this at the end of a flash, so the interval is a pause: with 1 to 5
    /// seconds and a flash of one second, starts lie about 2 to 6 seconds apart.
    /// </summary>
    public void ScheduleNextTint() => _nextFlash = World.Clock.Time + RandomSource.Shared.Between(IntervalRange.X, IntervalRange.Y);

    public void AnimateTextures()
    {
        for (int i = 0; i < _bases.Length; i++)
        {
            if (!_surface!.Has(TextureProperties[i])) continue;
            Vector2 tiling = EvaluateAnimation(TilingMode, TilingMin, TilingMax, TilingSpeed, TilingCurve, _bases[i].Tiling);
            Vector2 offset = EvaluateAnimation(OffsetMode, OffsetMin, OffsetMax, OffsetSpeed, OffsetCurve, _bases[i].Offset);
            // Written every frame, even with both modes at None, so tiling set from elsewhere
            // doesn't last.
            _surface.SetTiling(TextureProperties[i], tiling, offset);
        }
    }

    public void AnimateTint()
    {
        if (TintMode == AnimationMode.None || _surface is null || World.Clock.Time < _nextFlash) return;
        if (ColorProperty != MainColour && !_surface.Has(ColorProperty)) return;
        // A duration of zero counts as a flash already over, which also avoids dividing by it.
        float share = TintDuration > 0f ? (float)(World.Clock.Time - _nextFlash) / TintDuration : 1f;
        if (share >= 1f)
        {
            ScheduleNextTint();
            // The curve need not end at 0, so the colour is put back outright.
            _surface.Set(ColorProperty, _baseColour);
            return;
        }

        // PingPong runs the curve to its end and back within one flash: shares of 0.25, 0.5 and
        // 0.75 read it at 0.5, 1 and 0.5.
        float strength = TintMode == AnimationMode.Repeat ? TintCurve.At(share) : TintCurve.At(1f - MathF.Abs(2f * share - 1f));
        _surface.Set(ColorProperty, Colour.Lerp(_baseColour, TargetColor, Numbers.Clamp01(strength)));
    }

    /// <summary>
    /// Folds the clock into a place on the curve. At 3.25 rounds Repeat reads it at 0.25 and
    /// PingPong at 0.75, on the way back; there and back takes two rounds. Folding is done in
    /// double, so long play doesn't make the motion jerky.
    /// </summary>
    public Vector2 EvaluateAnimation(AnimationMode mode, Vector2 min, Vector2 max, float speed, Curve curve, Vector2 baseValue)
    {
        double time = World.Clock.Time * speed;
        double? place = mode switch
        {
            AnimationMode.Repeat => time % 1d,
            AnimationMode.PingPong => 1d - Math.Abs(time - Math.Floor(time / 2d) * 2d - 1d),
            _ => null,
        };
        return place is { } at ? Vector2.Lerp(min, max, Numbers.Clamp01(curve.At((float)at))) : baseValue;
    }

    protected override void OnStart()
    {
        if (Object.Get<MeshDrawable>()?.OwnMaterial is not { } surface) return;
        _surface = surface;
        _bases = Array.ConvertAll(TextureProperties, property =>
        {
            Vector4 lies = surface.GetTiling(property);
            return (new Vector2(lies.X, lies.Y), new Vector2(lies.Z, lies.W));
        });
        _baseColour = surface.GetColour(ColorProperty, Colour.White);
        ScheduleNextTint();
    }

    protected override void OnFrame()
    {
        AnimateTextures();
        AnimateTint();
    }

    /// <summary>How a value goes on after its curve has ended.</summary>
    public enum AnimationMode
    {
        None,

        /// <summary>Back again.</summary>
        PingPong,

        /// <summary>From the start.</summary>
        Repeat,
    }
}
