using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Effects;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Data;

namespace Korvalo.Game.Bikes;

/// <summary>What challenges and things in levels make of the bike. It lasts until the next bike.</summary>
public sealed partial class BikeController
{
    private const int SUPER_BOUNCY_MIN_AIRBORNE_FRAMES = 3;

    private bool _isReverseBike;
    private bool _isBigWheels;
    private float _noFronWheelMaxFrontDownDuration = 1f;
    private float _collisionTimer;
    private float _airTorqueMultiplier = 1f;

    private bool _isSuperSlippery;
    private float _superSlipperyGasMultiplier = 1f;
    private float _superSlipperyBrakeMultiplier = 1f;

    private bool _superBouncyEnabled;
    private int _superBouncyAirborneFrames;
    private Vector3 _superBouncyLastAirborneVelocity;
    private float _superBouncyMinImpactVelocity;
    private float _superBouncyBounceCoefficient;

    /// <summary>The bike rides on its rear wheel alone, its front may scrape over the ground.</summary>
    public bool IsNoFrontWheelChallenge { get; private set; }

    /// <summary>Engine or frame lie on something. Only noticed while there is no front wheel.</summary>
    public bool IsOnBodyCollision => _collisionTimer > 0f;

    /// <summary>Lets the whole bike face backwards.</summary>
    public void SetReverseBike()
    {
        _isReverseBike = true;
        PrefabFlip.Flip180Y(Holder);
        Object.GetInChildren<DriverAnimations>()?.ReverseHead();
    }

    public void SetBigWheels() => _isBigWheels = true;

    /// <param name="maxFrontDownDuration">Seconds that the front may slide over the ground before it grips.</param>
    public void SetNoFronWheelChallenge(float maxFrontDownDuration)
    {
        _noFronWheelMaxFrontDownDuration = maxFrontDownDuration;
        IsNoFrontWheelChallenge = true;
    }

    public void SetSuperSlipperyEnabled(float gasMultiplier, float brakeMultiplier, float visualWheelRotationSpeedMultiplier)
    {
        _superSlipperyGasMultiplier = gasMultiplier;
        _superSlipperyBrakeMultiplier = brakeMultiplier;
        _isSuperSlippery = true;
        RearWheel.SetSuperSlipperyEnabled(visualWheelRotationSpeedMultiplier);
    }

    /// <summary>Makes flips in the air quicker or slower.</summary>
    public void SetAirTorqueMultiplier(float multiplier) => _airTorqueMultiplier = multiplier;

    /// <param name="speedThresholdForBounceKmh">Slower landings don't bounce.</param>
    /// <param name="bounceVelocityRatio">Share of the landing speed that the bike goes up with again.</param>
    public void SetSuperBouncyEnabled(float speedThresholdForBounceKmh, float bounceVelocityRatio)
    {
        _superBouncyBounceCoefficient = bounceVelocityRatio;
        _superBouncyEnabled = true;
        _superBouncyMinImpactVelocity = speedThresholdForBounceKmh / KmhPerMetrePerSecond;
    }

    /// <summary>Lets cameras look higher than usual.</summary>
    public void OffsetCameraLookAtTarget(float offset)
    {
        if (BikeLevel is not null) BikeLevel.Transform.Position += BikeLevel.Transform.Up * offset;
    }

    /// <summary>Lets the wheels raise the dust of another theme.</summary>
    public void SetBikeDustEffect(Theme theme) => Object.Get<BikeEffects>()?.SetDustByTheme(theme);

    /// <summary>A wheel's solid ball hit something before its suspension did.</summary>
    public void OnWheelPhysicsCollision(Vector3 contactNormal)
    {
        if (!_superBouncyEnabled || _superBouncyAirborneFrames < SUPER_BOUNCY_MIN_AIRBORNE_FRAMES) return;
        _superBouncyAirborneFrames = 0;
        Bounce(contactNormal);
    }

    void ICollisionListener.OnCollisionBegun(in Collision collision) => NoticeScraping(collision);

    void ICollisionListener.OnCollisionStayed(in Collision collision) => NoticeScraping(collision);

    void ICollisionListener.OnCollisionEnded(in Collision collision)
    {
        if (!IsNoFrontWheelChallenge || !IsBodyCollider(collision.Own.Id)) return;
        _collisionTimer = 0f;
        _friction = 0f;
    }

    /// <summary>A bike without front wheel slides on its front for a moment only.</summary>
    private void NoticeScraping(in Collision collision)
    {
        if (!IsNoFrontWheelChallenge || !IsBodyCollider(collision.Own.Id)) return;
        _collisionTimer += Clock.StepTime;
        if (_collisionTimer > _noFronWheelMaxFrontDownDuration) _friction = 1f;
    }

    private void UpdateSuperBouncy()
    {
        if (!_superBouncyEnabled) return;
        if (!IsAnyWheelOnGround)
        {
            _superBouncyAirborneFrames++;
            _superBouncyLastAirborneVelocity = Velocity;
            return;
        }

        int airborneFrames = _superBouncyAirborneFrames;
        _superBouncyAirborneFrames = 0;
        if (airborneFrames >= SUPER_BOUNCY_MIN_AIRBORNE_FRAMES) Bounce(GetGroundNormals().ToDirection());
    }

    private void Bounce(Vector3 normal)
    {
        float impact = -Vector3.Dot(normal, _superBouncyLastAirborneVelocity);
        if (impact < _superBouncyMinImpactVelocity) return;
        Vector3 alongGround = Velocity - normal * Vector3.Dot(normal, Velocity);
        Body.Velocity = alongGround + normal * (_superBouncyBounceCoefficient * impact);
    }
}
