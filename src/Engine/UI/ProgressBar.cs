using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI;

/// <summary>A bar that is filled up to an amount.</summary>
public class ProgressBar : Graphic
{
    private const float GrowSeconds = 0.6f;

    private readonly Slide _shown;

    public ProgressBar(string name = "")
        : base(name)
    {
        _shown = new Slide(this);
        Place = Place.Centre(300f, 26f);
    }

    /// <summary>From 0 to 1, shown at once.</summary>
    public float Value
    {
        get => _shown.Goal;
        set => _shown.Jump(Math.Clamp(value, 0f, 1f));
    }

    public ShapeStyle Ground { get; set; } = Surfaces.Plain(Palette.Track, 0f);

    public ShapeStyle Filling { get; set; } = Surfaces.Filling;

    /// <summary>Grows or shrinks to an amount.</summary>
    public void GrowTo(float value, float seconds = GrowSeconds) => _shown.To(Math.Clamp(value, 0f, 1f), seconds, Easing.EaseOutCubic);

    protected internal override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        var corners = new System.Numerics.Vector4(area.Height * 0.5f);
        painter.Shape(area, Surfaces.Tint(Ground with { Corners = corners }, Colour));

        // The filling keeps its round ends however short it is, and doesn't show beyond the bar.
        float width = area.Width * _shown.Value;
        if (width <= 0f) return;
        painter.PushClip(area with { Width = width });
        painter.Shape(area with { Width = MathF.Max(width, area.Height) }, Surfaces.Tint(Filling with { Corners = corners }, Colour));
        painter.PopClip();
    }
}
