using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.UI.Painting;

/// <summary>All that is painted in a frame, in order, and how few draw calls it takes.</summary>
internal sealed class PaintList
{
    /// <summary>Farther from what throws it no shadow is soft enough to be seen.</summary>
    private const float ShadowReach = 100f;

    /// <summary>Taken by what nobody will see.</summary>
    private PaintItem _unseen;

    private PaintItem[] _items = new PaintItem[256];
    private PaintBatch[] _batches = new PaintBatch[16];
    private int _itemCount;
    private int _batchCount;

    public ReadOnlySpan<PaintItem> Items => _items.AsSpan(0, _itemCount);

    public ReadOnlySpan<PaintBatch> Batches => _batches.AsSpan(0, _batchCount);

    public void Clear()
    {
        // Pictures must not be kept alive by it.
        Array.Clear(_batches, 0, _batchCount);
        _itemCount = _batchCount = 0;
    }

    /// <summary>Adds a rectangle for the caller to fill in.</summary>
    public ref PaintItem Add(PaintKind kind, scoped in Rectangle area, scoped in PaintFrame frame, Vector4 clip, Texture? texture = null)
    {
        // What is scrolled out of a list costs nothing.
        if (IsOutside(area.Grow(kind == PaintKind.Shadow ? ShadowReach : 0f), frame, clip)) return ref _unseen;
        if (_itemCount == _items.Length) Array.Resize(ref _items, _itemCount * 2);
        ref PaintItem item = ref _items[_itemCount++];
        item = default;
        item.Sweep = 1f;
        item.Axes = new Vector4(frame.X, frame.Y.X, frame.Y.Y);
        item.Area = new Vector4(area.X, area.Y, area.Width, area.Height);
        item.Clip = clip;
        item.Place = new Vector4(frame.Origin, 0f, 0f);
        CountIn(kind, texture);
        return ref item;
    }

    private static bool IsOutside(in Rectangle area, in PaintFrame frame, Vector4 clip)
    {
        Vector2 middle = frame.ToPixels(area.Centre);
        Vector2 reach = (Vector2.Abs(frame.X) * area.Width + Vector2.Abs(frame.Y) * area.Height) * 0.5f + Vector2.One;
        return middle.X + reach.X < clip.X || middle.Y + reach.Y < clip.Y || middle.X - reach.X > clip.Z || middle.Y - reach.Y > clip.W;
    }

    /// <summary>Lets the newest item join the last batch, or begins another.</summary>
    private void CountIn(PaintKind kind, Texture? texture)
    {
        if (_batchCount > 0)
        {
            ref PaintBatch last = ref _batches[_batchCount - 1];
            if (last.Kind == kind && last.Texture == texture)
            {
                last.Count++;
                return;
            }
        }

        if (_batchCount == _batches.Length) Array.Resize(ref _batches, _batchCount * 2);
        _batches[_batchCount++] = new PaintBatch { Kind = kind, Texture = texture, First = _itemCount - 1, Count = 1 };
    }
}
