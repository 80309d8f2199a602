using System.Collections;
using System.Globalization;
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Levels;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Online.Events;

/// <summary>The event of the week, and how far the player is in it.</summary>
public sealed partial class EventDataManager : Singleton<EventDataManager>
{
    public const int RefillPriceInGems = 10;

    public EventRewardLadderRotation EventData = new();

    /// <summary>Until the player has raced in it, claimed something or been asked.</summary>
    private bool _isNewEventThisSession;

    /// <summary>The way to a new event is still to be marked.</summary>
    private bool _isNewEventToBeMarked;

    private bool _shouldCreateNewOsv;
    private int _cheatDayAddition;

    public event Action? GameWon;

    public event Action? GameLost;

    public event Action? RewardClaimed;

    /// <summary>The player has all lives again.</summary>
    public event Action? FreeContinue;

    /// <summary>Another event has begun, or will after the next look at the calendar.</summary>
    public event Action? EventStarted;

    public static int UnlockLevel => GameModeUnlock.EventUnlockLevel;

    /// <summary>It has just become known whom there is to race against.</summary>
    public event Action? BecameReady;

    /// <summary>Events want a newer game.</summary>
    public bool IsVersionTooOld { get; private set; }

    public bool IsEventUnlocked => LevelDataManagerIsPast(UnlockLevel);

    private static EventProgressData Progress => LocalDataManager.Instance?.EventProgressData ?? new EventProgressData();

    /// <summary>The one that the player is in.</summary>
    public EventRewardLadderData? GetCurrentEvent() => EventData.GetEventByID(Progress.ID);

    public EventRewardLadderData? GetCurrentEventByDate() => EventData.GetCurrentEventByDate(_cheatDayAddition, DateTimeProvider.GetCurrentTime(), ignoreForced: false);

    public int GetFridaysSinceFirstFriday() => EventData.GetFridaysSinceFirstFriday(_cheatDayAddition, DateTimeProvider.GetCurrentTime());

    /// <summary>The week has changed since the player's event began. A clock that was set back doesn't bring an old one again.</summary>
    public bool IsNewEventAvailable() => Progress.ID == -1 || GetFridaysSinceFirstFriday() > Progress.FridaysSince || IsFarInTheFuture();

    public bool IsEventCompleted() => GetCurrentEvent() is { } current && Progress.HighestWins >= current.rewards.Count;

    /// <summary>The next race is for the grand prize.</summary>
    public bool IsFinalStep() => GetCurrentEvent() is { } current && Progress.CurrentWins + 1 == current.rewards.Count;

    public bool IsGrandPrizeClaimed() => Progress.PrizesClaimed is { Length: > 0 } claimed && claimed[^1] == 1;

    public bool CanPlayEvent() => GetCurrentEvent() is { } current && Progress.CurrentLosses < current.lives;

    public TimeSpan GetTimeLeftTillNextEvent()
    {
        DateTime now = DateTimeProvider.GetCurrentTime();
        return EventData.GetStartTime(_cheatDayAddition, now).AddDays(7 - _cheatDayAddition) - now;
    }

    /// <summary>The screen has to build its ladder anew. Asked once.</summary>
    public bool GetShouldForceNewOSV() => _shouldCreateNewOsv && !(_shouldCreateNewOsv = false);

    /// <summary>True once after a week has changed, for who may take part: the way to the event is to be marked.</summary>
    public bool TakeNewsOfEvent() => IsEventUnlocked && _isNewEventToBeMarked && !(_isNewEventToBeMarked = false);

    /// <summary>True once after a week has changed, for who may take part and hasn't begun by himself: the player is to be asked.</summary>
    public bool TakeInvitationToEvent() => IsEventUnlocked && _isNewEventThisSession && !(_isNewEventThisSession = false);

    /// <summary>Who leaves it without a result, with the whole game or by a power cut, has lost it.</summary>
    public static void OnEventRaceStarted() => LocalDataManager.Instance?.HasUnfinishedEventRace = true;

