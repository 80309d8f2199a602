using System.ComponentModel.DataAnnotations;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Scenery.Gulls;

/// <summary>Lets all gulls below it take off, one soon after the other, when a bike comes into its trigger.</summary>
public sealed class GullFlock : Component, ITriggerListener
{
    /// <summary>In seconds, for the last one.</summary>
    public float MaxDelayTime = 0.7f;

    /// <summary>How much faster or slower than others each may fly.</summary>
    [Range(0, 1)]
    public float MaxVelocityChangePercentage01 = 0.05f;

    public SoundClip? TakeOffClip;

    private List<GullController> _gulls = [];
    private SoundSource? _source;
    private bool _hasTriggered;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (_hasTriggered || !Helpers.IsBike(other)) return;
        _hasTriggered = true;
        if (TakeOffClip is not null) _source?.PlayOneShot(TakeOffClip);
        foreach (GullController gull in _gulls)
        {
            if (!gull.IsAlive()) continue;
            float delay = RandomSource.Shared.Between(0f, MaxDelayTime);
            gull.FloggTrigger(delay, 1f + Helpers.Random(MaxVelocityChangePercentage01));
        }
    }

    protected override void OnStart()
    {
        LevelController.Instance?.OnCheckpointActivated += OnCheckpoint;
        _gulls = Object.GetAllInChildren<GullController>();

        // None of them leaves alone.
        foreach (GullController gull in _gulls) gull.Object.GetInChildren<Collider>()?.IsEnabled = false;
        if (TakeOffClip is null) return;
        _source = SoundController.Instance?.CreateAudioSource(Object, is3dSound: true);
        if (_source is not null) (_source.MinDistance, _source.MaxDistance) = (12f, 60f);
    }

    protected override void OnDestroyed() => LevelController.Instance?.OnCheckpointActivated -= OnCheckpoint;

    private void OnCheckpoint() => _hasTriggered = false;
}
