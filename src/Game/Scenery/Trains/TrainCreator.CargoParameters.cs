using System.Numerics;
using Korvalo.Engine.Content;

namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainCreator
{
    /// <summary>What lies on a vehicle.</summary>
    public sealed partial class CargoParameters
    {
        public Cargo Type = Cargo.Null;

        /// <summary>Metres from the middle of the vehicle's upper side to that of the cargo's lower one, where the cargo has its origin in its middle.</summary>
        public Vector3 Offset;

        public Template? Prefab;
    }
}
