namespace Korvalo.Game.Shell.Sound;

/// <summary>What the sliders for music and effects show and do, from 0 to 100.</summary>
public static class VolumeSliderHelper
{
    /// <summary>Real seconds between two samples while the player drags.</summary>
    private const float PreviewInterval = 0.5f;

    private static bool canPlaySFXSound = true;

    static VolumeSliderHelper() => GameWorld.Entered += ResetStatics;

    public static float GetMusicValue() => SoundController.GetMusicIsMutedFromPlayerPrefs() ? 0f : SoundController.GetMusicVolume();

    public static float GetSFXValue() => SoundController.GetSoundFxIsMutedFromPlayerPrefs() ? 0f : SoundController.GetSFXVolume();

    public static void OnMusicChanged(float val) => SoundController.Instance?.SetMusicVolume(val);

    /// <summary>Lets the player hear how loud it is now.</summary>
    public static void OnSFXChanged(float val)
    {
        if (SoundController.Instance is not { } player) return;
        player.SetSFXVolume(val);
        if (!canPlaySFXSound) return;
        player.PlaySecretCollectibleCollectedSound();
        canPlaySFXSound = false;

        // Real time, because the pause page has these sliders too.
        GameWorld.Current.Tweens.Call(PreviewInterval, ResetStatics).InRealTime();
    }

    private static void ResetStatics() => canPlaySFXSound = true;
}
