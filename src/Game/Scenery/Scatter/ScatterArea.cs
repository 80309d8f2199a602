using System.Numerics;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>The rectangle that things are strewn over, before it is laid into the world.</summary>
/// <param name="Distance">Between any two of them.</param>
internal readonly record struct ScatterArea(Vector2 From, Vector2 Size, float Distance)
{
    public Vector2 To => From + Size;
}
