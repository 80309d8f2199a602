/*
 * Sets the listed objects loose when a matching collider enters its trigger, and puts them back
 * when a checkpoint is activated. OnStart records their poses first, since Restore can only return
 * to those. An entry before the run begins is remembered and carried out by OnGameStarted, unless
 * IgnoreGameState is set. LooseBody.Free does the physics for each piece.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Breaking;

/// <summary>A trigger that sets things loose as a bike, something deadly or a train comes by: a fence, a stack, a sign.</summary>
public sealed class FreeTheObjects : LooseBody, ITriggerListener
{
    public List<SceneObject?> ObjectsToFree = [];

    public float Mass = 10f;

    /// <summary>They fly where the bike rides to.</summary>
    public bool UseAutoDirection;

    public ForceDirection NewForceDirectionMethod = new();

    /// <summary>Also before the run has begun.</summary>
    public bool IgnoreGameState;

    public bool BreakOnDeadlyOnly;

    public bool BreakOnTrainOnly;

    /// <summary>They stay loose when the player comes back.</summary>
    public bool IgnoreCheckpoint;

    public bool TriggerOnce;

    /// <summary>Off for pieces that don't hurt the rider.</summary>
    public bool KillPlayer = true;

    private HomePose[] _homes = [];
    private bool _launchWhenGameStarts;
    /// <summary>
    /// Becomes true only with TriggerOnce; otherwise each matching entry frees and pushes the
    /// pieces again.
    /// </summary>
    private bool _hasBeenTriggered;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (_hasBeenTriggered || !Breaks(other)) return;
        if (IgnoreGameState || LevelController.Instance is { IsGameRunning: true }) FreeAll();
        else _launchWhenGameStarts = true;
    }

    protected override void OnStart()
    {
        _homes = HomePose.OfAll(ObjectsToFree, UseLocalPositionAsOriginal);
        LevelController.Instance?.OnCheckpointActivated += Restore;
        LevelController.Instance?.OnGameStarted += OnGameStarted;
    }

    protected override void OnDestroyed()
    {
        LevelController.Instance?.OnCheckpointActivated -= Restore;
        LevelController.Instance?.OnGameStarted -= OnGameStarted;
    }

    /// <summary>
    /// With both flags set, a train or something deadly will do; with neither, only the bike layer
    /// counts and tags are ignored.
    /// </summary>
    private bool Breaks(Collider other)
    {
        bool isTrain = BreakOnTrainOnly && other.Object.Tag == Tags.Train;
        if (BreakOnDeadlyOnly) return isTrain || other.Object.Tag == Tags.Deadly;
        return BreakOnTrainOnly ? isTrain : other.Object.Layer == Layers.Bike;
    }

    private void OnGameStarted()
    {
        if (_launchWhenGameStarts) FreeAll();
        _launchWhenGameStarts = false;
    }

    private void FreeAll()
    {
        _hasBeenTriggered = TriggerOnce;
        foreach (SceneObject? thing in ObjectsToFree)
        {
            if (!thing.IsAlive()) continue;
            // Pieces may be hidden until now; Restore hides those again, as HomePose keeps their
            // first state.
            thing.IsActiveItself = true;
            Free(thing, Mass, FindDirection());
            if (!KillPlayer) thing.SetTagOfAll(Tags.SafeZone);
        }
    }

    /// <summary>
    /// Null loosens a piece without a push. Vary draws afresh on each call, so with a Y angle of 10
    /// each piece turns by its own amount between -10 and 10 degrees.
    /// </summary>
    private Vector3? FindDirection()
    {
        Vector3? ahead = UseAutoDirection
            ? LevelController.Instance?.PlayerBike?.LevelForward
            : NewForceDirectionMethod.ForceDirectionTransform.OrNull()?.Transform.Forward;
        if (ahead is { } direction) return NewForceDirectionMethod.Vary(direction);
        if (UseForce) D.Log("Free object missing the transform! Not adding force", this);
        return null;
    }

    private void Restore()
    {
        // Leaves before the flag is cleared below, so with TriggerOnce the trigger stays spent.
        if (IgnoreCheckpoint) return;
        foreach (HomePose home in _homes) home.Restore();
        _hasBeenTriggered = false;
    }

    public sealed class ForceDirection : PushDirection;
}
