using System.Numerics;

namespace Korvalo.Game.Levels.Route;

/// <summary>
/// One way to describe a level's route. Whoever asks often gives a tracking id: the search then goes on where the same one's last
/// search ended, and stays on its stretch where the route comes close to itself.
/// </summary>
public interface ILevelPathImpl
{
    /// <summary>The level has such a route.</summary>
    bool IsInitialized { get; }

    Vector3 StartPosition { get; }

    Vector3 GoalPosition { get; }

    Vector3 StartForward { get; }

    Vector3 GoalForward { get; }

    /// <summary>False where the whole level lies in one vertical plane.</summary>
    bool IsCurvedLevel { get; }

    /// <summary>Metres from start to goal.</summary>
    float LevelDistance { get; }

    /// <summary>Finds the route of the loaded level.</summary>
    void InitializePath();

    /// <summary>The place on the route that is nearest to a point.</summary>
    PathPosition GetPathPosition(Vector3 position, int? pathTrackingId = null);

    PathPosition GetPathPosition(float percentage01, int? pathTrackingId = null);

    /// <summary>The place on the route that is nearest to a point, wherever anybody was before.</summary>
    PathPosition GetClosestPathPosition(Vector3 position) => GetPathPosition(position);

    /// <summary>Lets the searches of one asker go on from the saved checkpoint. Without one it changes and answers nothing.</summary>
    PathPosition? ResetEntityToTheLastCheckpointPosition(int pathTrackingId);

    /// <summary>Someone is somewhere else all of a sudden: its next search looks everywhere.</summary>
    void ForgetEntity(int pathTrackingId);

    /// <summary>Keeps the place on the route that is nearest to a point, in place of the one kept before.</summary>
    PathPosition SaveCheckpointPosition(Vector3 position, int? pathTrackingId = null);

    /// <summary>In metres; 0 where the route runs straight.</summary>
    float GetCurrentCurveRadius(float position01);

    /// <summary>In degrees, positive where the route turns left.</summary>
    float GetCurrentCurveAngle(float position01);

    /// <summary>Points of the route from the place nearest to a position onwards.</summary>
    /// <param name="distance">About how many metres of route they cover.</param>
    Vector3[] GetPathStartingFromPosition(Vector3 position, float distance, bool ignoreY);

    /// <summary>A new run begins: nobody has been anywhere yet.</summary>
    void OnLevelLoaded();
}
