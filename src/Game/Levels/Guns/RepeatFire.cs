/*
 * Adds up frame time and, once that exceeds SecondInterval, plays the particle system of its own
 * object together with the sound, if there is one; without a particle system the sound stays
 * silent too.
 */
using Korvalo.Engine.Audio;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Levels.Guns;

/// <summary>Flashes and bangs for show, again and again.</summary>
public sealed class RepeatFire : Component
{
    /// <summary>Seconds from one to the next.</summary>
    public float SecondInterval = 1f;

    /// <summary>The first one is heard.</summary>
    public SoundClip[] AudioClips = [];

    private const float EarShot = 50f;

    private ParticleSystem? _flash;
    private SoundSource? _sound;
    private float _sinceLastTime;

    protected override void OnStart()
    {
        _flash = Object.Get<ParticleSystem>();
        if (AudioClips.Length == 0 || SoundController.Instance is not { } sounds) return;
        _sound = sounds.CreateAudioSource(Object, AudioClips[0], is3dSound: true);
        _sound.MaxDistance = EarShot;
    }

    protected override void OnFrame()
    {
        _sinceLastTime += World.Clock.FrameTime;
        if (_sinceLastTime <= SecondInterval || _flash is null) return;
        // Time beyond the interval is dropped: with an interval of 1 s and frames of 0.3 s it goes
        // off at 1.2 s, then at 2.4 s.
        _sinceLastTime = 0f;
        _flash.Play();
        _sound?.Play();
    }
}