    public void OnEventRaceWon()
    {
        EndRace();
        EventProgressData progress = Progress;
        progress.CurrentWins++;
        progress.HighestWins = Math.Max(progress.HighestWins, progress.CurrentWins);
        Keep(progress);
        Callbacks.Raise(GameWon, this);
    }

    /// <summary>Costs a life. With the last one the player falls back to a checkpoint, and needs new lives to go on.</summary>
    public void OnEventRaceLost()
    {
        EndRace();
        _numberOfLossesOnCurrentSession++;
        EventProgressData progress = Progress;
        if (GetCurrentEvent() is not { } current || (progress.CurrentWins == 0 && current.ShowOnlyCurrentCheckpoint)) return;
        progress.CurrentLosses++;
        if (progress.CurrentLosses >= current.lives) progress.CurrentWins = EventData.GetPreviousCheckpoint(progress.CurrentWins, progress.ID);
        Keep(progress);
        Callbacks.Raise(GameLost, this);
    }

    public void OnRewardAdWatched() => RefillLives();

    /// <summary>Pays for new lives. False if there are not enough gems.</summary>
    public bool TryBuyLives()
    {
        if (!LocalDataManager.CanAfford(Currency.Gems, RefillPriceInGems, flashNoResource: true)) return false;
        LocalDataManager.Instance!.ModifyCurrency(-RefillPriceInGems, Currency.Gems);
        RefillLives();
        return true;
    }

    public void RefillLives()
    {
        EventProgressData progress = Progress;
        progress.CurrentLosses = 0;
        Keep(progress);
        Callbacks.Raise(FreeContinue, this);
    }

    /// <summary>The player takes the prize of a step. Whoever gives it calls this first, so that nothing is given twice.</summary>
    public void OnRewardClaimed(int index)
    {
        _isNewEventThisSession = false;
        EventProgressData progress = Progress;
        if (GetCurrentEvent() is not { } current) return;
        progress.PrizesClaimed = WithRoomFor(progress.PrizesClaimed, current);
        progress.PrizesClaimed[index] = 1;
        Keep(progress);
        Callbacks.Raise(RewardClaimed, this);

        string step = $"{GetStartFridayParameter()}/step_{index}";
        CountMoment(current, step);
        FirebaseAnalytics.SetEventClaimData($"{current.GetEventNameWithoutSpace()}_{step}");
    }

    /// <summary>The day on which the week began, for statistics.</summary>
    public string GetStartFridayParameter() => Name(EventData.GetStartTime(_cheatDayAddition, DateTimeProvider.GetCurrentTime()));

    public string GetEndFridayParameter() => Name(EventData.GetStartTime(_cheatDayAddition, DateTimeProvider.GetCurrentTime()).AddDays(7));

    /// <summary>Begins the event anew, for developers.</summary>
    public void ResetEvent()
    {
        Keep(new EventProgressData());
        SetEventDataOnStart();
        Callbacks.Raise(RewardClaimed, this);
    }

    /// <summary>Lets a week pass, for developers, or comes back from there.</summary>
    public void CheatNewEvent(bool addDays)
    {
        _cheatDayAddition = addDays ? _cheatDayAddition + 7 : 0;
        SetEventDataOnStart();
    }

    /// <summary>Begins the event of the week as soon as it is known whether this game may take part.</summary>
    public void StartFirebaseSettingWait() => CoroutineRunner.Run(WaitForSettings());

    protected override void OnStart()
    {
        if (LevelController.Instance is { DEBUG_TESTAUSTILA: true } || LocalDataManager.Instance is null) return;
        if (IsNewEventAvailable()) StartFirebaseSettingWait();
        else SetEventDataOnStart();
    }

    private void EndRace()
    {
        _isNewEventThisSession = false;
        LocalDataManager.Instance?.HasUnfinishedEventRace = false;
    }

    private static bool LevelDataManagerIsPast(int level) => LevelDataManager.Instance?.GetHighestOpenLevelNumber() > level;

    private static void Keep(EventProgressData progress) => LocalDataManager.Instance?.EventProgressData = progress;

