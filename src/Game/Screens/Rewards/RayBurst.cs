/*
 * Draws strokes of light that fly outwards once for each call of Play. Play rolls an angle, a
 * length and a distance for each stroke and starts a tween that moves _way from 0 to 1. Paint
 * works out position, length and fade from these values. A _way of 1 means at rest, and nothing is
 * drawn.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>Short strokes of light that fly away from something to all sides.</summary>
internal sealed class RayBurst : Graphic
{
    private const float Seconds = 0.55f;
    private const int Count = 26;
    private const float Thickness = 16f;

    /// <summary>They trail off towards the middle.</summary>
    private static readonly ShapeStyle Ray = new() { Top = Palette.Sun.WithAlpha(0f), Bottom = Colour.FromHex("#FFE58A"), IsSideways = true, Corners = new Vector4(Thickness * 0.5f) };

    private readonly (float Angle, float Length, float Near)[] _rays = new (float, float, float)[Count];
    private readonly Action<float> _advance;
    private float _way = 1f;
    private int? _tween;

    public RayBurst()
        : base("rays") => _advance = way => _way = way;

    /// <summary>Units from the middle at which they end, sideways and upwards.</summary>
    public Vector2 Reach { get; init; } = new(780f, 500f);

    public void Play()
    {
        for (int i = 0; i < Count; i++)
        {
            // Each stroke strays at most 0.3 of a slot from its own direction, so neighbours stay
            // at least 0.4 of a slot apart and never swap places.
            float angle = (i + 0.6f * RandomSource.Shared.Between(-0.5f, 0.5f)) * MathF.Tau / Count;
            _rays[i] = (angle, RandomSource.Shared.Between(70f, 190f), RandomSource.Shared.Between(0.72f, 1f));
        }

        // An earlier burst must stop first, or two tweens would both write _way.
        World!.Tweens.Cancel(_tween);
        _tween = World.Tweens.Run(0f, 1f, Seconds, _advance).With(Easing.EaseOutCubic).InRealTime().Id;
    }

    protected override void OnDisabled()
    {
        World!.Tweens.Cancel(_tween);
        // Cancelling leaves _way where it was; at 1 a half-finished burst does not reappear when
        // the element is enabled again.
        _way = 1f;
    }

    protected override void Paint(Painter painter)
    {
        if (_way >= 1f) return;
        painter.IsStill = false;
        Matrix4x4 ground = painter.ToScreen;
        float alpha = painter.Alpha;
        // Full strength until _way is 0.6, then down to 0 at the end.
        painter.Alpha = alpha * MathF.Min(1f, 2.5f * (1f - _way));
        foreach ((float angle, float length, float near) in _rays)
        {
            (float sin, float cos) = MathF.SinCos(angle);
            // Reach scales each axis by itself, so the strokes end on an ellipse. With near at 1,
            // one going straight sideways travels from 429 to 780 units.
            Vector2 middle = new Vector2(cos, sin) * Reach * near * float.Lerp(0.55f, 1f, _way);
            // Turned by the stretched position, not by the rolled angle, so that the stroke points
            // away from the middle.
            painter.ToScreen = Matrix4x4.CreateRotationZ(MathF.Atan2(middle.Y, middle.X)) * Matrix4x4.CreateTranslation(middle.X, middle.Y, 0f) * ground;
            float drawn = length * (1f - 0.6f * _way);
            painter.Shape(new Rectangle(-drawn * 0.5f, -Thickness * 0.5f, drawn, Thickness), Ray);
        }

        (painter.ToScreen, painter.Alpha) = (ground, alpha);
    }
}
