namespace Korvalo.Game.Shell.Sound.Presets;

public sealed partial class AudioManager
{
    public enum MusicFadeType
    {
        Instant = 0,

        /// <summary>The old piece fades out before the new one fades in.</summary>
        FadeOutIn = 1,
    }
}
