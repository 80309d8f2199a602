using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>
/// Upright steps that come faster than the physics can follow. At 80 km/h a bike gets on by half a metre in each step: without this, chance
/// would decide whether a wheel is stopped by a ledge or finds itself within it.
/// </summary>
public sealed partial class Wheel
{
    /// <summary>Metres per second below which the solid ball is quick enough.</summary>
    private const float SlowestImpact = 3f;

    /// <summary>Metres per second that a flying bike needs, or its rear falls below the edge before it gets there.</summary>
    private const float SlowestInAir = 5f;

    /// <summary>Metres above the tyre's lowest point up to which the ground behind a step is looked for.</summary>
    private const float HighestStep = 1.3f;

    /// <summary>On walls and in loops there are no steps, by the height of the bike's up direction.</summary>
    private const float SteepestWithSteps = 0.5f;

    /// <summary>Metres beyond the edge in which the wheel may still be deep in what it rolls over.</summary>
    private const float PassingWay = 1f;

    /// <summary>Steps up to this share of its radius are rolled over, as kerbs and stairs are.</summary>
    public float RolledStep01 = 0.8f;

    /// <summary>Steps from this share of its radius on stop a front wheel.</summary>
    public float CatchingStep01 = 1.4f;

    /// <summary>Share of its speed beyond <see cref="ClimbingSpeed"/> that a bike loses when its second wheel hits a step one metre high.</summary>
    public float LossPerMetre = 1.2f;

    /// <summary>Metres per second at which the second wheel climbs a step without loss.</summary>
    public float ClimbingSpeed = 5f;

    private Vector3 _step;
    private Vector3 _stepWay;

    /// <summary>The wheel is on its way over a step that hasn't stopped it, and nothing but the suspension holds it.</summary>
    public bool IsPassingStep => _stepWay != Vector3.Zero;

    /// <summary>It stands before something upright that is too high to be climbed.</summary>
    public bool IsAtWall { get; private set; }

    private void MeetSteps()
    {
        Vector3 velocity = _body.Velocity;
        if (IsPassingStep)
        {
            float beyond = Vector3.Dot(Position - _step, _stepWay), pace = Vector3.Dot(velocity, _stepWay);
            if (beyond > PassingWay || pace < SlowestImpact / 3f) _stepWay = Vector3.Zero;
            else LiftOverStep(-beyond, pace * Clock.StepTime);
        }

        Vector3 way = _bike!.LevelForward;
        float speed = Vector3.Dot(velocity, way);
        if (speed < 0f) (speed, way) = (-speed, -way);
        if (speed < SlowestImpact || _up.Y < SteepestWithSteps) return;
        if (!TryFindStep(way, speed, out RayHit wall, out float time, out float top, out float height)) return;

        bool isSecond = Vector3.Dot(_otherWheel.Position - wall.Point, way) > 0f;
        float left = isSecond ? GetSpeedAfterClimb(speed, height) : speed * (1f - GetCatch(height));

        // Who is thrown off flies on as fast as he came.
        if (!isSecond) _bike.Shake((speed - left) / _bike.PhysicsHAX.HardestStop);
        if (left < (isSecond || _otherWheel.IsOnGround ? SlowestImpact / 2f : SlowestInAir)) left = 0f;
        else (_step, _stepWay) = (wall.Point with { Y = top }, way);

        // The rest of the step is ridden at the new speed.
        Vector3 lost = way * (speed - left);
        _body.Shift(lost * time);
        _body.Velocity = velocity - lost;
    }

