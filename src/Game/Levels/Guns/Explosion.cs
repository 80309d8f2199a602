/*
 * Shows and sounds an explosion when a collider that counts enters the trigger. An entry has to
 * pass the occupants and the switches, then it goes off at once or, before the run starts, is kept
 * in _delayedExplosion for OnGameStarted. _hasExploded holds back further ones until a checkpoint
 * or ForceResetExplosion clears it, unless several are allowed.
 */
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Levels.Guns;

/// <summary>An explosion for show, as a bike comes by. It pushes nobody and hurts nobody.</summary>
public sealed class Explosion : Component, ITriggerListener
{
    public SceneObject? ExplosionPosition;

    public float ScaleOfExplosion;

    /// <summary>Only those who call it set it off.</summary>
    public bool DoNotLaunchOnTrigger;

    public bool AllowMultipleExplosions;

    /// <summary>It doesn't come again when the player comes back.</summary>
    public bool IgnoreCheckpoint;

    /// <summary>What kills sets it off, and bikes don't.</summary>
    public bool ExplodeOnlyOnDeadly;

    private readonly Occupants _inside = new(countsLayersApart: false);
    private bool _hasExploded;
    private bool _delayedExplosion;

    /// <summary>
    /// Called directly, it heeds none of the switches and leaves _hasExploded alone, so the trigger
    /// can still set it off afterwards.
    /// </summary>
    public void doExplosion()
    {
        if (!ExplosionPosition.IsAlive()) return;
        SoundController.Instance?.PlayExplosionSound();
        ObjectPool.Instance?.SetExplosion(ExplosionPosition.Transform.Position, ScaleOfExplosion);
    }

    public void ForceResetExplosion() => _hasExploded = false;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        // Entries are booked before the switches are looked at, so that the occupants are kept up
        // even when nothing goes off.
        if (!Counts(other) || !_inside.Enter(own, other)) return;
        if (DoNotLaunchOnTrigger || !ExplosionPosition.IsAlive() || (_hasExploded && !AllowMultipleExplosions)) return;
        // However many entries come before the start, they make one explosion then. Without a
        // level controller it goes off at once.
        if (LevelController.Instance is { GameState: GameState.NotStarted }) _delayedExplosion = true;
        else Explode();
    }

    void ITriggerListener.OnTriggerLeft(Collider own, Collider other) => _inside.Leave(own, other);

    protected override void OnStart()
    {
        LevelController.Instance?.OnGameStarted += OnGameStarted;
        if (!IgnoreCheckpoint) LevelController.Instance?.OnCheckpointActivated += OnCheckpoint;
    }

    protected override void OnDestroyed()
    {
        LevelController.Instance?.OnGameStarted -= OnGameStarted;
        // Does nothing where IgnoreCheckpoint kept OnStart from subscribing.
        LevelController.Instance?.OnCheckpointActivated -= OnCheckpoint;
    }

    private bool Counts(Collider other) => ExplodeOnlyOnDeadly ? other.Object.Tag == Tags.Deadly : other.Object.Layer == Layers.Bike;

    private void OnGameStarted()
    {
        if (_delayedExplosion) Explode();
        _delayedExplosion = false;
    }

    private void OnCheckpoint() => _hasExploded = _delayedExplosion = false;

    private void Explode()
    {
        _hasExploded = true;
        doExplosion();
    }
}
