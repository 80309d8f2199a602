using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Cameras.Garage;

/// <summary>Goes round a bike on a sphere, swings back and forth when it is left alone, and comes no nearer than the bike lets it.</summary>
public sealed class GarageCameraHandler : Component
{
    private const int HeldPriority = 999;
    private const float ZoomStep = 0.1f;

    public GarageViewController? garageViewController;

    /// <summary>The middle of the sphere, and what is looked at.</summary>
    public Transform? BikePosition;

    public Transform? CameraTransform;

    /// <summary>Where it drifts to, if it is to return.</summary>
    public Transform? CameraOriginalPositionTransform;

    /// <summary>What it looks at first. The way there is how far away it stays.</summary>
    public Transform? CameraLookAtTransform;

    /// <summary>Degrees per second for a drag over the whole width of the screen in a frame.</summary>
    public float RotatingSpeed = 50f;

    public float ZoomSpeed = 10f;

    /// <summary>Metres around the camera that are kept free.</summary>
    public float MinDistance = 0.5f;

    /// <summary>Degrees per second.</summary>
    public float AutoRotatingSpeed = 22f;

    /// <summary>How far down and up the camera may look from, in degrees.</summary>
    public float minFii = -20f;

    /// <inheritdoc cref="minFii"/>
    public float maxFii = 80f;
    public bool returnToOriginalSpot;
    public GarageUiState garageUiState = GarageUiState.CUSTOMIZE_BIKE;
    public float resetRotation = -15f;
    public bool useCameraLimitAngles = true;

    /// <summary>How far it may go around the bike, in degrees.</summary>
    public float thetaMax;

    /// <inheritdoc cref="thetaMax"/>
    public float thetaMin = -160f;

    private readonly ViewDrag _drag = new();
    private readonly List<Collider> _touched = [];
    private VirtualCamera? _virtualCamera;
    private float _length;
    private float _theta;
    private float _fii;
    private float _zoomDistance;

    public Vector3 BikePos => BikePosition!.Position;

    public Vector3 TargetPos => CameraLookAtTransform!.Position;

    /// <summary>Degrees round the bike.</summary>
    public float Theta => _theta;

    /// <summary>Degrees above the ground.</summary>
    public float Fii => _fii;

    private VirtualCamera? View => _virtualCamera ??= CameraTransform?.Object.Get<VirtualCamera>();

    public void InitSphericalCoordinates()
    {
        CameraTransform!.LookAt(TargetPos, Vector3.UnitY);
        if (_length < 0.001f) _length = Vector3.Distance(CameraTransform.Position, TargetPos);
        (_fii, _theta) = (2f, resetRotation);
    }

    public void RotateCamera(float dx, float dy)
    {
        _theta -= dx;
        if (useCameraLimitAngles && (_theta < thetaMin || _theta > thetaMax))
        {
            _theta = Math.Clamp(_theta, thetaMin, thetaMax);
            if (!returnToOriginalSpot) AutoRotatingSpeed = -AutoRotatingSpeed;
        }

        _fii += dy;
        SetCameraPos();
    }

    public void SetCameraPos()
    {
        if (_length < 0.001f) _length = Vector3.Distance(CameraTransform!.Position, TargetPos);
        _fii = Math.Clamp(_fii, minFii, maxFii);
        Vector3 direction = Vector3.Transform(Vector3.UnitY, Rotations.FromEuler(new Vector3(90f - _fii, _theta, 0f)));
        CameraTransform!.LocalPosition = direction * (_length - _zoomDistance);
        CameraTransform.LookAt(BikePos, Vector3.UnitY);
    }

    /// <summary>Comes nearer by so many metres, unless the bike is in the way.</summary>
    public void Zoom(float delta)
    {
        _zoomDistance = MathF.Max(0f, _zoomDistance + delta);
        Vector3 way = Vector3.Normalize(CameraTransform!.Position - BikePos);
        while (_zoomDistance > ZoomStep && IsBlocked(BikePos + way * (_length - _zoomDistance))) _zoomDistance -= ZoomStep;
        SetCameraPos();
    }

    protected override void OnEnabled() => InitSphericalCoordinates();

    protected override void OnFrame()
    {
        float seconds = World.Clock.FrameTime;
        if (_drag.Read(World, out Vector2 way))
        {
            way *= RotatingSpeed * seconds / Math.Max(1, World.Application.Screen.Width);
            RotateCamera(way.X, way.Y);
        }
        else if (garageViewController?.CameraCanBeRotatedManually() != false)
        {
            Vector2 drift = returnToOriginalSpot ? FindWayBack() : Vector2.UnitX;
            RotateCamera(drift.X * AutoRotatingSpeed * seconds, drift.Y * AutoRotatingSpeed * seconds);
        }

        View?.Priority = _drag.IsOn ? HeldPriority : 1;
    }

    private Vector2 FindWayBack()
    {
        Vector3 way = CameraOriginalPositionTransform!.Position - CameraTransform!.Position;
        if (way.Length() < Rotations.SmallestLength) return Vector2.Zero;
        way = Vector3.Normalize(way);
        return new Vector2(way.X, way.Y);
    }

    private bool IsBlocked(Vector3 place)
    {
        _touched.Clear();
        World.Physics.CollectTouched(place, _zoomDistance + MinDistance, _touched, 1 << Layers.Bike);
        return _touched.Count > 0;
    }
}