    /// <summary>For whoever runs the server and wants to know how far players come.</summary>
    private static void CountMoment(EventRewardLadderData ladder, string moment)
    {
        if (!SharedSettings.GatherEventRealtimeData) return;
        FirebaseDb.SetDatabaseStatistics($"event_claim_data/{ladder.GetEventNameWithoutSpace()}", moment, isUnique: true, firstParam: "", isLevelEvent: false, includeVersion: false);
    }

    private static string Name(DateTime day) => day.ToString("yyyy_MM_dd", CultureInfo.InvariantCulture);

    private static int[] WithRoomFor(int[]? claimed, EventRewardLadderData ladder)
    {
        claimed ??= [];
        return claimed.Length >= ladder.rewards.Count ? claimed : [.. claimed, .. new int[ladder.rewards.Count - claimed.Length]];
    }

    /// <summary>Gives what the player has won and not taken while the old event went on. Chests are lost with it.</summary>
    private static void GiveWhatWaits(EventProgressData old, EventRewardLadderData ladder)
    {
        int[] claimed = WithRoomFor(old.PrizesClaimed, ladder);
        for (int i = 0; i < Math.Min(old.HighestWins, ladder.rewards.Count); i++)
        {
            if (claimed[i] == 1) continue;
            foreach (RewardData reward in ladder.rewards[i].Rewards.Where(static reward => reward.storeItemType != RewardData.Type.Box))
            {
                reward.GiveReward(equip: false, showRewardEffect: false, giveReplacementReward: false, reward.GetSponsorMultiplier());
            }
        }

        LocalDataManager.RaiseResetContainers();
    }

    /// <summary>The clock stood wrong when the event began: the player would wait for months.</summary>
    private bool IsFarInTheFuture() => !DateTimeProvider.IsTimeLost && Progress.FridaysSince > GetFridaysSinceFirstFriday() + 1;

    private IEnumerator WaitForSettings()
    {
        while (!FirebaseDb.AreSettingsFetched) yield return null;
        if (Helpers.TryParseFloat(GameVersion.Text, out float version) && SharedSettings.ForcedEventVersion > version)
        {
            IsVersionTooOld = true;
            yield break;
        }

        while (ItemDataManager.Instance is null || BikeDataManager.Instance is null) yield return null;
        SetEventDataOnStart();
    }

    private void SetEventDataOnStart()
    {
        RefreshLevelAmounts();
        EventProgressData progress = Progress;
        if (!IsNewEventAvailable())
        {
            Repair(progress);
            if (LocalDataManager.Instance is { HasUnfinishedEventRace: true }) OnEventRaceLost();
            return;
        }

        if (GetCurrentEventByDate() is not { } next) return;

        // A race of the old week costs nothing any more.
        EndRace();
        _isNewEventThisSession = _isNewEventToBeMarked = _shouldCreateNewOsv = true;

        // The new event is kept first: who stops the game in between gets less, and nothing twice.
        Keep(new EventProgressData { ID = next.ID, FridaysSince = GetFridaysSinceFirstFriday(), PrizesClaimed = new int[next.rewards.Count] });
        if (progress.ID != -1 && EventData.GetEventByID(progress.ID) is { } old) GiveWhatWaits(progress, old);
        Callbacks.Raise(EventStarted, this);
    }

    /// <summary>Events may have got longer, and a save may have lost what was won.</summary>
    private void Repair(EventProgressData progress)
    {
        if (GetCurrentEvent() is not { } current) return;
        int[] claimed = WithRoomFor(progress.PrizesClaimed, current);
        if (claimed != progress.PrizesClaimed)
        {
            progress.PrizesClaimed = claimed;
            Keep(progress);
        }

        foreach ((int i, EventRewardStepData step) in current.rewards.Index())
        {
            if (claimed[i] == 1 && step.Rewards[0] is { storeItemType: RewardData.Type.Character } prize
                && ItemDataManager.Instance is { } items && !items.DoesPlayerOwnTheItem(prize.id, prize.equipSlot))
            {
                items.OnItemAddedToInventory(prize.id, prize.equipSlot);
            }
        }
    }
}
