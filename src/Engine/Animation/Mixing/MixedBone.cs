/*
 * Gathers the local pose that clips give one transform, starting from the pose held when they took
 * hold of it, and sets it on Write. The rest pose stays apart, for track offsets and ReturnToRest.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Animation.Mixing;

/// <summary>A part of a model that clips move.</summary>
internal sealed class MixedBone(Transform transform, Pose rest) : MixedTarget
{
    private Pose _held;
    private Pose _mix;

    public Transform Transform => transform;

    public Pose Rest => rest;

    public void MixPosition(Vector3 position, float share) => _mix.Position = Vector3.Lerp(_mix.Position, position, share);

    /// <summary>
    /// Lerp would normalise a full rotation and might flip its sign; this keeps it as given.
    /// </summary>
    public void MixRotation(Quaternion rotation, float share) =>
        _mix.Rotation = share >= 1f ? rotation : Quaternion.Lerp(_mix.Rotation, rotation, share);

    public override void Write() => transform.SetLocalPose(_mix.Position, _mix.Rotation);

    public void ReturnToRest() => transform.SetLocalPose(rest.Position, rest.Rotation);

    protected override void Hold() => _held = new Pose(transform.LocalPosition, transform.LocalRotation);

    protected override void BeginMix() => _mix = _held;
}
