using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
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
    /// <summary>There is a place for the player to come back to.</summary>
    public bool IsCheckpointReached => Ride.Checkpoint.IsReached;

    /// <summary>How many checkpoints were touched in this run.</summary>
    public int checkPointReachedCount => Ride.Checkpoint.ReachedCount;

    public Vector3 GetCurrentCheckPointPosition() => Ride.Checkpoint.Position;

    /// <summary>Keeps a checkpoint as the place to come back to. The latest counts, not the farthest.</summary>
    /// <param name="checkpointObject">Its collider's object. It stands where bikes come back.</param>
    /// <param name="isEditorDebug">A developer has jumped there, and the bike is somewhere else.</param>
    public void SetCheckpointReached(SceneObject checkpointObject, bool isEditorDebug)
    {
        Vector3 place = checkpointObject.Transform.Position;
        Ride.Checkpoint.StoreOnRoute(place, isEditorDebug ? null : PlayerBike, PlayerBike?.Position.X ?? place.X);
        Ride.Checkpoint.Last = checkpointObject.GetInParents<CheckPoint>();
        checkpointObject.Tag = Tags.Untagged;
        if (Ride.Checkpoint.Last is { } checkpoint)
        {
            checkpoint.SetCheckpointReached();
            SoundController.Instance?.PlayCheckpointSound();
        }

        Ride.Checkpoint.ReachedCount++;
        if (!IsTriedOut && !IsChallengeActive && !IsVersusLevel)
        {
            FirebaseAnalytics.SetCheckPointReached(LevelID, checkPointReachedCount, IsSecondRoundLevel);
        }

        Callbacks.Raise(OnCheckpointReached, this);
    }

    /// <summary>From now on there is no way back, until the next checkpoint.</summary>
    public void SetCheckpointNotReached() => Ride.Checkpoint.IsReached = false;

    /// <summary>Where nothing else is stored, the player comes back to where the bike is now.</summary>
    public void SetStartAsCheckpoint()
    {
        if (IsCheckpointReached || PlayerBike is not { } bike) return;
        Ride.Checkpoint.Store(bike.Transform.Position, bike.Transform.Rotation);
    }

    /// <summary>Brings the player back at once, on a new bike.</summary>
    public void SetCheckpointButtonClicked()
    {
        if (!IsCheckpointReached || MetaData is not { } level) return;
        LatestDeathParameters = null;
        Ride.IsGoalReached = false;
        TransferDataFromOldBike();
        DestroyPlayerBike();
        CheckCheckpointPosition();
        SpawnBike(Ride.Checkpoint.Position, Ride.Checkpoint.Rotation, level.Object, Bike.Null);
        Callbacks.Raise(OnCheckpointActivated, this);
        Ride.Checkpoint.Last.OrNull()?.SetCheckpointUsed();
        SoundController.Instance?.PlayCheckpointSound();
    }

    /// <summary>Lifts the place to come back to out of whatever has moved there.</summary>
    public void CheckCheckpointPosition() => Ride.Checkpoint.MakeRoom(World.Physics);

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
        Vector3 fromFront = Ride.Checkpoint.Position - (stormPos - forward * tolerance);
        if (Vectors.AngleBetween(forward, fromFront) > 90f) Ride.Checkpoint.IsReached = false;
    }

    private void ReportFailure()
    {
        if (LevelDataManager.Instance is not { } levels) return;
        string code = levels.GetAnalyticsLevelCode(LevelID);
        FirebaseAnalytics.SetLevelFailed(code, IsSecondRoundLevel);
        if (!levels.IsLevelCompleted(LevelID)) FirebaseAnalytics.SetLevelFailedFirstTime(code, IsSecondRoundLevel);
    }
}
