using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Zones;

/// <summary>Gives one push to the bike that enters, and to other things along with it: geysers, springs, cannons. Needs a trigger.</summary>
public sealed class AddForce : Component, ITriggerListener
{
    public Type type;

    /// <summary>Where the push leads. Without it that is ahead.</summary>
    public SceneObject? Direction;

    /// <summary>Metres per second squared, for a single step of 0.02 s.</summary>
    public float Force;

    /// <summary>What is pushed besides the bike, each a little differently.</summary>
    public List<RigidBody?> AddForceTo = [];

    public bool AddForceToPlayer = true;

    public bool CanGiveForceOnlyOncePerCheckpoint;

    /// <summary>What things spin about: its own way ahead. Without it that is the world's.</summary>
    public SceneObject? TorqueDirection;

    /// <summary>Takes the spin from between the amount and the most.</summary>
    public bool RandomizeTorque;

    public float TorqueAmount;

    public float TorqueMax;

    private bool _isPlayerInside;
    private bool _hasGivenForce;

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (_isPlayerInside || Helpers.GetBike(other.Object) is not { } bike) return;
        _isPlayerInside = true;
        Vector3 push = FindDirection(other) * Force;
        if (AddForceToPlayer && !(CanGiveForceOnlyOncePerCheckpoint && _hasGivenForce))
        {
            _hasGivenForce = true;
            Push(bike.Body, push);
        }

        foreach (RigidBody? body in AddForceTo)
        {
            if (body.IsAlive()) Push(body, push * RandomSource.Shared.Between(0.8f, 1.2f));
        }
    }

    protected override void OnStart() => LevelController.Instance?.OnCheckpointActivated += Rearm;

    protected override void OnDestroyed() => LevelController.Instance?.OnCheckpointActivated -= Rearm;

    private void Rearm() => _isPlayerInside = _hasGivenForce = false;

    private Vector3 FindDirection(Collider other) => type == Type.TowardsCollision
        ? (other.Transform.Position - Transform.Position).ToDirection()
        : Direction.OrNull()?.Transform.Forward ?? Vector3.UnitZ;

    private void Push(RigidBody body, Vector3 push)
    {
        body.AddForce(push, ForceMode.Acceleration);
        if (MathF.Abs(TorqueAmount) <= 0.001f) return;
        float amount = RandomizeTorque ? RandomSource.Shared.Between(TorqueAmount, TorqueMax) : TorqueAmount;
        body.AddTorque((TorqueDirection.OrNull()?.Transform.Forward ?? Vector3.UnitZ) * amount, ForceMode.Impulse);
    }

    /// <summary>Where things are pushed to.</summary>
    public enum Type
    {
        /// <summary>Where another object looks.</summary>
        CustomTransform,

        /// <summary>From the zone's middle to whoever enters.</summary>
        TowardsCollision,
    }
}
