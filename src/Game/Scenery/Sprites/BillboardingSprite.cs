using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Sprites;

/// <summary>Turns flat scenery towards the camera: wholly, or about some of its axes only.</summary>
public sealed class BillboardingSprite : Component
{
    /// <summary>It only turns while somebody sees it.</summary>
    public bool Optimize = true;

    /// <summary>It faces the camera outright, whatever the switches of single axes say.</summary>
    public bool UseDirectQuaternion;

    /// <summary>Angles are those within its parent.</summary>
    public bool UseLocalSpace;

    /// <summary>It turns about its own axes, and keeps the way it was put up.</summary>
    public bool PreserveBaseRotation;

    public bool RotateX = true;

    public bool RotateY = true;

    /// <summary>It rolls as the camera passes by.</summary>
    public bool RotateZ = true;

    /// <summary>Degrees that it rolls for each one that it turns.</summary>
    public float ZSpinSpeedModifier = 1f;

    /// <summary>Degrees to add.</summary>
    public Vector3 RotateOffset;

    /// <summary>Metres squared from the camera, within which there is no direction to it.</summary>
    private const float Nearest = 0.0001f;

    private Transform? _camera;
    private Drawable? _picture;
    private Vector3 _baseAngles;
    private Quaternion? _base;

    public void SetCamera(Camera cam) => _camera = cam.Transform;

    protected override void OnWake()
    {
        _picture = Object.Get<Drawable>();
        _baseAngles = UseLocalSpace ? Transform.LocalEulerAngles : Transform.EulerAngles;
    }

    protected override void OnEnabled()
    {
        CameraProvider.CameraChanged += SetCamera;
        _camera = CameraProvider.GetMainCameraTransform();
    }

    protected override void OnDisabled() => CameraProvider.CameraChanged -= SetCamera;

    protected override void OnLateFrame()
    {
        if (_camera is null || !_camera.Object.IsAlive() || (Optimize && _picture is not { IsInView: true })) return;
        Vector3 toCamera = _camera.Position - Transform.Position;
        if (toCamera.LengthSquared() < Nearest) return;

        Quaternion parent = UseLocalSpace && Transform.Parent is { } above ? above.Rotation : Quaternion.Identity;
        Quaternion look = Rotations.Look(Vector3.Normalize(toCamera));
        Quaternion turn = PreserveBaseRotation ? TurnFromBase(parent, look) : Turn(Quaternion.Conjugate(parent) * look);
        if (UseLocalSpace) Transform.LocalRotation = turn;
        else Transform.Rotation = turn;
    }

    private Quaternion Turn(Quaternion look)
    {
        if (UseDirectQuaternion) return look * Rotations.FromEuler(RotateOffset);
        Vector3 angles = Rotations.ToEuler(look);
        return Rotations.FromEuler(new Vector3(
            RotateX ? angles.X + RotateOffset.X : _baseAngles.X,
            RotateY ? angles.Y + RotateOffset.Y : _baseAngles.Y,
            RotateZ ? angles.Y * ZSpinSpeedModifier + _baseAngles.Z + RotateOffset.Z : _baseAngles.Z));
    }

    private Quaternion TurnFromBase(Quaternion parent, Quaternion look)
    {
        Quaternion own = _base ??= UseLocalSpace ? Transform.LocalRotation : Transform.Rotation;
        Vector3 angles = Rotations.ToEuler(Quaternion.Conjugate(parent * own) * look);
        return own * Rotations.FromEuler(new Vector3(
            RotateX ? angles.X + RotateOffset.X : 0f,
            RotateY ? angles.Y + RotateOffset.Y : 0f,
            RotateZ ? angles.Y * ZSpinSpeedModifier + RotateOffset.Z : 0f));
    }
}
