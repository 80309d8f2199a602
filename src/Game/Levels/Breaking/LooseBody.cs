using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Breaking;

/// <summary>How a thing that stood firm behaves once it has come loose.</summary>
public abstract class LooseBody : Component
{
    /// <summary>What the pieces can't do.</summary>
    public MotionLocks FreeObjectConstraints;

    public float Drag = 0.5f;

    public float AngularDrag = 1.5f;

    /// <summary>They are pushed.</summary>
    public bool UseForce = true;

    /// <summary>In newton-seconds.</summary>
    public float ForceAmount = 1f;

    /// <summary>They spin as well.</summary>
    public bool AddRandomTorque;

    public float TorqueAmount;

    /// <summary>Places are kept within the parents, which may move.</summary>
    public bool UseLocalPositionAsOriginal;

    /// <summary>Bikes pass through the pieces.</summary>
    public bool DoNotCrashWithCar;

    /// <param name="direction">Where it is pushed; none for no push.</param>
    private protected RigidBody Free(SceneObject thing, float mass, Vector3? direction)
    {
        thing.GetOrAdd<CameLoose>();
        if (thing.Get<MeshCollider>() is { } shape) shape.IsConvex = true;
        RigidBody body = thing.GetOrAdd<RigidBody>();
        body.Mass = mass;
        (body.IsKinematic, body.HasGravity, body.IsInterpolated, body.IsContinuous) = (false, true, true, true);
        (body.Locks, body.LinearDrag, body.AngularDrag) = (FreeObjectConstraints, Drag, AngularDrag);
        if (UseForce && direction is { } push)
        {
            body.AddForce(push * ForceAmount, ForceMode.Impulse);
            if (AddRandomTorque) body.AddTorque(Helpers.RandomUnitVector * TorqueAmount, ForceMode.Impulse);
        }

        if (DoNotCrashWithCar) thing.SetLayerOfAll(Layers.Trash);
        return body;
    }
}
