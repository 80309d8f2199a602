using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI.Painting;

namespace Korvalo.Engine.UI;

/// <summary>
/// Gathers what interfaces paint in a frame, in order, as rectangles for the graphics card.
/// It needs no graphics card itself, so layouts can be tested without one.
/// </summary>
public sealed class Painter
{
    private static readonly Vector4 Everything = new(-1e9f, -1e9f, 1e9f, 1e9f);

    private readonly Stack<Vector4> _clips = new();
    private readonly TextPainter _texts;
    private Vector4 _clip = Everything;

    public Painter() => _texts = new TextPainter(List);

    /// <summary>From the space of the element that paints to pixels of the screen.</summary>
    public Matrix4x4 ToScreen { get; set; } = Matrix4x4.Identity;

    /// <summary>Opacity of all that is painted now.</summary>
    public float Alpha { get; set; } = 1f;

    /// <summary>
    /// What stands still is moved to whole pixels, so that its edges are sharp on every screen.
    /// What moves isn't, so that it moves smoothly.
    /// </summary>
    public bool IsStill { get; set; } = true;

    internal PaintList List { get; } = new();

    private PaintFrame Frame => new(ToScreen);

    /// <summary>Forgets all that was painted, for the next frame.</summary>
    public void Clear()
    {
        List.Clear();
        _clips.Clear();
        _clip = Everything;
        ToScreen = Matrix4x4.Identity;
        Alpha = 1f;
        IsStill = true;
    }

    /// <summary>A rectangle with corners, lean, gradient, edge and shadow.</summary>
    public void Shape(in Rectangle area, in ShapeStyle style)
    {
        if (style.Sweep <= 0f) return;
        Rectangle whole = Snap(area);
        PaintFrame frame = Frame.Lean(style.Lean, whole.Centre.Y);
        if (style.Shadow.A > 0f) AddShadow(whole, style, frame);

        ref PaintItem item = ref List.Add(PaintKind.Shape, whole, frame, _clip);
        item.Corners = Fit(style.Corners, whole);
        item.Sweep = style.Sweep;
        item.Place.Z = Snap(style.EdgeWidth);
        item.Edge = style.Edge.Pack(Alpha);
        item.UpperLeft = style.Top.Pack(Alpha);
        item.LowerRight = style.Bottom.Pack(Alpha);
        (item.UpperRight, item.LowerLeft) = style.IsSideways ? (item.LowerRight, item.UpperLeft) : (item.UpperLeft, item.LowerRight);
    }

    /// <summary>A picture, or a part of it.</summary>
    /// <param name="part">In shares of the picture, (0, 0, 1, 1) for all of it.</param>
    /// <param name="greyness">Share of its colours that is lost.</param>
    /// <param name="sweep">How much of it there is: a share of a full turn around its middle, clockwise from the top.</param>
    public void Picture(Texture texture, in Rectangle area, in Rectangle part, Colour tint, float greyness = 0f, float sweep = 1f)
    {
        if (sweep <= 0f) return;
        ref PaintItem item = ref AddPicture(texture, area, part, Frame);
        item.Place.W = Frame.IsUpright ? 1f : 0f;
        item.Fill = tint.Pack(Alpha);
        item.Greyness = greyness;
        item.Sweep = sweep;
    }

    /// <summary>A picture in a shape: the corners, lean and gradient of a style cut and tint it, while it stays upright itself.</summary>
    /// <param name="part">What fills the shape's whole width, its leaning ends included.</param>
    public void Picture(Texture texture, in Rectangle area, in Rectangle part, in ShapeStyle style, float greyness = 0f)
    {
        Rectangle whole = Snap(area);
        ref PaintItem item = ref AddPicture(texture, whole, part, Frame.Lean(style.Lean, whole.Centre.Y));
        item.Corners = Fit(style.Corners, whole);
        item.Place.Z = MathF.Tan(float.DegreesToRadians(style.Lean));
        item.Sweep = style.Sweep;
        item.Greyness = greyness;
        item.UpperLeft = item.UpperRight = style.Top.Pack(Alpha);
        item.LowerLeft = item.LowerRight = style.Bottom.Pack(Alpha);
    }

    /// <summary>An icon that fills an area.</summary>
    /// <param name="tint">Colour of its parts that have none of their own; its opacity counts for all.</param>
    /// <param name="greyness">Share of their own colours that is lost.</param>
    public void Icon(Icon icon, in Rectangle area, Colour tint, float greyness = 0f) =>
        IconPainter.Paint(List, icon, area, Frame, _clip, tint.WithAlpha(tint.A * Alpha), greyness);

