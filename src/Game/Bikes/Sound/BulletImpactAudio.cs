using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Bikes.Sound;

/// <summary>Lets some bullets be heard where they hit, each a little different.</summary>
public sealed class BulletImpactAudio : Component
{
    /// <summary>One of its own if nobody names another.</summary>
    public SoundSource? audioSource;
    public SoundClip[] impactClips = [];

    /// <summary>0 never, 1 always.</summary>
    public float chanceOfSound = 0.75f;

    private float originalVolume;

    protected override void OnEnabled()
    {
        audioSource ??= SoundController.Instance?.CreateAudioSource(Object, is3dSound: true);
        if (audioSource is null) return;
        originalVolume = audioSource.Volume;
        RandomSource random = RandomSource.Shared;
        if (impactClips.Length == 0 || random.Fraction() >= chanceOfSound) return;
        audioSource.Clip = impactClips[random.Whole(0, impactClips.Length)];
        audioSource.Volume = originalVolume * random.Between(0.75f, 1f);
        audioSource.Pitch = random.Between(0.85f, 1.15f);
        audioSource.Play();
    }

    /// <summary>Effects are used again and again, and must not grow softer each time.</summary>
    protected override void OnDisabled() => audioSource?.Volume = originalVolume;
}
