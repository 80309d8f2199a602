using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>Full gas from the first moment on, and no brake.</summary>
public sealed class FullSteamAheadChallenge : LevelChallenge
{
    public override LevelChallengeType Type => LevelChallengeType.FullSteamAhead;

    protected override void OnStarted()
    {
        BikeInputWrapper.ToggleForceGasDown(true);
        Run?.OnGameStarted += HideButtons;
    }

    protected override void OnEnded()
    {
        BikeInputWrapper.ToggleForceGasDown(false);
        Run?.OnGameStarted -= HideButtons;
        BikeInputWrapper.Display?.ToggleGasAndReverseButtonVisibility(true);
    }

    private static void HideButtons() => BikeInputWrapper.Display?.ToggleGasAndReverseButtonVisibility(false);
}
