/*
 * Draws a button as a face above a tread and moves the label and icon along with the face. The
 * setters of Look, Size and Icon end in Apply, which rebuilds the icon and copies the sizes, then
 * calls Arrange for the padding. Changes of state from Control only send _sink to a new depth;
 * Paint and Arrange both read its value, so face and content stay together.
 */
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>A face with text and perhaps an icon, on a tread into which a press sinks it.</summary>
public class Button : Control
{
    private const float SinkSeconds = 0.06f;
    private const float RiseSeconds = 0.14f;
    private const float Spacing = 16f;
    private const float EdgeWidth = 4f;
    private const float PressedLight = 0.93f;
    private const float HoveredLight = 1.12f;

    private readonly Slide _sink;
    private IconImage? _icon;

    public Button(string text = "", Action? clicked = null)
        : base(text)
    {
        _sink = new Slide(this, Arrange);
        Label = new Label(text);
        Layout = new RowLayout(Spacing) { Alignment = Spot.Centre };
        Children.Add(Label);
        Clicked = clicked;
        Text = text;
        // Comes last because it needs Label, Layout and _sink. The initial values of Icon, Look
        // and Size bypass their setters, so nothing is applied before this.
        Apply();
    }

    public Label Label { get; }

    public string Text
    {
        get => Label.Text;
        set
        {
            Label.Text = value;
            Label.IsActiveItself = value.Length > 0;
        }
    }

    /// <summary>Name of an icon before the text, or alone; none if empty.</summary>
    public string Icon
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Apply();
        }
    } = "";

    /// <summary>Colour of the text while the button can be pressed.</summary>
    public Colour TextColour { get; set; } = Colour.White;

    public ButtonLook Look
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    } = ButtonLook.Normal;

    public ButtonSize Size
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    } = ButtonSize.Normal;

    /// <summary>All that is drawn of it, past the edge of the screen as well.</summary>
    protected override Rectangle FocusArea => new Insets(-Size.ReachLeft, 0f, -Size.ReachRight, 0f).Within(Rect.Area);

    protected override void OnStateChanged()
    {
        if (IsPressed) _sink.To(Size.Sink, SinkSeconds, Easing.EaseOutCubic);
        else _sink.To(0f, RiseSeconds, Easing.EaseOutBack);
    }

    protected internal override Demand? Measure(int axis)
    {
        if (axis == 1) return Demand.Exactly(Size.Height);
        Demand content = Layout!.Measure(this, axis);
        // Wide content can be squeezed, but not below LeastWidth: with 300 there and content of
        // 380, a room of 340 gives 340.
        return new Demand(Size.LeastWidth, MathF.Max(Size.LeastWidth, content.Best));
    }

    protected internal override void Paint(Painter painter)
    {
        base.Paint(painter);
        ButtonLook look = IsInteractableInTree ? Look : ButtonLook.Off;
        // Set at each paint, so a colour given to the label directly doesn't last.
        Label.Colour = IsInteractableInTree ? TextColour : look.Text;
        _icon?.Colour = Label.Colour;

        Rectangle area = FocusArea;
        ShapeStyle shape = new()
        {
            Corners = Size.Corners,
            Lean = Size.Lean,
            Shadow = HasFocusRing ? Colour.Clear : Palette.Shadow.WithAlpha(0.3f),
            ShadowOffset = Size.ShadowOffset,
            ShadowBlur = Size.ShadowBlur,
        };
        if (Size.Tread > 0f)
        {
            painter.Shape(area, shape with { Top = look.Tread, Bottom = look.Tread });
            // The tread has cast the shadow already; the face must not add a second one.
            shape.Shadow = Colour.Clear;
        }

        float light = IsPressed ? PressedLight : IsHovered && IsInteractableInTree ? HoveredLight : 1f;
        // Y is the lower edge. In Size.Normal the face is 98 high and starts at 10 at rest, at 2
        // when sunk.
        var face = new Rectangle(area.X, area.Y + Size.Tread - _sink.Value, area.Width, area.Height - Size.Tread);
        painter.Shape(face, shape with
        {
            Top = look.FaceTop.Brighten(light),
            Bottom = look.FaceBottom.Brighten(light),
            Edge = look.Edge,
            EdgeWidth = look.Edge.A > 0f ? EdgeWidth : 0f,
        });
    }

    private void Apply()
    {
        _icon?.DestroyNow();
        _icon = Icon.Length > 0 ? new IconImage(Icon, Size.IconSize) : null;
        Children.Add(_icon);
        _icon?.SiblingIndex = 0;
        Label.Style = Size.Text;
        FocusCorners = Size.Corners;
        FocusLean = Size.Lean;
        Arrange();
    }

    /// <summary>
    /// Top and bottom add up to the same sum at any depth, so a press shifts the content without
    /// changing its room: 0 and 10 at rest in Size.Normal, 8 and 2 when sunk.
    /// </summary>
    private void Arrange() => Layout!.Padding = 
        new Insets(Size.PaddingLeft, _sink.Value, Size.PaddingRight, Size.Tread + Size.PaddingBottom - _sink.Value);
}
