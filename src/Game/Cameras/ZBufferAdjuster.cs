using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Cameras;

/// <summary>Draws something see-through over its neighbours, or below them, whatever its model says.</summary>
public sealed class ZBufferAdjuster : Component
{
    public int sortingOrder = 1;
    public Drawable? rend;

    protected override void OnWake() => rend?.SortingOrder = sortingOrder;
}
