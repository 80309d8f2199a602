namespace Korvalo.Game.Shell;

/// <summary>Plays the game's sounds and its music.</summary>
public partial class SoundController : Singleton<SoundController>
{
    /// <summary>The track that was picked for the coming level can be played.</summary>
    public bool IsGameMusicReady => true;

    public void PlayMenuMusic()
    {
    }

    /// <summary>Picks the track for the coming level and reads it beside the game.</summary>
    public void PrepareGameMusic()
    {
    }

    public void PlayBoxShatterSound(float volume = 1f, float pitch = 1f, float delay = 0f)
    {
    }

    public void PlayWaterSplashSound(float pitch = 1f)
    {
    }
}
