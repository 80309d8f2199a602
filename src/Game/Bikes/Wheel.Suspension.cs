using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Bikes;

/// <summary>The rays that carry the bike, and what they notice of the ground.</summary>
public sealed partial class Wheel
{
    private const int SuspensionRays = 21;
    private const float SuspensionFan = 15f;
    private const float DecompressionPerSecond = 5f;
    private const float HardestLanding = 20f;

    /// <summary>Compression gained within a step that no curve of the ground explains.</summary>
    private const float SuddenPress = 0.12f;

    /// <summary>Share of a fall that a strut catches within a step, so that the bike is seen to sink into its springs.</summary>
    private const float CaughtInStep01 = 0.5f;

    /// <summary>Radians per second at which a landing on one wheel brings down the other.</summary>
    private const float FastestSlap = 3f;

    /// <summary>Metres per second that a strut may always give its end of the bike within a step.</summary>
    private const float SoftestThrow = 1f;

    private float _drop;
    private RayHit _sunkIn;
    private bool _isPressedSuddenly;

    /// <summary>False as well before the first step, so that a new bike isn't kicked up by the ground that it stands on.</summary>
    private bool _colliderPreviouslyOn;

    private bool ShouldSkipForce => _isRearWheel && _bike is { ShouldSkipRearWheelForce: true };

    private void UpdateSuspension()
    {
        float before = Compression;
        IsOnMovingPhysicsPlatform = false;
        Nylkyttaako = false;
        IsOnCustomGround = false;

        if (TryFindGround(out RayHit hit))
        {
            CarryBike(hit, before);
        }
        else
        {
            TellGround(null);
            if (!WasTouchingBall) IsOnGround = false;
            Compression = Numbers.MoveTowards(Compression, 0f, DecompressionPerSecond * Clock.StepTime);
            HangAt(Numbers.MoveTowards(_drop, HangDrop, HangSpeed * Clock.StepTime));
        }

        _colliderPreviouslyOn = !_collider.IsTrigger;
    }

    private bool TryFindGround(out RayHit nearest)
    {
        nearest = default;
        float shortest = float.PositiveInfinity;
        Vector3 start = RayStartPosition;
        for (int i = 0; i < SuspensionRays; i++)
        {
            Vector3 direction = DownTurned(-SuspensionFan + 2f * SuspensionFan * i / (SuspensionRays - 1));
            if (!_surroundings.RayCast(start, direction, FullLength, out RayHit hit)) continue;
            if (hit.Distance >= shortest || IsWall(hit)) continue;
            nearest = hit;
            shortest = hit.Distance;
        }

        return shortest < float.PositiveInfinity;
    }

    private void CarryBike(in RayHit hit, float before)
    {
        Compression = 1f - hit.Distance / FullLength;

        bool hasBallChanged = _colliderPreviouslyOn == _collider.IsTrigger;
        float change = hasBallChanged ? 0f : before - Compression;
        float largest = MaxCompressionDeltaPerFrame;
        float rate = Math.Clamp(change, -largest, largest) / Clock.StepTime;

        if (!IsOnGround) _bike?.ReceiveWheelCollision(Numbers.Clamp01(MathF.Abs(rate) / HardestLanding));

        float stiffness = GetStiffness(largestShare: Compression * Compression);
        float strength = Compression * Spring * stiffness - rate * Damper * stiffness;
        if (Compression > BumpStopFrom) strength += (Compression - BumpStopFrom) * (BumpStop - rate * BumpStopDamper);
        Vector3 force = hit.Normal * strength;
        bool isPush = Vectors.AngleBetween(_up, force) < 90f && CarriesBody;
        _isPressedSuddenly = Compression - before > SuddenPress || (_isPressedSuddenly && Compression > BumpStopFrom);
        if (isPush && _isPressedSuddenly) force = WithoutThrow(hit, force);
        if (isPush && !ShouldSkipForce) _body.AddForceAt(force, _isPressedSuddenly && !_otherWheel.IsOnGround ? GetCalmPosition(force) : GetForcePosition());

        if (!WasTouchingBall) StandOn(hit);
        HeedGround(hit.Collider);

        // What is deadly has broken it loose, and it rolls from where it is.
        if (!_isAlive) return;
        if (!WasTouchingBall) HangAt(hit.Distance - Radius - OrigOffset);
        HeedLayer(hit, force);
        TellGround(hit.Collider);
    }

