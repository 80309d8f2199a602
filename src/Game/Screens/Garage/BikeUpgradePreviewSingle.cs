/*
 * Draws one step of the upgrade ramp that can be pressed, and lets it pulse while it is looked at
 * but not yet reached. The ramp calls Show with two flags, and a change of the second goes on to
 * Pulse, which starts or cancels an endless tween. The tween writes _pulse, from which Paint mixes
 * the fill of a step without a paint job. Disabling the step cancels the tween, and enabling it
 * starts one again if it is wanted.
 */
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Items;

namespace Korvalo.Game.Screens.Garage;

/// <summary>One level on the ramp of a bike's upgrades. The higher the level, the higher it stands; one with a paint job shows its colours.</summary>
public sealed class BikeUpgradePreviewSingle : Control
{
    private const float PulseSeconds = 0.8f;
    private const float Width = 104f;

    private static readonly TextStyle Number = new() { Size = 34f, Weight = 900, Wraps = false, Outline = Palette.Ink9, OutlineWidth = 3f };
    private static readonly ShapeStyle Ground = Surfaces.Plain(Palette.Ink8, 18f) with { Lean = Surfaces.Lean };

    private readonly SingleBikeItemData? _skin;
    private readonly Action<float> _setPulse;
    private bool _isDone;
    private bool _shouldAnimate;
    private float _pulse;
    private int? _tweenId;

    /// <param name="level">From 0 on.</param>
    /// <param name="skin">The paint job that comes with it, if any.</param>
    public BikeUpgradePreviewSingle(int level, SingleBikeItemData? skin, Action<int> chosen)
        : base("level")
    {
        _skin = skin;
        _setPulse = value => _pulse = value;
        OwnLevel = level;
        // Level 3 with a paint job stands 44 + 27 + 38 = 109 high, level 0 without one 44.
        BestSize = new Vector2(Width, 44f + level * 9f + (skin is null ? 0f : 38f));
        (FocusCorners, FocusLean) = (Ground.Corners, Ground.Lean);
        if (skin is not null) Children.Add(new Label($"{level + 1}", Number) { Place = Place.BottomLeft(16f, 10f) });
        Clicked = () => chosen(level);
    }

    public int OwnLevel { get; }

    public void Show(bool isDone, bool isAhead)
    {
        // Stored before the early return, since a level can become done while isAhead stays false.
        _isDone = isDone;
        if (_shouldAnimate == isAhead) return;
        _shouldAnimate = isAhead;
        Pulse();
    }

    protected override void OnEnabled() => Pulse();

    protected override void OnDisabled()
    {
        World?.Tweens.Cancel(_tweenId);
        // With the old id left here, Pulse would take the tween as still running and start none
        // when the step is enabled again.
        _tweenId = null;
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        Rectangle area = Rect.Area;
        // Painted first, so that a rim of 6 shows around the step that covers it.
        if (_shouldAnimate) painter.Shape(area.Grow(6f), Ground with { Fill = Palette.Cream, Corners = new Vector4(24f) });
        if (_skin is not null) painter.Shape(area, Ground with { Top = _skin.PrimaryColor, Bottom = _skin.SecondaryColor, Edge = Palette.Ink9, EdgeWidth = 5f });
        else if (_shouldAnimate) painter.Shape(area, Ground with { Fill = Colour.Lerp(Palette.Go, Palette.Green, _pulse) });
        else painter.Shape(area, _isDone ? Ground with { Top = Palette.Sun, Bottom = Palette.Amber } : Ground);
    }

    private void Pulse()
    {
        // Leaves if the tween is already as wanted: present with _shouldAnimate, absent without
        // it.
        if (!IsActive || _shouldAnimate == _tweenId is not null) return;
        World!.Tweens.Cancel(_tweenId);
        _tweenId = _shouldAnimate ? World.Tweens.Run(0f, 1f, PulseSeconds, _setPulse).Loop(-1, LoopStyle.PingPong).InRealTime().Id : null;
    }
}
