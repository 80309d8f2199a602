using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Platforms;

/// <summary>One of the objects that a <see cref="MovingPlatform"/> moves.</summary>
internal sealed class PlatformElement
{
    private readonly Transform _thing;
    private readonly PlatformPose _start;
    private readonly PlatformPose _end;

    /// <param name="end">Marks the end pose. Without it there is nowhere to go.</param>
    public PlatformElement(Transform thing, Transform? end)
    {
        _thing = thing;
        _start = PlatformPose.Of(thing);
        _end = end is null ? _start : PlatformPose.Of(end);
    }

    public Transform Thing => _thing;

    /// <summary>Several elements can share one.</summary>
    public required PlatformMotion Motion { get; init; }

    public required Easing Easing { get; init; }

    public required Easing EasingBackward { get; init; }

    /// <summary>Degrees about each axis of the parent count by these.</summary>
    public required Vector3 RotatingAxis { get; init; }

    public required bool ShouldEaseRotation { get; init; }

    /// <summary>Seconds from the start pose to the end pose.</summary>
    public required float TimePeriod { get; init; }

    /// <summary>Seconds that it begins after the platform.</summary>
    public float Delay { get; init; }

    /// <summary>Its forward direction is that of the push at the end.</summary>
    public Transform? ForceDirection { get; init; }

    /// <summary>Metres per second squared, for one physics step.</summary>
    public float ForceAfterFinish { get; init; }

    /// <summary>Moves it so that it carries what stands on it; none where it is only put from place to place.</summary>
    public RigidBody? Body { get; private set; }

    public bool HasNowhereToGo => _start.IsSameAs(_end);

    /// <summary>The motion turns round. Its curves can differ, so it goes on from where the other one has the same place.</summary>
    public void TurnRound()
    {
        float share = GetCurve(Motion).At(Motion.Status01);
        Motion.IsReversing = !Motion.IsReversing;
        Easing curve = GetCurve(Motion);
        (float low, float high) = (0f, 1f);
        for (int i = 0; i < 16; i++)
        {
            float middle = (low + high) / 2f;
            if (curve.At(middle) < share) low = middle;
            else high = middle;
        }

        if (!Motion.IsSpinning && MathF.Abs(curve.At(Motion.Status01) - share) > 0.001f) Motion.Status01 = high;
    }

    /// <summary>Lets bodies below it be seen exactly where it puts them.</summary>
    public void ShowBodiesExactly()
    {
        foreach (RigidBody body in _thing.Object.GetAllInChildren<RigidBody>(includeInactive: true)) body.IsInterpolated = false;
    }

    /// <summary>Makes it one body with all that is below it.</summary>
    public void BecomeBody()
    {
        _thing.Object.SetLayerOfAll(Layers.PhysicsMovingPlatform);
        foreach (RigidBody body in _thing.Object.GetAllInChildren<RigidBody>(includeInactive: true)) body.DestroyNow();
        Body = BodyDriver.CreateBody();
        _thing.Object.Components.Add(Body);
    }

    public void ReturnToStart() => Put(_start);

    /// <summary>Where in the world another motion would bring it.</summary>
    public (Vector3 Position, Quaternion Rotation) Foresee(PlatformMotion motion) => ToWorld(GetPose(motion));

    /// <summary>Brings it to where its motion is. A body gets there in the coming physics step.</summary>
    public void Follow()
    {
        PlatformPose pose = GetPose(Motion);
        if (Body is null)
        {
            Put(pose);
            return;
        }

        if (_thing.LocalScale != pose.Scale) _thing.LocalScale = pose.Scale;
        (Vector3 position, Quaternion rotation) = ToWorld(pose);
        BodyDriver.Drive(Body, position, rotation);
    }

    /// <summary>Puts it to where its motion is at once, at rest.</summary>
    public void Leap() => Put(GetPose(Motion));

    private void Put(in PlatformPose pose)
    {
        _thing.LocalScale = pose.Scale;
        if (Body is null)
        {
            _thing.SetLocalPose(pose.Position, pose.Rotation);
            return;
        }

        (Vector3 position, Quaternion rotation) = ToWorld(pose);
        BodyDriver.Put(Body, position, rotation);
    }

    private Easing GetCurve(PlatformMotion motion) => motion.IsReversing ? EasingBackward : Easing;

    private PlatformPose GetPose(PlatformMotion motion)
    {
        float eased = GetCurve(motion).At(motion.Status01);
        if (!motion.IsSpinning) return PlatformPose.Between(_start, _end, Numbers.Clamp01(eased));

        float turn = -360f * (ShouldEaseRotation ? eased : motion.Status01);
        Quaternion spin = Rotations.FromEuler(RotatingAxis * turn);

        // Another platform may move it meanwhile, but not if it has a body.
        Vector3 position = Body is null ? _thing.LocalPosition : _start.Position;
        return new PlatformPose(position, Quaternion.Normalize(spin * _start.Rotation), _thing.LocalScale);
    }

    private (Vector3 Position, Quaternion Rotation) ToWorld(in PlatformPose pose) => _thing.Parent is { } parent
        ? (parent.ToWorldPoint(pose.Position), Quaternion.Normalize(parent.Rotation * pose.Rotation))
        : (pose.Position, pose.Rotation);
}
