using System.Numerics;
using Jitter2.Collision.Shapes;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics.Simulation;
using Korvalo.Engine.Scenes;
using JitterBody = Jitter2.Dynamics.RigidBody;

namespace Korvalo.Engine.Physics;

/// <summary>
/// A solid or trigger shape. It is part of the nearest <see cref="RigidBody"/> on its object or above, and of the fixed ground without one.
/// The size of its object and of everything above applies.
/// </summary>
public abstract class Collider : Component
{
    private const int ManyParts = 200;

    private static int lastId;

    private PhysicsWorld? _physics;
    private JitterBody? _ground;
    private Vector3 _builtScale;
    private bool _isShapeStale = true;
    private Bounds _groundBounds = Bounds.Empty;
    private uint _number;

    /// <summary>A number that no other collider of this run has.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);

    /// <summary>A trigger pushes nothing; it only notices who is inside.</summary>
    [Stored]
    public bool IsTrigger
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            AttachedBody?.NoticeSolidity();
            if (Parts.Length > 0) _physics!.DropContacts(this);
            if (value && AttachedBody is null) QueueAgain();
        }
    }

    /// <summary>None means one that grips fairly and doesn't bounce.</summary>
    [Stored]
    public PhysicsMaterial? Material
    {
        get;
        set
        {
            field = value;
            if (Parts.Length > 0) _physics!.RefreshSurfaces(this);
        }
    }

    /// <summary>The body that it is part of, or null when it is fixed ground.</summary>
    public RigidBody? Body
    {
        get
        {
            _physics?.TakeOverChanges();
            return AttachedBody;
        }
    }

    /// <summary>The box along the world's axes around it.</summary>
    public Bounds WorldBounds
    {
        get
        {
            _physics?.TakeOverChanges();
            if (AttachedBody is not null || _groundBounds.IsEmpty) _groundBounds = MeasureBounds();
            return _groundBounds;
        }
    }

    /// <summary>What the simulation knows of it: none while it is switched off.</summary>
    internal RigidBodyShape[] Parts { get; private set; } = [];

    internal RigidBody? AttachedBody { get; private set; }

    internal bool IsQueued { get; set; }

    /// <summary>Whether a shape can be made of several triangles that stand for themselves, as ground does.</summary>
    internal virtual bool IsHollow => false;

    /// <summary>What round shapes are made of; none for others.</summary>
    internal virtual RoundCore? Core => null;

    internal float Friction => Material?.Friction ?? 0.6f;

    internal float Bounciness => Material?.Bounciness ?? 0f;

    /// <summary>The nearest point of the collider. A point inside is its own nearest point, exactly.</summary>
    public virtual Vector3 GetClosestPoint(Vector3 point)
    {
        _physics?.TakeOverChanges();
        return _physics?.Queries.GetClosestPoint(this, point) ?? point;
    }

    /// <summary>The point of the collider that lies farthest in a direction. It can be asked while it is switched off, too.</summary>
    public abstract Vector3 GetFarthestPoint(Vector3 direction);

    /// <summary>Whether a ray meets this very collider, whatever stands in between and whether or not it is a trigger.</summary>
    public bool RayCast(Vector3 origin, Vector3 direction, float length, out RayHit hit)
    {
        hit = default;
        _physics?.TakeOverChanges();
        return _physics?.Queries.RayCast(this, origin, direction, length, out hit) ?? false;
    }

    protected internal override void OnEnabled()
    {
        _physics = World.Physics;
        Transform.Moved += OnMoved;
        _physics.Queue(this);
    }

    protected internal override void OnDisabled()
    {
        Transform.Moved -= OnMoved;
        Detach();
    }

    /// <summary>Builds what the simulation collides with, at the size of its object, around its own centre.</summary>
    internal abstract RigidBodyShape[] CreateParts(Vector3 scale);

    /// <summary>Where the middle of the shape lies within its object, before that one's size applies, and how it is turned.</summary>
    internal abstract (Vector3 Centre, Quaternion Turn) GetPlaceInObject();

    /// <summary>Makes the simulation follow whatever has changed: place, size, shape, or the body that it belongs to.</summary>
    internal void TakeOverChanges()
    {
        if (!IsRunning || _physics is null) return;
        RigidBody? body = FindBody();
        Vector3 scale = Transform.Scale;
        bool isNew = _isShapeStale || body != AttachedBody || scale != _builtScale || Parts.Length == 0 || HasLargeGroundMoved();
        if (isNew)
        {
            Detach();
            _builtScale = scale;
            _isShapeStale = false;
            AttachedBody = body;
            Parts = CreateParts(scale);
            if (Parts.Length > 0) _number = _physics.Numbers.Take(Object.Scene!, Parts, _number);
        }

        _groundBounds = Bounds.Empty;
        if (body is not null) PlaceWithin(body, isNew);
        else PlaceOnGround(isNew);
        if (body is null && IsTrigger) _physics.NoticeTrigger(this);

        // Reading the place lets the transform tell of its next change.
        _ = Transform.LocalToWorld;
    }

    internal void Detach()
    {
        AttachedBody?.Remove(this);
        if (_ground is not null) _physics!.Inner.Remove(_ground);
        _ground = null;
        _groundBounds = Bounds.Empty;
        AttachedBody = null;
        if (Parts.Length > 0) _physics!.Numbers.Release(_number);
        Parts = [];
    }

    internal void QueueAgain()
    {
        if (IsRunning) _physics?.Queue(this);
    }

    /// <summary>Puts the parts where they are within their body, whose origin of simulation is its centre of mass.</summary>
    internal void PlaceWithin(RigidBody body, bool isNew)
    {
        (Vector3 centre, Quaternion turn) = GetPlaceWithin(body);
        bool hasMoved = false;
        foreach (RigidBodyShape part in Parts)
        {
            if (part is PlacedShape placed) hasMoved |= placed.Place(centre - body.CentreOfMassInUse, turn);
        }

        if (isNew) body.Add(this);
        else if (hasMoved) body.NoticeMoved(this);
    }

    /// <summary>The place in the body's axes and in metres.</summary>
    internal (Vector3 Centre, Quaternion Turn) GetPlaceWithin(RigidBody body)
    {
        (Vector3 centre, Quaternion turn) = GetPlaceInObject();
        Transform at = Transform;
        for (; at != body.Transform; at = at.Parent!)
        {
            centre = at.LocalPosition + Vector3.Transform(centre * at.LocalScale, at.LocalRotation);
            turn = at.LocalRotation * turn;
        }

        return (centre * at.Scale, turn);
    }

    /// <summary>Its body has become kinematic or ceased to be so.</summary>
    internal virtual void NoticeBodyKind()
    {
    }

    /// <summary>The setter of everything that decides the shape.</summary>
    private protected void Reshape<T>(ref T place, T value)
        where T : struct
    {
        if (EqualityComparer<T>.Default.Equals(place, value)) return;
        place = value;
        MarkShapeStale();
    }

    private protected void MarkShapeStale()
    {
        _isShapeStale = true;
        QueueAgain();
    }

    private Bounds MeasureBounds()
    {
        Bounds bounds = Bounds.Empty;
        foreach (RigidBodyShape part in Parts)
        {
            part.CalculateBoundingBox(part.RigidBody.Data.Orientation, part.RigidBody.Data.Position, out var box);
            bounds = bounds.Include(new Bounds(box.Min, box.Max));
        }

        return bounds;
    }

    private void PlaceOnGround(bool isNew)
    {
        (Vector3 position, Quaternion rotation) = GetPlaceInWorld();
        if (!isNew)
        {
            _physics!.Move(_ground!, position, rotation);
            return;
        }

        if (Parts.Length == 0) return;
        _ground = _physics!.CreateGround(this, position, rotation);
        _ground.AddShapes(Parts, Jitter2.Dynamics.MassInertiaUpdateMode.Preserve);
    }

    /// <summary>Many parts are sooner made anew than moved one by one.</summary>
    private bool HasLargeGroundMoved()
    {
        if (_ground is null || Parts.Length <= ManyParts) return false;
        (Vector3 position, Quaternion rotation) = GetPlaceInWorld();
        return (Vector3)_ground.Position != position || (Quaternion)_ground.Orientation != rotation;
    }

    private (Vector3 Position, Quaternion Rotation) GetPlaceInWorld()
    {
        (Vector3 centre, Quaternion turn) = GetPlaceInObject();
        return (Transform.ToWorldPoint(centre), Transform.Rotation * turn);
    }

    private RigidBody? FindBody()
    {
        for (SceneObject? at = Object; at is not null; at = at.Parent)
        {
            if (at.Get<RigidBody>() is { IsRunning: true } body) return body;
        }

        return null;
    }

    private void OnMoved()
    {
        if (!_physics!.IsPlacing) _physics.Queue(this);
    }
}
