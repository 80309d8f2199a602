/*
 * Kills the player once the time allowed in the air is used up. UpdateChallenge takes the game
 * time that has passed from AirborneTimeRemaining while no wheel touches the ground, and contact
 * fills it again. An activated checkpoint fills it as well, through an event held from OnStarted
 * to OnEnded.
 */
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>Who stays in the air too long falls off.</summary>
public sealed class AlwaysGroundedChallenge : LevelChallenge
{
    /// <summary>In seconds.</summary>
    public float MaxAirborneTime = MAX_AIRBORNE_TIME_DEFAULT_VALUE;

    private const float MAX_AIRBORNE_TIME_DEFAULT_VALUE = 2f;

    private float _lastGameTime;

    public override LevelChallengeType Type => LevelChallengeType.AlwaysGrounded;

    public bool IsGrounded { get; private set; }

    public float AirborneTimeRemaining { get; private set; }

    public override bool CanFlashRed() => !IsGrounded;

    public override bool OnValidate() => SetIfMissing(ref MaxAirborneTime, MAX_AIRBORNE_TIME_DEFAULT_VALUE);

    protected override void OnStarted()
    {
        _lastGameTime = 0f;
        OnCheckpoint();
        Run?.OnCheckpointActivated += OnCheckpoint;
    }

    protected override void OnEnded() => Run?.OnCheckpointActivated -= OnCheckpoint;

    protected override void UpdateChallenge()
    {
        if (Run is not { } run) return;
        float passed = run.GameTime - _lastGameTime;
        // Moved on before the check for a living bike, so that time without one isn't charged to
        // the next.
        _lastGameTime = run.GameTime;
        if (run.PlayerBike is not { IsAlive: true } bike) return;
        IsGrounded = bike.IsAnyWheelOnGround;
        // With a limit of 2, half a second in the air leaves 1.5; a single wheel on the ground
        // makes it 2 again.
        AirborneTimeRemaining = IsGrounded ? MaxAirborneTime : AirborneTimeRemaining - passed;
        if (AirborneTimeRemaining <= 0f) KillPlayer();
    }

    private void OnCheckpoint() => AirborneTimeRemaining = MaxAirborneTime;
}
