namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainCreator
{
    public sealed partial class CargoParameters
    {
        /// <summary>Content holds the numbers.</summary>
        public enum Cargo
        {
            Null = 0,

            /// <summary>There are none yet.</summary>
            Sack = 1,

            Prefab = 2,
        }
    }
}
