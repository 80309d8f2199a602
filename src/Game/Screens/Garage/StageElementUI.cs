/*
 * Paints a bike's stage as a numbered button with a filling, a ring, a glow and a flash. The
 * setters store what Paint reads: the amount, the ready and previewed states, and whether the
 * stage is next or new. Two tweens write _flash and _glow; changes of state go through SetState to
 * Pulse, which starts or stops the glow. Disabling ends both tweens, and enabling calls Pulse
 * again to bring back the glow of a ready stage.
 */
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Tweens;

namespace Korvalo.Game.Screens.Garage;

/// <summary>One stage of a bike. It fills with the upgrades that lead to it.</summary>
public sealed class StageElementUI : Control
{
    private const float FlashSeconds = 0.28f;
    private const float RingWidth = 5f;
    private const float GlowSeconds = 1.6f;

    private static readonly TextStyle Figure = new() { Size = 40f, Weight = 900, LineHeight = 1.2f, HasEvenFigures = true, Wraps = false };
    private static readonly ShapeStyle Ground = Surfaces.Plain(Palette.Ink9, 20f) with { Lean = Surfaces.Lean };

    private readonly Label _number = new("", Figure) { Place = Place.Centre() };
    private readonly Action<float> _setFlash;
    private readonly Action<float> _setGlow;
    private Action<int>? _buttonCb;
    private int _ownStage;
    private float _amount;
    private float _flash;
    private float _glow;
    private bool _isReady;
    private bool _isPreviewed;
    private int? _flashId;
    private int? _glowId;

    public StageElementUI()
        : base("stage")
    {
        // Kept in fields so that each run of a tween uses the same delegate instead of making
        // another.
        _setFlash = value => _flash = value;
        _setGlow = value => _glow = value;
        BestSize = new Vector2(136f, 76f);
        (FocusCorners, FocusLean) = (Ground.Corners, Ground.Lean);
        Children.Add(_number);
        // Reads both fields at the press, so the callback may be set or replaced later; until then
        // a press does nothing.
        Clicked = () => _buttonCb?.Invoke(_ownStage);
    }

    /// <summary>From 0 to 1.</summary>
    public float Amount => _amount;

    /// <summary>The bike is on the way to it, even if nothing is done yet.</summary>
    public bool IsNext { get; set; }

    /// <summary>The bike has just reached it.</summary>
    public bool IsNew { get; set; }

    /// <param name="stage">Its place, from 0 on.</param>
    public void SetButtonCallback(Action<int> callback, int stage)
    {
        (_buttonCb, _ownStage) = (callback, stage);
        // Stage 0 reads "1", while the callback still gets 0.
        _number.Write($"{stage + 1}");
    }

    /// <param name="amount">How much of the way to it is done, from 0 to 1.</param>
    public void SetImageAmount(float amount) => _amount = amount;

    /// <summary>Flashes white.</summary>
    public void EnableParticles()
    {
        if (!IsActive) return;
        // An earlier flash must end first, or two tweens would write _flash at once.
        World!.Tweens.Cancel(_flashId);
        _flashId = World.Tweens.Run(1f, 0f, FlashSeconds, _setFlash).With(Easing.EaseOutCubic).InRealTime().Id;
    }

    /// <summary>It can be bought now.</summary>
    public void SetUpgradeReady() => SetState(isReady: true, isPreviewed: false);

    public void SetUnlocked() => SetIdle();

    public void SetInteractable(bool isOn) => IsInteractable = isOn;

    public void SetIdle() => SetState(isReady: false, isPreviewed: false);

    public void SetAppear() => EnableParticles();

    public void SetAnimationState(TweenAnimator.Type type)
    {
        // A click keeps the ready state and adds the preview; appearing only flashes and leaves
        // both as they are; any other type clears both.
        if (type == TweenAnimator.Type.Click) SetState(_isReady, isPreviewed: true);
        else if (type == TweenAnimator.Type.Appear) SetAppear();
        else SetIdle();
    }

    protected override void OnEnabled() => Pulse();

    protected override void OnDisabled()
    {
        // The flash goes back to 0 so that no half-white shape is left on return. The glow's id
        // must become null too, because Pulse takes an id for a running glow and would not start
        // another.
        World?.Tweens.Cancel(_flashId);
        World?.Tweens.Cancel(_glowId);
        (_flash, _glowId) = (0f, null);
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        Rectangle area = Rect.Area;
        // The glow moves the shadow's strength between 0.35 and 0.75; a new stage stays at 0.75
        // without a tween.
        if (_isReady || IsNew) painter.Shape(area, Ground with { Shadow = Palette.Sun.WithAlpha(0.35f + 0.4f * (IsNew ? 1f : _glow)), ShadowBlur = 30f, ShadowGrowth = 4f });
        // Painted before the ground, which covers all but a rim of 5. Preview comes before ready,
        // and ready before next.
        if (_isPreviewed || _isReady || IsNext) PaintRing(painter, area, _isPreviewed ? Palette.Green : _isReady ? Colour.White : Palette.Sun);
        painter.Shape(area, Ground);
        if (IsNew) painter.Shape(area, Ground with { Fill = Colour.White });
        else if (_amount > 0f) PaintFilling(painter, area);
        if (_flash > 0f) painter.Shape(area, Ground with { Fill = Colour.White.WithAlpha(_flash) });
        // Past 0.6 the filling has gone beyond the centred number, which then needs a dark colour
        // to stand out.
        _number.Colour = _amount > 0.6f ? Palette.Ink8 : IsNext ? Colour.White : Palette.Mist;
    }

    private static void PaintRing(Painter painter, in Rectangle area, Colour colour) =>
        painter.Shape(area.Grow(RingWidth), Ground with { Fill = colour, Corners = new Vector4(20f + RingWidth) });

    /// <summary>Its end stands upright: what is cut leans with the shape.</summary>
    private void PaintFilling(Painter painter, in Rectangle area)
    {
        var style = Surfaces.Filling with { Corners = Ground.Corners, Lean = Ground.Lean };
        // The clip starts 20 left of the shape, so those 20 are added to the width. At a width of
        // 136 and half done it is 20 + 68 = 88, which ends in the middle. When full, another 20
        // keep the leaning right edge from being cut.
        painter.PushClip(area.Grow(20f) with { Width = 20f + area.Width * _amount + (_amount >= 1f ? 20f : 0f) });
        painter.Shape(area, style);
        painter.PopClip();
    }

    private void SetState(bool isReady, bool isPreviewed)
    {
        (_isReady, _isPreviewed) = (isReady, isPreviewed);
        Pulse();
    }

    private void Pulse()
    {
        // Compares being ready with having a glow: if they agree, there is nothing to do, and a
        // running glow is not started over. While inactive it waits, as OnEnabled calls it again.
        if (_isReady == _glowId is not null || !IsActive) return;
        World!.Tweens.Cancel(_glowId);
        // Loops without end, so only a cancel stops it: here when the stage is no longer ready, or
        // in OnDisabled.
        _glowId = _isReady ? World.Tweens.Run(0f, 1f, GlowSeconds, _setGlow).With(Easing.EaseInOutCubic).Loop(-1, LoopStyle.PingPong).InRealTime().Id : null;
    }
}
