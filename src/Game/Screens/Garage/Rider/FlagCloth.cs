/*
 * Draws a flag as a row of upright strips beside a pole. Show keeps the picture and, when it
 * replaces another on an active element, starts a tween that takes _shown from 0 to 1. Paint reads
 * _shown for the width of the strips and the unscaled clock for the wave.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>A flag that waves from its pole at the left. A new one rolls out from there.</summary>
public sealed class FlagCloth : Graphic
{
    private const int Strips = 48;
    private const float UnrollSeconds = 0.32f;
    private const float WaveHeight = 0.045f;
    private const float WavesPerSecond = 0.55f;
    private const float Waves = 1.15f;
    private const float PoleWidth = 22f;

    private static readonly ShapeStyle Pole = new() { Top = Colour.FromHex("#FFF3DC"), Bottom = Colour.FromHex("#C9B58C"), IsSideways = true };
    private static readonly ShapeStyle Knob = new() { Top = Palette.Sun, Bottom = Palette.Amber, Corners = new Vector4(24f) };

    private readonly Action<float> _unroll;
    private Texture? _flag;
    private float _shown = 1f;
    private int? _tweenId;

    public FlagCloth()
        : base("cloth") => _unroll = share => _shown = share;

    public void Show(Texture? flag)
    {
        if (_flag == flag) return;
        bool isFirst = _flag is null;
        _flag = flag;
        World?.Tweens.Cancel(_tweenId);
        // Set to full here, so that a flag without a tween isn't left at the width where a
        // cancelled one stopped.
        _shown = 1f;
        if (!isFirst && IsActive) _tweenId = World!.Tweens.Run(0f, 1f, UnrollSeconds, _unroll).With(Easing.EaseOutCubic).InRealTime().Id;
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        painter.Shape(new Rectangle(area.X - PoleWidth, area.Y - 1400f, PoleWidth, area.Height + 1430f), Pole);
        painter.Shape(new Rectangle(area.X - PoleWidth * 0.5f - 24f, area.Top + 22f, 48f, 48f), Knob);
        if (_flag is not { } flag) return;

        // The remainder is taken in double before the cast, so the wave stays smooth however long
        // the clock has run. Its wrap from 1 to 0 shifts the angle by a full turn and can't be
        // seen.
        float time = (float)(World!.Clock.UnscaledTime * WavesPerSecond % 1d), width = area.Width * _shown / Strips;
        for (int i = 0; i < Strips; i++)
        {
            float place = (i + 0.5f) / Strips, angle = (place * Waves - time) * MathF.Tau;
            // The cloth is held at the pole: at place 0.1 it has 0.3 of the full wave, from a
            // third of the way on all of it.
            float rise = MathF.Sin(angle) * WaveHeight * area.Height * MathF.Min(1f, place * 3f);
            float light = 0.93f + 0.1f * MathF.Cos(angle) * MathF.Min(1f, place * 3f);
            // Strips overlap by 0.6, so that no gaps show between them.
            var strip = new Rectangle(area.X + i * width, area.Y + rise, width + 0.6f, area.Height);
            painter.Picture(flag, strip, new Rectangle((float)i / Strips, 0f, 1f / Strips, 1f), new Colour(light, light, light));
        }
    }
}
