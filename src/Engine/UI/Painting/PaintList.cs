using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.UI.Painting;

/// <summary>
/// All that is painted in a frame. What looks the same in any order is brought together, so that it takes few draw calls.
/// </summary>
internal sealed class PaintList
{
    /// <summary>How many batches an item may slip under to join one of its kind.</summary>
    private const int Reach = 12;

    private PaintItem[] _items = new PaintItem[256];
    private PaintItem[] _sorted = new PaintItem[256];
    private int[] _batchOf = new int[256];
    private PaintBatch[] _batches = new PaintBatch[16];
    private int _itemCount;
    private int _batchCount;

    /// <summary>In the order in which they were painted.</summary>
    public ReadOnlySpan<PaintItem> Items => _items.AsSpan(0, _itemCount);

    public ReadOnlySpan<PaintBatch> Batches => _batches.AsSpan(0, _batchCount);

    public void Clear()
    {
        // Pictures must not be kept alive by it.
        Array.Clear(_batches, 0, _batchCount);
        _itemCount = _batchCount = 0;
    }

    /// <summary>Adds a rectangle for the caller to fill in.</summary>
    /// <param name="softness">How far it reaches beyond its area.</param>
    public ref PaintItem Add(PaintKind kind, scoped in Rectangle area, scoped in PaintFrame frame, Vector4 clip, Texture? texture = null, float softness = 0f)
    {
        if (_itemCount == _items.Length)
        {
            Array.Resize(ref _items, _itemCount * 2);
            Array.Resize(ref _batchOf, _itemCount * 2);
        }

        Vector4 bounds = frame.BoundsOf(area.Grow(softness)) + new Vector4(-1f, -1f, 1f, 1f);
        bounds = new Vector4(MathF.Max(bounds.X, clip.X), MathF.Max(bounds.Y, clip.Y), MathF.Min(bounds.Z, clip.Z), MathF.Min(bounds.W, clip.W));
        int batch = FindBatch(kind, texture, bounds);
        _batches[batch].Add(bounds);
        _batchOf[_itemCount] = batch;

        ref PaintItem item = ref _items[_itemCount++];
        item = default;
        item.Sweep = 1f;
        item.Axes = new Vector4(frame.X, frame.Y.X, frame.Y.Y);
        item.Area = new Vector4(area.X, area.Y, area.Width, area.Height);
        item.Clip = clip;
        item.Place = new Vector4(frame.Origin, 0f, 0f);
        return ref item;
    }

    /// <summary>All items, batch by batch.</summary>
    public ReadOnlySpan<PaintItem> Sort()
    {
        if (_sorted.Length < _itemCount) _sorted = new PaintItem[_items.Length];
        int next = 0;
        foreach (ref PaintBatch batch in _batches.AsSpan(0, _batchCount))
        {
            batch.First = next;
            next += batch.Count;
            batch.Count = 0;
        }

        for (int i = 0; i < _itemCount; i++)
        {
            ref PaintBatch batch = ref _batches[_batchOf[i]];
            _sorted[batch.First + batch.Count++] = _items[i];
        }

        return _sorted.AsSpan(0, _itemCount);
    }

    /// <summary>The last batch of its kind, if nothing that was painted since lies beneath it; otherwise a new one.</summary>
    private int FindBatch(PaintKind kind, Texture? texture, Vector4 bounds)
    {
        for (int i = _batchCount - 1; i >= Math.Max(0, _batchCount - Reach); i--)
        {
            if (_batches[i].Takes(kind, texture)) return i;
            if (_batches[i].Touches(bounds)) break;
        }

        if (_batchCount == _batches.Length) Array.Resize(ref _batches, _batchCount * 2);
        _batches[_batchCount] = new PaintBatch { Kind = kind, Texture = texture, Bounds = bounds };
        return _batchCount++;
    }
}
