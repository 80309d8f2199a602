using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Replays;

namespace Korvalo.Game.Bikes.Looks;

/// <summary>The arm that holds a wheel. It turns so that it always points at it.</summary>
public sealed class SwingArm : Component
{
    /// <summary>Degrees between the arm as it was modelled and the line to its wheel.</summary>
    public float DeltaAngle = -10f;

    public bool UseFrontWheel;

    private BikeController? _bike;
    private GhostBikeController? _ghost;

    public void CopyValuesFromAnotherSwingArm(SwingArm another) => (DeltaAngle, UseFrontWheel) = (another.DeltaAngle, another.UseFrontWheel);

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

    protected override void OnLateFrame()
    {
        Transform? wheel = UseFrontWheel ? FrontWheelTransform : RearWheelTransform;
        if (wheel is null) return;
        Vector3 up = _ghost?.Body.Transform.Up ?? _bike!.Up;
        float angle = Vectors.SignedAngle(up, wheel.Position - Transform.Position, -Transform.Right);
        Transform.LocalRotation = Rotations.About(Vector3.UnitX, DeltaAngle - angle);
    }

    private Transform? FrontWheelTransform => _ghost is null ? _bike!.GetFrontVisualWheel() : _ghost.FrontWheelTransform;

    private Transform? RearWheelTransform => _ghost is null ? _bike!.GetRearVisualWheel() : _ghost.RearWheelTransform;

    private void OnDied(BikeController.DeathParameters death)
    {
        if (death.DeathMode != BikeController.PlayerDeathMode.SoftFail) IsEnabled = false;
    }
}
