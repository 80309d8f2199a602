using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <summary>The route of the loaded level, from the start spot to the goal. This one knows straight routes.</summary>
public partial class LevelPath : Component
{
    private StartSpot? _start;
    private Vector3 _way;

    public static LevelPath? Instance { get; private set; }

    /// <summary>There is a level to have a route.</summary>
    public bool HasImplementation { get; private set; }

    /// <summary>The route has a start and an end.</summary>
    public bool IsInitialized => _start.IsAlive() && Goal.IsAlive();

    public Goal? Goal { get; private set; }

    public Vector3 StartPosition => _start!.Transform.Position;

    public Vector3 GoalPosition => Goal!.Transform.Position;

    /// <summary>Normal of the vertical plane that the route lies in.</summary>
    public Vector3 PlaneNormal => Vector3.Cross(Vector3.UnitY, _way).ToDirection();

    /// <summary>Finds start and goal of the loaded level.</summary>
    public void InitializePath()
    {
        LevelMetaData? level = World.Scenes.Get<LevelMetaData>();
        HasImplementation = level is not null;
        _start = level?.Object.GetInChildren<StartSpot>();
        Goal = level?.Object.GetInChildren<Goal>();
        if (IsInitialized) _way = (GoalPosition - StartPosition) with { Y = 0f };
    }

    /// <summary>The place on the route that is nearest to a point.</summary>
    public PathPosition GetPathPosition(Vector3 position, int? pathTrackingId = null)
    {
        Vector3 onRoute = position - PlaneNormal * Vector3.Dot(PlaneNormal, position - StartPosition);
        float progress = Vector3.Dot(onRoute - StartPosition, _way) / _way.LengthSquared();
        return new PathPosition(onRoute, Vectors.SignedAngle(Vector3.UnitZ, _way, Vector3.UnitY), progress);
    }

    protected override void OnWake() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }
}
