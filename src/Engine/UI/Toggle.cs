/*
 * Keeps the state of a switch apart from the sliding value between 0 and 1 that shows it. A click
 * flips IsOn, whose setter stores the state, starts the slide and then tells Changed. Paint takes
 * the ground colour, the knob's place and its colours from that one value, so they move together.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>A switch.</summary>
public class Toggle : Control
{
    private const float Width = 132f;
    private const float Height = 64f;
    private const float Margin = 8f;
    private const float SlideSeconds = 0.16f;

    private static readonly ShapeStyle Knob = Surfaces.Plate with { Corners = new(14f), Shadow = Colour.Clear };

    private readonly Slide _knob;
    private bool _isOn;

    public Toggle(string name = "")
        : base(name)
    {
        _knob = new Slide(this);
        Place = Place.Centre(Width, Height);
        FocusCorners = new(20f);
        FocusLean = Surfaces.Lean;
    }

    /// <summary>Heard when the player or the game switches it, but not by <see cref="SetSilently"/>.</summary>
    public Action<bool>? Changed { get; set; }

    public bool IsOn
    {
        get => _isOn;
        set
        {
            // Setting the state it already has neither starts a slide nor tells anyone.
            if (_isOn == value) return;
            _isOn = value;
            _knob.To(value ? 1f : 0f, SlideSeconds, Easing.EaseOutCubic);
            Callbacks.Raise(Changed, value, this);
        }
    }

    /// <summary>Shows a state without telling anyone.</summary>
    public void SetSilently(bool isOn)
    {
        // Writes the field, since the property would raise Changed and slide.
        _isOn = isOn;
        _knob.Jump(isOn ? 1f : 0f);
    }

    protected override void OnClicked() => IsOn = !IsOn;

    protected internal override void Paint(Painter painter)
    {
        base.Paint(painter);
        Rectangle area = Rect.Area;
        Colour ground = Colour.Lerp(Palette.Ink9, Palette.Go, _knob.Value);
        painter.Shape(area, Surfaces.Plain(ground, 20f) with { Lean = Surfaces.Lean });

        Rectangle room = new Insets(Margin).Within(area);
        // The knob keeps 56 to 48: at 132 by 64 the margin leaves 116 by 48, so it is 56 wide and
        // travels 60.
        float width = room.Height * 56f / 48f;
        var knob = new Rectangle(room.X + (room.Width - width) * _knob.Value, room.Y, width, room.Height);
        painter.Shape(knob, Knob with
        {
            Top = Colour.Lerp(Palette.Mist, Palette.Cream, _knob.Value),
            Bottom = Colour.Lerp(Palette.Mist, Palette.Cream2, _knob.Value),
        });
    }
}
