using System.Numerics;

namespace Korvalo.Game.Scenery.Towns;

public sealed partial class CityGenerator
{
    /// <summary>The ground between four roads, as seen from the city's object. Its height is 0.</summary>
    public record struct BlockArea
    {
        public Vector3 Center;
        public Vector3 Size;

        public readonly Vector3 Min => Center - Size / 2f;

        public readonly Vector3 Max => Center + Size / 2f;
    }
}
