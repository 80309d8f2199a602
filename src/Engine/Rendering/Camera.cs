using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Rendering;

/// <summary>An eye that looks along its forward axis.</summary>
public sealed class Camera : Component
{
    /// <summary>Upright opening in degrees. On screens narrower than 16:9 it opens further, so that no less is seen to the sides.</summary>
    public float FieldOfView = 34f;

    public float NearDistance = 0.1f;

    public float FarDistance = 1000f;

    /// <summary>The layers that it sees, one bit each.</summary>
    public int LayerMask = ~0;

    public CameraClearing Clearing = CameraClearing.Sky;

    public Colour Background = Colour.Black;

    /// <summary>Off for views that are too small or too plain for them.</summary>
    public bool ShowsShadows = true;

    /// <summary>Draws into this instead of the window.</summary>
    public RenderTexture? Target;

    /// <summary>Shows the other side of all surfaces, for a projection that mirrors the picture.</summary>
    public bool HasInvertedFaces;

    private const float UsualAspect = 16f / 9f;

    private Matrix4x4? _ownProjection;
    private int _order;

    /// <summary>Lower draws first, beneath the others.</summary>
    public int Order
    {
        get => _order;
        set
        {
            if (_order == value) return;
            _order = value;
            if (!IsRunning) return;
            Picture.Remove(this);
            Picture.Add(this);
        }
    }

    /// <summary>Width of its picture divided by the height, as last drawn.</summary>
    public float Aspect { get; internal set; } = UsualAspect;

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

    /// <summary>From the eye to the screen, -1 to 1 each way and in depth. What is set stays until <see cref="ResetProjection"/>.</summary>
    public Matrix4x4 Projection
    {
        get => _ownProjection ?? Perspective();
        set => _ownProjection = value;
    }

    /// <summary>Draws what it sees into its target, now. Without a graphics card nothing happens.</summary>
    public void Draw() => World.Picture.Renderer?.Draw(Picture, this);

    /// <summary>Draws what it sees into a picture, and reads it back: four bytes a pixel, bottom row first. Without a graphics card it is empty.</summary>
    public byte[] Read(RenderTexture picture)
    {
        if (World.Picture.Renderer is not { } renderer) return new byte[picture.Width * picture.Height * 4];
        RenderTexture? usual = Target;
        Target = picture;
        try
        {
            renderer.Draw(Picture, this);
            byte[] pixels = renderer.Read(picture);
            DivideByOpacity(pixels);
            return pixels;
        }
        finally
        {
            Target = usual;
        }
    }

    /// <summary>
    /// What it sees now as a picture of its own, as <see cref="PngWriter"/> takes it. With a see-through background only things are in it.
    /// </summary>
    public byte[] Photograph(int width, int height)
    {
        var picture = new RenderTexture($"photograph by {Object.Name}", width, height);
        byte[] pixels = Read(picture);
        picture.Destroy();
        return pixels;
    }

    /// <summary>Goes back to the projection that its fields describe.</summary>
    public void ResetProjection() => _ownProjection = null;

    /// <summary>Where a point is seen, from (0, 0) at the lower left to (1, 1) at the upper right, and in z its distance ahead.</summary>
    public Vector3 ToPicture(Vector3 point)
    {
        Vector4 seen = Vector4.Transform(new Vector4(point, 1f), View * Projection);
        return new Vector3(seen.X / seen.W * 0.5f + 0.5f, seen.Y / seen.W * 0.5f + 0.5f, seen.W);
    }

    /// <summary>The ray on which a place of the picture lies, (0, 0) at the lower left and (1, 1) at the upper right.</summary>
    public (Vector3 Origin, Vector3 Direction) RayThrough(Vector2 place)
    {
        if (!Matrix4x4.Invert(View * Projection, out Matrix4x4 toWorld)) return (Transform.Position, Transform.Forward);
        Vector4 far = Vector4.Transform(new Vector4(place * 2f - Vector2.One, 1f, 1f), toWorld);
        Vector3 origin = Transform.Position;
        return (origin, Vector3.Normalize(far.AsVector3() / far.W - origin));
    }

    protected internal override void OnEnabled() => Picture.Add(this);

    protected internal override void OnDisabled() => Picture.Remove(this);

    private static void DivideByOpacity(byte[] pixels)
    {
        for (int i = 0; i < pixels.Length; i += 4)
        {
            int opacity = pixels[i + 3];
            if (opacity is 0 or 255) continue;
            for (int part = i; part < i + 3; part++) pixels[part] = (byte)Math.Min(255, (pixels[part] * 255 + opacity / 2) / opacity);
        }
    }

    private Matrix4x4 Perspective()
    {
        float scale = 1f / MathF.Tan(FieldOfView * Rotations.ToRadians * 0.5f);
        if (Target is null) scale *= MathF.Min(1f, Aspect / UsualAspect);
        float depth = FarDistance - NearDistance;
        return new Matrix4x4(
            scale / Aspect, 0f, 0f, 0f,
            0f, scale, 0f, 0f,
            0f, 0f, (FarDistance + NearDistance) / depth, 1f,
            0f, 0f, -2f * FarDistance * NearDistance / depth, 0f);
    }
}
