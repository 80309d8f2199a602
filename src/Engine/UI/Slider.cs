/*
 * Turns presses, drags and steering into a number between two ends. These all write through Value,
 * which stores the raw number, compares what can be read before and after, and only on a
 * difference slides the knob and raises Changed. Painting follows the animated share in _knob, so
 * the picture may trail the number briefly, while SetSilently and a change of either end move the
 * knob at once and raise nothing.
 */
using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>Sets a number between two others by a knob on a bar.</summary>
public class Slider : Control
{
    private const float TrackHeight = 22f;
    private const float KeySteps = 20f;
    private const float SlideSeconds = 0.16f;

    private static readonly Vector2 KnobSize = new(44f, 60f);
    private static readonly ShapeStyle Filled = Surfaces.Filling with { Corners = new Vector4(TrackHeight * 0.5f) };
    private static readonly ShapeStyle Knob = Surfaces.Plate with
    {
        Corners = new Vector4(14f),
        Shadow = Palette.Ink9.WithAlpha(0.45f),
        ShadowOffset = new Vector2(0f, -6f),
    };

    private readonly Slide _knob;

    /// <summary>As it was set, so that it counts whether the ends are set before it or after it.</summary>
    private float _value;

    public Slider(string name = "")
        : base(name)
    {
        _knob = new Slide(this);
        Place = Place.Centre(440f, KnobSize.Y);
        FocusCorners = new(14f);
        FocusLean = Surfaces.Lean;
    }

    /// <summary>Heard with each new value, but not after <see cref="SetSilently"/>.</summary>
    public Action<float>? Changed { get; set; }

    public float Least { get; set => SetEnd(ref field, value); }

    /// <summary>
    /// The initial 1 goes straight into the backing field, so SetEnd doesn't run before the
    /// constructor has made _knob.
    /// </summary>
    public float Most { get; set => SetEnd(ref field, value); } = 1f;

    /// <summary>Only takes whole numbers.</summary>
    public bool IsWhole { get; set; }

    public float Value
    {
        // Math.Clamp throws if its lower bound is above the upper one, so while Most is below
        // Least, Least serves as both.
        get => Math.Clamp(IsWhole ? MathF.Round(_value) : _value, Least, MathF.Max(Least, Most));
        set
        {
            float before = Value;
            _value = value;
            // Compares numbers as read, not as stored: with IsWhole, going from 3.2 to 3.4 stays 3
            // and raises nothing.
            if (Value == before) return;
            _knob.To(Share, SlideSeconds, Easing.EaseOutCubic);
            Callbacks.Raise(Changed, Value, this);
        }
    }

    protected override Rectangle FocusArea => KnobArea;

    /// <summary>How far the knob is along the bar, from 0 to 1.</summary>
    private float Share => Most > Least ? (Value - Least) / (Most - Least) : 0f;

    private Rectangle KnobArea
    {
        get
        {
            Rectangle area = Rect.Area;
            Vector2 corner = new Vector2(area.X + area.Width * _knob.Value, area.Centre.Y) - KnobSize * 0.5f;
            return new Rectangle(corner.X, corner.Y, KnobSize.X, KnobSize.Y);
        }
    }

    /// <summary>Shows a value without telling anyone.</summary>
    public void SetSilently(float value)
    {
        _value = value;
        _knob.Jump(Share);
    }

    protected internal override bool Hears(PointerEventKind kind) => kind is PointerEventKind.Dragged || base.Hears(kind);

    protected internal override bool Steer(Vector2 direction)
    {
        if (direction.X == 0f) return false;
        float step = (Most - Least) / KeySteps;
        // Adds to the clamped Value, so pushing on at an end piles nothing up. A whole range of 0
        // to 10 gives a step of 0.5, which is lifted to 1.
        Value += direction.X * (IsWhole ? MathF.Max(1f, MathF.Round(step)) : step);
        return true;
    }

    protected override void OnPointer(PointerEventKind kind, Pointer pointer)
    {
        base.OnPointer(kind, pointer);
        if (!IsInteractableInTree || kind is not (PointerEventKind.Pressed or PointerEventKind.Dragged)) return;
        Rectangle area = Rect.Area;
        if (area.Width <= 0f) return;
        float share = Math.Clamp((Rect.ToLocal(pointer.Position).X - area.X) / area.Width, 0f, 1f);
        Value = float.Lerp(Least, Most, share);

        // The knob slides to a press, and stays under the finger afterwards.
        if (kind == PointerEventKind.Dragged) _knob.Jump(Share);
    }

    protected internal override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        var track = new Rectangle(area.X, area.Centre.Y - TrackHeight * 0.5f, area.Width, TrackHeight);
        painter.Shape(track, Surfaces.Plain(Palette.Ink9, TrackHeight * 0.5f));
        // Never narrower than its two rounded ends: 2% of a 440 wide bar would be 8.8, and 22 is
        // drawn.
        if (_knob.Value > 0f) painter.Shape(track with { Width = MathF.Max(TrackHeight, area.Width * _knob.Value) }, Filled);
        base.Paint(painter);
        painter.Shape(KnobArea, Knob);
    }

    /// <summary>
    /// The raw number is left alone: a 5 set while Most is 1 reads as 1, and as 5 once Most is 10.
    /// </summary>
    private void SetEnd(ref float field, float value)
    {
        field = value;
        _knob.Jump(Share);
    }
}
