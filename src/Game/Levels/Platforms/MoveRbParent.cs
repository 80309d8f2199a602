using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Platforms;

/// <summary>A trigger on a moving thing that shifts the bike inside by as much as it moves itself, and does not turn it.</summary>
public sealed class MoveRbParent : Component, ITriggerListener
{
    private BikeController? _bike;
    private Vector3 _previousPosition;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (Helpers.GetBike(other.Object) is { } bike) _bike = bike;
    }

    void ITriggerListener.OnTriggerLeft(Collider own, Collider other)
    {
        if (Helpers.IsBike(other)) _bike = null;
    }

    protected override void OnStart() => _previousPosition = Transform.Position;

    protected override void OnPhysicsStep()
    {
        Vector3 position = Transform.Position;
        if (_bike.IsAlive()) _bike.Body.Shift(position - _previousPosition);
        _previousPosition = position;
    }
}
