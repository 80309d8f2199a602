using System.Numerics;
using Korvalo.Common.Drives;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Bikes;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Replays;

/// <content>The recorder. It takes a sample in every second physics step while the rider lives.</content>
public sealed partial class TrackDataManager
{
    /// <summary>Seconds. What goes on for longer, or for more than twice the time for three stars, is not kept.</summary>
    private const float LongestDrive = 120f;

    private const int everyHowManyFrames = 2;

    private readonly List<TrackDataPoint> _record = new(3000);
    private readonly List<ErrorCorrection> _errorCorrection = new(32);
    private readonly List<float> _deathData = new(8);
    private bool _isRecording;
    private bool _isForceStopped;
    private bool _isAlive = true;
    private bool _hasJumped;
    private bool oneMore = true;
    private int frameCalc = -2;
    private int _pathTrackingId = -1;
    private BikeController? _recorded;
    private LeapWatch _way;

    /// <summary>There is a new drive.</summary>
    public static event Action? TrackDataCreated;

    /// <summary>The drive that was recorded last in this run.</summary>
    public TrackData? TrackData { get; private set; }

    /// <summary>Ends the recording, and gives what there is of it.</summary>
    public TrackData? GetReplayForced()
    {
        if (LevelController.Instance is not { PlayerBike: { } bike } run) return null;
        RecordData(run, bike);
        CreateTrackData(run);
        _isRecording = false;
        _isForceStopped = true;
        return TrackData;
    }

    protected override void OnStart()
    {
        if (LevelController.Instance is not { } run) return;
        run.OnDataReset += Clear;
        if (run.DEBUG_TESTAUSTILA) IsEnabled = false;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (LevelController.Instance is { } run) run.OnDataReset -= Clear;
    }

    /// <summary>The run's own step comes first, for it stands before this in the scene: samples bear the time that it has set.</summary>
    protected override void OnPhysicsStep()
    {
        if (LevelController.Instance is { PlayerBike: { } bike } run) UpdateRecording(run, bike);
    }

    /// <summary>Drives that take longer aren't kept: twice the time for three stars, if that is less than the longest drive.</summary>
    public static float GetLongestTime(LevelController run) =>
        LevelDataManager.Instance is { } levels ? MathF.Min(LongestDrive, 2f * levels.GetTargetTimeFor3Stars(run.LevelID)) : LongestDrive;

    private void UpdateRecording(LevelController run, BikeController bike)
    {
        if (_isForceStopped || LevelChallengeController.HasActiveChallenges) return;

        // A press lasts for one step, and samples come less often.
        _hasJumped |= bike.IsPressingJump;
        if (run.GameState == GameState.Running)
        {
            if (bike.IsAlive) RecordRide(run, bike);
            else if (_isAlive) NoteDeathOrRespawn(run, isAlive: false);
        }
        else if (_isRecording && (run.GameResult == GameResult.Victory || run is { IsVersusLevel: true, IsGoalReached: true }))
        {
            RecordData(run, bike);
            StopRecording(run);
        }
        else if (_isRecording && oneMore)
        {
            oneMore = false;
            RecordData(run, bike);
        }
    }

    private void RecordRide(LevelController run, BikeController bike)
    {
        if (!_isAlive)
        {
            frameCalc = 0;
            NoteDeathOrRespawn(run, isAlive: true);
        }

        FollowLeaps(bike);

        if (frameCalc <= 0)
        {
            if (!_isRecording) StartRecording();
            RecordData(run, bike);
            oneMore = true;
        }

        frameCalc++;
        if (frameCalc >= everyHowManyFrames) frameCalc = 0;
    }

    private void NoteDeathOrRespawn(LevelController run, bool isAlive)
    {
        _isAlive = isAlive;
        _deathData.Add(run.GhostGameTime);
    }

    /// <summary>Another bike stands at the checkpoint, whether its rider has crashed or just gone back; and some leap through the level.</summary>
    private void FollowLeaps(BikeController bike)
    {
        if (bike != _recorded)
        {
            (_recorded, _way) = (bike, new LeapWatch(bike.Position, bike.Velocity));
            if (_isRecording) ResumeAtCheckpoint();
        }
        else if (_way.HasLeapt(bike.Position, bike.Velocity) && LevelPath.Instance is { IsInitialized: true } path)
        {
            path.ForgetEntity(_pathTrackingId);
        }
    }

    /// <summary>The route would look for the bike where the last one was.</summary>
    private void ResumeAtCheckpoint()
    {
        if (LevelPath.Instance is { IsInitialized: true } path && path.ResetEntityToTheLastCheckpointPosition(_pathTrackingId) is null)
        {
            path.ForgetEntity(_pathTrackingId);
        }
    }

    private void StartRecording()
    {
        TrackData = null;
        ForgetSamples();
        _isRecording = true;
        _pathTrackingId = EntityId.New();
    }

    private void RecordData(LevelController run, BikeController bike)
    {
        if (run.GameTime > GetLongestTime(run)) return;
        LevelPath? path = LevelPath.Instance is { IsInitialized: true } known ? known : null;
        float heading = path is { IsCurvedLevel: true } ? bike.YRotation : 0f;
        var sample = new TrackDataPoint
        {
            Time = run.GhostGameTime,
            Y = bike.Position.Y,
            Z = path?.GetPathPosition(bike.Position, _pathTrackingId).Percentage01 ?? 0f,
            AngleX = -bike.Forward.PitchAlong(Vector3.UnitZ.TurnAboutUp(heading)),
            Gas = bike.IsPressingGas,
            Brake = bike.IsPressingBrake,
            FlipF = bike.IsPressingFlipForward,
            FlipB = bike.IsPressingFlipBackward,
            Jump = _hasJumped,
        };
        _hasJumped = false;
        _record.Add(sample);
        if (_record.Count % TrackDataCompressed.SamplesPerCorrection == 0) _errorCorrection.Add(new ErrorCorrection { Y = sample.Y, Z = sample.Z });
    }

    private void CreateTrackData(LevelController run)
    {
        Bike bike = BikeDataManager.Instance?.CurrentBike ?? Bike.Motocross;
        TrackData = new TrackData
        {
            Profile = LocalProfileProvider.GetSimple(),
            Time = run.GameTime,
            DeathData = [.. _deathData],
            Bike = bike,
            BikeSkin = ItemDataManager.Instance?.GetWornSkinIdForBike(bike) ?? -1,
            LevelId = run.LevelID,
            Trophies = LocalDataManager.Instance?.LeagueSaveData.CurrentWins ?? 0,
            Data = [.. _record],
            CorrectionData = [.. _errorCorrection],
        };
        Callbacks.Raise(TrackDataCreated, this);
    }

    /// <summary>The goal is reached: a drive that is good enough goes to those who keep drives of this kind.</summary>
    private void StopRecording(LevelController run)
    {
        if (!run.IsGoalReached) return;
        _isRecording = false;
        if (run.GameTime > GetLongestTime(run) || run.IsSecondRoundLevel || run.WasFinishedByDebug) return;

        CreateTrackData(run);
        if (run.Mode is { } mode) mode.KeepDrive(run, TrackData!);
        else if (!run.DEBUG_TESTAUSTILA && run.GameResult == GameResult.Victory) KeepBestDrive(run, TrackData!);
    }

    private void Clear()
    {
        _isRecording = false;
        _isForceStopped = false;
        TrackData = null;
        ForgetSamples();
        RemoveGhosts();
    }

    private void ForgetSamples()
    {
        _record.Clear();
        _errorCorrection.Clear();
        _deathData.Clear();
        _isAlive = true;
        _hasJumped = false;
    }
}
