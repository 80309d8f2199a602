using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Flights, which keep their speed, and what their landings cost: the more crooked and hard, the more, up to a crash.</summary>
public sealed partial class BikeController
{
    /// <summary>Seconds without ground that are no flight yet, but a hop over bumps.</summary>
    private const float ShortestHop = 0.05f;

    private const float ShortestFlight = 0.2f;
    private const float WobbleRate = 15f;
    private const float WobbleCalm = 3f;

    private float _groundDrag = -1f;
    private float _flightTime;
    private float _wobble;
    private float _wobbleTime;
    private Vector3 _flightVelocity;

    /// <summary>Something has shaken the rider.</summary>
    /// <param name="strength01">0 is nothing; more than 1 throws him off.</param>
    public void Shake(float strength01)
    {
        if (IsGarageBike) return;
        if (strength01 > 1f) KillPlayer(new DeathParameters());
        else if (strength01 > _wobble) (_wobble, _wobbleTime) = (strength01, 0f);
    }

    private void UpdateFlight()
    {
        if (_groundDrag < 0f) _groundDrag = Body.LinearDrag;
        Body.LinearDrag = _flightTime > ShortestHop ? PhysicsHAX.DragInAir : _groundDrag;
        if (!IsAnyWheelOnGround)
        {
            _flightTime += Clock.StepTime;
            _flightVelocity = Velocity;
            if (_flightTime > ShortestHop) Body.AddForce(new Vector3(0f, -PhysicsHAX.ExtraFall, 0f), ForceMode.Acceleration);
            return;
        }

        if (_flightTime > ShortestFlight && !_superBouncyEnabled) Land();
        _flightTime = 0f;
        Wobble();
    }

    private void Land()
    {
        PhysicsHAXParameters hax = PhysicsHAX;
        Vector3 normal = (FrontWheel.IsOnGround ? FrontWheel : RearWheel).NormalAhead;
        float tilt = Vectors.AngleBetween(Up, normal);
        float crooked01 = Numbers.Clamp01((tilt - hax.StraightLanding) / (hax.WorstLanding - hax.StraightLanding));
        float hardest = hax.HardestStraightLanding + (hax.HardestCrookedLanding - hax.HardestStraightLanding) * crooked01;
        float strength = -Vector3.Dot(_flightVelocity, normal) / hardest;
        float cost = (strength - hax.FreeLanding01) / (1f - hax.FreeLanding01);
        if (cost <= 0f) return;

        Shake(strength > 1f ? strength : cost);
        Body.Velocity *= 1f - hax.LandingLoss01 * MathF.Min(cost, 1f);
    }

    /// <summary>The bike rocks until the rider has caught himself.</summary>
    private void Wobble()
    {
        if (_wobble < 0.01f) return;
        _wobbleTime += Clock.StepTime;
        AddTorqueToWheel(RearWheel.IsOnGround ? 1 : 0, PhysicsHAX.WobbleTorque * _wobble * MathF.Sin(_wobbleTime * WobbleRate));
        _wobble *= 1f - WobbleCalm * Clock.StepTime;
    }
}
