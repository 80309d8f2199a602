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
    private PaintItem[] _items = new PaintItem[256];
    private PaintBatch[] _batches = new PaintBatch[16];
    private int _itemCount;
    private int _batchCount;
    private Vector4 _clip = Everything;

    /// <summary>From the space of the element that paints to pixels of the screen.</summary>
    public Matrix4x4 ToScreen { get; set; } = Matrix4x4.Identity;

    /// <summary>Opacity of all that is painted now.</summary>
    public float Alpha { get; set; } = 1f;

    internal ReadOnlySpan<PaintItem> Items => _items.AsSpan(0, _itemCount);

    internal ReadOnlySpan<PaintBatch> Batches => _batches.AsSpan(0, _batchCount);

    /// <summary>Forgets all that was painted, for the next frame.</summary>
    public void Clear()
    {
        Array.Clear(_batches, 0, _batchCount);
        _itemCount = _batchCount = 0;
        _clips.Clear();
        _clip = Everything;
        ToScreen = Matrix4x4.Identity;
        Alpha = 1f;
    }

    /// <summary>A rectangle with corners, lean, gradient, edge and shadow.</summary>
    public void Shape(in Rectangle area, in ShapeStyle style)
    {
        if (style.Shadow.A > 0f) AddShadow(area, style);

        ref PaintItem item = ref Add(PaintKind.Shape, area, style.Lean, null);
        item.Corners = Fit(style.Corners, area);
        item.Place.Z = style.EdgeWidth;
        item.Edge = Pack(style.Edge);
        item.UpperLeft = Pack(style.Top);
        item.LowerRight = Pack(style.Bottom);
        (item.UpperRight, item.LowerLeft) = style.IsSideways ? (item.LowerRight, item.UpperLeft) : (item.UpperLeft, item.LowerRight);
    }

    /// <summary>A picture, or a part of it.</summary>
    /// <param name="part">In shares of the picture, (0, 0, 1, 1) for all of it.</param>
    public void Picture(Texture texture, in Rectangle area, in Rectangle part, Colour tint)
    {
        ref PaintItem item = ref Add(PaintKind.Picture, area, 0f, texture);
        item.Part = new Vector4(part.X, part.Y, part.Width, part.Height);
        item.UpperLeft = item.UpperRight = item.LowerRight = item.LowerLeft = Pack(tint);
    }

    /// <summary>Laid out text with its upper left corner at a place.</summary>
    public void Text(TextLayout text, Vector2 upperLeft, Colour tint)
    {
    }

    /// <summary>Cuts off all that follows outside a rectangle, within what is cut already.</summary>
    public void PushClip(in Rectangle area)
    {
        _clips.Push(_clip);
        Vector2 a = ToPixels(area.X, area.Y);
        Vector2 b = ToPixels(area.Right, area.Y);
        Vector2 c = ToPixels(area.Right, area.Top);
        Vector2 d = ToPixels(area.X, area.Top);
        Vector2 least = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        Vector2 most = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        _clip = new Vector4(MathF.Max(_clip.X, least.X), MathF.Max(_clip.Y, least.Y), MathF.Min(_clip.Z, most.X), MathF.Min(_clip.W, most.Y));
    }

    public void PopClip() => _clip = _clips.Pop();

    private void AddShadow(in Rectangle area, in ShapeStyle style)
    {
        float growth = style.ShadowGrowth;
        Rectangle grown = area.Grow(growth);
        var shadow = new Rectangle(grown.X + style.ShadowOffset.X, grown.Y + style.ShadowOffset.Y, grown.Width, grown.Height);
        ref PaintItem item = ref Add(PaintKind.Shadow, shadow, style.Lean, null, area.Centre.Y);
        item.Corners = Fit(style.Corners + new Vector4(growth), grown);
        item.Part = new Vector4(style.ShadowOffset, growth, 0f);
        item.Place.W = style.ShadowBlur * 0.5f;
        item.UpperLeft = item.UpperRight = item.LowerRight = item.LowerLeft = Pack(style.Shadow);
    }

    private ref PaintItem Add(PaintKind kind, in Rectangle area, float lean, Texture? texture) =>
        ref Add(kind, area, lean, texture, area.Centre.Y);

    /// <param name="middle">The height that stays in its place when the thing leans.</param>
    private ref PaintItem Add(PaintKind kind, in Rectangle area, float lean, Texture? texture, float middle)
    {
        if (_itemCount == _items.Length) Array.Resize(ref _items, _itemCount * 2);
        ref PaintItem item = ref _items[_itemCount++];
        item = default;
        item.Kind = kind;
        item.Area = new Vector4(area.X, area.Y, area.Width, area.Height);
        item.Clip = _clip;

        var x = new Vector2(ToScreen.M11, ToScreen.M12);
        var y = new Vector2(ToScreen.M21, ToScreen.M22);
        var origin = new Vector2(ToScreen.M41, ToScreen.M42);
        if (lean != 0f)
        {
            float slope = MathF.Tan(float.DegreesToRadians(lean));
            y += x * slope;
            origin -= x * (slope * middle);
        }

        item.Axes = new Vector4(x, y.X, y.Y);
        item.Place = new Vector4(origin, 0f, 0f);
        CountIn(texture);
        return ref item;
    }

    /// <summary>Lets the newest item join the last batch, or begins another.</summary>
    private void CountIn(Texture? texture)
    {
        if (_batchCount > 0)
        {
            ref PaintBatch last = ref _batches[_batchCount - 1];
            if (texture is null || last.Texture is null || last.Texture == texture)
            {
                last.Texture ??= texture;
                last.Count++;
                return;
            }
        }

        if (_batchCount == _batches.Length) Array.Resize(ref _batches, _batchCount * 2);
        _batches[_batchCount++] = new PaintBatch { Texture = texture, First = _itemCount - 1, Count = 1 };
    }

    /// <summary>Corners that meet shrink together, so that a large radius makes a pill.</summary>
    private static Vector4 Fit(Vector4 corners, in Rectangle area)
    {
        float share = 1f;
        share = Limit(share, corners.X + corners.Y, area.Width);
        share = Limit(share, corners.W + corners.Z, area.Width);
        share = Limit(share, corners.X + corners.W, area.Height);
        share = Limit(share, corners.Y + corners.Z, area.Height);
        return corners * share;

        static float Limit(float share, float needed, float room) => needed > room ? MathF.Min(share, MathF.Max(0f, room) / needed) : share;
    }

    private Vector2 ToPixels(float x, float y) =>
        new(x * ToScreen.M11 + y * ToScreen.M21 + ToScreen.M41, x * ToScreen.M12 + y * ToScreen.M22 + ToScreen.M42);

    private uint Pack(Colour colour) =>
        ToByte(colour.R) | ToByte(colour.G) << 8 | ToByte(colour.B) << 16 | ToByte(colour.A * Alpha) << 24;

    private static uint ToByte(float part) => (uint)(Math.Clamp(part, 0f, 1f) * 255f + 0.5f);
}
