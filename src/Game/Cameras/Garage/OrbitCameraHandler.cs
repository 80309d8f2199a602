using System.Numerics;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Cameras.Garage;

/// <summary>Goes round something by hand, or by itself when it is left alone, and finds the way back.</summary>
public sealed class OrbitCameraHandler : Component
{
    private const float LeastStick = 0.2f;
    private const float StickDegreesPerSecond = 170f;

    /// <summary>What it goes round. Without it nothing moves.</summary>
    public Transform? target;

    /// <summary>What goes round it; its own object unless another is named.</summary>
    public Transform? cameraTransform;

    public float defaultYaw = -90f;
    public float defaultPitch;
    public bool canRotateManually = true;

    /// <summary>Degrees for a drag over the whole width of the screen.</summary>
    public float rotatingSpeed = 180f;

    public bool dragPitch = true;
    public float minPitch = -15f;
    public float maxPitch = 45f;
    public bool useYawLimits;
    public float minYaw = -160f;
    public float maxYaw;
    public bool autoRotate;

    /// <summary>Degrees per second.</summary>
    public float autoRotatingSpeed = 5f;

    /// <summary>Seconds that it is left alone before.</summary>
    public float autoRotateDelay = 1f;

    /// <summary>Left alone it goes back to where it began, in place of going round.</summary>
    public bool returnToDefaultAngles;

    public Curve returnCurve = Curve.EaseInOut();

    private readonly ViewDrag _drag = new();
    private float _distance = 2f;
    private float _autoRotateDir = 1f;
    private float _idleTimer;
    private bool _isReturning;
    private Vector2 _returnStart;
    private Vector2 _returnWay;
    private float _returnDuration;
    private float _returnTime;

    public Transform Cam => cameraTransform ?? Transform;

    /// <summary>In degrees.</summary>
    public float Yaw { get; private set; }

    /// <summary>In degrees; above 0 it looks down.</summary>
    public float Pitch { get; private set; }

    /// <summary>Metres.</summary>
    [Engine.Content.Stored]
    public float Distance
    {
        get => _distance;
        set
        {
            _distance = value;
            Apply();
        }
    }

    public void SetTarget(Transform? newTarget)
    {
        target = newTarget;
        Apply();
    }

    public void ResetToDefaultAngles()
    {
        (Yaw, Pitch, _idleTimer, _autoRotateDir, _isReturning) = (defaultYaw, defaultPitch, autoRotateDelay, 1f, false);
        Apply();
    }

    /// <summary>Stands the camera where its angles say.</summary>
    public void Apply()
    {
        if (target is null) return;
        Quaternion turn = Rotations.FromEuler(new Vector3(Pitch, Yaw, 0f));
        Cam.SetPose(target.Position - Vector3.Transform(Vector3.UnitZ, turn) * _distance, turn);
    }

    /// <summary>Goes round by so many degrees, as far as its limits let it.</summary>
    public void Rotate(float dx, float dy)
    {
        _isReturning = false;
        Yaw -= dx;
        if (useYawLimits && Yaw < minYaw) (Yaw, _autoRotateDir) = (minYaw, 1f);
        else if (useYawLimits && Yaw > maxYaw) (Yaw, _autoRotateDir) = (maxYaw, -1f);
        Pitch = Math.Clamp(Pitch + dy, minPitch, maxPitch);
    }

    protected override void OnEnabled() => ResetToDefaultAngles();

    protected override void OnFrame()
    {
        float seconds = World.Clock.FrameTime;
        DragByHand(seconds);
        RotateAlone(seconds);
        Apply();
    }

    private void DragByHand(float seconds)
    {
        if (!canRotateManually) return;
        if (_drag.Read(World, out Vector2 way))
        {
            Vector2 degrees = way * (rotatingSpeed / Math.Max(1, World.Application.Screen.Width));
            _idleTimer = 0f;
            Rotate(degrees.X, dragPitch ? degrees.Y : 0f);
        }
        else if (FindStick() is var stick && stick != Vector2.Zero)
        {
            _idleTimer = 0f;
            Rotate(-stick.X * StickDegreesPerSecond * seconds, dragPitch ? -stick.Y * StickDegreesPerSecond * 0.4f * seconds : 0f);
        }
        else
        {
            _idleTimer += seconds;
        }
    }

    private Vector2 FindStick()
    {
        for (int i = 0; i < World.Input.Devices.Count; i++)
        {
            if (World.Input.Devices[i] is Gamepad pad && pad.RightStick.Vector.Length() > LeastStick) return pad.RightStick.Vector;
        }

        return Vector2.Zero;
    }

    private void RotateAlone(float seconds)
    {
        if (!autoRotate || _drag.IsOn || _idleTimer < autoRotateDelay) _isReturning = false;
        else if (returnToDefaultAngles) Return(seconds);
        else Rotate(autoRotatingSpeed * seconds * _autoRotateDir, 0f);
    }

    private void Return(float seconds)
    {
        if (!_isReturning)
        {
            _isReturning = true;
            _returnTime = 0f;
            _returnStart = new Vector2(Yaw, Pitch);
            _returnWay = new Vector2(Numbers.ShortestTurn(Yaw, defaultYaw), Numbers.ShortestTurn(Pitch, defaultPitch));
            _returnDuration = autoRotatingSpeed > 0f ? _returnWay.Length() / autoRotatingSpeed : float.PositiveInfinity;
        }

        _returnTime += seconds;
        float part = _returnDuration > 0f ? Numbers.Clamp01(_returnTime / _returnDuration) : 1f;
        Vector2 angles = _returnStart + _returnWay * returnCurve.At(part);
        (Yaw, Pitch) = (angles.X, angles.Y);
    }
}
