/*
 * Plays the rider's shouts and cries through one source, which is null, and so silent, until
 * Initialize has created it.
 */
using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Game.Bikes.Sound;

/// <content>The rider's voice.</content>
public sealed partial class BikeSoundController
{
    public SoundClip? YeehawClip;
    public SoundClip? YeehawClipFemale;

    /// <summary>One of them is heard in a crash.</summary>
    public SoundClip[] OuchClips = [];

    public SoundClip[] OuchClipsFemale = [];

    private SoundSource? _sfxSource;

    /// <summary>The rider is having a good time.</summary>
    public void PlayYeehawClip()
    {
        if ((LocalProfileProvider.IsMale ? YeehawClip : YeehawClipFemale) is { } clip) PlayClip(clip);
    }

    public void PlayClip(SoundClip clip) => _sfxSource?.PlayOneShot(clip);

    private void OnDied(BikeController.DeathParameters death)
    {
        if (death.DeathMode == BikeController.PlayerDeathMode.SoftFail) return;
        // OnFrame changes the state only while he lives, so the engine is sent to idle here, at
        // the last fade's length.
        Crossfade(_idleSource, _blendTime);
        // A ghost cries with its own voice; only without one does the local profile decide.
        SoundClip[] cries = _ghost?.IsMale ?? LocalProfileProvider.IsMale ? OuchClips : OuchClipsFemale;
        if (cries.Length > 0) PlayClip(cries[RandomSource.Shared.Whole(0, cries.Length)]);
    }
}
