using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;

namespace Korvalo.Game.Screens.Garage;

/// <summary>A bar for one stat of a bike. Behind it lies a second one, which tells what the bike gains or loses.</summary>
public sealed class StatSlider : Graphic
{
    private const float FillSeconds = 0.35f;
    private const float PreviewDelay = 0.08f;
    private const float CatchUpDelay = 0.25f;

    private readonly Action<float> _setCurrent;
    private readonly Action<float> _setPreview;
    private float _current;
    private float _preview;
    private Colour _difference = Palette.Green;
    private int? _currentTween;
    private int? _previewTween;
    private int? _catchUp;

    public StatSlider()
        : base("stat")
    {
        _setCurrent = value => _current = value;
        _setPreview = value => _preview = value;
    }

    /// <summary>What it shows at this moment, from 0 to 1.</summary>
    public float Current => _current;

    /// <summary>Where the bar behind it ends at this moment.</summary>
    public float Preview => _preview;

    /// <param name="value">From 0 to 1.</param>
    /// <param name="preview">What the stat would be after the upgrade that is looked at.</param>
    /// <param name="catchesUp">Shows the difference to what was there before for a moment.</param>
    public void Show(float value, float preview, bool isInstant, bool catchesUp)
    {
        World?.Tweens.Cancel(_catchUp);
        _difference = GameData.Instance?.UIColorsSO.PositiveColor ?? Palette.Green;
        if (isInstant || !IsActive || !catchesUp || Numbers.AreClose(value, _current))
        {
            Fill(ref _currentTween, _current, value, _setCurrent, 0f, isInstant);
            Fill(ref _previewTween, _preview, preview, _setPreview, PreviewDelay, isInstant);
        }
        else if (value > _current)
        {
            Fill(ref _previewTween, _preview, preview, _setPreview, PreviewDelay, isInstant: false);
            _catchUp = World!.Tweens.Call(CatchUpDelay, () => Fill(ref _currentTween, _current, value, _setCurrent, 0f, isInstant: false)).InRealTime().Id;
        }
        else
        {
            World!.Tweens.Cancel(_previewTween);
            _preview = _current;
            _difference = GameData.Instance?.UIColorsSO.NegativeColor ?? Palette.Red;
            Fill(ref _currentTween, _current, value, _setCurrent, 0f, isInstant: false);
            _catchUp = World.Tweens.Call(CatchUpDelay, () => Fill(ref _previewTween, _preview, preview, _setPreview, 0f, isInstant: false)).InRealTime().Id;
        }
    }

    protected override void OnDisabled()
    {
        foreach (int? tween in (ReadOnlySpan<int?>)[_currentTween, _previewTween, _catchUp]) World?.Tweens.Cancel(tween);
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        var corners = new Vector4(area.Height * 0.5f);
        painter.Shape(area, Surfaces.Plain(Palette.Track, area.Height * 0.5f));
        if (_preview > _current + 0.002f) Paint(painter, area, _preview, Surfaces.Plain(_difference, area.Height * 0.5f));
        Paint(painter, area, _current, Surfaces.Filling with { Corners = corners });
    }

    /// <summary>The end stays round however short it is, and nothing shows beyond the bar.</summary>
    private static void Paint(Painter painter, in Rectangle area, float part, in ShapeStyle style)
    {
        float width = area.Width * Numbers.Clamp01(part);
        if (width <= 0f) return;
        painter.PushClip(area with { Width = width });
        painter.Shape(area with { Width = MathF.Max(width, area.Height) }, style);
        painter.PopClip();
    }

    private void Fill(ref int? tween, float from, float to, Action<float> set, float delay, bool isInstant)
    {
        World?.Tweens.Cancel(tween);
        if (isInstant || !IsActive || Numbers.AreClose(from, to)) set(to);
        else tween = World!.Tweens.Run(from, to, FillSeconds, set).With(Easing.EaseOutQuad).After(delay).InRealTime().Id;
    }
}
