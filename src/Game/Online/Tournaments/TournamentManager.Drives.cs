using Korvalo.Common.Drives;
using Korvalo.Common.Players;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Game.Online.Tournaments;

/// <content>The drives that riders of a tournament meet, and the one that the player leaves there.</content>
public sealed partial class TournamentManager
{
    private const int NumberOfProfiles = 1000;
    private const int OpponentCount = 7;
    private const string SlotKey = "dofkposdfkps", ProfileKey = "dsdfsdfs";
    private const float ShortestDrive = 10f, LongestDrive = 120f;

    /// <summary>From so many trophies on, rounds are harder.</summary>
    private const int TrophiesForHarderRounds = 1000;

    private int _lastDriveSlot = -1;

    /// <summary>The player's own place in every round.</summary>
    public static int SaveIndex => Keep(SlotKey, NumberOfSlotsPerRound);

    private static int ProfileSaveIndex => Keep(ProfileKey, NumberOfProfiles);

    private static bool UseHarderTournament() =>
        LocalDataManager.Instance is { } save && (save.Trophies > TrophiesForHarderRounds || HasClaimedTournamentRewardToday());

    public static bool IsReasonableTime(TrackData data) => data.Time is > ShortestDrive and < LongestDrive;

    /// <summary>Somebody who gets three stars in this level finds it a race.</summary>
    public static bool IsDriveGoodForFirebase(TrackData data, int level) => IsTimeWithin(data.Time, level, -10f, 40f);

    /// <summary>Offers a drive that the player has just raced in a tournament.</summary>
    public void SaveTournamentDrive(TrackData drive, int levelId, int round, int tournament)
    {
        if (!Opponents.CheckPlayerName(drive.Profile)) return;
        if (DoesTournamentNeedDrives(levelId)) Seed(drive, levelId, isSecond: tournament != 0);
        else if (GetRoundToKeep(drive, levelId, round, tournament) is { } kept) FirebaseDb.SendTournamentDrive(drive, levelId, kept, SaveIndex, callback: null);
        SaveProfile();
    }

    /// <summary>Offers a drive for a level that has too few.</summary>
    public void SaveDriveForTournamentSeedDriveIfNeeded(TrackData drive, int levelId)
    {
        bool isDaily = levelId == DefaultTournamentLevelIndex || levelId == TommorrowsDefaultTournamentLevelIndex;
        if (DoesTournamentNeedDrives(levelId) && (isDaily || _secondTournamentIndexes.Contains(levelId))) Seed(drive, levelId, isSecond: !isDaily);
    }

    /// <summary>Finds somebody to race against in a round.</summary>
    /// <param name="errorCallback">There is nobody, or nobody answers.</param>
    public void GetTournamentDrive(int tournament, int round, Action<TrackData> callback, Action? errorCallback)
    {
        int level = GetTournamentLevelId(tournament, round);
        int count = _driveCounts.GetValueOrDefault(level);
        if (!DoesTournamentNeedDrives(level))
        {
            int stored = tournament != 0 ? 0 : UseHarderTournament() ? round + Rounds : round;
            Fetch(stored, GetRandomDriveSlot());
        }
        else if (count > 0)
        {
            Fetch(0, Random.Shared.Next(Math.Min(count, NumberOfSlotsPerRound)));
        }
        else
        {
            errorCallback?.Invoke();
        }

        void Fetch(int stored, int slot) => FirebaseDb.GetTournamentDrive(level, stored, slot, drive => callback(Opponents.Introduce(drive)), errorCallback);
    }

