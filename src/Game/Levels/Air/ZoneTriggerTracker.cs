using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Levels.Air;

/// <summary>
/// Knows whether the player's bike is in a zone. A bike has several colliders, and a zone may have, too. When the player comes
/// back at a checkpoint all zones are forgotten, so it looks again one frame later.
/// </summary>
public sealed class ZoneTriggerTracker : IDisposable
{
    private readonly HashSet<(Collider Zone, Collider Bike)> _inside = [];
    private readonly List<Collider> _zoneColliders;
    private readonly Action? _onOccupied;
    private readonly Action? _onVacated;
    private bool _occupiedAtCheckpoint;
    private bool _isDisposed;

    /// <param name="onOccupied">Called again whenever a part of the bike comes or goes and others are still inside.</param>
    public ZoneTriggerTracker(Component owner, Action? onOccupied, Action? onVacated)
    {
        _zoneColliders = owner.Object.GetAllInChildren<Collider>();
        (_onOccupied, _onVacated) = (onOccupied, onVacated);
        if (LevelController.Instance is not { } run) return;
        run.OnCheckpointActivated += OnCheckpointActivated;
        run.OnPlayerBikeSet += OnPlayerBikeSet;
    }

    public void Enter(Collider own, Collider other)
    {
        Prune();
        _inside.Add((own, other));
        Sync();
    }

    public void Exit(Collider own, Collider other)
    {
        _inside.Remove((own, other));
        Prune();
        Sync();
    }

    public void Dispose()
    {
        _isDisposed = true;
        if (LevelController.Instance is not { } run) return;
        run.OnCheckpointActivated -= OnCheckpointActivated;
        run.OnPlayerBikeSet -= OnPlayerBikeSet;
    }

    private void Sync() => (_inside.Count == 0 ? _onVacated : _onOccupied)?.Invoke();

    /// <summary>Nobody tells when a collider that is inside is destroyed, or is no longer part of a bike that the player follows.</summary>
    private void Prune() => _inside.RemoveWhere(static pair => !pair.Zone.IsAlive() || !pair.Bike.IsAlive() || !Helpers.IsBikeBody(pair.Bike));

    /// <summary>A replay can turn from a rider in here to one elsewhere.</summary>
    private void OnPlayerBikeSet()
    {
        if (_inside.Count == 0) return;
        Prune();
        if (_inside.Count == 0) _onVacated?.Invoke();
    }

    private void OnCheckpointActivated()
    {
        _occupiedAtCheckpoint = _inside.Count > 0;
        CoroutineRunner.WaitOneFrame(RevalidateAfterRespawn);
    }

    private void RevalidateAfterRespawn()
    {
        if (_isDisposed) return;
        Prune();
        bool isOccupied = _inside.Count > 0 || (_occupiedAtCheckpoint && IsPlayerInside());
        (isOccupied ? _onOccupied : _onVacated)?.Invoke();
        _occupiedAtCheckpoint = false;
    }

    private bool IsPlayerInside()
    {
        if (LevelController.Instance?.PlayerBike is not { } bike) return false;
        foreach (Collider collider in _zoneColliders)
        {
            if (collider is { IsDestroyed: false, IsRunning: true } && collider.IsPointInside(bike.Transform.Position)) return true;
        }

        return false;
    }
}
