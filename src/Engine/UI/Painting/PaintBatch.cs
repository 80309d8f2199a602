using System.Numerics;
using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.UI.Painting;

/// <summary>Items that are drawn with one call, because they share their shader and picture.</summary>
internal struct PaintBatch
{
    public PaintKind Kind;
    public Texture? Texture;
    public int First;
    public int Count;

    /// <summary>What its items cover, in pixels: left, bottom, right, top.</summary>
    public Vector4 Bounds;

    public readonly bool Takes(PaintKind kind, Texture? texture) => Kind == kind && Texture == texture;

    public readonly bool Touches(Vector4 bounds) =>
        Bounds.X < bounds.Z && Bounds.Y < bounds.W && bounds.X < Bounds.Z && bounds.Y < Bounds.W;

    public void Add(Vector4 bounds)
    {
        Count++;
        Bounds = new Vector4(MathF.Min(Bounds.X, bounds.X), MathF.Min(Bounds.Y, bounds.Y), MathF.Max(Bounds.Z, bounds.Z), MathF.Max(Bounds.W, bounds.W));
    }
}
