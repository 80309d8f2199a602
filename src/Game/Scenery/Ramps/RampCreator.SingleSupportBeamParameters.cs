namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    /// <summary>The legs of one stand.</summary>
    public sealed class SingleSupportBeamParameters
    {
        /// <summary>In metres.</summary>
        public float Length = 20f;

        /// <summary>Degrees by which they lean along the ramp.</summary>
        public float Angle;

        /// <summary>They begin above the deck instead of below it.</summary>
        public bool CreateSupportAbove;
    }
}
