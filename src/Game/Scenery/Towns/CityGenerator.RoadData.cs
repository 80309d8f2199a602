using Korvalo.Engine.Content;

namespace Korvalo.Game.Scenery.Towns;

public sealed partial class CityGenerator
{
    public sealed class RoadData
    {
        /// <summary>Lies around its origin, ahead along z.</summary>
        public Template? RoadPrefab;

        /// <summary>In metres.</summary>
        public float Length;
    }
}
