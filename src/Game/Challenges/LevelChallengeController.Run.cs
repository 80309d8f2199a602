using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Challenges;

/// <content>
/// The rules of the present run, from the level that brings them to the goal that asks for them. One that fails doesn't keep the others from
/// what they have to do, least of all from putting things back.
/// </content>
public static partial class LevelChallengeController
{
    private static List<LevelChallenge> _onGoingChallenges = [];

    /// <summary>Raised whenever a run is called off or begins anew, with or without challenges.</summary>
    public static event Action? ChallengeReseted;

    /// <summary>Raised for each rule that holds from now on.</summary>
    public static event Action<LevelChallenge>? ChallengeStarted;

    /// <summary>Raised when those of a run have all begun.</summary>
    public static event Action? AllChallengesStarted;

    /// <summary>The rider has died in a run with challenges.</summary>
    public static event Action? ChallengeFailed;

    public static bool IsInitialized { get; private set; }

    /// <summary>Of the level that was loaded last.</summary>
    public static LevelMetaData? CurrentMetaData { get; private set; }

    public static bool IsChallengeSelected => SelectedChallengeIndex >= 0 || HasActiveCheatedChallenges();

    public static bool HasActiveChallenges => IsChallengeSelected || IsTesting;

    private static LevelController? Run => LevelController.Instance;

    /// <summary>A developer tries the level's challenges, without a menu to pick them in.</summary>
    private static bool IsTesting => Run is { DEBUG_TESTAUSTILA: true, MetaData.TestChallenges: true };

    /// <summary>Called once, when levels can be played.</summary>
    public static void Init()
    {
        if (IsInitialized) return;
        IsInitialized = true;
        LevelMetaData.NewMetaDataLoaded += OnNewMetaDataLoaded;
        LevelMetaData.MetaDataDestroyed += OnMetaDataDestroyed;
        if (Run is not { } run) return;
        run.OnDataReset += ResetChallenges;
        run.OnGameFinished += OnGameFinished;
        if (IsTesting) OnNewMetaDataLoaded(run.MetaData!);
    }

    public static void Shutdown()
    {
        if (!IsInitialized) return;
        IsInitialized = false;
        LevelMetaData.NewMetaDataLoaded -= OnNewMetaDataLoaded;
        LevelMetaData.MetaDataDestroyed -= OnMetaDataDestroyed;
        ResetChallenges();
        _onGoingChallenges = [];
        CurrentMetaData = null;
        if (Run is not { } run) return;
        run.OnDataReset -= ResetChallenges;
        run.OnGameFinished -= OnGameFinished;
    }

    /// <summary>True as well where there is no challenge.</summary>
    public static bool AreActiveChallengesCompletedAtFinishLine() =>
        !HasActiveChallenges || _onGoingChallenges.TrueForAll(static challenge => challenge.IsChallengeCurrentlyCompleted());

    /// <summary>Those that the player has not fulfilled yet.</summary>
    public static List<LevelChallengeType> GetFailedChallengeTypes() =>
        [.. _onGoingChallenges.Where(static challenge => !challenge.IsChallengeCurrentlyCompleted()).Select(static challenge => challenge.Type)];

    /// <summary>True as well where nobody has asked for it.</summary>
    public static bool IsChallengeCompletedAtFinishLine(LevelChallengeType type) => Find(type)?.IsChallengeCurrentlyCompleted() ?? true;

    /// <summary>The rider is dead.</summary>
    public static void SetChallengesFailed()
    {
        if (HasActiveChallenges) Callbacks.Raise(ChallengeFailed);
    }

    /// <summary>Those of the run, and after it still what has become of them.</summary>
    public static IReadOnlyList<LevelChallenge> GetActiveChallenges() => _onGoingChallenges;

    public static bool IsChallengeTypeActive(LevelChallengeType type) => HasActiveChallenges && Find(type) is not null;

    public static bool AreAllChallengesCompleted() => _onGoingChallenges.TrueForAll(static challenge => challenge.IsCompleted);

    /// <summary>What the player reads after the last life; empty while there are more.</summary>
    public static string GetOutOfLivesString() =>
        HasActiveChallenges && Find(LevelChallengeType.LimitedLives) is LimitedLivesChallenge { LivesRemaining: 1 }
            ? GetCustomDeathMessage(LevelChallengeType.LimitedLives)
            : "";

    /// <summary>What the player reads when this challenge is failed.</summary>
    public static string GetCustomDeathMessage(LevelChallengeType type) => GameData.Instance?.LevelChallengeAssetLibrary.GetDeathMessage(type) ?? "Crash";

    private static LevelChallenge? Find(LevelChallengeType type) => _onGoingChallenges.Find(challenge => challenge.Type == type);

    private static void OnNewMetaDataLoaded(LevelMetaData meta)
    {
        CurrentMetaData = meta;
        ResetChallenges();
        if (!HasActiveChallenges) return;
        _onGoingChallenges = FindChallenges(meta);
        foreach (LevelChallenge challenge in _onGoingChallenges)
        {
            Callbacks.Raise(challenge.StartChallenge, challenge);
            Callbacks.Raise(ChallengeStarted, challenge);
        }

        if (_onGoingChallenges.Count > 0) Callbacks.Raise(AllChallengesStarted);
    }

    private static List<LevelChallenge> FindChallenges(LevelMetaData meta)
    {
        if (IsTesting) return meta.EDITOR_ONLY_GetChallenges() ?? [];
        return HasActiveCheatedChallenges() ? CheatedChallenges.ConvertAll(GetChallenge) : meta.GetChallenges(SelectedChallengeIndex) ?? [];
    }

    private static void ResetChallenges()
    {
        Callbacks.Raise(ChallengeReseted);
        foreach (LevelChallenge challenge in _onGoingChallenges) Callbacks.Raise(challenge.EndChallenge, challenge);
    }

    private static void OnMetaDataDestroyed(LevelMetaData meta)
    {
        foreach (LevelChallenge challenge in _onGoingChallenges) Callbacks.Raise(challenge.OnLevelDestroyed, challenge);
    }

    private static void OnGameFinished()
    {
        if (Run is not { GameResult: GameResult.Victory } run || _onGoingChallenges.Count == 0 || !HasActiveChallenges || HasActiveCheatedChallenges()) return;
        bool isWon = true;
        foreach (LevelChallenge challenge in _onGoingChallenges)
        {
            Callbacks.Raise(challenge.OnGameFinished, challenge);
            isWon &= challenge.IsChallengeCurrentlyCompleted();
        }

        if (isWon && !run.DEBUG_TESTAUSTILA) SaveChallengeCompletedToLocalData();
    }
}
