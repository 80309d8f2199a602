/*
 * Takes a life for each death and for each return to a checkpoint by a living rider, and fails the
 * challenge when none is left. The run's events drive it between OnStarted and OnEnded, and
 * _isPlayerAlive keeps a death and the return after it from costing two lives.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>A few lives for the whole run. From the last one no checkpoint brings the player back.</summary>
public sealed class LimitedLivesChallenge : LevelChallenge
{
    public int MaxLives = MAX_LIVES_DEFAULT_VALUE;

    private const int MAX_LIVES_DEFAULT_VALUE = 3;

    private bool _isPlayerAlive = true;

    public event Action? LiveLost;

    public override LevelChallengeType Type => LevelChallengeType.LimitedLives;

    public int LivesRemaining { get; private set; }

    public override bool OnValidate()
    {
        // A single life or fewer counts as not set: 1 becomes 3, while 2 stays.
        if (MaxLives > 1) return false;
        MaxLives = MAX_LIVES_DEFAULT_VALUE;
        return true;
    }

    protected override void OnStarted()
    {
        // False until the first bike is set, so a checkpoint event before that costs nothing.
        _isPlayerAlive = false;
        LivesRemaining = MaxLives;
        if (Run is not { } run) return;
        run.OnPlayerDied += OnPlayerDied;
        run.OnPlayerBikeSet += OnPlayerBikeSet;
        run.OnCheckpointActivated += OnCheckpoint;
    }

    protected override void OnEnded()
    {
        if (Run is not { } run) return;
        run.OnPlayerDied -= OnPlayerDied;
        run.OnPlayerBikeSet -= OnPlayerBikeSet;
        run.OnCheckpointActivated -= OnCheckpoint;
        if (run.DEBUG_TESTAUSTILA) CheckpointReach.Set(isReachable: true);
    }

    private void OnPlayerDied()
    {
        _isPlayerAlive = false;
        TakeLife();
    }

    private void TakeLife()
    {
        LivesRemaining--;
        Callbacks.Raise(LiveLost, this);
        if (LivesRemaining <= 0) FailChallenge();
    }

    private void OnPlayerBikeSet()
    {
        _isPlayerAlive = true;
        // With three lives, the second loss leaves 1, and the checkpoint is closed once the next
        // bike is there.
        if (LivesRemaining != 1) return;
        Run!.SetCheckpointNotReached();
        CheckpointReach.Set(isReachable: false);
    }

    /// <summary>Who goes back without having fallen pays as well.</summary>
    private void OnCheckpoint()
    {
        if (_isPlayerAlive) TakeLife();
    }
}
