using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Scenes;

/// <summary>
/// Where an object stands: position, turn and size within its parent. x is right, y up, z forward.
/// World values are worked out when asked for and kept until something above changes.
/// </summary>
public class Transform
{
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;

    private bool _isStale = true;
    private bool _hasChanged = true;
    private Matrix4x4 _localToWorld;
    private Quaternion _rotation;

    internal Transform(SceneObject owner) => Object = owner;

    /// <summary>Raised when the world pose may have changed, once until it is next read.</summary>
    public event Action? Moved;

    public SceneObject Object { get; }

    public Transform? Parent => Object.Parent?.Transform;

    public virtual Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (_localPosition == value) return;
            _localPosition = value;
            MarkStale();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation == value) return;
            _localRotation = value;
            MarkStale();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value) return;
            _localScale = value;
            MarkStale();
        }
    }

    /// <summary>The turn within the parent in degrees: about z first, then x, then y.</summary>
    public Vector3 LocalEulerAngles
    {
        get => Rotations.ToEuler(_localRotation);
        set => LocalRotation = Rotations.FromEuler(value);
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent is { } parent ? parent.ToLocalPoint(value) : value;
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return _rotation;
        }
        set => LocalRotation = Parent is { } parent ? Quaternion.Normalize(Quaternion.Conjugate(parent.Rotation) * value) : value;
    }

    public Vector3 EulerAngles
    {
        get => Rotations.ToEuler(Rotation);
        set => Rotation = Rotations.FromEuler(value);
    }

    /// <summary>The size in the world, exact as long as no turned object stands in an unevenly scaled one.</summary>
    public Vector3 Scale => Parent is { } parent ? parent.Scale * _localScale : _localScale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            Refresh();
            return ref _localToWorld;
        }
    }

    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out Matrix4x4 inverse) ? inverse : default;

    /// <summary>True from any change of the world pose until whoever watches it sets it back.</summary>
    public bool HasChanged
    {
        get => _hasChanged;
        set
        {
            Refresh();
            _hasChanged = value;
        }
    }

    public void SetLocalPose(Vector3 position, Quaternion rotation)
    {
        LocalPosition = position;
        LocalRotation = rotation;
    }

    public void SetPose(Vector3 position, Quaternion rotation)
    {
        if (Parent is { } parent)
        {
            position = parent.ToLocalPoint(position);
            rotation = Quaternion.Normalize(Quaternion.Conjugate(parent.Rotation) * rotation);
        }

        SetLocalPose(position, rotation);
    }

    public Vector3 ToWorldPoint(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    public Vector3 ToLocalPoint(Vector3 world) => Vector3.Transform(world, WorldToLocal);

    /// <summary>Turns a direction into the world's axes and keeps its length.</summary>
    public Vector3 ToWorldDirection(Vector3 local) => Vector3.Transform(local, Rotation);

    /// <summary>Turns a direction into this object's axes and keeps its length.</summary>
    public Vector3 ToLocalDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Conjugate(Rotation));

    public void LookAt(Vector3 target, Vector3 up) => Rotation = Rotations.Look(target - Position, up);

    /// <summary>Gives it a pose and size in the world. Within a parent without size nothing has any.</summary>
    internal virtual void SetWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        SetPose(position, rotation);
        Vector3 above = Parent?.Scale ?? Vector3.One;
        LocalScale = new Vector3(Share(scale.X, above.X), Share(scale.Y, above.Y), Share(scale.Z, above.Z));

        static float Share(float whole, float part) => part == 0f ? 0f : whole / part;
    }

    internal void MarkStale()
    {
        _hasChanged = true;
        if (_isStale) return;
        _isStale = true;
        Moved?.Invoke();
        foreach (SceneObject child in Object.Children) child.Transform.MarkStale();
    }

    private void Refresh()
    {
        if (!_isStale) return;

        Matrix4x4 local = Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
        local.Translation = LocalPosition;
        if (Parent is { } parent)
        {
            _localToWorld = local * parent.LocalToWorld;
            _rotation = Quaternion.Normalize(parent.Rotation * _localRotation);
        }
        else
        {
            _localToWorld = local;
            _rotation = _localRotation;
        }

        _isStale = false;
    }
}
