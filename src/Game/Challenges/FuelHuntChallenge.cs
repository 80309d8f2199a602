/*
 * Keeps a tank that drains by game time and fails the challenge once it is empty. Starting fills
 * it, toggles the level's canisters on and listens to their shared event; each canister collected
 * refills a share. Ending stops listening and toggles them off.
 */
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>The tank runs dry on the way, but for the canisters beside it.</summary>
public sealed class FuelHuntChallenge : LevelChallenge
{
    /// <summary>Seconds of gas that a full tank lasts.</summary>
    public float FullTankTime = FULL_TANK_TIME_DEFAULT_VALUE;

    /// <summary>Share of a full tank that a canister holds.</summary>
    public float CanisterRefillRatio = CANISTER_REFILL_RATIO_DEFAULT_VALUE;

    private const float FULL_TANK_TIME_DEFAULT_VALUE = 10f;
    private const float CANISTER_REFILL_RATIO_DEFAULT_VALUE = 0.5f;

    private float _lastGameTime;

    public override LevelChallengeType Type => LevelChallengeType.FuelHunt;

    public override bool ShouldSoftKillPlayer => true;

    /// <summary>From 0 to 1.</summary>
    public float CurrentTankFill { get; private set; }

    public bool HasFuelLeft() => CurrentTankFill > 0f;

    public override bool OnValidate()
    {
        bool hasChanged = SetIfMissing(ref FullTankTime, FULL_TANK_TIME_DEFAULT_VALUE);
        return SetIfMissing(ref CanisterRefillRatio, CANISTER_REFILL_RATIO_DEFAULT_VALUE) || hasChanged;
    }

    protected override void OnStarted()
    {
        CurrentTankFill = 1f;
        _lastGameTime = 0f;
        Canister.CanisterCollected += OnCanisterCollected;
        ToggleCanisters(true);
    }

    protected override void OnEnded()
    {
        Canister.CanisterCollected -= OnCanisterCollected;
        ToggleCanisters(false);
    }

    protected override void UpdateChallenge()
    {
        if (Run is { IsGameRunning: true } run)
        {
            float passed = run.GameTime - _lastGameTime;
            // Moved on in each running update, whether fuel burns or not; otherwise the seconds
            // spent coasting would all be charged at the next press of the gas.
            _lastGameTime = run.GameTime;
            // The brake burns as much as the gas, and nothing burns while the rear wheel is in the
            // air. With a tank of 10 seconds, half a second of gas takes 0.05.
            if (run.PlayerBike is { IsRearOnGround: true } bike && (bike.IsPressingGas || bike.IsPressingBrake)) CurrentTankFill -= passed / FullTankTime;
        }

        if (!HasFuelLeft()) FailChallenge();
    }

    private static void ToggleCanisters(bool toggle)
    {
        // Inactive ones are searched too, since a collected canister has switched its own object
        // off.
        foreach (Canister canister in LevelChallengeController.CurrentMetaData?.Object.GetAllInChildren<Canister>(includeInactive: true) ?? []) canister.Toggle(toggle);
    }

    /// <summary>
    /// What doesn't fit is lost: a fill of 0.8 and a canister of 0.5 give 1, not 1.3.
    /// </summary>
    private void OnCanisterCollected() => CurrentTankFill = Math.Clamp(CurrentTankFill + CanisterRefillRatio, 0f, 1f);
}
