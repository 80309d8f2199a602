namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    public sealed partial class SupportBeams
    {
        /// <summary>Content holds the numbers.</summary>
        public enum SupportBeamType
        {
            /// <summary>Legs that spread along the ramp.</summary>
            AFork = 0,

            /// <summary>Built like <see cref="AFork"/>.</summary>
            Cylinder = 1,

            ConstructionScaffolding = 2,

            /// <summary>A beam that sticks out of a wall beside the ramp.</summary>
            SideMount = 3,

            Chain = 4,

            /// <summary>One leg on each side.</summary>
            Single = 5,
        }
    }
}
