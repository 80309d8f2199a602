namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    public sealed partial class TiltParameters
    {
        /// <summary>Content holds the numbers.</summary>
        public enum TiltType
        {
            /// <summary>Where the level's route bends.</summary>
            Automatic = 0,

            /// <summary>As drawn.</summary>
            Curve = 1,
        }
    }
}
