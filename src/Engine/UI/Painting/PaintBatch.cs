using Korvalo.Engine.Rendering;

namespace Korvalo.Engine.UI.Painting;

/// <summary>Items that are drawn with one call, because they share their picture.</summary>
internal struct PaintBatch
{
    /// <summary>None while no item needs one.</summary>
    public Texture? Texture;

    public int First;
    public int Count;
}
