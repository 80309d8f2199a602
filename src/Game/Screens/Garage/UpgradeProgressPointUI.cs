/*
 * Draws one step as filled, next or still open and lays a short flash over it. SetIsFilled flashes
 * white on the change to filled, PlayAnimation red while unfilled; both go through Flash, which
 * lets _flash fall from 1 to 0 as the opacity that Paint uses.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Garage;

/// <summary>One of the steps that lead a stat to the end of its stage.</summary>
public sealed class UpgradeProgressPointUI : Graphic
{
    private const float FlashSeconds = 0.28f;

    private static readonly ShapeStyle Ground = Surfaces.Plain(Palette.Ink9, 6f) with { Lean = Surfaces.Lean };

    private readonly Action<float> _setFlash;
    private Colour _flashColour = Colour.White;
    private float _flash;
    private bool _isFilled;
    private int? _tweenId;

    public UpgradeProgressPointUI()
        : base("step")
    {
        _setFlash = value => _flash = value;
        BestSize = new Vector2(28f, 24f);
    }

    public bool IsFilled => _isFilled;

    /// <summary>It is the next one to buy.</summary>
    public bool IsNext { get; set; }

    /// <summary>Flashes white when it becomes so while it is seen.</summary>
    public void SetIsFilled(bool filled)
    {
        // Compared before the field is overwritten, so setting true again doesn't flash.
        if (filled && !_isFilled) Flash(Colour.White);
        _isFilled = filled;
    }

    /// <summary>Says that it is still missing.</summary>
    public void PlayAnimation()
    {
        if (!_isFilled) Flash(Palette.Red);
    }

    protected override void OnDisabled()
    {
        World?.Tweens.Cancel(_tweenId);
        // The tween is stopped midway, so a rest of the flash would show at the next appearance.
        _flash = 0f;
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        // Filled goes before IsNext; the corners and lean of Ground keep the outline the same.
        painter.Shape(area, _isFilled ? Surfaces.Filling with { Corners = Ground.Corners, Lean = Ground.Lean } : Ground with
        {
            Fill = IsNext ? Palette.Sun.WithAlpha(0.3f) : Palette.Ink9,
            Edge = IsNext ? Palette.Sun : Colour.Clear,
            EdgeWidth = IsNext ? 3f : 0f,
        });
        if (_flash > 0f) painter.Shape(area, Ground with { Fill = _flashColour.WithAlpha(_flash) });
    }

    private void Flash(Colour colour)
    {
        if (!IsActive) return;
        _flashColour = colour;
        // Otherwise two tweens would write _flash at once.
        World!.Tweens.Cancel(_tweenId);
        _tweenId = World.Tweens.Run(1f, 0f, FlashSeconds, _setFlash).With(Easing.EaseOutCubic).InRealTime().Id;
    }
}
