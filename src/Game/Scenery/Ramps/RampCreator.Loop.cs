using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Scenery.Ramps;

public sealed partial class RampCreator
{
    public sealed class Loop
    {
        /// <summary>In metres.</summary>
        public float Radius = 8f;

        /// <summary>Metres of level way before the loop, and as many behind it.</summary>
        public float ShiftLength = 10f;

        internal Loop ToSound(SoundValues values) => new()
        {
            Radius = values.Keep(nameof(Radius), Radius, 0.5f, 1000f),
            ShiftLength = values.Keep(nameof(ShiftLength), ShiftLength, 0f, 1000f),
        };
    }
}
