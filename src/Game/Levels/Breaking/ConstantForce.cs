using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Breaking;

/// <summary>Pushes the body of its object all the time.</summary>
public sealed class ConstantForce : Component
{
    /// <summary>In newtons.</summary>
    public Vector3 Force;

    protected override void OnPhysicsStep() => Object.Get<RigidBody>()?.AddForce(Force);
}
