using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels;

/// <summary>Hands the push of an explosion on to a body.</summary>
public sealed class HitMediator : Component
{
    private RigidBody? rb;

    public void SetRb(RigidBody rigidBody) => rb = rigidBody;

    public void MediateForce(Vector3 amount, ForceMode mode) => rb.OrNull()?.AddForce(amount, mode);
}
