using Korvalo.Common.Drives;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Online.League;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Events;

/// <content>Whom the player races against in events: the further he has come, the faster they are.</content>
public sealed partial class EventDataManager
{
    public const int NumberOfDrivesPerLevel = 3;

    private const string RecentKey = "previouslyDrivenLevelsInEvent";
    private const float ShortestDrive = 5f, LongestDrive = 300f;

    /// <summary>Levels from here on are not for those who begin an event.</summary>
    private const int FirstHardLevel = 16;

    private Dictionary<int, int> _numberOfLevels = [];
    private int _numberOfLossesOnCurrentSession;

    /// <summary>It is known how many drives there are.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>0 in the first third of the ladder, 2 in the last.</summary>
    public int GetFirebaseSlot() =>
        GetCurrentEvent() is { rewards.Count: > 0 } current ? Math.Clamp(Progress.CurrentWins * NumberOfDrivesPerLevel / current.rewards.Count, 0, NumberOfDrivesPerLevel - 1) : 0;

    public bool HasLevelEnoughDrives(int level) => _numberOfLevels.GetValueOrDefault(level) >= NumberOfDrivesPerLevel;

    /// <summary>Offers a drive that the player has just raced in the event.</summary>
    public void SaveEventDriveIfNeeded(TrackData data)
    {
        if (IsDriveGoodForFirebase(data, checkTime: true)) Offer(data);
    }

    /// <summary>Offers a drive for a level that has too few.</summary>
    public void SaveSinglePlayerDriveForEventIdNeeded(TrackData data)
    {
        if (IsDriveGoodForFirebase(data, checkTime: false) && !HasLevelEnoughDrives(data.LevelId)) Offer(data);
    }

    /// <summary>Finds somebody to race against. Who has lost twice since the game began meets slower ones.</summary>
    /// <param name="errorCallback">There is nobody, or nobody answers.</param>
    public void GetEventReplay(Action<TrackData> callback, Action? errorCallback)
    {
        if (_numberOfLevels.Count == 0)
        {
            errorCallback?.Invoke();
            return;
        }

        int slot = GetFirebaseSlot();
        bool isBeginning = slot == 0;
        int level = Opponents.ChooseLevel(_numberOfLevels, RecentKey, isBeginning ? static level => LevelDataManager.Instance!.GetLevelOrderNumber(level) >= FirstHardLevel : null);
        slot = Math.Clamp(slot - _numberOfLossesOnCurrentSession / 2, 0, NumberOfDrivesPerLevel - 1);
        if (slot >= _numberOfLevels[level]) slot = Random.Shared.Next(_numberOfLevels[level]);
        FirebaseDb.GetEventsDrive(level, slot, drive => callback(Opponents.Introduce(drive)), errorCallback);

        EventProgressData progress = Progress;
        if (progress.HasTriedEvent) return;
        progress.HasTriedEvent = true;
        Keep(progress);
        if (GetCurrentEvent() is not { } current) return;
        CountMoment(current, $"{GetStartFridayParameter()}/first_start");
        FirebaseAnalytics.SetEventClaimData($"{current.GetEventNameWithoutSpace()}_first_start");
    }

    /// <summary>Learns how many drives there are.</summary>
    public void RefreshLevelAmounts() => FirebaseDb.GetEventsLevelCount(
        counts =>
        {
            _numberOfLevels = LeagueManager.KeepMainLevels(counts, NumberOfDrivesPerLevel);
            if (IsInitialized) return;
            IsInitialized = true;
            Callbacks.Raise(BecameReady, this);
        },
        errorCallback: null);

    /// <summary>Drives for those who begin mustn't be too fast.</summary>
    private bool IsDriveGoodForFirebase(TrackData data, bool checkTime)
    {
        if (LevelController.Instance is not { } run || LevelDataManager.Instance is not { } levels) return false;
        if (levels.GetIsBonusLevel(run.LevelID) || !levels.IsMainLevel(run.LevelID)) return false;
        if (checkTime && GetFirebaseSlot() == 0 && data.Time < levels.GetTargetTimeFor2Stars(run.LevelID)) return false;
        return data.Time is > ShortestDrive and < LongestDrive;
    }

    private void Offer(TrackData data)
    {
        int slot = HasLevelEnoughDrives(data.LevelId) ? GetFirebaseSlot() : _numberOfLevels.GetValueOrDefault(data.LevelId);
        FirebaseDb.SendEventsDrive(data, data.LevelId, slot, RefreshLevelAmounts);
    }
}
