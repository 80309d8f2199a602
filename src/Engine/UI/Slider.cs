using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>Sets a number between two others by a knob on a bar.</summary>
public class Slider : Control
{
    private const float TrackHeight = 22f;
    private const float KeySteps = 20f;

    private static readonly Vector2 KnobSize = new(44f, 60f);
    private static readonly ShapeStyle Filled = Surfaces.Filling with { Corners = new Vector4(TrackHeight * 0.5f) };
    private static readonly ShapeStyle Knob = Surfaces.Plate with
    {
        Corners = new Vector4(14f),
        Shadow = Palette.Ink9.WithAlpha(0.45f),
        ShadowOffset = new Vector2(0f, -6f),
    };

    private float _value;

    public Slider(string name = "")
        : base(name)
    {
        Place = Place.Centre(440f, KnobSize.Y);
        FocusCorners = new(14f);
        FocusLean = Surfaces.Lean;
    }

    /// <summary>Heard with each new value, but not after <see cref="SetSilently"/>.</summary>
    public Action<float>? Changed { get; set; }

    public float Least { get; set => Limit(ref field, value); }

    public float Most { get; set => Limit(ref field, value); } = 1f;

    /// <summary>Only takes whole numbers.</summary>
    public bool IsWhole { get; set; }

    public float Value
    {
        get => _value;
        set
        {
            float before = _value;
            SetSilently(value);
            if (_value != before) Callbacks.Raise(Changed, _value, this);
        }
    }

    protected override Rectangle FocusArea => KnobArea;

    /// <summary>How far the knob is along the bar, from 0 to 1.</summary>
    private float Share => Most > Least ? Math.Clamp((_value - Least) / (Most - Least), 0f, 1f) : 0f;

    private Rectangle KnobArea
    {
        get
        {
            Rectangle area = Rect.Area;
            Vector2 corner = new Vector2(area.X + area.Width * Share, area.Centre.Y) - KnobSize * 0.5f;
            return new Rectangle(corner.X, corner.Y, KnobSize.X, KnobSize.Y);
        }
    }

    /// <summary>Shows a value without telling anyone.</summary>
    public void SetSilently(float value) => _value = Math.Clamp(IsWhole ? MathF.Round(value) : value, Least, MathF.Max(Least, Most));

    protected internal override bool Hears(PointerEventKind kind) => kind is PointerEventKind.Dragged || base.Hears(kind);

    protected internal override bool Steer(Vector2 direction)
    {
        if (direction.X == 0f) return false;
        float step = (Most - Least) / KeySteps;
        Value += direction.X * (IsWhole ? MathF.Max(1f, MathF.Round(step)) : step);
        return true;
    }

    protected override void OnPointer(PointerEventKind kind, Pointer pointer)
    {
        base.OnPointer(kind, pointer);
        if (!IsInteractableInTree || kind is not (PointerEventKind.Pressed or PointerEventKind.Dragged)) return;
        Rectangle area = Rect.Area;
        if (area.Width > 0f) Value = float.Lerp(Least, Most, Math.Clamp((Rect.ToLocal(pointer.Position).X - area.X) / area.Width, 0f, 1f));
    }

    protected internal override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        var track = new Rectangle(area.X, area.Centre.Y - TrackHeight * 0.5f, area.Width, TrackHeight);
        painter.Shape(track, Surfaces.Plain(Palette.Ink9, TrackHeight * 0.5f));
        if (Share > 0f) painter.Shape(track with { Width = MathF.Max(TrackHeight, area.Width * Share) }, Filled);
        base.Paint(painter);
        painter.Shape(KnobArea, Knob);
    }

    private void Limit(ref float field, float value)
    {
        field = value;
        SetSilently(_value);
    }
}
