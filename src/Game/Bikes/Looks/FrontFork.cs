using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Replays;

namespace Korvalo.Game.Bikes.Looks;

/// <summary>The sliding part of a fork, which keeps to its wheel.</summary>
public sealed class FrontFork : Component
{
    public Transform? VisualWheel;

    /// <summary>The direction that it slides along, in its own axes.</summary>
    public Vector3 Slide = Vector3.UnitY;

    private BikeController? _bike;
    private GhostBikeController? _ghost;
    private Vector3 _baseLocalPosition;
    private bool _hasBase;

    /// <summary>Takes the fork off for the rest of the ride.</summary>
    public void Disable()
    {
        foreach (MeshRenderer renderer in Object.GetAllInChildren<MeshRenderer>()) renderer.IsEnabled = false;
        IsEnabled = false;
    }

    /// <summary>The same for another object, which stands where this one does.</summary>
    public FrontFork Copy() => new() { VisualWheel = VisualWheel, Slide = Slide, _baseLocalPosition = _baseLocalPosition, _hasBase = true };

    /// <summary>For a bike that has got another size.</summary>
    public void RefreshBasePosition() => _baseLocalPosition = Transform.LocalPosition;

    protected override void OnWake()
    {
        if (!_hasBase) RefreshBasePosition();
        if (VisualWheel is null) IsEnabled = false;
    }

    protected override void OnStart()
    {
        _ghost = Object.GetInParents<GhostBikeController>();
        _bike = _ghost is null ? Object.GetInParents<BikeController>() : null;
        if (_ghost is not null) _ghost.OnGhostDied += OnDied;
        else if (_bike is not null) _bike.OnPlayerDied += OnDied;
        else IsEnabled = false;
    }

    protected override void OnDestroyed()
    {
        if (_ghost is not null) _ghost.OnGhostDied -= OnDied;
        if (_bike is not null) _bike.OnPlayerDied -= OnDied;
    }

    protected override void OnFrame()
    {
        Vector3 atRest = Transform.Parent!.ToWorldPoint(_baseLocalPosition);
        Vector3 axis = Transform.ToWorldDirection(Slide);
        Transform.Position = atRest + axis * Vector3.Dot(VisualWheel!.Position - atRest, axis);
    }

    private void OnDied(BikeController.DeathParameters death)
    {
        if (death.DeathMode != BikeController.PlayerDeathMode.SoftFail) IsEnabled = false;
    }
}
