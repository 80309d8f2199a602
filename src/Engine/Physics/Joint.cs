using System.Numerics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Physics.Simulation;
using Korvalo.Engine.Scenes;
using JitterBody = Jitter2.Dynamics.RigidBody;

namespace Korvalo.Engine.Physics;

/// <summary>
/// Holds the body of its object to another one, or to the spot where it stands. It takes hold as soon as both bodies are there,
/// lets go when it is switched off or destroyed, and remembers how the two stood to each other when it first took hold.
/// </summary>
public abstract class Joint : Component
{
    private readonly List<Constraint> _constraints = [];
    private PhysicsWorld? _physics;
    private bool _hasRest;
    private RigidBody? _restOther;
    private RigidBody? _heldOther;
    private Vector3 _connectedAnchor;
    private JVector _push;
    private JVector _turn;

    /// <summary>The other body; none means the world.</summary>
    [Stored]
    public RigidBody? ConnectedBody
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ForgetRest();
        }
    }

    /// <summary>The held point in the frame of the own body.</summary>
    [Stored]
    public Vector3 Anchor
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (HasAutomaticAnchor) ForgetRest();
            else Rebuild();
        }
    }

    /// <summary>The same point in the frame of the other body, or in the world. See <see cref="HasAutomaticAnchor"/>.</summary>
    [Stored]
    public Vector3 ConnectedAnchor
    {
        get => _connectedAnchor;
        set
        {
            _connectedAnchor = value;
            Rebuild();
        }
    }

    /// <summary>Takes the place where the own anchor is when the joint takes hold as the connected anchor.</summary>
    [Stored]
    public bool HasAutomaticAnchor { get; set; } = true;

    /// <summary>The axis that the joint turns or slides about, in the frame of the own body.</summary>
    [Stored]
    public Vector3 Axis
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ForgetRest();
        }
    } = Vector3.UnitX;

    /// <summary>Whether the two bodies can still run into each other.</summary>
    [Stored]
    public bool LetsBodiesCollide { get; set; }

    /// <summary>Newtons that tear it apart.</summary>
    [Stored]
    public float BreakForce { get; set; } = float.PositiveInfinity;

    /// <summary>Newton-metres that tear it apart.</summary>
    [Stored]
    public float BreakTorque { get; set; } = float.PositiveInfinity;

    /// <summary>Raised when it was torn apart, right before it is destroyed.</summary>
    public event Action? Broke;

    /// <summary>The body that it sits on.</summary>
    public RigidBody? Body { get; private set; }

    /// <summary>Whether it holds anything at present.</summary>
    public bool IsHolding => _constraints.Count > 0;

    internal bool IsQueued { get; set; }

    /// <summary>How the own body was turned within the other one when the joint first took hold.</summary>
    private protected Quaternion RestTurn { get; private set; }

    /// <summary>The joint's axes in the frame of the other body: x is <see cref="Axis"/>.</summary>
    private protected Quaternion RestAxes { get; private set; }

    /// <summary>Whether it holds this body, on either side.</summary>
    public bool Holds(RigidBody body) => body == _heldOther || body == Body;

    protected internal override void OnEnabled()
    {
        _physics = World.Physics;
        _physics.Queue(this);
    }

    protected internal override void OnDisabled() => Release();

    internal static bool KeepsApart(RigidBody? a, RigidBody? b) => a is not null && b is not null && a.IsKeptApartFrom(b);

    internal void Rebuild()
    {
        if (IsRunning) _physics?.Queue(this);
    }

    /// <summary>One of its bodies is going. Should it come back, the joint takes hold again.</summary>
    internal void LoseBody()
    {
        Release();
        if (IsRunning) _physics!.Await(this);
    }

    internal void Release()
    {
        foreach (Constraint constraint in _constraints)
        {
            if (constraint.IsValid) _physics!.Inner.Remove(constraint);
        }

        _constraints.Clear();
        _physics?.Remove(this);
        Body?.Remove(this);
        _heldOther?.Remove(this);
        Body = null;
        _heldOther = null;
    }

    /// <summary>Takes hold anew with the present settings, if both bodies are there.</summary>
    internal void TakeOverChanges()
    {
        Release();
        if (!IsRunning) return;
        Body = Object.GetInParents<RigidBody>();
        if (Body is null)
        {
            Log.Warning("This joint has no body to hold.", this);
            _physics!.Await(this);
            return;
        }

        if (Body == ConnectedBody)
        {
            Log.Warning("This joint can't hold a body to itself.", this);
            Body = null;
            return;
        }

        if (!Body.IsRunning || ConnectedBody is { IsRunning: false })
        {
            _physics!.Await(this);
            return;
        }

        Body.Add(this);
        _heldOther = ConnectedBody;
        _heldOther?.Add(this);
        _physics!.Add(this);
        RememberRest();
        Build();
    }

    /// <summary>After each part of a step: adds up what it held against, since the library keeps only the last part.</summary>
    internal void GatherLoad()
    {
        if (float.IsInfinity(BreakForce) && float.IsInfinity(BreakTorque)) return;
        foreach (Constraint constraint in _constraints)
        {
            if (constraint is BallSocket point) _push += point.Impulse;
            else if (constraint is PointOnPlane plane) _push += JVector.Transform(plane.Data.LocalAxis * plane.Impulse, plane.Body1.Orientation);
            else if (constraint is FixedAngle fixedTurn) _turn += fixedTurn.Impulse;
            else if (constraint is HingeAngle hinge) _turn += hinge.Impulse;
        }
    }

    /// <summary>After each step: tears it apart when more pulled at it than it can bear.</summary>
    internal virtual void AfterStep()
    {
        float force = _push.Length() / PhysicsWorld.StepTime;
        float torque = _turn.Length() / PhysicsWorld.StepTime;
        _push = _turn = JVector.Zero;
        if (force <= BreakForce && torque <= BreakTorque) return;
        Callbacks.Raise(Broke, this);
        Destroy();
        Release();
    }

    private protected abstract void Build();

    /// <summary>Makes a part of the joint between the other body and the own one, in this order.</summary>
    private protected T Create<T>()
        where T : Constraint, new()
    {
        T constraint = _physics!.Inner.CreateConstraint<T>(OtherInner, Body!.Inner!);
        _constraints.Add(constraint);
        return constraint;
    }

    private protected JitterBody OtherInner => ConnectedBody?.Inner ?? _physics!.Inner.NullBody;

    /// <summary>Holds the two anchors together.</summary>
    private protected BallSocket CreatePoint()
    {
        var point = Create<BallSocket>();
        point.Initialize(WorldConnectedAnchor);
        point.Anchor2 = WorldAnchor;
        point.Softness = Springs.GetGive(OtherInner, Body!.Inner!);
        return point;
    }

    /// <summary>Keeps the two turned to each other as they were when the joint first took hold.</summary>
    private protected FixedAngle CreateFixedTurn()
    {
        var turn = Create<FixedAngle>();
        turn.Initialize();
        turn.Softness = Springs.GetTurnGive(OtherInner, Body!.Inner!);
        turn.Data.Q0 = Quaternion.Conjugate(RestTurn);
        return turn;
    }

    /// <summary>Leaves one turn about an axis of the joint.</summary>
    private protected HingeAngle CreateHingedTurn(int axis, AngularLimit limit)
    {
        var turn = Create<HingeAngle>();
        turn.Initialize(GetWorldAxis(axis), limit);
        turn.Softness = turn.LimitSoftness = Springs.GetTurnGive(OtherInner, Body!.Inner!);
        turn.Data.Q0 = Quaternion.Conjugate(RestTurn);
        turn.Data.Axis = Vector3.Transform(GetLocalAxis(axis), GetAxes());
        return turn;
    }

    /// <summary>The anchor as the other body has it, in the world.</summary>
    private protected JVector WorldConnectedAnchor =>
        ConnectedBody is { } other
            ? other.Position + Vector3.Transform(ConnectedAnchor * other.Transform.Scale, other.Rotation)
            : ConnectedAnchor;

    private protected JVector WorldAnchor => Body!.Position + Vector3.Transform(Anchor * Body.Transform.Scale, Body.Rotation);

    /// <summary>One of the joint's axes in the world, as the other body holds it.</summary>
    private protected JVector GetWorldAxis(int index) => Vector3.Transform(GetLocalAxis(index), OtherRotation * RestAxes);

    private protected static Vector3 GetLocalAxis(int index) => index switch { 0 => Vector3.UnitX, 1 => Vector3.UnitY, _ => Vector3.UnitZ };

    /// <summary>The joint's axes in the frame of the own body.</summary>
    private protected virtual Quaternion GetAxes() => Maths.Rotations.Between(Vector3.UnitX, Axis);

    private protected Quaternion OtherRotation => ConnectedBody?.Rotation ?? Quaternion.Identity;

    /// <summary>Lets the joint take the two bodies as they stand now for its rest.</summary>
    private protected void ForgetRest()
    {
        _hasRest = false;
        Rebuild();
    }

    private void RememberRest()
    {
        if (_hasRest && _restOther == ConnectedBody) return;
        _hasRest = true;
        _restOther = ConnectedBody;
        RestTurn = Quaternion.Normalize(Quaternion.Conjugate(OtherRotation) * Body!.Rotation);
        RestAxes = Quaternion.Normalize(RestTurn * GetAxes());
        if (!HasAutomaticAnchor) return;

        Vector3 anchor = WorldAnchor;
        _connectedAnchor = ConnectedBody is { } other
            ? Vector3.Transform(anchor - other.Position, Quaternion.Conjugate(other.Rotation)) / other.Transform.Scale
            : anchor;
    }
}
