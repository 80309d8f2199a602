using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.UI;

/// <summary>A picture, or a part of one: whole, stretched between its borders, or filled up to an amount.</summary>
public class Image : Graphic
{
    /// <summary>Borders never grow beyond all measure, whatever the scale is set to.</summary>
    private const float LeastSliceScale = 0.01f;

    public Image(string name = "")
        : base(name)
    {
    }

    /// <summary>Without one nothing is painted.</summary>
    public Texture? Texture
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkLayout();
        }
    }

    /// <summary>The part of the texture that is shown, in shares of it from the lower left corner.</summary>
    public Rectangle Part { get; set => Change(ref field, value); } = new(0f, 0f, 1f, 1f);

    /// <summary>Borders in pixels of the texture that keep their size while what lies between is stretched.</summary>
    public Insets Slices { get; set; }

    /// <summary>Pixels of the texture in a unit, for those borders: the higher, the thinner they are.</summary>
    public float SliceScale { get; set => field = MathF.Max(LeastSliceScale, value); } = 1f;

    /// <summary>Shows it undistorted in the middle of its rectangle.</summary>
    public bool KeepsAspect { get; set; }

    /// <summary>From 0 for nothing to 1 for all of it.</summary>
    public float Fill { get; set; } = 1f;

    public FillDirection FillDirection { get; set; }

    /// <summary>Without its colours, as for things that can't be had yet.</summary>
    public bool IsGrey { get; set; }

    private float Greyness => IsGrey ? 1f : 0f;

    protected internal override Demand? Measure(int axis)
    {
        if (Texture is null) return null;
        return Demand.Exactly(axis == 0 ? Texture.Width * Part.Width : Texture.Height * Part.Height);
    }

    protected internal override void Paint(Painter painter)
    {
        if (Texture is not { IsDestroyed: false } texture || Fill <= 0f) return;
        Rectangle area = KeepsAspect ? FitAspect(texture) : Rect.Area;
        if (Slices == default) PaintFilled(painter, texture, area);
        else PaintSlices(painter, texture, area);
    }

    private Rectangle FitAspect(Texture texture)
    {
        Rectangle area = Rect.Area;
        float width = texture.Width * Part.Width, height = texture.Height * Part.Height;
        if (width <= 0f || height <= 0f) return area;
        float scale = MathF.Min(area.Width / width, area.Height / height);
        return new Rectangle(area.Centre.X - width * scale * 0.5f, area.Centre.Y - height * scale * 0.5f, width * scale, height * scale);
    }

    private void PaintFilled(Painter painter, Texture texture, Rectangle area)
    {
        if (FillDirection == FillDirection.Clockwise)
        {
            painter.Picture(texture, area, Part, Colour, Greyness, sweep: Fill);
            return;
        }

        Rectangle filled = FillDirection switch
        {
            FillDirection.FromRight => new Rectangle(1f - Fill, 0f, Fill, 1f),
            FillDirection.FromBottom => new Rectangle(0f, 0f, 1f, Fill),
            FillDirection.FromTop => new Rectangle(0f, 1f - Fill, 1f, Fill),
            _ => new Rectangle(0f, 0f, Fill, 1f),
        };
        painter.Picture(texture, Share(area, filled), Share(Part, filled), Colour, Greyness);
    }

    /// <summary>Corners keep their size, edges are stretched along themselves, and the middle both ways.</summary>
    private void PaintSlices(Painter painter, Texture texture, Rectangle area)
    {
        Vector2 texels = new(texture.Width, texture.Height);
        Vector2 crowded = Vector2.Min(Vector2.One, area.Size * SliceScale / Vector2.Max(Slices.Size, Vector2.One));
        float scale = MathF.Min(crowded.X, crowded.Y) / SliceScale;

        Vector2 low = FindCut(painter, new Vector2(area.X + Slices.Left * scale, area.Y + Slices.Bottom * scale));
        Vector2 high = FindCut(painter, new Vector2(area.Right - Slices.Right * scale, area.Top - Slices.Top * scale));

        ReadOnlySpan<float> x = [area.X, low.X, high.X, area.Right];
        ReadOnlySpan<float> y = [area.Y, low.Y, high.Y, area.Top];
        ReadOnlySpan<float> u = [Part.X, Part.X + Slices.Left / texels.X, Part.Right - Slices.Right / texels.X, Part.Right];
        ReadOnlySpan<float> v = [Part.Y, Part.Y + Slices.Bottom / texels.Y, Part.Top - Slices.Top / texels.Y, Part.Top];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                if (x[column + 1] <= x[column] || y[row + 1] <= y[row]) continue;
                var part = new Rectangle(u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]);
                painter.Picture(texture, new Rectangle(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]), part, Colour, Greyness);
            }
        }
    }

    /// <summary>The parts meet between two pixels, or else a line would show there.</summary>
    private static Vector2 FindCut(Painter painter, Vector2 near)
    {
        Vector2 scale = new(painter.ToScreen.M11, painter.ToScreen.M22);
        Vector2 origin = new(painter.ToScreen.M41, painter.ToScreen.M42);
        if (scale.X <= 0f || scale.Y <= 0f) return near;
        return (Vector2.Round(near * scale + origin) - origin) / scale;
    }

    private static Rectangle Share(Rectangle whole, Rectangle share) =>
        new(whole.X + whole.Width * share.X, whole.Y + whole.Height * share.Y, whole.Width * share.Width, whole.Height * share.Height);
}
