/*
 * Plays a platform's start, moving and end sounds through one source for single clips and another
 * for the loop. MovingPlatform calls it on setting off and on arrival, and the two flags silence
 * repeats until Reset.
 */
using Korvalo.Engine.Audio;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Levels.Platforms;

/// <summary>What is heard of a platform: each time that it is back at its start, it begins and ends aloud once.</summary>
internal sealed class PlatformSounds
{
    private readonly MovingPlatform _platform;
    private readonly SoundSource? _clipSource;
    private readonly SoundSource? _loopSource;
    private bool _hasStarted;
    private bool _hasEnded;

    public PlatformSounds(MovingPlatform platform)
    {
        _platform = platform;
        _clipSource = CreateSource(null);
        if (platform.MovingClip is { } clip) _loopSource = CreateSource(clip);
    }

    public void PlayStart()
    {
        // A platform that turns back on its way comes here again, and this keeps the start clip
        // and the loop from beginning anew.
        if (_hasStarted) return;
        _hasStarted = true;
        if (_platform.StartClip is { } clip) _clipSource?.PlayOneShot(clip);
        _loopSource?.Play();
    }

    /// <summary>The whole platform has arrived.</summary>
    public void PlayEnd()
    {
        if (_hasEnded) return;
        _hasEnded = true;
        PlayEnd(_platform.EndClip);
    }

    /// <summary>One of its elements has arrived.</summary>
    public void PlayEndOf(int element) => PlayEnd(_platform.EndClip ?? _platform.EndClips.ElementAtOrDefault(element));

    /// <summary>
    /// Clearing both flags lets the next run be heard, and the loop must stop here because a
    /// platform can be put back before it arrives.
    /// </summary>
    public void Reset()
    {
        _hasStarted = false;
        _hasEnded = false;
        _loopSource?.Stop();
    }

    private void PlayEnd(SoundClip? clip)
    {
        // The loop ends even where there is no end clip.
        _loopSource?.Stop();
        if (clip is not null) _clipSource?.PlayOneShot(clip);
    }

    private SoundSource? CreateSource(SoundClip? clip)
    {
        // Without a sound controller there is no source, so the callers use null-conditional calls
        // and the platform moves silently.
        if (SoundController.Instance is not { } player) return null;
        SoundSource source = player.CreateAudioSource(_platform.Object, clip, isLooping: clip is not null, is3dSound: true);
        source.Volume = _platform.Volume;
        source.MaxDistance = _platform.MaxDistance;
        return source;
    }
}
