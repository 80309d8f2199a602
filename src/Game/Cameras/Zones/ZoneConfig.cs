using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Cameras.Zones;

/// <summary>A stretch of the route that is seen through a camera of its own.</summary>
public sealed class ZoneConfig
{
    /// <summary>Where it begins, from 0 at the start of the level to 1 at the goal.</summary>
    public float Start;

    public float End;

    /// <summary>It only holds for bikes at certain heights.</summary>
    public bool HasYLimits;

    /// <summary>The lowest and the highest, in the world.</summary>
    public Vector2 YRange;

    public CameraPositionMode PositionMode;

    /// <summary>Metres from the bike, along its way.</summary>
    public Vector3 FollowOffset;

    public Vector3 CameraPosition;

    /// <summary>From 0 to 1.</summary>
    public float LevelPathPosition;

    public Vector3 LevelPathOffset;

    public SceneObject? FollowTransform;

    public CameraAimMode AimMode;

    /// <summary>Metres from what is looked at.</summary>
    public Vector3 AimOffset;

    public Vector3 CameraEulerAngles;

    public SceneObject? AimTransform;

    public TargetGroupConfig? TargetGroup;

    public SplineContainer? DollyPath;

    public FOVMode FovMode;

    /// <summary>In degrees.</summary>
    public float FOV = 70f;

    public BlendTimeMode BlendTimeMode;

    /// <summary>In seconds.</summary>
    public float EnterTime = UsualTime;

    /// <summary>In seconds.</summary>
    public float ExitTime = UsualTime;

    /// <summary>Of several cameras the one with the highest is shown.</summary>
    public int Priority = PathCameraZones.CameraOnPriority;

    private const float UsualTime = 1.5f;

    internal float? OwnEnterTime => BlendTimeMode is BlendTimeMode.OverrideEnterTime or BlendTimeMode.OverrideEnterAndExitTime ? EnterTime : null;

    internal float? OwnExitTime => BlendTimeMode is BlendTimeMode.OverrideExitTime or BlendTimeMode.OverrideEnterAndExitTime ? ExitTime : null;

    /// <summary>Whether it holds for a bike.</summary>
    /// <param name="progress">How far the bike is on the route, from 0 to 1.</param>
    internal bool Holds(float progress, float height) =>
        Start <= progress && progress <= MathF.Max(Start, End) && (!HasYLimits || (YRange.X <= height && height <= YRange.Y));
}
