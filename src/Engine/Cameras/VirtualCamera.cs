using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Cameras;

/// <summary>
/// A place to film from. Of all that are active, a brain shows the one with the highest priority on its real camera.
/// Its object stands where the camera does, and may be moved by hand: damped stages go on from there.
/// </summary>
public sealed class VirtualCamera : Component
{
    public int Priority = 10;

    /// <summary>What its body goes by. Without it the camera stays where it is.</summary>
    public SceneObject? Follow;

    /// <summary>What it aims at. Without it the camera keeps its turn.</summary>
    public SceneObject? LookAt;

    public Lens Lens = new();

    public CameraBody? Body;

    public CameraAim? Aim;

    public CameraNoise? Noise;

    private bool _isNew = true;
    private long _frame = -1;

    /// <summary>What it showed last. It stays when the camera is switched off, for blends that leave it.</summary>
    internal CameraView View { get; private set; }

    protected internal override void OnEnabled()
    {
        _isNew = true;
        World.CameraRig.Add(this);
    }

    protected internal override void OnDisabled() => World.CameraRig.Remove(this);

    /// <summary>Moves, turns and shakes it, once a frame.</summary>
    internal void Update(Vector3 up)
    {
        Clock clock = World.Clock;
        if (_frame == clock.FrameCount) return;
        _frame = clock.FrameCount;

        SceneObject? subject = Resolve(LookAt, out float radius);
        Body?.Move(Transform, Resolve(Follow, out _), up, clock.FrameTime, _isNew);
        Aim?.Turn(Transform, subject, up, clock.FrameTime, _isNew);
        _isNew = false;

        (Vector3 offset, Quaternion turn) = Noise?.Shake(clock.FrameTime) ?? (Vector3.Zero, Quaternion.Identity);
        offset += World.CameraRig.GetImpulses(Object.Get<ImpulseListener>());
        Vector3? point = subject is null ? null : Aim?.GetPoint(subject);
        Vector3 position = Transform.Position + Transform.ToWorldDirection(offset);
        View = new CameraView(position, Transform.Rotation * turn, GetLens(point, radius), point);
    }

    private static SceneObject? Resolve(SceneObject? target, out float radius)
    {
        radius = 0f;
        if (!target.IsAlive()) return null;
        if (target.Get<TargetGroup>() is not { } group) return target;

        group.Gather();
        radius = group.Radius;
        return target;
    }

    /// <summary>Opens the lens where a group would not fit into the picture.</summary>
    private Lens GetLens(Vector3? point, float radius)
    {
        const float Widest = 100f;
        if (radius <= 0f || point is not { } centre) return Lens;
        float distance = MathF.Max(radius, Vector3.Distance(Transform.Position, centre));
        float needed = MathF.Min(Widest, 2f * MathF.Asin(radius / distance) * Rotations.ToDegrees);
        return Lens with { FieldOfView = MathF.Max(Lens.FieldOfView, needed) };
    }
}