    /// <summary>
    /// A strut that is pressed within one step pushes so hard for the whole of the next that it would throw the bike up, long before it has
    /// stretched. So it never pushes its end of the bike away from the way ahead faster than it can stretch.
    /// </summary>
    private Vector3 WithoutThrow(in RayHit ground, Vector3 force)
    {
        Vector3 place = Position, normal = ground.Normal;
        float turn = Vector3.Dot(Vector3.Cross(place - _body.WorldCentreOfMass, normal), _body.Transform.Right);
        float yielding = 1f / _body.Mass + turn * turn / (_body.Inertia?.X ?? _body.Mass);
        float gained = force.Length() * yielding * Clock.StepTime;
        if (gained < SoftestThrow) return force;

        Vector3 away = GetNormalAhead(ground.Point, _up, isNeverFalling: _up.Y > 0.5f);
        float share = MathF.Max(0.3f, Vector3.Dot(normal, away));
        float leaving = Vector3.Dot(_body.GetVelocityAt(place), away);
        float allowed = (FastestStretch - (leaving < 0f ? leaving * CaughtInStep01 : leaving)) / share;
        return gained <= allowed ? force : force * (MathF.Max(0f, allowed) / gained);
    }

    /// <summary>Upright on the line from a point of the ground to another a little further on: stones and edges have other normals, ramps and loops have not.</summary>
    /// <param name="up">The way up as it is seen from there.</param>
    private Vector3 GetNormalAhead(Vector3 place, Vector3 up, bool isNeverFalling)
    {
        const float stride = 1f, above = 1f, below = 1f;
        Vector3 way = Vector3.Cross(RouteRight, up);
        if (Vector3.Dot(Velocity, way) < 0f) way = -way;
        if (!World.Physics.RayCast(place + way * stride + up * above, -up, above + below, out RayHit next, Layers.WheelMask))
        {
            return isNeverFalling ? Vector3.UnitY : up;
        }

        Vector3 line = next.Point - place;
        if (isNeverFalling) line.Y = MathF.Max(0f, line.Y);
        Vector3 normal = Vector3.Cross(line, RouteRight).ToDirection();
        return Vector3.Dot(normal, up) < 0f ? -normal : normal;
    }

    /// <summary>The suspension stiffens with the wheel's speed, up to the given share of the extra stiffness.</summary>
    private float GetStiffness(float largestShare)
    {
        float range = MaxExtraSpringForceSpeed - MinExtraSpringForceSpeed;
        float speed = _body.GetVelocityAt(Position).Length();
        float share = range == 0f ? 0f : Numbers.Clamp01((speed - MinExtraSpringForceSpeed) / range);
        return 1f + (MaxExtraSpringForceOnHighSpeed - 1f) * MathF.Min(share, largestShare);
    }

    /// <summary>Hard landings on one wheel would turn the bike by some degrees within a step, and back in the next.</summary>
    private Vector3 GetCalmPosition(Vector3 force)
    {
        Vector3 right = _body.Transform.Right, centre = _body.WorldCentreOfMass, lever = GetForcePosition() - centre;
        float rate = Vector3.Dot(_body.AngularVelocity, right);
        float gained = Vector3.Dot(Vector3.Cross(lever, force), right) * Clock.StepTime / (_body.Inertia?.X ?? _body.Mass);
        float allowed = gained > 0f ? FastestSlap - rate : -FastestSlap - rate;
        return gained == 0f ? centre + lever : centre + lever * Numbers.Clamp01(allowed / gained);
    }

