using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Cameras.Garage;

/// <summary>Turns what holds a camera about the upright axis, by hand, and back when it is left alone.</summary>
public abstract class OneAxisCamera : Component
{
    /// <summary>Degrees in one frame: a flick doesn't make it spin.</summary>
    private const float FastestTurn = 10f;

    /// <summary>What comes from farther away is taken for a jump and left out.</summary>
    private const float FarthestReturn = 100f;

    public Transform? CameraParent;
    public Transform? CameraOriginalPositionTransform;

    /// <summary>Degrees per second for a drag over the whole width of the screen in a frame.</summary>
    public float RotatingSpeed = 50f;

    /// <summary>Degrees per second.</summary>
    public float AutoRotatingSpeed = 22f;

    /// <summary>Share of the way back that it goes in a second.</summary>
    public float RotationSpeedToStart = 100f;

    public bool returnToOriginalSpot;
    public float thetaMax;
    public float thetaMin = -160f;

    private protected readonly ViewDrag _drag = new();

    /// <summary>Degrees, from -180 to 180, so that limits on both sides of 0 hold.</summary>
    private protected float currentYRotation;

    private float _startYaw;

    private protected abstract bool HasLimits { get; }

    /// <summary>An angle within a range that may lead across 0.</summary>
    public static float ClampAngle(float angle, float min, float max)
    {
        (angle, min, max) = (NormalizeAngle(angle), NormalizeAngle(min), NormalizeAngle(max));
        if (min <= max) return Math.Clamp(angle, min, max);
        if (angle <= max || angle >= min) return angle;
        return angle - max > min - angle ? min : max;
    }

    /// <summary>From 0 up to 360.</summary>
    public static float NormalizeAngle(float angle) => angle % 360f is var rest and < 0f ? rest + 360f : angle % 360f;

    /// <param name="dx">Degrees.</param>
    /// <param name="dy">Has no use here.</param>
    public void RotateCamera(float dx, float dy)
    {
        float yaw = currentYRotation - Math.Clamp(dx, -FastestTurn, FastestTurn);
        Turn(HasLimits ? Math.Clamp(yaw, thetaMin, thetaMax) : yaw);
    }

    public void RotateCameraBackToOriginalRotation()
    {
        float present = CameraParent!.LocalEulerAngles.Y;
        float yaw = present + Numbers.ShortestTurn(present, _startYaw) * MathF.Min(1f, RotationSpeedToStart * World.Clock.FrameTime);
        if (HasLimits) yaw = ClampAngle(yaw, thetaMin, thetaMax);
        if (MathF.Abs(Numbers.ShortestTurn(present, yaw)) <= FarthestReturn) Turn(yaw);
    }

    protected override void OnWake()
    {
        _startYaw = CameraParent!.LocalEulerAngles.Y;
        Turn(_startYaw);
    }

    /// <summary>Turns by what the hand has done in this frame. False while nothing is held.</summary>
    private protected bool TurnByHand(Func<Vector2, bool>? mayBegin = null)
    {
        if (!_drag.Read(World, out Vector2 way, mayBegin)) return false;
        RotateCamera(way.X * RotatingSpeed * World.Clock.FrameTime / Math.Max(1, World.Application.Screen.Width), 0f);
        return true;
    }

    private protected void Turn(float yaw)
    {
        currentYRotation = Numbers.ShortestTurn(0f, yaw);
        CameraParent!.LocalEulerAngles = CameraParent.LocalEulerAngles with { Y = currentYRotation };
    }
}
