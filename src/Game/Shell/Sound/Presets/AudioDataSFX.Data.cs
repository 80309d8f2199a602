namespace Korvalo.Game.Shell.Sound.Presets;

public sealed partial class AudioDataSFX
{
    /// <summary>How a sound is played.</summary>
    public sealed record Data
    {
        public float Volume = 1f;

        /// <summary>How much louder or softer it may be each time.</summary>
        public float VolumeVariance;

        public float Pitch = 1f;
        public float PitchVariance;

        /// <summary>Real seconds after which it may be heard again.</summary>
        public float MinInterval;

        /// <summary>Real seconds to wait before it.</summary>
        public float Delay;
    }
}
