/*
 * Names the axis of the picture along which TextureScroller shifts it.
 */
namespace Korvalo.Game.Scenery.Surfaces;

public sealed partial class TextureScroller
{
    public enum ScrollAxis
    {
        X,
        Y,
    }
}
