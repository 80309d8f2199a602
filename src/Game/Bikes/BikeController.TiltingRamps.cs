/*
 * Looks for a tilting ramp under the bike in each step of the ride and takes the ramp's tilt from
 * the progress along the route. Below the speed that the ramp asks for at this tilt, the run ends.
 * While a wheel touches the ground, a pull against the ground normals holds the bike on, stronger
 * the steeper the tilt.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes;

/// <summary>Ramps that tilt to the side hold the bike while it is fast enough, and drop it otherwise.</summary>
public sealed partial class BikeController
{
    private const float SmallestTilt = 0.1f;
    private const float RampReach = 50f;

    private readonly RayHit[] _rampHitBuffer = new RayHit[32];

    /// <summary>In m/s² on a ramp that stands upright.</summary>
    private readonly float rampGlueAcceleration = 40f;

    /// <summary>In m/s² for each m/s away from the ramp.</summary>
    private readonly float rampGlueDamping = 8f;

    private readonly float maxRampGlueAcceleration = 120f;

    public bool IsOnTiltingRamp { get; private set; }

    /// <summary>In degrees.</summary>
    public float TiltingRampAngle { get; private set; }

    /// <summary>
    /// Without a ramp the angle keeps its last value, so it counts only while IsOnTiltingRamp is
    /// true.
    /// </summary>
    private void UpdateTiltingRamp()
    {
        IsOnTiltingRamp = false;
        if (FindTiltingRamp() is not { } ramp) return;

        IsOnTiltingRamp = true;
        TiltingRampAngle = ramp.GetTiltAngle(LevelProgress01);
        float tilt = MathF.Abs(TiltingRampAngle);
        if (tilt < SmallestTilt) return;

        if (Velocity.Length() < ramp.GetRequredSpeedOnTiltedRamp(tilt))
        {
            ramp.SetTiltRampDeathColliders();
            KillPlayer(new DeathParameters { FailReason = FailReason.TooSlowForTiltedRamp });
        }

        if (IsAnyWheelOnGround) StickToRamp(Numbers.Clamp01(tilt / 90f));
    }

    private RampCreator? FindTiltingRamp()
    {
        // The ray starts 1 m above the body and ends 49 m below it, so a bike in the air over a
        // ramp counts as on it and needs the speed too.
        int count = World.Physics.RayCastAll(Position + Vector3.UnitY, -Vector3.UnitY, RampReach, _rampHitBuffer);
        for (int i = 0; i < count; i++)
        {
            Collider collider = _rampHitBuffer[i].Collider;
            if (collider.Object.Tag != Tags.Ramp) continue;
            RampCreator? ramp = collider.Object.GetInParents<RampCreator>();
            if (ramp is { HasTilt: true }) return ramp;
            if (ramp is null) D.LogError("No RampCreator found", collider);
        }

        return null;
    }

    private void StickToRamp(float strength)
    {
        Vector3 normal = GetGroundNormals();
        // Two equal normals add up to length 2; half of that keeps the pull the same as with one
        // wheel.
        if (AreBothWheelsOnGround) normal *= 0.5f;
        if (Vectors.AngleBetween(normal, Velocity) > 90f) return;

        float away = MathF.Max(0f, Vector3.Dot(normal, Velocity));
        // Moving away at 5 m/s gives 40 + 5 * 8 = 80 m/s², which a tilt of 45 degrees halves to
        // 40. From 10 m/s on the limit of 120 holds.
        float pull = MathF.Min(rampGlueAcceleration + away * rampGlueDamping, maxRampGlueAcceleration);
        Body.AddForce(-normal * (pull * strength), ForceMode.Acceleration);
    }

    /// <summary>The sum of the normals under the wheels that touch the ground.</summary>
    private Vector3 GetGroundNormals()
    {
        Vector3 normals = Vector3.Zero;
        foreach (Wheel wheel in Wheels)
        {
            if (wheel.IsOnGround) normals += wheel.GroundNormal;
        }

        return normals;
    }
}
