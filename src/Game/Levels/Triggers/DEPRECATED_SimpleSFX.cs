using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Sounds from its place when something comes into its zone or leaves it.</summary>
public sealed class DEPRECATED_SimpleSFX : Component, ITriggerListener
{
    public Type playOn;

    /// <summary>Who sets it off, by layer.</summary>
    public int layerMask = LayerMask.All;

    public SoundClip? clip;

    /// <summary>0 to 1.</summary>
    public float volume = 1f;

    /// <summary>Metres from which it is silent.</summary>
    public float maxDistance = 50f;

    /// <summary>2 is an octave higher.</summary>
    public float pitch = 1f;

    /// <summary>The lowest and the highest pitch, of which it has one for good.</summary>
    public Vector2 randomPitch;

    public bool useRandomPitch;

    /// <summary>Once for each time that the player starts from a checkpoint.</summary>
    public bool onlyOnce;

    public DelayHandler delayHandler = new();

    private SoundSource? _clipSource;
    private bool _hasPlayed;

    public void OnTriggerEntered(Collider own, Collider other)
    {
        if (playOn == Type.TriggerEnter) Trigger(other);
    }

    public void OnTriggerLeft(Collider own, Collider other)
    {
        if (playOn == Type.TriggerExit) Trigger(other);
    }

    public void Play()
    {
        if (clip is null || _clipSource is null || (onlyOnce && _hasPlayed)) return;
        _clipSource.PlayOneShot(clip);
        _hasPlayed = true;
    }

    protected override void OnStart()
    {
        if (Object.Get<Collider>() is not { IsTrigger: true }) D.LogWarning("Add a Trigger Collider!", this);
        _clipSource = SoundController.Instance?.CreateAudioSource(Object, is3dSound: true);
        if (_clipSource is not null)
        {
            _clipSource.Volume = volume;
            _clipSource.MaxDistance = maxDistance;
            _clipSource.Pitch = useRandomPitch ? randomPitch.GetNextRandom() : pitch;
        }

        if (onlyOnce && LevelController.Instance is { } run) run.OnCheckpointActivated += OnCheckpoint;
    }

    protected override void OnDestroyed()
    {
        delayHandler.Dispose();
        if (LevelController.Instance is { } run) run.OnCheckpointActivated -= OnCheckpoint;
    }

    private void Trigger(Collider other)
    {
        if (LayerMask.Contains(layerMask, other.Object.Layer)) delayHandler.Invoke(Play);
    }

    private void OnCheckpoint() => _hasPlayed = false;

    /// <summary>What sets it off.</summary>
    public enum Type
    {
        TriggerEnter = 0,
        TriggerExit = 1,
    }
}
