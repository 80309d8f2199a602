/*
 * Places and turns the seen wheel in each frame without pushing the body. StartVisual hangs it on
 * the body and measures the first _offset; from then on OnFrame refreshes the axes, then calls
 * Spin and Follow. Spin comes first because it compares the place that Follow left in the last
 * frame, carried on by the body, with _oldPos. Follow then stores the new _offset, from which the
 * next frame starts.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Lets the wheel be seen where the ground has it, and turn as it rolls.</summary>
public sealed partial class Wheel
{
    private const int VisualRays = 20;
    private const int GhostVisualRays = 10;
    private const float VisualFan = 45f;
    private const float SlowestSpin = 0.01f;

    /// <summary>Metres below the axle at which the seen wheel hangs where there is no ground.</summary>
    public float VisualWheelOffset = 0.1f;

    /// <summary>Metres per second at which the seen wheel follows the ground.</summary>
    public float TESTI10 = 50f;

    /// <summary>From the start of the rays down to the seen wheel.</summary>
    private float _offset;

    private float _currentAngle;
    private float _currentRotatingSpeed;
    private Vector3 _oldPos;

    protected override void OnFrame()
    {
        if (!_isAlive || IsDisabled || VisualTransform is null) return;
        RefreshAxes();
        float time = World.Clock.FrameTime;
        Spin(VisualTransform, time);
        Follow(VisualTransform, time);
    }

    private void StartVisual()
    {
        if (VisualTransform is null) return;
        VisualTransform.Object.MoveTo(_body.Object, keepWorldPose: true);
        _offset = Vector3.Distance(RayStartPosition, VisualTransform.Position);
        _oldPos = VisualTransform.Position;
    }

    private void Spin(Transform visual, float time)
    {
        bool isRolling = IsOnGround && _bike is not { ShouldHoldStill: true };
        // Otherwise the last speed stays, so a wheel that leaves the ground keeps turning.
        if (isRolling) _currentRotatingSpeed = GetSpinSpeed(visual.Position, time);
        _currentAngle = (_currentAngle + _currentRotatingSpeed * time) % 360f;
        visual.LocalRotation = Rotations.About(Vector3.UnitX, _currentAngle);
    }

    /// <summary>Degrees per second. A wheel that is pressed against a step doesn't turn on.</summary>
    private float GetSpinSpeed(Vector3 position, float time)
    {
        Vector3 velocity = Velocity;
        if (time <= 0.001f || velocity.Length() < SlowestSpin) return 0f;

        // The shorter way counts. With 0.1 m in 0.02 s and a radius of 0.33 m, the speed below
        // comes to about 868 degrees per second.
        float way = MathF.Min(Vector3.Distance(position, _oldPos), Vector3.Distance(_oldGroundPoint, GroundPoint));
        _oldPos = position;
        float side = Vectors.AngleBetween(velocity, GroundForward) < 90f ? 1f : -1f;
        float speed = way * side * Rotations.ToDegrees / Radius / time;
        return _isSuperSlippery ? speed * _superSlipperyVisualWheelRotationSpeedMultiplier : speed;
    }

    private void Follow(Transform visual, float time)
    {
        Vector3 start = RayStartPosition;
        _surroundings.LookAround(start, FullLength);
        // Rebuilt from the body's present pose, so the wheel moves along with the body at once and
        // only its distance along the strut is eased.
        Vector3 place = start - _up * _offset;
        bool hasGround = _surroundings.RayCast(start, -_up, FullLength, out RayHit hit);
        // The hit is where the tyre's lowest point belongs, so the centre goes one radius higher:
        // a hit at 0.6 m puts it 0.27 m below the start.
        Vector3 target = hasGround ? LiftOutOfGround(start - _up * (hit.Distance - Radius)) : Position - _up * VisualWheelOffset;

        if (IsPenetrating)
        {
            place = target;
        }
        else
        {
            float step = TESTI10 * time * (Vector3.Dot(target - place, _up) > 0f ? 3f : 1f);
            place = Vectors.MoveTowards(place, target, step);
            // Easing may leave the wheel below its target, which would show it sunk into the
            // ground, so there it jumps the rest.
            if (hasGround && Vector3.Dot(place - target, _up) < 0f) place = target;
        }

        visual.Position = place;
        _offset = Vector3.Distance(start, place);
    }

    private Vector3 LiftOutOfGround(Vector3 centre)
    {
        int rays = _ghost is null ? VisualRays : GhostVisualRays;
        RayHit nearest = default;
        float distance = Radius;
        for (int i = 0; i < rays; i++)
        {
            Vector3 direction = DownTurned(-VisualFan + 2f * VisualFan * i / (rays - 1));
            // Only a hit nearer than the best so far counts. Without one, distance stays at Radius
            // and the push below is zero, whatever the empty hit's normal.
            if (!_surroundings.RayCast(centre, direction, Radius, out RayHit hit) || hit.Distance >= distance) continue;
            nearest = hit;
            distance = hit.Distance;
        }

        // A nearest hit at 0.25 m with a radius of 0.33 m moves the centre 0.08 m along that hit's
        // normal.
        return centre + nearest.Normal * (Radius - distance);
    }

    private void HideVisual()
    {
        if (VisualTransform is null) return;
        // Only the renderers go off; the object stays, so VisualPosition can still be read.
        foreach (MeshRenderer renderer in VisualTransform.Object.GetAllInChildren<MeshRenderer>()) renderer.IsEnabled = false;
    }
}
