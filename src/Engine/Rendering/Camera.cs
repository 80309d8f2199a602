using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Rendering;

/// <summary>An eye that looks along its forward axis.</summary>
public sealed class Camera : Component
{
    /// <summary>Upright opening in degrees.</summary>
    public float FieldOfView = 34f;

    public float NearDistance = 0.1f;

    public float FarDistance = 1000f;

    /// <summary>The layers that it sees, one bit each.</summary>
    public int LayerMask = ~0;

    /// <summary>Lower draws first, beneath the others.</summary>
    public int Order;

    protected internal override void OnEnabled() => World.Picture.Add(this);

    protected internal override void OnDisabled() => World.Picture.Remove(this);

    /// <summary>From the world to the eye: x right, y up, z ahead.</summary>
    public Matrix4x4 View
    {
        get
        {
            Matrix4x4 pose = Matrix4x4.CreateFromQuaternion(Transform.Rotation);
            pose.Translation = Transform.Position;
            return Matrix4x4.Invert(pose, out Matrix4x4 view) ? view : Matrix4x4.Identity;
        }
    }

    /// <summary>From the eye to the screen, -1 to 1 each way and in depth.</summary>
    public Matrix4x4 Projection(float aspect)
    {
        float scale = 1f / MathF.Tan(FieldOfView * Rotations.ToRadians * 0.5f);
        float depth = FarDistance - NearDistance;
        return new Matrix4x4(
            scale / aspect, 0f, 0f, 0f,
            0f, scale, 0f, 0f,
            0f, 0f, (FarDistance + NearDistance) / depth, 1f,
            0f, 0f, -2f * FarDistance * NearDistance / depth, 0f);
    }
}
