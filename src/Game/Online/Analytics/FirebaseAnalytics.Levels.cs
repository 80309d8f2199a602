/*
 * Turns what happens in levels, challenges, tournaments and ranked play into notes for reports.
 * The public methods choose a moment and build its value, mostly through the private helpers
 * below, and NotePlay logs it. Some moments also go to FirebaseDb, through Count or directly, and
 * that way doesn't pass the readiness check in SetAnalyticsEvent. No state is kept here, so
 * callers decide what counts as a first time.
 */
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online.League;

namespace Korvalo.Game.Online.Analytics;

/// <content>What happens in levels. A level goes by the code that players see.</content>
public static partial class FirebaseAnalytics
{
    /// <summary>Checkpoints are counted up to this place in the main list, in groups of so many levels.</summary>
    private const int LastCheckpointLevel = 50;

    private const int CheckpointGroup = 25;

    public static void SetLevelStarted(string? levelCode, bool isSecondRound) => NoteLevel("level_started", levelCode, isSecondRound);

    public static void SetLevelStartedFirstTime(string levelCode, bool isSecondRound) =>
        NotePlay("level_started_first_time", AddRound(levelCode, isSecondRound));

    public static void SetLevelFinished(string? levelCode, bool isSecondRound) => NoteLevel("level_finished", levelCode, isSecondRound);

    public static void SetLevelFinishedFirstTime(string levelCode, bool isSecondRound)
    {
        NotePlay("level_finished_first_time", AddRound(levelCode, isSecondRound));
        // Gets the bare code, without the "_v2" of a second round.
        SetTotalGemsAtLevel(levelCode);
    }

    /// <summary>
    /// Failures are logged but not counted in the statistics, unlike starts and finishes. Without a
    /// level code nothing is noted.
    /// </summary>
    public static void SetLevelFailed(string? levelCode, bool isSecondRound)
    {
        if (!string.IsNullOrEmpty(levelCode)) NotePlay("level_failed", AddRound(levelCode, isSecondRound));
    }

    public static void SetLevelFailedFirstTime(string levelCode, bool isSecondRound) =>
        NotePlay("level_failed_first_time", AddRound(levelCode, isSecondRound));

    public static void SetLevelSkipped(string levelCode, bool isSecondRound) =>
        NotePlay("level_skipped", AddRound(levelCode, isSecondRound));

    /// <param name="set">Which of the level's challenges.</param>
    public static void SetChallengeStarted(string? levelCode, int set) =>
        NoteChallenge("level_challenge_started", "any_challenge_started", levelCode, set);

    /// <inheritdoc cref="SetChallengeStarted"/>
    public static void SetChallengeFinished(string? levelCode, int set) =>
        NoteChallenge("level_challenge_finished", "any_challenge_finished", levelCode, set);

    /// <param name="checkPointIndex">How many were reached in this run.</param>
    public static void SetCheckPointReached(int levelId, int checkPointIndex, bool isSecondRound)
    {
        // Order and code both come from the level data, so nothing can be noted before it is
        // loaded.
        if (isSecondRound || LevelDataManager.Instance is not { IsLoaded: true } levels) return;
        int order = levels.GetLevelOrderNumber(levelId);
        if (order > LastCheckpointLevel) return;
        // Whole-number division picks the group: order 24 gives 0, 25 gives 1, and 50 gives 2.
        NotePlay($"checkpoint_reached_{order / CheckpointGroup}", $"{levels.GetAnalyticsLevelCode(levelId)}_{checkPointIndex}");
    }

    public static void SetTournamentLevelStarted(int level, int round) => NoteTournament("tournament_started", level, round);

    public static void SetTournamentLevelFinished(int level, int round, bool won) =>
        NoteTournament(won ? "tournament_finished" : "tournament_failed", level, round);

    /// <param name="level">Below 0 for all together.</param>
    public static void SetRankedStarted(int level) => NotePlay("ranked_started", NameRankedLevel(level));

    /// <inheritdoc cref="SetRankedStarted"/>
    public static void SetRankedFinished(int level) => NotePlay("ranked_finished", NameRankedLevel(level));

    public static void SetRankReached(int rank)
    {
        string name = $"{rank}_{(LeagueManager.LeagueRank)rank}";
        NotePlay("rank_reached", name);
        // Doesn't go through Count, which would mark the rank as a level event and include the
        // version.
        FirebaseDb.SetDatabaseStatistics("league_rank_reached", name, isUnique: true, firstParam: "", isLevelEvent: false, includeVersion: false);
    }

    /// <param name="action">What was done to which pack, and how it ended.</param>
    public static void OnAssetPackageAction(string action) => NotePlay("asset_pack", action);

    private static string AddRound(string levelCode, bool isSecondRound) => isSecondRound ? levelCode + "_v2" : levelCode;

    /// <summary>
    /// 0 is a level of its own; any negative number becomes "total".
    /// </summary>
    private static string NameRankedLevel(int level) => level < 0 ? "total" : level.ToString();

    /// <summary>
    /// The log and the statistics spell a level differently: "12" in the second round is logged as
    /// "12_v2" and counted as "lvl_v2_0012".
    /// </summary>
    private static void NoteLevel(string moment, string? levelCode, bool isSecondRound)
    {
        if (string.IsNullOrEmpty(levelCode)) return;
        NotePlay(moment, AddRound(levelCode, isSecondRound));
        Count(moment, GetLevelCodeString(levelCode, isSecondRound));
    }

    /// <summary>
    /// Logs twice, so that reports have a total beside the single challenges. Level "12" with set 1
    /// gives "12-1" in the log and "lvl_0012-1" in the statistics, which have no second round for
    /// challenges.
    /// </summary>
    private static void NoteChallenge(string moment, string anyChallenge, string? levelCode, int set)
    {
        if (string.IsNullOrEmpty(levelCode)) return;
        NotePlay(moment, anyChallenge);
        NotePlay(moment, $"{levelCode}-{set}");
        Count(moment, $"{GetLevelCodeString(levelCode, isSecondRound: false)}-{set}");
    }

    /// <summary>
    /// Level 3 in round 2 is logged and counted as "3_2", with no "lvl_" prefix. The total's value
    /// is made from the moment, so a lost one adds to "any_tournament_failed".
    /// </summary>
    private static void NoteTournament(string moment, int level, int round)
    {
        NotePlay(moment, $"{level}_{round}");
        NotePlay(moment, "any_" + moment);
        Count(moment, $"{level}_{round}");
    }
}
