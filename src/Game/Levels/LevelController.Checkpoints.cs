using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Levels;

/// <content>
/// Death, and the way back. The run goes on while its rider is dead: the player comes back at the checkpoint that was touched
/// last, starts anew or leaves.
/// </content>
public partial class LevelController
{
    /// <summary>The room that a new bike needs is a ball this far above its place.</summary>
    private const float RoomHeight = 1f;

    private const float RoomRadius = 0.9f;
    private const float HighestLift = 2f;

    /// <summary>Metres between the bike and what it was lifted out of.</summary>
    private const float LiftMargin = 0.05f;

    /// <summary>Bikes pass through ghosts, who ride on meanwhile, and through what lies about.</summary>
    private const int InTheWay = ~((1 << Layers.Bike) | (1 << Layers.GhostBikes) | (1 << Layers.Trash));

    private readonly List<Collider> _obstacles = [];
    private Vector3 _checkpointPosition;
    private Quaternion _checkpointRotation = Quaternion.Identity;
    private CheckPoint? _checkPoint;

    /// <summary>There is a place for the player to come back to.</summary>
    public bool IsCheckpointReached { get; private set; }

    /// <summary>How many checkpoints were touched in this run.</summary>
    public int checkPointReachedCount { get; private set; }

    public Vector3 GetCurrentCheckPointPosition() => _checkpointPosition;

    /// <summary>Keeps a checkpoint as the place to come back to. The latest counts, not the farthest.</summary>
    /// <param name="checkpointObject">Its collider's object. It stands where bikes come back.</param>
    /// <param name="isEditorDebug">A developer has jumped there, and the bike is somewhere else.</param>
    public void SetCheckpointReached(SceneObject checkpointObject, bool isEditorDebug)
    {
        _checkPoint = checkpointObject.GetInParents<CheckPoint>();
        StorePose(checkpointObject.Transform.Position, isEditorDebug);
        checkpointObject.Tag = Tags.Untagged;
        if (_checkPoint is not null)
        {
            _checkPoint.SetCheckpointReached();
            SoundController.Instance?.PlayCheckpointSound();
        }

        checkPointReachedCount++;
        if (!IsTriedOut && !IsChallengeActive && !IsVersusLevel)
        {
            FirebaseAnalytics.SetCheckPointReached(LevelID, checkPointReachedCount, IsSecondRoundLevel);
        }

        Callbacks.Raise(OnCheckpointReached, this);
    }

    /// <summary>From now on there is no way back, until the next checkpoint.</summary>
    public void SetCheckpointNotReached() => IsCheckpointReached = false;

    /// <summary>Where nothing else is stored, the player comes back to where the bike is now.</summary>
    public void SetStartAsCheckpoint()
    {
        if (IsCheckpointReached || PlayerBike is not { } bike) return;
        IsCheckpointReached = true;
        (_checkpointPosition, _checkpointRotation) = (bike.Transform.Position, bike.Transform.Rotation);
    }

    /// <summary>Brings the player back at once, on a new bike.</summary>
    public void SetCheckpointButtonClicked()
    {
        if (!IsCheckpointReached || MetaData is not { } level) return;
        LatestDeathParameters = null;
        IsGoalReached = false;
        TransferDataFromOldBike();
        DestroyPlayerBike();
        CheckCheckpointPosition();
        SpawnBike(_checkpointPosition, _checkpointRotation, level.Object, Bike.Null);
        Callbacks.Raise(OnCheckpointActivated, this);
        _checkPoint.OrNull()?.SetCheckpointUsed();
        SoundController.Instance?.PlayCheckpointSound();
    }

    /// <summary>Lifts the place to come back to out of whatever has moved there.</summary>
    public void CheckCheckpointPosition()
    {
        _obstacles.Clear();
        Vector3 room = _checkpointPosition + new Vector3(0f, RoomHeight, 0f);
        World.Physics.CollectTouched(room, RoomRadius, _obstacles, InTheWay, seesTriggers: false);
        if (_obstacles.Count == 0) return;

        float depth = _obstacles[0].WorldBounds.Max.Y - _checkpointPosition.Y;
        if (depth > 0f) _checkpointPosition.Y += depth > HighestLift ? HighestLift : depth + LiftMargin;
    }

    /// <summary>The rider is dead: the run counts as lost, unless the player still gets to the goal.</summary>
    public void SetPlayerDead()
    {
        if (GameState == GameState.GameOver) return;
        SetGameOver(GameResult.Defeat);
        Callbacks.Raise(OnPlayerDied, this);
        if (!DEBUG_TESTAUSTILA && !IsVersusLevel && !IsChallengeActive) ReportFailure();
        LevelChallengeController.SetChallengesFailed();
    }

    /// <summary>A storm takes the checkpoint that it has passed.</summary>
    /// <param name="forward">Where the storm goes.</param>
    /// <param name="tolerance">Metres that the checkpoint still holds behind the storm.</param>
    public void DisableCheckpointDueToStorm(Vector3 stormPos, Vector3 forward, float tolerance)
    {
        Vector3 fromFront = _checkpointPosition - (stormPos - forward * tolerance);
        if (Vectors.AngleBetween(forward, fromFront) > 90f) IsCheckpointReached = false;
    }

    private void StorePose(Vector3 place, bool isEditorDebug)
    {
        IsCheckpointReached = true;
        if (LevelPath.Instance is { IsInitialized: true, IsCurvedLevel: true } path)
        {
            BikeController? rider = isEditorDebug ? null : PlayerBike;
            PathPosition onRoute = path.SaveCheckpointPosition(place, rider?.PathTrackingId);
            _checkpointPosition = onRoute.Position with { Y = place.Y };
            _checkpointRotation = Rotations.About(Vector3.UnitY, rider?.YRotation ?? onRoute.Angle);
            return;
        }

        _checkpointPosition = place with { X = PlayerBike?.Position.X ?? place.X };
        _checkpointRotation = Quaternion.Identity;
    }

    private void ReportFailure()
    {
        if (LevelDataManager.Instance is not { } levels) return;
        string code = levels.GetAnalyticsLevelCode(LevelID);
        FirebaseAnalytics.SetLevelFailed(code, IsSecondRoundLevel);
        if (!levels.IsLevelCompleted(LevelID)) FirebaseAnalytics.SetLevelFailedFirstTime(code, IsSecondRoundLevel);
    }
}
