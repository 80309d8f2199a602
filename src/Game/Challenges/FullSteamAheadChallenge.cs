/*
 * Holds the gas down from the start of the rule until its end, and puts the steam prefab on each
 * tilting exhaust effect of the bike.
 */
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Bikes.Effects;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>Full gas from the first moment on, and no brake.</summary>
public sealed class FullSteamAheadChallenge : BikeChallenge
{
    public override LevelChallengeType Type => LevelChallengeType.FullSteamAhead;

    protected override void Change(BikeController bike)
    {
        // Without a steam prefab the bike stays as it is; the forced gas doesn't depend on it.
        if (GameData.Instance?.LevelChallengeProps.SteamPrefab is not { } steam) return;
        foreach (Transform exhaust in bike.Object.Get<BikeEffects>()?.GetAllTiltingEffects() ?? []) steam.Instantiate(exhaust.Object);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        BikeInputWrapper.ToggleForceGasDown(true);
        // The buttons go only when the game starts, not when the rule does.
        Run?.OnGameStarted += HideButtons;
    }

    protected override void OnEnded()
    {
        base.OnEnded();
        BikeInputWrapper.ToggleForceGasDown(false);
        Run?.OnGameStarted -= HideButtons;
        // Shown again whether or not HideButtons ever ran.
        BikeInputWrapper.Display?.ToggleGasAndReverseButtonVisibility(true);
    }

    private static void HideButtons() => BikeInputWrapper.Display?.ToggleGasAndReverseButtonVisibility(false);
}