    /// <summary>
    /// The second wheel climbs as it gets on. A high edge would otherwise end up above the strut, which then finds no ground to push against.
    /// </summary>
    private void LiftOverStep(float distance, float stride)
    {
        const float clearance = 0.15f;
        float missing = _step.Y + clearance - RayStartPosition.Y;
        if (missing <= 0f) return;
        float lift = missing * (distance > stride ? stride / distance : 1f);
        float lever = Vector3.Dot(_body.Position - Position, _body.Transform.Forward);
        _body.Shift(new Vector3(0f, lift / 2f, 0f));
        _body.Rotation = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(_body.Transform.Right, lift / 2f / lever) * _body.Rotation);
        RefreshAxes();
    }

    private bool IsBeforeWall()
    {
        const float climbable = 0.6f, reach = 0.3f, steepestGround = 0.3f;
        if (_ghost is not null || _isRearWheel || !_otherWheel.IsOnGround) return false;
        Vector3 way = _bike!.LevelForward, up = _otherWheel.GroundNormal;
        return _surroundings.RayCast(Position, way, Radius + reach, out RayHit wall)
            && Vector3.Dot(wall.Normal, way) < -0.75f && Vector3.Dot(wall.Normal, up) < steepestGround
            && _surroundings.RayCast(Position + up * climbable, way, Radius + reach, out _);
    }

    private float GetCatch(float height)
    {
        float share = Numbers.Clamp01((height / Radius - RolledStep01) / (CatchingStep01 - RolledStep01));
        return share * share * (3f - 2f * share);
    }

    private float GetSpeedAfterClimb(float speed, float height) =>
        speed <= ClimbingSpeed ? speed : ClimbingSpeed + (speed - ClimbingSpeed) * (1f - Numbers.Clamp01((height - RolledStep01 * Radius) * LossPerMetre));

    /// <summary>Finds an upright step that the tyre runs into before the next physics step.</summary>
    /// <param name="time">Seconds until then.</param>
    /// <param name="top">The height of its upper edge.</param>
    /// <param name="height">Metres that the tyre has to climb.</param>
    private bool TryFindStep(Vector3 way, float speed, out RayHit wall, out float time, out float top, out float height)
    {
        const int rays = 4;
        (wall, time, top, height) = (default, 0f, 0f, 0f);
        float length = Radius + speed * Clock.StepTime;
        Vector3 lowest = Position - new Vector3(0f, Radius, 0f);

        // A hard landing may have pressed the tyre into the ground, whose inside has walls of its own.
        if (_surroundings.RayCast(Position + new Vector3(0f, Radius, 0f), -Vector3.UnitY, 2f * Radius, out RayHit ground)) lowest = ground.Point;
        bool isThere = false;
        for (int i = 0; i < rays; i++)
        {
            Vector3 from = lowest + new Vector3(0f, Radius * (RolledStep01 + (i - 1) * 0.6f), 0f);
            if (!_surroundings.RayCast(from, way, isThere ? wall.Distance : length, out RayHit hit)) continue;

            // Loose things are pushed away instead.
            bool isFirm = hit.Collider.Body is null or { IsKinematic: true };
            if (isFirm && IsWall(hit) && Vector3.Dot(hit.Normal, way) < 0f) (wall, isThere) = (hit, true);
        }

        if (!isThere) return false;
        time = Math.Clamp((wall.Distance - Radius) / speed, 0f, Clock.StepTime);
        lowest.Y += _body.GetVelocityAt(Position).Y * time;
        Vector3 above = (wall.Point + way * 0.05f) with { Y = lowest.Y + HighestStep };
        bool isHigher = _surroundings.RayCast(lowest + new Vector3(0f, HighestStep, 0f), way, wall.Distance + 0.1f, out _);
        top = !isHigher && _surroundings.RayCast(above, -Vector3.UnitY, 2f * HighestStep, out RayHit edge) ? edge.Point.Y : above.Y;
        height = top - lowest.Y;
        if (!IsPassingStep) return height > 0f;

        // On stairs the wheel is still on its way onto the step before.
        height -= MathF.Max(0f, _step.Y - lowest.Y);
        return height > 0f && Vector3.Dot(wall.Point - _step, _stepWay) > 0.1f;
    }

    /// <summary>
    /// What stands upright across the way. In loops and on banks the ground has led there by and by, and the bike lies along it. Where slopes
    /// are made of boxes, the ends between them lean towards the bike.
    /// </summary>
    private bool IsWall(in RayHit hit) =>
        hit.Normal.Y > -0.1f
        && MathF.Abs(Vector3.Dot(hit.Normal, _bike?.LevelForward ?? _ahead)) > 0.75f
        && Vector3.Dot(hit.Normal, _up) < 0.85f
        && (!IsOnGround || Vector3.Dot(hit.Normal, GroundNormal) < 0.6f);
}
