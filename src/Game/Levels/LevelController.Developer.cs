using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <content>For developers: from checkpoint to checkpoint, and from bike to bike.</content>
public partial class LevelController
{
    public void OnNextCheckPoint() => Jump(1);

    public void OnPreviousCheckPoint() => Jump(-1);

    /// <summary>Rides on, or from the start, on the next model in the list.</summary>
    public void OnNextBike()
    {
        Bike next = overrideBike + 1;
        overrideBike = Enum.IsDefined(next) ? next : Bike.Motocross;
        if (IsCheckpointReached) SetCheckpointButtonClicked();
        else RestartClicked();
    }

    /// <summary>Stores the checkpoint that lies so many further along the route. False if there is none.</summary>
    public bool OnCheckpointDisplacementPressed(int displacement)
    {
        List<Transform> places = GetCheckpointsInPathOrder();
        int target = (IsCheckpointReached ? GetClosestCheckpointIndex(places, GetCurrentCheckPointPosition()) : 0) + displacement;
        if (!places.IsNotNullAndHasIndex(target)) return false;
        SetCheckpointReached(places[target].Object, isEditorDebug: true);
        return true;
    }

    /// <summary>The start, and behind it all checkpoints in the order in which they are ridden.</summary>
    public List<Transform> GetCheckpointsInPathOrder()
    {
        if (MetaData is not { } level)
        {
            D.LogError("LevelController: MetaData is null", this);
            return [];
        }

        if (level.Object.GetInChildren<StartSpot>() is not { } start || level.Object.GetInChildren<Goal>() is not { } goal)
        {
            D.LogError("LevelController: start or goal missing", this);
            return [];
        }

        IEnumerable<Transform> checkpoints = level.Object.GetAllInChildren<CheckPoint>().Select(static checkpoint => checkpoint.Transform);
        return [.. checkpoints.Prepend(start.Transform).OrderBy(place => GetPathProgress(place.Position, start.Transform.Position, goal.Transform.Position))];
    }

    /// <param name="places">In the order in which they are ridden.</param>
    public int GetClosestCheckpointIndex(List<Transform> places, Vector3 position)
    {
        if (places.Count == 0) return 0;
        Vector3 start = places[0].Position;
        Vector3 goal = MetaData?.Object.GetInChildren<Goal>()?.Transform.Position ?? start;
        float progress = GetPathProgress(position, start, goal);
        IEnumerable<float> distances = places.Select(place => MathF.Abs(GetPathProgress(place.Position, start, goal) - progress));
        return distances.Index().MinBy(static distance => distance.Item).Index;
    }

    /// <summary>Grows along the way from start to goal. On straight levels it is no share of the way, but good enough to compare.</summary>
    public float GetPathProgress(Vector3 position, Vector3 start, Vector3 goal)
    {
        LevelPath? path = LevelPath.Instance;
        if (path is { IsInitialized: false }) path.InitializePath();
        if (path is { IsInitialized: true, IsCurvedLevel: true }) return path.GetClosestPathPosition(position).Percentage01;
        return Vector3.Dot((position - start) with { Y = 0f }, (goal - start) with { Y = 0f });
    }

    private void Jump(int displacement)
    {
        if (!OnCheckpointDisplacementPressed(displacement)) return;
        Ride.WasFinishedByDebug = true;
        SetCheckpointButtonClicked();
        IRidePages.Current?.OnStartLevel();
    }
}