    /// <summary>Laid out text with its upper left corner at a place.</summary>
    /// <param name="tint">Colour of all that marks give no other; its opacity counts for all.</param>
    public void Text(TextLayout text, Vector2 upperLeft, Colour tint) => _texts.Paint(text, upperLeft, Frame, _clip, tint.WithAlpha(tint.A * Alpha), IsStill);

    /// <summary>Cuts off all that follows outside a rectangle, within what is cut already.</summary>
    public void PushClip(in Rectangle area)
    {
        Vector4 cut = Frame.BoundsOf(area);
        _clips.Push(_clip);
        _clip = new Vector4(MathF.Max(_clip.X, cut.X), MathF.Max(_clip.Y, cut.Y), MathF.Min(_clip.Z, cut.Z), MathF.Min(_clip.W, cut.W));
    }

    public void PopClip() => _clip = _clips.Pop();

    private ref PaintItem AddPicture(Texture texture, in Rectangle area, in Rectangle part, scoped in PaintFrame frame)
    {
        ref PaintItem item = ref List.Add(PaintKind.Picture, area, frame, _clip, texture);
        item.Part = new Vector4(part.X, part.Y, part.Width, part.Height);
        item.IsWeighed = texture is RenderTexture ? 1u : 0u;
        return ref item;
    }

    /// <summary>Moves the edges of an upright rectangle to whole pixels.</summary>
    private Rectangle Snap(in Rectangle area)
    {
        PaintFrame frame = Frame;
        if (!IsStill || !frame.IsUpright) return area;
        Vector2 low = frame.ToPixels(new Vector2(area.X, area.Y));
        Vector2 high = frame.ToPixels(new Vector2(area.Right, area.Top));
        low = new Vector2(MathF.Floor(low.X + 0.5f), MathF.Floor(low.Y + 0.5f));
        high = new Vector2(MathF.Floor(high.X + 0.5f), MathF.Floor(high.Y + 0.5f));

        // The thinnest line must still be there.
        if (area.Width > 0f) high.X = MathF.Max(high.X, low.X + 1f);
        if (area.Height > 0f) high.Y = MathF.Max(high.Y, low.Y + 1f);
        return Rectangle.Between(frame.FromPixels(low), frame.FromPixels(high));
    }

    /// <summary>The width of a line in whole pixels.</summary>
    private float Snap(float width)
    {
        PaintFrame frame = Frame;
        return width <= 0f || !IsStill || !frame.IsUpright ? width : MathF.Max(1f, MathF.Floor(width * frame.X.X + 0.5f)) / frame.X.X;
    }

    private void AddShadow(in Rectangle area, in ShapeStyle style, in PaintFrame frame)
    {
        float growth = style.ShadowGrowth;
        Rectangle grown = area.Grow(growth);
        var shadow = new Rectangle(grown.X + style.ShadowOffset.X, grown.Y + style.ShadowOffset.Y, grown.Width, grown.Height);
        ref PaintItem item = ref List.Add(PaintKind.Shadow, shadow, frame, _clip, softness: style.ShadowBlur * 1.5f);
        item.Corners = Fit(Grow(style.Corners, growth), grown);
        item.Part = new Vector4(style.ShadowOffset, growth, 0f);
        item.Place.W = style.ShadowBlur * 0.5f;
        item.Fill = style.Shadow.Pack(Alpha);
    }

    /// <summary>Corners without a radius stay sharp.</summary>
    private static Vector4 Grow(Vector4 corners, float by) =>
        new(corners.X > 0f ? corners.X + by : 0f, corners.Y > 0f ? corners.Y + by : 0f, corners.Z > 0f ? corners.Z + by : 0f, corners.W > 0f ? corners.W + by : 0f);

    /// <summary>Corners that meet shrink together, so that a large radius makes a pill. None reaches beyond the middle.</summary>
    private static Vector4 Fit(Vector4 corners, in Rectangle area)
    {
        float share = 1f;
        share = Limit(share, corners.X + corners.Y, area.Width);
        share = Limit(share, corners.W + corners.Z, area.Width);
        share = Limit(share, corners.X + corners.W, area.Height);
        share = Limit(share, corners.Y + corners.Z, area.Height);
        return Vector4.Min(corners * share, new Vector4(MathF.Min(area.Width, area.Height) * 0.5f));

        static float Limit(float share, float needed, float room) => needed > room ? MathF.Min(share, MathF.Max(0f, room) / needed) : share;
    }
}
