using System.Collections;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Replays;

namespace Korvalo.Game.Bikes.Looks;

/// <summary>
/// Leans a bike and its rider into the curves of the route, and with ramps that tilt. Only what is seen of them leans: the bike itself
/// stays upright. On straight levels there is nothing to do.
/// </summary>
public sealed partial class TiltBike : Component
{
    /// <summary>The rider.</summary>
    public Transform? Character;

    /// <summary>Degrees per second at which it leans over.</summary>
    public float TiltToAngleSpeed = 100f;

    /// <summary>Degrees per second at which it comes upright again.</summary>
    public float ReturnBackToNeutralAngleSpeed = 250f;

    /// <summary>Below this speed it doesn't lean in curves; ramps tilt it fully from there on.</summary>
    public float MinSpeedToTiltKMH = 10f;

    /// <summary>Leans fully in curves from here on.</summary>
    public float SpeedForMaxTiltKMH = 80f;

    /// <summary>Metres of the widest curve that it leans in.</summary>
    public float MaxRadiusToTilt = 80f;

    /// <summary>Metres of a curve, or less, that it leans fully in.</summary>
    public float RadiusForMaxTilt = 5f;

    /// <summary>How quickly the looks follow the lean's place; higher is quicker.</summary>
    public float smoothingFactorPositionnn = 1f;

    /// <summary>How quickly they follow its turn.</summary>
    public float smoothingFactorRotationnn = 2f;

    /// <summary>Degrees of a full lean in curves.</summary>
    public float maximumTiltAngle = 10f;

    private float _tiltBikeAngle;
    private BikeController? _bike;
    private GhostBikeController? _ghost;
    private Wheel[] _wheels = [];

    /// <summary>Degrees that it leans now; above 0 to the left.</summary>
    public float Lean => _tiltBikeAngle;

    private bool IsAlive => _ghost?.IsAlive ?? _bike is { IsAlive: true };

    private Vector3 OwnerPosition => _ghost?.Position ?? _bike?.Position ?? Transform.Position;

    private Vector3 OwnerForward => _ghost?.LevelForward ?? _bike?.LevelForward ?? Transform.Forward;

    protected override void OnStart()
    {
        if (LevelPath.Instance is not { IsInitialized: true, IsCurvedLevel: true })
        {
            IsEnabled = false;
            return;
        }

        _bike = Object.Get<BikeController>();
        _ghost = Object.GetInParents<GhostBikeController>();
        _wheels = [.. (Object.Parent ?? Object).GetAllInChildren<Wheel>(includeInactive: true)];
        StartRoutine(Begin());
    }

    protected override void OnDestroyed() => World.AfterLateFrameCalls -= Pose;

    protected override void OnLateFrame()
    {
        if (_visualParent is null || !IsAlive) return;
        float target = GetWantedLean();
        float speed = MathF.Abs(target) < 0.001f ? ReturnBackToNeutralAngleSpeed : TiltToAngleSpeed;
        _tiltBikeAngle = Numbers.MoveTowards(_tiltBikeAngle, target, speed * World.Clock.FrameTime);
    }

    /// <summary>By the next frame all parts have found each other.</summary>
    private IEnumerator Begin()
    {
        yield return null;
        SeparateLooks();

        // Fork and swing arm have found their wheels by then.
        World.AfterLateFrameCalls += Pose;
    }

    private float GetWantedLean()
    {
        float speed = (_ghost?.Velocity ?? _bike!.Velocity).Length() * BikeController.KmhPerMetrePerSecond;
        if (_ghost is null && _bike is { IsOnTiltingRamp: true } onRamp)
        {
            return MinSpeedToTiltKMH > 0f ? Numbers.Clamp01(speed / MinSpeedToTiltKMH) * onRamp.TiltingRampAngle : 0f;
        }

        bool isRolling = _ghost is { } ghost ? ghost.IsAnyWheelOnGround && ghost.IsGoingForward : _bike is { IsAnyWheelOnGround: true, IsGoingForward: true };
        return isRolling ? GetLeanInCurve(_ghost?.PercentageOnPath ?? _bike!.LevelProgress01, speed) : 0f;
    }

    private float GetLeanInCurve(float progress, float speed)
    {
        LevelPath path = LevelPath.Instance!;
        float angle = path.GetCurrentCurveAngle(progress);
        if (MathF.Abs(angle) < 1f) return 0f;
        float radius = MathF.Abs(path.GetCurrentCurveRadius(progress));
        return MathF.Sign(angle) * maximumTiltAngle
            * GetShare(speed, MinSpeedToTiltKMH, SpeedForMaxTiltKMH, whenEqual: 0f)
            * (1f - GetShare(radius, RadiusForMaxTilt, MaxRadiusToTilt, whenEqual: 0f));
    }

    private static float GetShare(float value, float from, float to, float whenEqual) =>
        from == to ? whenEqual : Numbers.Clamp01((value - from) / (to - from));
}
