using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics.Simulation;

namespace Korvalo.Engine.Physics;

/// <summary>How heavy the body is, where, and in which directions it may move at all.</summary>
public sealed partial class RigidBody
{
    private Vector3 _measuredCentre;
    private JSymmetricMatrix _measuredInertia = JSymmetricMatrix.Identity;
    private bool _isMassStale;

    /// <summary>Kilograms.</summary>
    [Stored]
    public float Mass
    {
        get;
        set
        {
            field = MathF.Max(1e-4f, value);
            ForgetMass();
        }
    } = 1f;

    /// <summary>In the body's own frame. None lets the colliders decide, as if all were of one stuff.</summary>
    [Stored]
    public Vector3? CentreOfMass
    {
        get;
        set
        {
            field = value;
            ForgetMass();
        }
    }

    /// <summary>Resistance to turns about its own axes through the centre of mass, in kg·m². None lets the colliders decide.</summary>
    [Stored]
    public Vector3? Inertia
    {
        get;
        set
        {
            field = value;
            ForgetMass();
        }
    }

    /// <summary>Directions in which it may not move or turn.</summary>
    [Stored]
    public MotionLocks Locks
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Inner is null) return;
            ApplyMass();
            Velocity = WithoutLockedMotion(Velocity);
            AngularVelocity = WithoutLockedTurns(AngularVelocity);
        }
    }

    public Vector3 WorldCentreOfMass => Inner is null ? Transform.ToWorldPoint(CentreOfMass ?? Vector3.Zero) : Inner.Position;

    /// <summary>The centre of mass that the simulation works with, in the body's own frame.</summary>
    internal Vector3 CentreOfMassInUse { get; private set; }

    /// <summary>Lets mass, centre and inertia be worked out anew before the next step or question.</summary>
    internal void ForgetMass()
    {
        _isMassStale = true;
        _physics?.Queue(this);
    }

    /// <summary>Only solid colliders weigh anything.</summary>
    internal void NoticeSolidity()
    {
        if (CentreOfMass is null || Inertia is null) ForgetMass();
    }

    internal void NoticeMoved(Collider collider)
    {
        NoticeSolidity();
        foreach (var part in collider.Parts) _physics!.Inner.DynamicTree.Update(part);
    }

    /// <summary>Measures the colliders where the body leaves something to them, and keeps its place while its centre moves.</summary>
    internal void RefreshMass()
    {
        if (!_isMassStale) return;
        _isMassStale = false;
        if (CentreOfMass is null || Inertia is null) MeasureColliders();

        Vector3 centre = CentreOfMass ?? _measuredCentre;
        if (centre != CentreOfMassInUse)
        {
            (Vector3 position, Quaternion rotation) = (Position, Rotation);
            CentreOfMassInUse = centre;
            foreach (Collider collider in _colliders) collider.PlaceWithin(this, isNew: false);
            MoveInner(position, rotation);
            _isMassStale = false;
        }

        ApplyMass();
    }

    private void MeasureColliders()
    {
        JSymmetricMatrix aboutOrigin = JSymmetricMatrix.Zero;
        JVector moment = JVector.Zero;
        float volume = 0f;
        foreach (Collider collider in _colliders)
        {
            if (collider.IsTrigger) continue;
            foreach (var part in collider.Parts)
            {
                if (part is not PlacedShape) continue;
                part.CalculateMassInertia(out JSymmetricMatrix inertia, out JVector centre, out float size);
                aboutOrigin += inertia;
                moment += centre * size;
                volume += size;
            }
        }

        if (volume <= 0f)
        {
            _measuredCentre = Vector3.Zero;
            _measuredInertia = JSymmetricMatrix.Identity;
            return;
        }

        // The parts were measured about the old centre of mass.
        JVector middle = moment * (1f / volume);
        _measuredCentre = CentreOfMassInUse + (Vector3)middle;
        JVector axis = CentreOfMass is null ? middle : (JVector)(CentreOfMass.Value - CentreOfMassInUse);
        JSymmetricMatrix aboutMiddle = aboutOrigin - Spread(middle, volume);
        _measuredInertia = (aboutMiddle + Spread(middle - axis, volume)) * (1f / volume);
    }

    /// <summary>What a mass adds to the inertia about a point that lies so far away from it.</summary>
    private static JSymmetricMatrix Spread(JVector way, float mass) =>
        mass * (JSymmetricMatrix.Identity * way.LengthSquared() - JSymmetricMatrix.Outer(way));

    private void ApplyMass()
    {
        JSymmetricMatrix inertia = Inertia is { } own ? JSymmetricMatrix.CreateScale(own.X, own.Y, own.Z) : _measuredInertia * Mass;
        Inner!.SetMassInertia(InertiaMaths.InvertFreeAxes(inertia, Locks), 1f / Mass, setAsInverse: true);

        MotionAxes allowed = MotionAxes.All;
        if ((Locks & MotionLocks.PositionX) != 0) allowed &= ~MotionAxes.LinearX;
        if ((Locks & MotionLocks.PositionY) != 0) allowed &= ~MotionAxes.LinearY;
        if ((Locks & MotionLocks.PositionZ) != 0) allowed &= ~MotionAxes.LinearZ;
        if (Inner.AllowedMotion != allowed) Inner.AllowedMotion = allowed;
    }

    private Vector3 WithoutLockedMotion(Vector3 velocity)
    {
        if ((Locks & MotionLocks.PositionX) != 0) velocity.X = 0f;
        if ((Locks & MotionLocks.PositionY) != 0) velocity.Y = 0f;
        if ((Locks & MotionLocks.PositionZ) != 0) velocity.Z = 0f;
        return velocity;
    }

    private Vector3 WithoutLockedTurns(Vector3 spin)
    {
        if ((Locks & MotionLocks.AllTurns) == 0) return spin;
        Quaternion rotation = Rotation;
        Vector3 own = Vector3.Transform(spin, Quaternion.Conjugate(rotation));
        if ((Locks & MotionLocks.TurnX) != 0) own.X = 0f;
        if ((Locks & MotionLocks.TurnY) != 0) own.Y = 0f;
        if ((Locks & MotionLocks.TurnZ) != 0) own.Z = 0f;
        return Vector3.Transform(own, rotation);
    }
}
