using System.Numerics;
using Korvalo.Engine;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels.Route.Legacy;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Levels.Route;

/// <summary>
/// The one route of the loaded level, from the start spot to the goal. Bikes, ghosts, cameras, displays and builders ask it where they
/// are and where the way leads. The level decides how its route is described.
/// </summary>
public sealed class LevelPath : Component, ISteady
{
    private ILevelPathImpl? _impl;

    public static LevelPath? Instance { get; private set; }

    /// <summary>The loaded level's goal.</summary>
    public Goal? Goal { get; private set; }

    /// <summary>There is a route to ask.</summary>
    public bool IsInitialized => _impl is { IsInitialized: true };

    /// <summary>A level is loaded.</summary>
    public bool HasImplementation => _impl is not null;

    public bool IsLegacyImplementation => _impl is LevelPathLegacyImpl;

    public bool IsSplineImplementation => _impl is LevelPathSplineImpl;

    public ILevelPathImpl LevelPathImpl => _impl ?? throw new InvalidOperationException("No level is loaded, so there is no route.");

    public Vector3 StartPosition => LevelPathImpl.StartPosition;

    public Vector3 GoalPosition => LevelPathImpl.GoalPosition;

    public Vector3 StartForward => LevelPathImpl.StartForward;

    public Vector3 GoalForward => LevelPathImpl.GoalForward;

    /// <summary>False where the whole level lies in the <see cref="LevelPlane"/>.</summary>
    public bool IsCurvedLevel => LevelPathImpl.IsCurvedLevel;

    /// <summary>Metres from start to goal.</summary>
    public float LevelDistance => LevelPathImpl.LevelDistance;

    /// <summary>The upright plane that a straight level lies in.</summary>
    public Plane LevelPlane => GetStraightRoute(nameof(LevelPlane)).LevelPlane;

    /// <summary>From the start to the goal of a straight level.</summary>
    public Vector3 LevelForward => GetStraightRoute(nameof(LevelForward)).LevelForward;

    /// <summary>The heading from start to goal, in degrees.</summary>
    public float GetLevelAngle => PathPosition.GetAngle(GoalPosition - StartPosition);

    /// <inheritdoc cref="ILevelPathImpl.GetPathPosition(Vector3, int?)"/>
    public PathPosition GetPathPosition(Vector3 position, int? pathTrackingId = null) =>
        LevelPathImpl.GetPathPosition(position, pathTrackingId);

    /// <inheritdoc cref="ILevelPathImpl.GetPathPosition(float, int?)"/>
    public PathPosition GetPathPosition(float percentage01, int? pathTrackingId = null) =>
        LevelPathImpl.GetPathPosition(percentage01, pathTrackingId);

    /// <inheritdoc cref="ILevelPathImpl.GetClosestPathPosition"/>
    public PathPosition GetClosestPathPosition(Vector3 position) => LevelPathImpl.GetClosestPathPosition(position);

    /// <inheritdoc cref="ILevelPathImpl.GetCurrentCurveRadius"/>
    public float GetCurrentCurveRadius(float position01) => LevelPathImpl.GetCurrentCurveRadius(position01);

    /// <inheritdoc cref="ILevelPathImpl.GetCurrentCurveAngle"/>
    public float GetCurrentCurveAngle(float position01) => LevelPathImpl.GetCurrentCurveAngle(position01);

    /// <inheritdoc cref="ILevelPathImpl.ResetEntityToTheLastCheckpointPosition"/>
    public PathPosition? ResetEntityToTheLastCheckpointPosition(int pathTrackingId) =>
        LevelPathImpl.ResetEntityToTheLastCheckpointPosition(pathTrackingId);

    /// <inheritdoc cref="ILevelPathImpl.ForgetEntity"/>
    public void ForgetEntity(int pathTrackingId) => LevelPathImpl.ForgetEntity(pathTrackingId);

    /// <inheritdoc cref="ILevelPathImpl.SaveCheckpointPosition"/>
    public PathPosition SaveCheckpointPosition(Vector3 position, int? pathTrackingId = null) =>
        LevelPathImpl.SaveCheckpointPosition(position, pathTrackingId);

    /// <inheritdoc cref="ILevelPathImpl.GetPathStartingFromPosition"/>
    public Vector3[] GetPathStartingFromPosition(Vector3 position, float distance, bool ignoreY) =>
        LevelPathImpl.GetPathStartingFromPosition(position, distance, ignoreY);

    /// <summary>Finds the route of the loaded level. What is known of those who follow it may be lost.</summary>
    public void InitializePath()
    {
        LevelMetaData? level = FindMetaData(World);
        if (level is null)
        {
            _impl = null;
            Goal = null;
            return;
        }

        if (HasAny<PiecePath>(level, static path => path.UseAsPlayerPath)) Use(static world => new LevelPathPiecePathImpl(world));
        else if (HasAny<SplineHelper>(level, static path => path.UseAsPlayerPath)) Use(static world => new LevelPathSplineImpl(world));
        else Use(static world => new LevelPathLegacyImpl(world));

        LevelPathImpl.InitializePath();
        Goal = level.Object.GetInChildren<Goal>();
    }

    /// <summary>The route for those who build a level, before anybody rides there; none if it has none.</summary>
    public static LevelPath? Find(World world)
    {
        LevelPath? route = Instance ?? world.Scenes.Get<LevelPath>();
        if (route is { IsInitialized: false }) route.InitializePath();
        return route is { IsInitialized: true } ? route : null;
    }

    /// <summary>What stands over everything in the loaded level.</summary>
    internal static LevelMetaData? FindMetaData(World world) =>
        LevelController.Instance is { } controller ? controller.MetaData : world.Scenes.Get<LevelMetaData>();

    protected override void OnWake() => Instance = this;

    protected override void OnStart()
    {
        if (!World.IsPlaying || LevelController.Instance is not { } controller) return;
        controller.OnLevelLoaded += OnLevelLoaded;
        if (controller.DEBUG_TESTAUSTILA) InitializePath();
    }

    /// <summary>While a level is being made, its route follows every change.</summary>
    protected override void OnFrame()
    {
        if (!World.IsPlaying) InitializePath();
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
        if (LevelController.Instance is { } controller) controller.OnLevelLoaded -= OnLevelLoaded;
    }

    private static bool HasAny<T>(LevelMetaData level, Predicate<T> isWanted)
        where T : class => level.Object.GetAllInChildren<T>(includeInactive: true).Exists(isWanted);

    /// <summary>Keeps the present way to describe routes, with all that it knows, if it is of the wanted kind.</summary>
    private void Use<T>(Func<World, T> create)
        where T : class, ILevelPathImpl
    {
        if (_impl is not T) _impl = create(World);
    }

    private void OnLevelLoaded()
    {
        InitializePath();
        _impl?.OnLevelLoaded();
    }

    private LevelPathLegacyImpl GetStraightRoute(string member) =>
        _impl as LevelPathLegacyImpl ?? throw new InvalidOperationException($"{member} only supported by legacy LevelPath.");
}
