using System.Numerics;
using Jitter2.Dynamics.Constraints;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics.Simulation;

namespace Korvalo.Engine.Physics;

/// <summary>
/// A joint of six axes, each locked, limited or free, with springs that pull it towards a target. Its x axis is <see cref="Joint.Axis"/>,
/// its y axis <see cref="SecondaryAxis"/>. Change as many values as you like: it takes hold anew once, before the next step.
/// </summary>
public sealed class ConfigurableJoint : Joint
{
    private readonly JointMotion[] _motions = [JointMotion.Free, JointMotion.Free, JointMotion.Free];
    private readonly JointMotion[] _turns = [JointMotion.Free, JointMotion.Free, JointMotion.Free];
    private readonly JointDrive[] _drives = [new(), new(), new()];

    /// <summary>Roughly at right angles to the main axis, in the frame of the own body.</summary>
    [Stored]
    public Vector3 SecondaryAxis
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ForgetRest();
        }
    } = Vector3.UnitY;

    [Stored]
    public JointMotion XMotion { get => _motions[0]; set => Set(ref _motions[0], value); }

    [Stored]
    public JointMotion YMotion { get => _motions[1]; set => Set(ref _motions[1], value); }

    [Stored]
    public JointMotion ZMotion { get => _motions[2]; set => Set(ref _motions[2], value); }

    [Stored]
    public JointMotion AngularXMotion { get => _turns[0]; set => Set(ref _turns[0], value); }

    [Stored]
    public JointMotion AngularYMotion { get => _turns[1]; set => Set(ref _turns[1], value); }

    [Stored]
    public JointMotion AngularZMotion { get => _turns[2]; set => Set(ref _turns[2], value); }

    /// <summary>Metres along every limited axis.</summary>
    [Stored]
    public JointLimit LinearLimit { get; set => Set(ref field, value); }

    [Stored]
    public LimitSpring LinearLimitSpring { get; set => Set(ref field, value); }

    /// <summary>Degrees about the x axis, mostly below 0.</summary>
    [Stored]
    public JointLimit LowAngularXLimit { get; set => Set(ref field, value); }

    /// <summary>Degrees about the x axis, mostly above 0.</summary>
    [Stored]
    public JointLimit HighAngularXLimit { get; set => Set(ref field, value); }

    /// <summary>Degrees to both sides.</summary>
    [Stored]
    public JointLimit AngularYLimit { get; set => Set(ref field, value); }

    /// <summary>Degrees to both sides.</summary>
    [Stored]
    public JointLimit AngularZLimit { get; set => Set(ref field, value); }

    [Stored]
    public LimitSpring AngularXLimitSpring { get; set => Set(ref field, value); }

    [Stored]
    public LimitSpring AngularYZLimitSpring { get; set => Set(ref field, value); }

    [Stored]
    public JointDrive XDrive { get => _drives[0]; set => Set(ref _drives[0], value); }

    [Stored]
    public JointDrive YDrive { get => _drives[1]; set => Set(ref _drives[1], value); }

    [Stored]
    public JointDrive ZDrive { get => _drives[2]; set => Set(ref _drives[2], value); }

    [Stored]
    public JointDrive AngularXDrive { get; set => Set(ref field, value); } = new();

    [Stored]
    public JointDrive AngularYZDrive { get; set => Set(ref field, value); } = new();

    /// <summary>Turns back all three angles at once. Takes the place of the other two angular drives when it is on.</summary>
    [Stored]
    public JointDrive SlerpDrive { get; set => Set(ref field, value); } = new();

    /// <summary>Where the drives pull the own anchor, in metres along the joint's axes from the connected anchor.</summary>
    [Stored]
    public Vector3 TargetPosition { get; set => Set(ref field, value); }

    /// <summary>Metres per second along the joint's axes.</summary>
    [Stored]
    public Vector3 TargetVelocity { get; set => Set(ref field, value); }

    /// <summary>Metres that the anchors may be torn apart along locked axes before the body is simply put back.</summary>
    [Stored]
    public float ProjectionDistance { get; set; } = float.PositiveInfinity;

    internal override void AfterStep()
    {
        base.AfterStep();
        if (IsHolding && !float.IsInfinity(ProjectionDistance)) PutBackIfTornApart();
    }

    private protected override Quaternion GetAxes()
    {
        Vector3 x = Axis.ToDirection();
        Vector3 z = Vector3.Cross(x, SecondaryAxis).ToDirection();
        return z == Vector3.Zero ? base.GetAxes() : Rotations.Look(z, Vector3.Cross(z, x));
    }

    private protected override void Build()
    {
        HoldPosition();
        HoldTurn();
        for (int i = 0; i < 3; i++) DriveAlong(i);
        DriveTurns();
    }

    private static int Count(JointMotion[] motions, JointMotion kind)
    {
        int count = 0;
        foreach (JointMotion motion in motions) count += motion == kind ? 1 : 0;
        return count;
    }

    private void HoldPosition()
    {
        if (Count(_motions, JointMotion.Locked) == 3)
        {
            CreatePoint();
            return;
        }

        for (int i = 0; i < 3; i++)
        {
            if (_motions[i] == JointMotion.Free) continue;
            bool isLimited = _motions[i] == JointMotion.Limited;
            float reach = isLimited ? LinearLimit.Limit : 0f;
            var plane = Create<PointOnPlane>();
            plane.Initialize(GetWorldAxis(i), WorldConnectedAnchor, WorldAnchor, new LinearLimit(-reach, reach));
            plane.Softness = Springs.GetGive(OtherInner, Body!.Inner!);
            if (isLimited && LinearLimitSpring.Spring > 0f) (plane.Softness, plane.Bias) = Springs.Soften(LinearLimitSpring);
        }
    }

    private void HoldTurn()
    {
        int locked = Count(_turns, JointMotion.Locked);
        if (locked == 3)
        {
            CreateFixedTurn();
        }
        else if (locked == 2)
        {
            int free = Array.FindIndex(_turns, static motion => motion != JointMotion.Locked);
            LimitSpring spring = free == 0 ? AngularXLimitSpring : AngularYZLimitSpring;
            HingeAngle hinge = CreateHingedTurn(free, GetTurnLimit(free));
            if (spring.Spring > 0f) (hinge.LimitSoftness, hinge.LimitBias) = Springs.Soften(spring);
        }
        else
        {
            HoldTwistAndSwing();
        }
    }

    /// <summary>Several free turns, as in a shoulder: one limit for the turn about the x axis, one for where that axis points.</summary>
    private void HoldTwistAndSwing()
    {
        if (_turns[0] != JointMotion.Free)
        {
            var twist = Create<TwistAngle>();
            twist.Initialize(GetWorldAxis(0), OwnWorldAxis, GetTurnLimit(0));
        }

        if (_turns[1] == JointMotion.Free && _turns[2] == JointMotion.Free) return;
        var swing = Create<EllipticalConeLimit>();
        swing.Initialize(GetWorldAxis(0), OwnWorldAxis, GetWorldAxis(1), GetSwingLimit(2, AngularZLimit), GetSwingLimit(1, AngularYLimit));
    }

    private Vector3 OwnWorldAxis => Vector3.Transform(Axis.ToDirection(), Body!.Rotation);

    private AngularLimit GetTurnLimit(int index) => (_turns[index], index) switch
    {
        (JointMotion.Locked, _) => AngularLimit.Fixed,
        (JointMotion.Free, _) => AngularLimit.Full,
        (_, 0) => AngularLimit.FromDegree(LowAngularXLimit.Limit, HighAngularXLimit.Limit),
        (_, 1) => AngularLimit.FromDegree(-AngularYLimit.Limit, AngularYLimit.Limit),
        _ => AngularLimit.FromDegree(-AngularZLimit.Limit, AngularZLimit.Limit),
    };

    /// <summary>How far the x axis may swing away from its rest, to any side.</summary>
    private AngularLimit GetSwingLimit(int index, JointLimit limit)
    {
        const float least = 0.5f, most = 179f;
        float reach = _turns[index] switch { JointMotion.Locked => least, JointMotion.Free => most, _ => Math.Clamp(limit.Limit, least, most) };
        return AngularLimit.FromDegree(0f, reach);
    }

    private void DriveAlong(int index)
    {
        JointDrive drive = _drives[index];
        if (!drive.IsOn || _motions[index] == JointMotion.Locked) return;
        Vector3 axis = GetWorldAxis(index);
        LimitSpring spring = Springs.Weigh(drive, drive.UsesAcceleration ? Springs.GetMassAlong(Body!, ConnectedBody) : 1f);

        // A wanted velocity is the same as a target that lies further on.
        float ahead = spring.Damper / spring.Spring * TargetVelocity[index];
        var servo = Create<LinearAxisServo>();
        servo.Initialize(axis, WorldConnectedAnchor, WorldAnchor, TargetPosition[index] + ahead);
        servo.MaximumForce = drive.MaximumForce;
        (servo.Softness, servo.Bias) = Springs.Soften(spring);
    }

    private void DriveTurns()
    {
        if (SlerpDrive.IsOn)
        {
            var servo = Create<AngularServo>();
            servo.Initialize(RestTurn);
            servo.MaximumTorque = SlerpDrive.MaximumForce;
            (servo.Softness, servo.Bias) = Springs.Soften(WeighTurn(SlerpDrive, GetWorldAxis(0)));
            return;
        }

        DriveAbout(0, AngularXDrive);
        DriveAbout(1, AngularYZDrive);
        DriveAbout(2, AngularYZDrive);
    }

    private void DriveAbout(int index, JointDrive drive)
    {
        if (!drive.IsOn || _turns[index] == JointMotion.Locked) return;
        Vector3 axis = GetWorldAxis(index);
        var servo = Create<TwistServo>();
        servo.Initialize(axis);
        servo.Data.LocalAxis2 = Vector3.Transform(GetLocalAxis(index), GetAxes());
        servo.Data.ReferenceOrientation = Quaternion.Conjugate(RestTurn);
        servo.MaximumTorque = drive.MaximumForce;
        (servo.Softness, servo.Bias) = Springs.Soften(WeighTurn(drive, axis));
    }

    private LimitSpring WeighTurn(in JointDrive drive, Vector3 axis) =>
        Springs.Weigh(drive, drive.UsesAcceleration ? Springs.GetInertiaAbout(Body!, ConnectedBody, axis) : 1f);

    private void PutBackIfTornApart()
    {
        Vector3 way = WorldAnchor - WorldConnectedAnchor;
        Vector3 torn = Vector3.Zero;
        for (int i = 0; i < 3; i++)
        {
            if (_motions[i] != JointMotion.Locked) continue;
            Vector3 axis = GetWorldAxis(i);
            torn += axis * Vector3.Dot(axis, way);
        }

        if (torn.Length() > ProjectionDistance) Body!.Position -= torn;
    }

    private void Set<T>(ref T place, T value)
    {
        if (EqualityComparer<T>.Default.Equals(place, value)) return;
        place = value;
        Rebuild();
    }
}
