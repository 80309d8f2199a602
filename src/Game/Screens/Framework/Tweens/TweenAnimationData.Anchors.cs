using System.Numerics;

namespace Korvalo.Game.Screens.Framework.Tweens;

public sealed partial class TweenAnimationData
{
    /// <summary>Two corners of an element, in shares of its parent.</summary>
    public readonly record struct Anchors(Vector2 min, Vector2 max)
    {
        public Anchors(float minX, float minY, float maxX, float maxY)
            : this(new Vector2(minX, minY), new Vector2(maxX, maxY))
        {
        }
    }
}