    /// <summary>Finds the seven others of a tournament. Some of them may be made up.</summary>
    /// <param name="errorCallback">Nobody answers.</param>
    public void GetProfiles(Action<PlayerProfileSimple[]> callback, Action? errorCallback)
    {
        List<PlayerProfileSimple> profiles = [];
        int missing = OpponentCount;
        for (int i = 0; i < OpponentCount; i++) FirebaseDb.GetTournamentProfile(GetIndex(ProfileSaveIndex, NumberOfProfiles), Add, Finish);

        void Add(PlayerProfileSimple profile)
        {
            if (!profiles.Exists(known => known.Name == profile.Name)) profiles.Add(profile);
            Finish();
        }

        void Finish()
        {
            if (--missing > 0) return;
            if (profiles.Count == 0) errorCallback?.Invoke();
            else callback([.. profiles, .. Enumerable.Range(0, OpponentCount - profiles.Count).Select(static _ => Opponents.MakeUp())]);
        }
    }

    /// <summary>The slots of a round one after the other, but for the player's own.</summary>
    internal int GetRandomDriveSlot()
    {
        if (_lastDriveSlot < 0) _lastDriveSlot = GetIndex(SaveIndex, NumberOfSlotsPerRound);
        do _lastDriveSlot = (_lastDriveSlot + 1) % NumberOfSlotsPerRound;
        while (_lastDriveSlot == SaveIndex);
        return _lastDriveSlot;
    }

    /// <summary>The first round has the slowest drives, the last one the fastest.</summary>
    private static bool IsTimeGoodForNoobs(float time, int level, int round)
    {
        (float from, float to) = round switch { 0 => (10f, 40f), 1 => (0f, 20f), _ => (-10f, 20f) };
        return IsTimeWithin(time, level, from, to);
    }

    /// <param name="from">Seconds from the time for three stars on.</param>
    private static bool IsTimeWithin(float time, int level, float from, float to)
    {
        float threeStars = LevelDataManager.Instance!.GetTargetTimeFor3Stars(level);
        return time > threeStars + from && time < threeStars + to;
    }

    private static int? GetRoundToKeep(TrackData drive, int level, int round, int tournament)
    {
        bool isReasonable = IsReasonableTime(drive);
        if (tournament != 0) return isReasonable ? 0 : null;
        if (UseHarderTournament()) return isReasonable ? round + Rounds : null;
        if (IsTimeGoodForNoobs(drive.Time, level, round)) return round;
        int[] others = [.. Enumerable.Range(0, Rounds).Where(other => IsTimeGoodForNoobs(drive.Time, level, other))];
        return others.Length > 0 ? others[Random.Shared.Next(others.Length)] : null;
    }

    private static int Keep(string key, int count)
    {
        Engine.Storage.Preferences preferences = Shell.GameWorld.Current.Preferences;
        if (!preferences.Has(key)) preferences.Set(key, Random.Shared.Next(count));
        return preferences.GetInteger(key);
    }

    private static int GetIndex(int ignoreIndex, int maxIndexExclusive)
    {
        int index = Random.Shared.Next(maxIndexExclusive - 1);
        return index < ignoreIndex ? index : index + 1;
    }

    private static void SaveProfile()
    {
        PlayerProfileSimple own = LocalProfileProvider.GetSimple();
        if (Opponents.CheckPlayerName(own)) FirebaseDb.SendTournamentProfile(own, ProfileSaveIndex);
    }

    /// <summary>Puts a drive into the first empty place of a level that lacks some.</summary>
    private void Seed(TrackData drive, int level, bool isSecond)
    {
        bool isGood = isSecond ? IsReasonableTime(drive) : IsTimeGoodForNoobs(drive.Time, level, 0) || IsTimeGoodForNoobs(drive.Time, level, 1);
        if (!isGood) return;
        FirebaseDb.GetTournamentChildCountForLevel(
            level,
            count =>
            {
                _driveCounts[level] = count;
                if (count >= GetNumberOfDrivesNeededForLevel(level)) return;
                FirebaseDb.SendTournamentDrive(drive, level, count / NumberOfSlotsPerRound, count % NumberOfSlotsPerRound, () => CheckLevel(level, callback: null));
            },
            errorCallback: null);
    }
}
