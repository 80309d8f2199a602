/*
 * Fades between the engine's sources by swapping two roles. Crossfade makes the wanted source
 * current and the old one previous, then starts Blend, which shifts their volumes every frame so
 * that they add up to 1. At the end the previous source is stopped and forgotten.
 */
using System.Collections;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes.Sound;

/// <content>Lets one source of the engine come up while the other dies away. A fade that turns back goes on from where it was.</content>
public sealed partial class BikeSoundController
{
    private SoundSource? _currentAudioSource;
    private SoundSource? _previousAudioSource;
    private float _currentAudioSourceVolume = 1f;
    private float _blendTime = 1f;
    private Routine? _blendRoutine;

    private void Crossfade(SoundSource source, float time)
    {
        _blendTime = time;
        if (source == _currentAudioSource) return;
        _blendRoutine?.Stop();
        if (_previousAudioSource != source) _previousAudioSource?.Stop();
        // Must come before the swap below, as PlayInStep takes its beat from the source that is
        // still current.
        if (!source.IsPlaying) PlayInStep(source);
        _previousAudioSource = _currentAudioSource;
        _currentAudioSource = source;
        // Turned back at 0.3, the returning source goes on from 0.7, and Blend needs only the last
        // 0.3 of the time.
        _currentAudioSourceVolume = 1f - _currentAudioSourceVolume;
        source.Volume = _currentAudioSourceVolume;
        _blendRoutine = StartRoutine(Blend());
    }

    private IEnumerator Blend()
    {
        for (float timer = _currentAudioSourceVolume * _blendTime; timer < _blendTime; timer += World.Clock.FrameTime)
        {
            _currentAudioSourceVolume = timer / _blendTime;
            _currentAudioSource!.Volume = _currentAudioSourceVolume;
            _previousAudioSource!.Volume = 1f - _currentAudioSourceVolume;
            yield return null;
        }

        _currentAudioSource!.Volume = _currentAudioSourceVolume = 1f;
        _previousAudioSource!.Volume = 0f;
        _previousAudioSource.Stop();
        _previousAudioSource = null;
    }
}
