/*
 * Draws a main button that can show a goal being approached. Setting Progress picks one of two
 * sizes, and Paint lays the bar over the base button only while Progress has a value, so 0 still
 * counts as waiting and only null brings the full size back.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Garage;

/// <summary>The main button of a screen. Until its goal is reached it is lower, and a bar along its upper edge fills.</summary>
public sealed class GoalButton : GenericButton
{
    private const float BarHeight = 22f;

    private static readonly ButtonSize Reached = ButtonSize.RightRailMain with { Text = ButtonSize.RightRailMain.Text with { Size = 54f } };
    private static readonly ButtonSize OnItsWay = ButtonSize.RightRail with { Height = 134f, PaddingLeft = 64f };

    public GoalButton(Action onClick)
        : base("", onClick) => Size = Reached;

    /// <summary>From 0 to 1; none once there is nothing to wait for.</summary>
    public float? Progress
    {
        get;
        set
        {
            field = value;
            ButtonSize size = value is null ? Reached : OnItsWay;
            if (Size != size) Size = size;
        }
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        if (Progress is not { } progress) return;
        Rectangle area = FocusArea;
        // A leaning side shifts by tan(lean) times half the height at the top edge, so the fill is
        // measured from there. With a lean of 20 units, a width of 400 and progress 0.5, it ends
        // 20 + 380 * 0.5 = 210 units from the left.
        float lean = MathF.Tan(float.DegreesToRadians(Size.Lean)) * area.Height * 0.5f;
        var bar = new Rectangle(area.X, area.Top - BarHeight, area.Width, BarHeight);
        float end = area.X + lean + (Rect.Area.Width - lean) * progress;
        painter.PushClip(bar with { X = bar.X, Width = bar.Width + lean });
        // The whole button shape is drawn through a clip as high as the bar, so the bar inherits
        // its corners and slant.
        painter.Shape(area, Surfaces.Plain(Palette.Ink6, 0f) with { Corners = Size.Corners, Lean = Size.Lean });
        painter.PopClip();
        painter.PushClip(bar with { Width = MathF.Max(0f, end - bar.X) });
        painter.Shape(area, Surfaces.Filling with { Corners = Size.Corners, Lean = Size.Lean });
        painter.PopClip();
    }
}
