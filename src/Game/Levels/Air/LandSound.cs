using Korvalo.Engine.Audio;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Levels.Air;

/// <summary>What each land sounds like while nobody rides. It belongs to the effects, and goes on through restarts.</summary>
public sealed class LandSound : Component
{
    /// <summary>Real seconds.</summary>
    private const float FadeTime = 1f;

    /// <summary>Loops without a seam. Lands that have none are silent.</summary>
    public Dictionary<Theme, SoundClip> Loops = [];

    private SoundSource? _source;

    protected override void OnStart()
    {
        _source = SoundController.Instance?.CreateAudioSource(Object, isLooping: true);
        if (LevelController.Instance is not { } run) return;
        run.OnLevelLoaded += OnLevelLoaded;
        run.OnDataReset += OnDataReset;
    }

    protected override void OnDestroyed()
    {
        if (LevelController.Instance is not { } run) return;
        run.OnLevelLoaded -= OnLevelLoaded;
        run.OnDataReset -= OnDataReset;
    }

    private void OnLevelLoaded()
    {
        if (_source is null || LevelController.Instance?.MetaData is not { } level) return;
        SoundClip? loop = World.Scenes.Get<LevelSound>()?.Loop ?? Loops.GetValueOrDefault(level.Theme);
        if (_source.Clip != loop || !_source.IsPlaying)
        {
            _source.Clip = loop;
            _source.Play();
            _source.FadeTo(0f, 0f);
        }

        _source.FadeTo(1f, FadeTime);
    }

    private void OnDataReset() => _source?.FadeTo(0f, FadeTime, stops: true);
}
