using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Widgets;

/// <summary>A hand that taps on what the player is to press next. Its finger is where it stands.</summary>
public sealed class HighlightPointer : UIElement
{
    private const float Height = 150f;
    private const float TapSeconds = 1.6f;

    /// <summary>The part of that time in which it taps; then it rests.</summary>
    private const float TapShare = 0.35f;

    private const float TapWay = 26f;
    private const float HideSeconds = 0.2f;

    /// <summary>Until it is gone for good.</summary>
    private const float EndSeconds = 1f;

    private static readonly Vector2 Finger = new(0.34f, 1f);

    private readonly UIElement _hand = new("hand") { Place = Place.Fill() };
    private readonly Action<float> _tap;
    private int? _tapTweenId;
    private bool _isHidden;

    public HighlightPointer()
        : base("pointer")
    {
        _tap = time => _hand.Rect.AnchoredPosition = new Vector2(0f, -TapWay * MathF.Sin(MathF.PI * MathF.Min(1f, time / TapShare)));
        _hand.Children.Add([MakeHand(Palette.Ink9.WithAlpha(0.7f), 6f), MakeHand(Palette.Cream, 0f)]);
        Children.Add(_hand);
        IsTouchable = false;
        PointAt(Spot.Centre);
    }

    /// <summary>Stands with its finger on a spot of its parent.</summary>
    /// <param name="spot">In shares of the parent from its lower left corner.</param>
    public void PointAt(Vector2 spot)
    {
        float width = Height * Icons.Get("Pointer").Aspect;
        Place = new Place { AnchorMin = spot, AnchorMax = spot, Pivot = Finger, SizeDelta = new Vector2(width, Height) };
    }

    /// <summary>What it points at has been pressed: it goes.</summary>
    public void OnHighlightPointerCliked()
    {
        if (_isHidden || World is not { } world) return;
        _isHidden = true;
        TweenRunner tweens = world.Tweens;
        tweens.Run(1f, 0f, HideSeconds, alpha => Alpha = alpha).With(Easing.EaseInCubic).InRealTime();
        tweens.Call(EndSeconds, Destroy).InRealTime();
    }

    protected override void OnEnabled() => _tapTweenId = World!.Tweens.Run(0f, 1f, TapSeconds, _tap).Loop(-1).InRealTime().Id;

    protected override void OnDisabled() => World!.Tweens.Cancel(_tapTweenId);

    private static IconImage MakeHand(Colour colour, float drop) => new("Pointer", Height) { Place = Place.Fill(0f, drop, 0f, -drop), Colour = colour };
}
