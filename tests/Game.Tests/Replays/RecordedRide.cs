using System.Numerics;
using Korvalo.Common.Drives;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Tests.Replays;

/// <summary>A ride with a crash and a way back, as it was recorded and as it really was.</summary>
internal sealed class RecordedRide
{
    private readonly List<(Vector3 Place, Vector3 Nose, bool IsAlive)> _steps = [];

    private RecordedRide(GhostLevel level)
    {
        level.Game.Add(new StepWatch(() => Note(level.Run)));
        level.Ride(() => level.Run.PlayerBike!.LevelProgress01 > 0.68f);
        level.Run.PlayerBike!.KillPlayer(new BikeController.DeathParameters());
        level.Game.RunSeconds(0.7f);
        level.Run.SetCheckpointButtonClicked();
        level.Ride(() => level.Drives.TrackData is not null);
        Drive = level.Drives.TrackData!;
    }

    /// <summary>Ridden once for all tests.</summary>
    public static RecordedRide Shared { get; } = Make(isCurved: false);

    /// <summary>The same in a winding level.</summary>
    public static RecordedRide Winding { get; } = Make(isCurved: true);

    public TrackData Drive { get; }

    /// <summary>Where the bike was between two physics steps; nothing while it lay there or was put elsewhere.</summary>
    /// <param name="step">The step that the run's clock has reached.</param>
    /// <param name="fraction">How far the frame lies between that step and the one before.</param>
    public (Vector3 Place, Vector3 Nose)? At(int step, float fraction)
    {
        if (step < 1 || step >= _steps.Count) return null;
        var (before, after) = (_steps[step - 1], _steps[step]);
        bool isRiding = before.IsAlive && after.IsAlive && Vector3.Distance(before.Place, after.Place) < 1f;
        return isRiding ? (Vector3.Lerp(before.Place, after.Place, fraction), Vector3.Lerp(before.Nose, after.Nose, fraction)) : null;
    }

    private static RecordedRide Make(bool isCurved)
    {
        using var level = new GhostLevel(isCurved);
        return new RecordedRide(level);
    }

    private void Note(LevelController run)
    {
        int step = (int)MathF.Round(run.GhostGameTime / Clock.StepTime);
        if (run.GameState != GameState.Running || step != _steps.Count + 1) return;
        BikeController? bike = run.PlayerBike;
        _steps.Add(bike is null ? default : (bike.Position, bike.Body.Transform.Forward, bike.IsAlive));
    }

    private sealed class StepWatch(Action act) : Component
    {
        protected override void OnPhysicsStep() => act();
    }
}
