using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Physics.Simulation;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Physics;

/// <summary>
/// Keeps two poses in step: the exact one of the simulation, and that of the transform, which others may change at any time.
/// </summary>
public sealed partial class RigidBody
{
    private Vector3 _previousPosition;
    private Quaternion _previousRotation;
    private Vector3 _shownPosition;
    private Quaternion _shownRotation;
    private Vector3 _writtenPosition;
    private Quaternion _writtenRotation;
    private SceneObject? _writtenParent;
    private Vector3 _shift;
    private bool _isShownBetween;
    private bool _isCarried;

    /// <summary>Where the body's object stands, exactly. Setting it counts at once.</summary>
    public Vector3 Position
    {
        get => Inner is null ? Transform.Position : Inner.Position - Vector3.Transform(CentreOfMassInUse, Rotation);
        set => SetPose(value, Rotation);
    }

    /// <summary>How the body's object is turned, exactly. Setting it counts at once.</summary>
    public Quaternion Rotation
    {
        get => Inner is null ? Transform.Rotation : Inner.Orientation;
        set => SetPose(Position, value);
    }

    /// <summary>Puts it elsewhere at once, without touching anything on the way.</summary>
    public void SetPose(Vector3 position, Quaternion rotation)
    {
        if (Inner is null)
        {
            Transform.SetPose(position, rotation);
            return;
        }

        MoveInner(position, rotation);
        RememberAsPrevious();
        WritePose(position, rotation);
    }

    /// <summary>Moves it on within the coming step, as what it stands on does: it is seen to glide there, not to leap.</summary>
    public void Shift(Vector3 way)
    {
        SetPose(Position + way, Rotation);
        _shift += way;
    }

    /// <summary>How many objects it lies within. Outer bodies are placed first, since they carry the inner ones along.</summary>
    internal int Depth { get; private set; }

    internal void BeginStep()
    {
        RememberAsPrevious();
        _previousPosition -= _shift;
        _shift = Vector3.Zero;
    }

    /// <summary>Where the solver has lost its numbers, the body is put back and touches nothing, so that they don't spread.</summary>
    internal void KeepFinite()
    {
        if (Finite.Is(Velocity) && Finite.Is(AngularVelocity) && Finite.Is(Position) && Finite.Is(Rotation)) return;
        Log.Error("The simulation lost it, so it is at rest where it was.", this);
        ref RigidBodyData data = ref Inner!.Data;
        data.Velocity = JVector.Zero;
        data.AngularVelocity = JVector.Zero;
        MoveInner(_previousPosition, _previousRotation);
        foreach (Collider collider in _colliders) _physics!.DropContacts(collider);
    }

    internal void RememberAsPrevious()
    {
        _previousPosition = Position;
        _previousRotation = Rotation;
    }

    /// <summary>Follows whatever others did to the transform since it was last written.</summary>
    internal void TakeOverPose()
    {
        Transform transform = Transform;
        RefreshDepth();
        (Vector3 position, Quaternion rotation) = (transform.Position, transform.Rotation);
        if (position == _shownPosition && rotation == _shownRotation) return;

        bool isSetHere = transform.LocalPosition != _writtenPosition || transform.LocalRotation != _writtenRotation
            || Object.Parent != _writtenParent;
        if (isSetHere)
        {
            // Between two steps only what was really set may change; the rest stays exact.
            MoveInner(position == _shownPosition ? Position : position, rotation == _shownRotation ? Rotation : rotation);
            RememberAsPrevious();
        }
        else
        {
            BeCarried(position, rotation);
        }

        RememberShown();
    }

    /// <summary>After the simulation: the transform shows where the body now is.</summary>
    internal void ShowExactly()
    {
        if (IsFollower)
        {
            if (_isCarried) FollowParent();
        }
        else if (Inner!.IsActive || _isCarried || _isShownBetween)
        {
            WritePose(Position, Rotation);
        }

        _isCarried = false;
        _isShownBetween = false;
    }

    /// <summary>For frames: the transform lies between the last two steps.</summary>
    internal void ShowBetween(float fraction)
    {
        if (IsFollower)
        {
            if (_isCarried) RememberShown();
            return;
        }

        (Vector3 position, Quaternion rotation) = (Position, Rotation);
        bool isMoving = IsInterpolated && (_previousPosition != position || _previousRotation != rotation);
        if (isMoving)
        {
            WritePose(Vector3.Lerp(_previousPosition, position, fraction), Quaternion.Slerp(_previousRotation, rotation, fraction));
        }
        else if (_isCarried || _isShownBetween)
        {
            WritePose(position, rotation);
        }

        _isShownBetween = isMoving;
    }

    /// <summary>A kinematic body without a velocity of its own goes where its parent goes, as the rider's limbs go with the bike.</summary>
    private bool IsFollower => IsKinematic && Velocity == Vector3.Zero && AngularVelocity == Vector3.Zero;

    private void StartPose()
    {
        CentreOfMassInUse = CentreOfMass ?? Vector3.Zero;
        MoveInner(Transform.Position, Transform.Rotation);
        RememberAsPrevious();
        RememberShown();
        RefreshDepth();
        Transform.Moved += OnMoved;
    }

    private void RefreshDepth()
    {
        int depth = 0;
        for (SceneObject? at = Object.Parent; at is not null; at = at.Parent) depth++;
        if (depth == Depth) return;
        Depth = depth;
        _physics!.NoticeDepthChanged();
    }

    private void BeCarried(Vector3 position, Quaternion rotation)
    {
        Quaternion turn = rotation * Quaternion.Conjugate(_shownRotation);
        Vector3 Carry(Vector3 point) => position + Vector3.Transform(point - _shownPosition, turn);

        _previousPosition = Carry(_previousPosition);
        _previousRotation = Quaternion.Normalize(turn * _previousRotation);
        MoveInner(Carry(Position), Quaternion.Normalize(turn * Rotation));
    }

    private void FollowParent()
    {
        MoveInner(Transform.Position, Transform.Rotation);
        RememberAsPrevious();
        RememberShown();
    }

    private void MoveInner(Vector3 position, Quaternion rotation) =>
        _physics!.Move(Inner!, position + Vector3.Transform(CentreOfMassInUse, rotation), rotation);

    private void WritePose(Vector3 position, Quaternion rotation)
    {
        bool wasPlacing = _physics!.IsPlacing;
        _physics.IsPlacing = true;
        Transform.SetPose(position, rotation);
        RememberShown();
        _physics.IsPlacing = wasPlacing;
        _isCarried = false;
    }

    private void RememberShown()
    {
        _shownPosition = Transform.Position;
        _shownRotation = Transform.Rotation;
        _writtenPosition = Transform.LocalPosition;
        _writtenRotation = Transform.LocalRotation;
        _writtenParent = Object.Parent;

        // Reading the places lets the transforms tell of their next change.
        foreach (Collider collider in _colliders) _ = collider.Transform.LocalToWorld;
    }

    private void OnMoved()
    {
        if (_physics!.IsPlacing) _isCarried = true;
        else _physics.Queue(this);
    }
}
