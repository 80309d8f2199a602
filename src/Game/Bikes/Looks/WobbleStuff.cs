using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes.Looks;

/// <summary>A loose part that hangs on the bike by a joint and swings back when the bike speeds up.</summary>
public sealed class WobbleStuff : Component
{
    /// <summary>What is seen of it, where bike and looks lean apart.</summary>
    public Transform? VisualStuff;

    /// <summary>Newtons for each metre per second squared that the bike gains.</summary>
    public float WobbleForce = 1f;

    private RigidBody _rigidbody = null!;
    private RigidBody? _connectedBody;
    private Vector3 _velocity;
    private bool _isInitialized;

    protected override void OnEnabled() => _isInitialized = false;

    protected override void OnPhysicsStep()
    {
        if (!_isInitialized)
        {
            Initialize();
            return;
        }

        if (_connectedBody is not { IsRunning: true } bike) return;
        Vector3 change = bike.Velocity - _velocity;
        _velocity = bike.Velocity;
        _rigidbody.AddForceAt(change * (-WobbleForce / Clock.StepTime), _rigidbody.Position + Transform.Up);
    }

    private void Initialize()
    {
        _isInitialized = true;
        _rigidbody = Object.Get<RigidBody>()!;
        _connectedBody = Object.Get<ConfigurableJoint>()?.ConnectedBody;
        _velocity = _connectedBody?.Velocity ?? Vector3.Zero;
    }
}
