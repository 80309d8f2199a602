using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Gives the rider a body that slow bikes lean on, and fast ones are not caught by.</summary>
public sealed class ToggleCharacterBodyColliderDependingOnSpeed : Component
{
    public float ToggleSpeedKMH = 10f;

    private Collider? _collider;
    private BikeController? _bike;
    private float _speed;

    protected override void OnStart()
    {
        _speed = ToggleSpeedKMH / 3.6f;
        _collider = Object.Get<Collider>();
        _bike = Object.GetInParents<BikeController>();
        IsEnabled = _collider is not null && _bike is not null;
    }

    protected override void OnFrame() => _collider!.IsEnabled = _bike!.Velocity.Length() < _speed;
}