    private Vector3 GetForcePosition()
    {
        PhysicsHaxParameters hax = PhysicsHaxParams;
        bool isMoved = hax.UseCustomForcePosition && _ghost is null
            && (!hax.UseCustomForceOnlyIfOtherWheelIsNotGrounded || _otherWheel.IsOnGround);
        return isMoved ? Vector3.Lerp(Position, _body.Position, Numbers.Clamp01(hax.ForcePosition01)) : Position;
    }

    private void HangAt(float drop)
    {
        _drop = drop;
        Transform.LocalPosition = _restPosition - new Vector3(0f, drop, 0f);
    }

    private void HeedGround(Collider ground)
    {
        if (ground.Object.Tag == Tags.Deadly)
        {
            _ghost?.SetDeathAfterFinished();
            _bike?.SetWeelCollisionOnDeadlyStuff();
        }
        else if (ground.Object.Tag == Tags.Water && TouchesLevel)
        {
            EnterWater(ground.Object);
        }
    }

    private void HeedLayer(in RayHit hit, Vector3 force)
    {
        SceneObject ground = hit.Collider.Object;
        switch (ground.Layer)
        {
            case Layers.Secrets when TouchesLevel:
                ground.GetInParents<SecretCollectible>()?.CollectCollectible();
                break;
            case Layers.PhysicsMovingPlatform when hit.Collider.Body is { } platform:
                IsOnMovingPhysicsPlatform = true;
                MovingPhysicsPlatformSpeed = platform.Velocity;
                break;
            case Layers.PhysicsObjects when TouchesLevel && hit.Collider.Body is { } thing:
                if (ground.Tag == Tags.WaitForBikeTouch) TellOfTouch(ground);
                if (Vectors.AngleBetween(force, hit.Normal) < 90f) thing.AddForceAt(-force, Position);
                break;
        }
    }

    private static void TellOfTouch(SceneObject touched)
    {
        for (SceneObject? at = touched; at is not null; at = at.Parent)
        {
            for (int i = 0; i < at.Components.Count; i++) (at.Components[i] as IBikeTouchListener)?.OnBikeTouch();
        }
    }

    private bool IsSunk()
    {
        PenetrationPreventionParameters parameters = PenetrationPreventionParams;
        IsPenetrating = false;
        if (parameters.SkipPenetrationCheck) return false;

        Vector3 direction = DownTurned(parameters.RayAngle);
        Vector3 origin = RayStartPosition - direction * parameters.StartOffset;
        if (parameters is { UseDirectionTransform: true, DirectionTransform: { } ray }) (origin, direction) = (ray.Position, ray.Forward);
        if (!_surroundings.RayCast(origin, direction, parameters.RayLength, out RayHit hit)) return false;

        IsPenetrating = true;
        PentrationNormal = hit.Normal;
        _sunkIn = hit;
        return true;
    }

    private void PushOut()
    {
        BikeController bike = _bike!;
        bike.OnWheelPenetrating(_isRearWheel, PenetrationPreventionParams.ExtraTorqueFactor);
        _collider.IsTrigger = true;
        Compression = 1f;
        float stiffness = bike.UseNewPhysics2025 ? GetStiffness(largestShare: 1f) : 1f;
        float endStop = (1f - BumpStopFrom) * BumpStop;
        _body.AddForceAt(WithoutThrow(_sunkIn, PentrationNormal * (Spring * stiffness + endStop)), Position);

        Vector3 velocity = _body.Velocity;
        if (Vectors.AngleBetween(velocity, PentrationNormal) > 90f)
        {
            _body.Velocity = velocity - PentrationNormal * Vector3.Dot(velocity, PentrationNormal);
        }

        _colliderPreviouslyOn = !_collider.IsTrigger;
    }
}
