using System.Numerics;
using Jitter2.Dynamics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using JitterBody = Jitter2.Dynamics.RigidBody;

namespace Korvalo.Engine.Physics;

/// <summary>
/// Makes its object a thing that moves by the laws of physics, with all colliders on it and below it that belong to no nearer body.
/// Its own pose is always exact; its transform is so during physics steps and lies between the last two steps during frames.
/// </summary>
public sealed partial class RigidBody : Component
{
    private readonly List<Collider> _colliders = [];
    private readonly List<Joint> _joints = [];

    private PhysicsWorld? _physics;
    private Vector3 _velocity;
    private Vector3 _angularVelocity;

    /// <summary>Moves only as it is told, by its velocity or by its transform, and pushes others without being pushed.</summary>
    [Stored]
    public bool IsKinematic
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Inner is null) return;
            ApplyKind();
            foreach (Collider collider in _colliders) collider.NoticeBodyKind();
        }
    }

    [Stored]
    public bool HasGravity
    {
        get;
        set
        {
            field = value;
            if (Inner is not null) Inner.AffectedByGravity = value;
        }
    } = true;

    /// <summary>Share of the speed lost per second.</summary>
    [Stored]
    public float LinearDrag { get; set; }

    /// <summary>Share of the spin lost per second.</summary>
    [Stored]
    public float AngularDrag { get; set; } = 0.05f;

    /// <summary>Lets its transform lie between two steps during frames, so that it is seen to move evenly.</summary>
    [Stored]
    public bool IsInterpolated { get; set; } = true;

    /// <summary>Notices what lies in the way even when a step leads past it. For small or very fast things.</summary>
    [Stored]
    public bool IsContinuous
    {
        get;
        set
        {
            field = value;
            if (Inner is not null) Inner.EnableCcd = value;
        }
    }

    /// <summary>Called within each step for each collider that this body's colliders touch, before the touch has any effect.</summary>
    public ContactHook? ContactHook { get; set; }

    /// <summary>Metres per second of its centre of mass. Setting it counts at once.</summary>
    public Vector3 Velocity
    {
        get => Inner is null ? _velocity : Inner.Velocity;
        set
        {
            _velocity = value;
            if (Inner is not null) Inner.Velocity = value;
        }
    }

    /// <summary>Radians per second about the world's axes. Setting it counts at once.</summary>
    public Vector3 AngularVelocity
    {
        get => Inner is null ? _angularVelocity : Inner.AngularVelocity;
        set
        {
            _angularVelocity = value;
            if (Inner is not null) Inner.AngularVelocity = value;
        }
    }

    /// <summary>At rest until something touches or pushes it.</summary>
    public bool IsSleeping => Inner is { IsActive: false };

    /// <summary>The colliders that belong to it.</summary>
    public IReadOnlyList<Collider> Colliders
    {
        get
        {
            _physics?.TakeOverChanges();
            return _colliders;
        }
    }

    /// <summary>The same without a look for changes.</summary>
    internal List<Collider> AttachedColliders => _colliders;

    internal JitterBody? Inner { get; private set; }

    internal bool IsQueued { get; set; }

    /// <summary>The velocity of the body's matter at a world point.</summary>
    public Vector3 GetVelocityAt(Vector3 point) => Velocity + Vector3.Cross(AngularVelocity, point - WorldCentreOfMass);

    public void WakeUp() => Inner?.SetActivationState(true);

    public void Sleep()
    {
        Velocity = Vector3.Zero;
        AngularVelocity = Vector3.Zero;
        Inner?.SetActivationState(false);
    }

    protected internal override void OnEnabled()
    {
        _physics = World.Physics;
        Inner = _physics.Inner.CreateRigidBody();
        Inner.Tag = this;
        Inner.Damping = (0f, 0f);

        // The surfaces of the colliders decide, once a contact is there.
        Inner.Friction = 0f;
        Inner.AffectedByGravity = HasGravity;
        Inner.EnableCcd = IsContinuous;
        ApplyMass();
        StartPose();
        ApplyKind();
        Inner.Velocity = _velocity;
        Inner.AngularVelocity = _angularVelocity;

        _physics.Add(this);
        foreach (Collider below in Object.GetAllInChildren<Collider>(includeInactive: true)) below.QueueAgain();
    }

    protected internal override void OnDisabled()
    {
        Transform.Moved -= OnMoved;
        for (int i = _joints.Count - 1; i >= 0; i--) _joints[i].LoseBody();
        for (int i = _colliders.Count - 1; i >= 0; i--)
        {
            Collider collider = _colliders[i];
            collider.Detach();
            collider.QueueAgain();
        }

        _velocity = Vector3.Zero;
        _angularVelocity = Vector3.Zero;
        _physics!.Remove(this);
        _physics.Inner.Remove(Inner!);
        Inner = null;
    }

    internal void Add(Collider collider)
    {
        _colliders.Add(collider);
        Inner!.AddShapes(collider.Parts, MassInertiaUpdateMode.Preserve);
        ForgetMass();
    }

    internal void Remove(Collider collider)
    {
        if (!_colliders.Remove(collider)) return;
        foreach (var part in collider.Parts) Inner!.RemoveShape(part, MassInertiaUpdateMode.Preserve);
        ForgetMass();
    }

    internal void Add(Joint joint) => _joints.Add(joint);

    internal void Remove(Joint joint) => _joints.Remove(joint);

    /// <summary>Whether a joint holds it to another body that it is not to collide with.</summary>
    internal bool IsKeptApartFrom(RigidBody other)
    {
        foreach (Joint joint in _joints)
        {
            if (!joint.LetsBodiesCollide && joint.Holds(other)) return true;
        }

        return false;
    }

    /// <summary>The collider that a part of the simulation belongs to. Parts of one collider are numbered in a row.</summary>
    internal Collider FindCollider(ulong partId)
    {
        foreach (Collider collider in _colliders)
        {
            if (collider.Parts.Length > 0 && collider.Parts[0].ShapeId <= partId && partId <= collider.Parts[^1].ShapeId) return collider;
        }

        throw new InvalidOperationException($"{this} has no such part.");
    }

    private void ApplyKind()
    {
        Inner!.MotionType = IsKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        ClearForces();
    }
}
