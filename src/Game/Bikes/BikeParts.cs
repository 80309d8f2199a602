using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes;

/// <summary>Whose part something is.</summary>
public static class BikeParts
{
    extension(Helpers)
    {
        /// <summary>The bike that an object is part of, if any.</summary>
        public static BikeController? GetBike(SceneObject thing) => thing.GetInParents<BikeController>();

        /// <summary>Whether a collider belongs to a bike, wheels and all.</summary>
        public static bool IsBike(Collider collider) => GetBike(collider.Object) is not null;

        /// <summary>Whether a collider belongs to the body of a bike, and not to one of its wheels or the rider.</summary>
        public static bool IsBikeBody(Collider collider) => GetBike(collider.Object) is { Body: { } body } && collider.Body == body;
    }
}
