using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Challenges;

/// <summary>
/// One rule of a challenge, with the numbers that a level gives it. Each run has rules of its own. What one changes about the game, it puts
/// back when it ends, however the run came to its end.
/// </summary>
public abstract class LevelChallenge
{
    private bool _isChallengeFailed;

    public event Action? ChallengeCompleted;

    public event Action? ChallengeFailed;

    /// <summary>The rule is about to kill the rider.</summary>
    public event Action? PlayerKilled;

    public abstract LevelChallengeType Type { get; }

    public ChallengeState State { get; private set; }

    public bool IsCompleted { get; private set; }

    /// <summary>The rider only falls off when the rule fails him.</summary>
    public virtual bool ShouldSoftKillPlayer => false;

    protected static LevelController? Run => LevelController.Instance;

    /// <summary>Another one with the same numbers, that nobody has played yet.</summary>
    public LevelChallenge Copy() => (LevelChallenge)MemberwiseClone();

    public void StartChallenge()
    {
        if (State == ChallengeState.Active) return;
        _isChallengeFailed = false;
        State = ChallengeState.Active;
        UpdateManager.RegisterUpdate(UpdateChallenge);
        UpdateManager.RegisterFixedUpdate(FixedUpdateChallenge);
        UpdateManager.RegisterLateUpdate(LateUpdateChallenge);
        OnStarted();
    }

    public void EndChallenge()
    {
        if (State != ChallengeState.Active) return;
        State = ChallengeState.Ended;
        UpdateManager.UnregisterUpdate(UpdateChallenge);
        UpdateManager.UnregisterFixedUpdate(FixedUpdateChallenge);
        UpdateManager.UnregisterLateUpdate(LateUpdateChallenge);
        OnEnded();
    }

    /// <summary>The level goes, or begins anew. Called whether or not the rule still holds.</summary>
    public virtual void OnLevelDestroyed()
    {
    }

    /// <summary>The run is won.</summary>
    public virtual void OnGameFinished() => CompleteChallenge();

    /// <summary>Whether the player may cross the finish.</summary>
    public virtual bool IsChallengeCurrentlyCompleted() => !_isChallengeFailed;

    /// <summary>It may soon be failed.</summary>
    public virtual bool CanFlashRed() => true;

    /// <summary>Gives numbers that nobody has set their usual values.</summary>
    /// <returns>Whether there were any.</returns>
    public virtual bool OnValidate() => false;

    /// <summary>From now on the rule holds.</summary>
    protected virtual void OnStarted()
    {
    }

    /// <summary>The rule holds no longer.</summary>
    protected virtual void OnEnded()
    {
    }

    /// <summary>Each frame while it holds.</summary>
    protected virtual void UpdateChallenge()
    {
    }

    protected virtual void LateUpdateChallenge()
    {
    }

    protected virtual void FixedUpdateChallenge()
    {
    }

    /// <summary>The run can't be won any more, and no checkpoint brings the player back.</summary>
    protected void FailChallenge()
    {
        if (State != ChallengeState.Active) return;
        _isChallengeFailed = true;
        Run?.SetCheckpointNotReached();
        KillPlayer();
        EndChallenge();
        Callbacks.Raise(ChallengeFailed, this);
    }

    protected void CompleteChallenge()
    {
        if (State != ChallengeState.Active) return;
        _isChallengeFailed = false;
        EndChallenge();
        IsCompleted = true;
        Callbacks.Raise(ChallengeCompleted, this);
    }

    /// <summary>Costs the rider his life, but not the challenge.</summary>
    protected void KillPlayer()
    {
        if (State != ChallengeState.Active || Run?.PlayerBike is not { IsAlive: true } bike) return;
        Callbacks.Raise(PlayerKilled, this);
        bike.KillPlayer(new BikeController.DeathParameters
        {
            FailReason = FailReason.Custom,
            CustomDeathMessage = LevelChallengeController.GetCustomDeathMessage(Type),
            DeathMode = ShouldSoftKillPlayer ? BikeController.PlayerDeathMode.SoftFail : BikeController.PlayerDeathMode.KillDriverAndExplodeBike,
            FailedChallenges = [Type],
        });
    }

    /// <summary>Takes the usual value in place of none.</summary>
    protected static bool SetIfMissing(ref float value, float usual)
    {
        if (MathF.Abs(value) > 0.001f) return false;
        value = usual;
        return true;
    }
}
