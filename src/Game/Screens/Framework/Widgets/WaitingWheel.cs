/*
 * Draws a ring with three bars across it and turns the whole element with an endless tween.
 * OnEnabled starts the tween and keeps its id, by which OnDisabled cancels it, so the two must
 * stay a pair.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Widgets;

/// <summary>A wheel that turns for as long as something is waited for.</summary>
public sealed class WaitingWheel : Graphic
{
    private const float TurnSeconds = 0.9f;
    private const int Spokes = 3;

    private readonly Action<float> _turn;
    private int? _turning;

    public WaitingWheel(float size)
        : base("wheel")
    {
        (BestSize, IsTouchTarget) = (new Vector2(size), false);
        _turn = degrees => Rect.LocalRotation = Rotations.FromEuler(new Vector3(0f, 0f, degrees));
        for (int i = 0; i < Spokes; i++)
        {
            var spoke = new Shape(Surfaces.Plain(Palette.Mist, 0f)) { Place = Place.Centre(size * 0.86f, size * 0.09f), IsTouchTarget = false, IgnoresLayout = true };
            // A bar through the middle looks the same after half a turn, so 180 degrees are shared
            // out, not 360: 0, 60 and 120 give six even arms.
            spoke.Rect.LocalRotation = Rotations.FromEuler(new Vector3(0f, 0f, 180f * i / Spokes));
            Children.Add(spoke);
        }
    }

    protected override void OnEnabled() => _turning = World!.Tweens.Run(0f, -360f, TurnSeconds, _turn).Loop(-1).InRealTime().Id;

    protected override void OnDisabled() => World?.Tweens.Cancel(_turning);

    protected override void Paint(Painter painter)
    {
        float size = Rect.Area.Width;
        painter.Shape(Rect.Area, new ShapeStyle { Fill = Colour.Clear, Edge = Palette.Mist, EdgeWidth = 0.13f * size, Corners = new Vector4(0.5f * size) });
    }
}
