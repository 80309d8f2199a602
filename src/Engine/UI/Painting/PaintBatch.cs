using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.UI.Painting;

/// <summary>Items that are drawn with one call, because they share their shader and picture.</summary>
internal struct PaintBatch
{
    public PaintKind Kind;
    public Texture? Texture;

    public int First;
    public int Count;
}
