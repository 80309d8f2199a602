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

    protected internal override Demand? Measure(int axis)
    {
        if (Texture is null) return null;
        return Demand.Exactly(axis == 0 ? Texture.Width * Part.Width : Texture.Height * Part.Height);
    }

    protected internal override void Paint(Painter painter)
    {
        if (Texture is not { IsDestroyed: false } texture || Fill <= 0f) return;
        painter.Picture(texture, Rect.Area, Part, Colour);
    }
}
