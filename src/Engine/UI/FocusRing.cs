/*
 * Paints two bands around the selected control and lets them slide over when the selection
 * changes. Control.Paint calls Paint with its own area, in its own space; since the next control
 * has another space, the place is kept between paints in screen coordinates. BeginSlide decides
 * whether a slide starts, and Paint then blends from the kept place to the new area.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.UI;

/// <summary>The ring around the selected control, shown while the player uses keys. It slides from one to the next.</summary>
public sealed class FocusRing
{
    private const float SlideSeconds = 0.12f;
    private const float GlowSeconds = 1.6f;
    private const float InkWidth = 5f;
    private const float CreamWidth = 7f;

    private readonly Clock _clock;
    private Rectangle _from;
    private Rectangle _last;
    private double _start;
    private bool _wasShown;
    private UIElement? _around;

    internal FocusRing(Clock clock) => _clock = clock;

    /// <summary>True from the first key on until a pointer moves.</summary>
    public bool IsShown { get; internal set; }

    internal void Paint(Painter painter, Control control, Rectangle area)
    {
        if (!IsShown)
        {
            // Makes BeginSlide start no slide when the ring is next shown.
            _wasShown = false;
            return;
        }

        // Must run before _last is overwritten, as it takes the place of the previous paint from
        // there.
        BeginSlide(control);
        float way = Math.Clamp((float)(_clock.UnscaledTime - _start) / SlideSeconds, 0f, 1f);
        if (way < 1f) area = Between(ToLocal(control, _from), area, Easing.EaseOutCubic.At(way));
        // Keeps the blended area, not the goal, so a change in the middle of a slide goes on from
        // where the ring is seen.
        _last = ToScreen(control, area);

        // Falls from 1 to 0 and rises back within GlowSeconds: 0.5 after 0.4 seconds, 0 after 0.8.
        float wave = MathF.Abs((float)(_clock.UnscaledTime / GlowSeconds % 1d) * 2f - 1f);
        var ring = new ShapeStyle { Lean = control.FocusLean, Top = Colour.Clear, Bottom = Colour.Clear };
        painter.Shape(area.Grow(InkWidth + CreamWidth), ring with
        {
            Corners = Grow(control.FocusCorners, InkWidth + CreamWidth),
            Edge = Palette.Cream,
            EdgeWidth = CreamWidth,
            Shadow = Palette.Cream.WithAlpha(float.Lerp(0.25f, 0.45f, Easing.EaseInOutCubic.At(wave))),
            ShadowBlur = 34f,
        });
        painter.Shape(area.Grow(InkWidth), ring with
        {
            Corners = Grow(control.FocusCorners, InkWidth),
            Edge = Palette.Ink9,
            EdgeWidth = InkWidth,
        });
    }

    private static Vector4 Grow(Vector4 corners, float by)
    {
        for (int i = 0; i < 4; i++)
        {
            // A sharp corner stays sharp; a round one grows with the distance, so 26 becomes 38
            // for the outer band.
            if (corners[i] > 0f) corners[i] += by;
        }

        return corners;
    }

    private static Rectangle Between(Rectangle a, Rectangle b, float way) =>
        new(float.Lerp(a.X, b.X, way), float.Lerp(a.Y, b.Y, way), float.Lerp(a.Width, b.Width, way), float.Lerp(a.Height, b.Height, way));

    /// <summary>
    /// Converts two opposite corners only, which suffices while elements are moved and scaled but
    /// not turned.
    /// </summary>
    private static Rectangle ToLocal(UIElement element, Rectangle area) =>
        Rectangle.Between(element.Rect.ToLocal(new Vector2(area.X, area.Y)), element.Rect.ToLocal(new Vector2(area.Right, area.Top)));

    private static Rectangle ToScreen(UIElement element, Rectangle area)
    {
        Vector3 low = element.Rect.ToWorldPoint(new Vector3(area.X, area.Y, 0f));
        Vector3 high = element.Rect.ToWorldPoint(new Vector3(area.Right, area.Top, 0f));
        return new Rectangle(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    private void BeginSlide(Control control)
    {
        if (_wasShown && _around != control)
        {
            _from = _last;
            _start = _clock.UnscaledTime;
        }

        _wasShown = true;
        _around = control;
    }
}
