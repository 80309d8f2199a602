namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    public sealed partial class SupportBeams
    {
        /// <summary>Which way legs point. Content holds the numbers.</summary>
        public enum Down
        {
            World = 0,

            /// <summary>Away from the deck's underside.</summary>
            Ramp = 1,
        }
    }
}
