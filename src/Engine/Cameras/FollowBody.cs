using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Cameras;

/// <summary>Keeps a camera at an offset from its target. A new target is followed without delay.</summary>
public sealed class FollowBody : CameraBody
{
    /// <summary>Metres from the target, in its frame.</summary>
    public Vector3 Offset = new(0f, 0f, -10f);

    /// <summary>Seconds to make up nearly all of the way, along each axis of the frame. 0 is at once.</summary>
    public Vector3 Damping = Vector3.One;

    public FollowFrame Frame = FollowFrame.Target;

    private SceneObject? _target;
    private Vector3 _goal;

    internal override void Move(Transform camera, SceneObject? target, Vector3 up, float seconds, bool cuts)
    {
        cuts |= target != _target;
        _target = target;
        if (target is null) return;

        Quaternion frame = GetFrame(target.Transform, up);
        Vector3 goal = target.Transform.Position + Vector3.Transform(Offset, frame);
        Vector3 lag = cuts ? Vector3.Zero : GetLag(camera.Position, goal, Quaternion.Conjugate(frame), seconds);
        camera.Position = goal - Vector3.Transform(lag, frame);
        _goal = goal;
    }

    private Vector3 GetLag(Vector3 position, Vector3 goal, Quaternion toFrame, float seconds)
    {
        Vector3 lag = Vector3.Transform(_goal - position, toFrame);
        Vector3 step = Vector3.Transform(goal - _goal, toFrame);
        return new Vector3(
            Lag.After(lag.X, step.X, Damping.X, seconds),
            Lag.After(lag.Y, step.Y, Damping.Y, seconds),
            Lag.After(lag.Z, step.Z, Damping.Z, seconds));
    }

    private Quaternion GetFrame(Transform target, Vector3 up)
    {
        if (Frame == FollowFrame.Target) return target.Rotation;
        Vector3 forward = target.Forward;
        return Rotations.Look(forward - up * Vector3.Dot(forward, up), up);
    }
}
