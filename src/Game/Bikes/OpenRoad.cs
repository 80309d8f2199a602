using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Bikes;

/// <summary>Nothing but a straight way ahead, for bikes that are tried out or shown without a level.</summary>
public class OpenRoad(Vector3 start, Vector3 goal) : IBikeLevel
{
    private readonly Vector3 _flatWay = (goal - start) with { Y = 0f };

    public GameState GameState { get; set; } = GameState.NotStarted;

    public bool IsGoalReached { get; set; }

    public float GameTime { get; set; }

    public float CountdownLeftTime { get; set; }

    public bool ShouldHoldAbsolutelyStillDuringCountdown { get; set; }

    public bool UseNewPhysics { get; set; }

    public virtual bool IsCurvedLevel => false;

    public Vector3 LevelPlaneNormal => Vector3.Cross(Vector3.UnitY, _flatWay).ToDirection();

    public virtual PathPosition GetPathPosition(Vector3 position, int pathTrackingId)
    {
        Vector3 onPlane = position - LevelPlaneNormal * Vector3.Dot(LevelPlaneNormal, position - start);
        float angle = Vectors.SignedAngle(Vector3.UnitZ, _flatWay, Vector3.UnitY);
        return new PathPosition(onPlane, angle, Vector3.Dot(onPlane - start, _flatWay) / _flatWay.LengthSquared());
    }
}
